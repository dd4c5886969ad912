import { converted } from './company.ts';
import type { Member } from './members.ts';
import { currencyOf, priceFor, type AttributeValue, type Product } from './products.ts';

export interface CartLine {
  id: number;
  product: Product;
  quantity: number;
  choices: AttributeValue[];
}

/** What a member, or a guest, has put aside. */
export interface Basket {
  customerId: number;
  member?: Member;
  cart: CartLine[];
  wishlist: CartLine[];
  /** How the cart shall become an order. */
  choice?: { billing: number; shipping: number; paidBy: string; proof?: string };
}

/** In the base currency. */
export const smallestOrder = 50_000;

const firstGuest = 90_001;

/** The baskets by customer id. Guests get an id of their own with their first line. */
export class Carts {
  readonly #baskets = new Map<number, Basket>();
  #guests = 0;
  #lines = 0;

  /** Nothing for the id of somebody else. A guest whom this world has not met yet comes back from an earlier one. */
  find(customerId: number, member: Member | undefined): Basket | undefined {
    if (member ? customerId !== member.customerId : customerId < firstGuest) return undefined;
    const basket = this.#baskets.get(customerId) ?? { customerId, member, cart: [], wishlist: [] };
    this.#baskets.set(customerId, basket);
    return basket;
  }

  findOrOpen(customerId: number, member: Member | undefined): Basket | undefined {
    if (member || customerId !== 0) return this.find(customerId, member);
    while (this.#baskets.has(firstGuest + this.#guests)) this.#guests++;
    return this.find(firstGuest + this.#guests, undefined);
  }

  /** Whoever signs in finds in the cart what they have chosen as a guest. */
  takeOver(guestId: number, member: Member): void {
    const [guest, own] = [this.find(guestId, undefined), this.find(member.customerId, member)];
    for (const { product, quantity, choices } of guest?.cart.splice(0) ?? []) this.add(own!.cart, product, quantity, choices);
  }

  /** The basket whose cart has the line. */
  holding(lineId: number): Basket | undefined {
    return [...this.#baskets.values()].find(({ cart }) => cart.some(({ id }) => id === lineId));
  }

  /** The same product with the same choices stays one line. */
  add(lines: CartLine[], product: Product, quantity = 1, choices: AttributeValue[] = []): CartLine {
    const same = (line: CartLine) => line.product === product && line.choices.map(({ id }) => id).join() === choices.map(({ id }) => id).join();
    let line = lines.find(same);
    if (line) line.quantity += quantity;
    else lines.push((line = { id: 510_001 + this.#lines++, product, quantity, choices }));
    return line;
  }
}

/** What one piece costs, in the hundredths of the buyer's currency: the sum of the prices that the shop shows. */
export function unitPrice({ product, choices }: CartLine, { member }: Basket): number {
  const currency = currencyOf(member);
  return choices.reduce((price, { surcharge }) => price + converted(surcharge, currency), converted(priceFor(product.price, member), currency));
}

export const totalOf = (basket: Basket): number => basket.cart.reduce((sum, line) => sum + unitPrice(line, basket) * line.quantity, 0);

export const pieces = (lines: CartLine[]): number => lines.reduce((sum, { quantity }) => sum + quantity, 0);
