import type { Drawing } from '../product-pictures.ts';
import { Chance } from './chance.ts';
import { converted, currencies, languages, type Currency, type Language } from './company.ts';
import type { Member } from './members.ts';
import { shelves, type Category, type Extras, type Attribute as Offer, type Row, type Seller, type Words } from './price-list.ts';
import { compare, type Moment } from './time.ts';

export type AttributeValue = Offer['values'][number] & { id: number };
export type Attribute = Omit<Offer, 'values'> & { id: number; values: AttributeValue[] };

export interface Review {
  by: Member;
  at: Moment;
  rating: number;
  text: string;
}

export interface Product extends Omit<Extras, 'attributes'> {
  id: number;
  name: Words;
  category: Category;
  vendor?: Seller;
  maker?: Seller;
  /** For members. */
  price: number;
  attributes: Attribute[];
  drawing: Drawing;
  /** Days that it keeps; only food does. */
  keeps: number;
  reviews: Review[];
}

/** The whole catalogue, in the order of its shelves. */
export const createProducts = (): Product[] =>
  shelves
    .flatMap(({ rows, ...shelf }) => rows.map((row) => ({ row, ...shelf })))
    .map(({ row, keeps = 0, ...shelf }, at) => ({ ...shelf, keeps, ...described(row, 301 + at) }));

function described([form, colour, label, en, fr, price, extras = {}]: Row, id: number) {
  const attributes = (extras.attributes ?? []).map((attribute, at) => {
    const values = attribute.values.map((value, place) => ({ ...value, id: id * 100 + at * 10 + place }));
    return { ...attribute, id: id * 10 + at, values };
  });
  return { ...extras, id, name: { en, fr }, price, attributes, reviews: [], drawing: { form, colour, label, size: /\d+ \D+$/.exec(en)?.[0] ?? '' } };
}

const opinions: [rating: number, text: string][] = [
  [5, 'Exactly as described, and it came quickly. The whole family uses it now.'],
  [5, 'Very good'],
  [4, 'Good quality for the price, I only wish that the pack were larger.'],
  [4, 'I have ordered it for the third time.'],
  [3, 'It does what it should. The cap did not close well.'],
  [2, 'Not for me'],
];

/** Some buyers say what they think; there are products of which nobody does. */
export function addReviews(orders: { member: Member; placed: Moment; lines: { product: Product }[] }[], now: Moment): void {
  const chance = new Chance('reviews');
  for (const { member, placed, lines } of orders) {
    const { product } = lines[0];
    if (product.id % 7 === 0 || chance.next() < 0.88) continue;
    const [rating, text] = chance.one(opinions);
    const at = chance.moment(placed, 5, 20);
    if (at < now) product.reviews.push({ by: member, at, rating, text });
  }
  for (const { reviews } of new Set(orders.flatMap(({ lines }) => lines.map(({ product }) => product)))) {
    reviews.sort((one, other) => compare(other.at, one.at));
  }
}

/** Whether a category is another one or lies below it. */
export const isWithin = (category: Category | undefined, id: number): boolean =>
  category !== undefined && (category.id === id || isWithin(category.parent, id));

// Who looks at the shop without signing in is a guest: reads English, pays in the base currency, and more than members do
export const languageOf = (reader: Member | undefined): Language['code'] => (reader?.language ?? languages[0]).code;
export const say = (words: Words, reader: Member | undefined): string => words[languageOf(reader)];
export const currencyOf = (reader: Member | undefined): Currency => reader?.currency ?? currencies[0];
/** A sum of the base currency as a plain number in the reader's. */
export const inUnits = (sum: number, reader: Member | undefined): number => converted(sum, currencyOf(reader)) / 100;

/** In the base currency. */
export const priceFor = (price: number, member: Member | undefined): number =>
  member ? price : Math.ceil((price * 1.1) / 1_000) * 1_000 - 100;
