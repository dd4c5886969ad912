import { Chance } from '../chance.ts';
import { part, type Ground } from '../ground.ts';
import type { Member } from '../members.ts';
import { isWoman, newPerson } from '../people.ts';
import { day, later, type Moment } from '../time.ts';

/** What only the member and the company know of a person. Days are like 1988-07-04. */
export interface Profile {
  born: string;
  gender: 'M' | 'F' | 'Transgender';
  fax: string;
  gst: string;
  musicians: string;
  /** System name of the method by which the first package was paid; empty where it was free. */
  paidBy: string;
  nominee?: { name: string; born: string; relation: string };
}

/** A picture of a document: one that came in, or one drawn for the past. */
export interface DocumentPicture {
  id: number;
  /** Below the site base. */
  path: string;
}

/** What a member has filed of one type. */
export interface Filed {
  number: string;
  expires?: string;
  front?: DocumentPicture;
  back?: DocumentPicture;
  bank?: { account: string; holder: string; type: string; ifsc: string; bank: string; branch: string; proof: string; proofNumber: string };
  status: 'Pending' | 'Approved' | 'Rejected';
  at: Moment;
  decided?: Moment;
  reason?: { en: string; fr: string };
}

type Text = Record<'en' | 'fr', string>;

export interface DocumentType {
  id: number;
  name: Text;
  note?: Text;
  /** A document without a number is a picture alone. */
  number?: { example: string; form: string; shortest: number; longest: number };
  expires?: boolean;
}

/** The server knows the bank details by their number. */
export const bankDetails = 4;

export const documentTypes: DocumentType[] = [
  { id: 1, name: { en: 'Identity card', fr: 'Carte d’identité' }, number: { example: 'AB123456', form: '^[A-Z]{2}[0-9]{6}$', shortest: 8, longest: 8 } },
  { id: 2, name: { en: 'Passport', fr: 'Passeport' }, number: { example: 'P1234567', form: '^[A-Z][0-9]{7}$', shortest: 8, longest: 8 }, expires: true },
  {
    id: 3,
    name: { en: 'Proof of address', fr: 'Justificatif de domicile' },
    note: { en: 'A bill with your name and address, not older than three months.', fr: 'Une facture à votre nom et à votre adresse, de moins de trois mois.' },
    number: { example: 'Invoice number', form: '', shortest: 3, longest: 20 },
  },
  { id: bankDetails, name: { en: 'Bank details', fr: 'Coordonnées bancaires' } },
];

export const banks: Partial<Record<string, string>> = { MRGD: 'Marigold Bank', SAFL: 'Saffron & Lotus Bank', HARB: 'Harbour Savings Bank' };

function createProfile({ name, number, country, joined }: Member): Profile {
  const chance = new Chance(`profile of ${number}`);
  const born = later(joined, -chance.whole(20 * 365, 60 * 365) * day).slice(0, 10);
  const parent = newPerson(chance, new Set([name]), { country }).name;
  const nominee = { name: parent, born: later(`${born}T00:00:00`, -chance.whole(22 * 365, 38 * 365) * day).slice(0, 10), relation: isWoman(parent) ? 'Mother' : 'Father' };
  return { born, gender: isWoman(name) ? 'F' : 'M', fax: '', gst: '', musicians: '', paidBy: 'Payments.BankTransfer', nominee };
}

/** Who has paid has shown everything. After two years the company asks anew: one paper was too old, one still waits. */
function createDocuments(member: Member, { start }: Pick<Ground, 'start'>): Documents {
  const { confirmed, memberId, joined, name } = member;
  if (!confirmed) return {};
  const chance = new Chance(`documents of ${member.number}`);
  const digits = (count: number) => String(chance.whole(10 ** (count - 1), 10 ** count - 1));
  const drawn = (type: number, side: 1 | 2, title: string) => ({ id: 900_000 + memberId * 10 + type * 2 + side, path: `pictures/${encodeURIComponent(title)}.svg` });
  const approved = (own: Partial<Filed>): Filed => ({ number: '', status: 'Approved', at: confirmed, decided: later(confirmed, 2 * day), ...own });
  const ifsc = `${chance.one(Object.keys(banks))}0${digits(6)}`;
  const bank = { account: digits(11), holder: name, type: 'Savings', ifsc, bank: banks[ifsc.slice(0, 4)] ?? '', branch: member.city, proof: '1', proofNumber: digits(9) };
  const all: Documents = {
    1: approved({ number: `AB${digits(6)}`, front: drawn(1, 1, 'Identity Front'), back: drawn(1, 2, 'Identity Back') }),
    2: approved({ number: `P${digits(7)}`, front: drawn(2, 1, 'Passport'), expires: later(start, 900 * day).slice(0, 10) }),
    3: approved({ number: `INV-${digits(5)}`, front: drawn(3, 1, 'Water Bill') }),
    [bankDetails]: approved({ bank }),
  };
  if (joined > later(start, -800 * day)) return all;
  const reason = { en: 'This bill is more than three months old.', fr: 'Cette facture a plus de trois mois.' };
  return {
    1: all[1],
    3: { ...approved({ ...all[3], reason }), status: 'Rejected', at: later(start, -6 * day), decided: later(start, -4 * day) },
    [bankDetails]: { ...approved({ bank }), status: 'Pending', at: later(start, -2 * day), decided: undefined },
  };
}

/** By the number of their type. */
export type Documents = Partial<Record<number, Filed>>;

type Files = ReturnType<typeof profile>;

export function profileOf(member: Member, { profiles }: Pick<Files, 'profiles'>): Profile {
  const known = profiles.get(member) ?? createProfile(member);
  profiles.set(member, known);
  return known;
}

export function documentsOf(member: Member, world: Pick<Files, 'documents'> & Pick<Ground, 'start'>): Documents {
  const filed = world.documents.get(member) ?? createDocuments(member, world);
  world.documents.set(member, filed);
  return filed;
}

/** Filled for each member who is first asked about. */
export const profile = part(() => ({ profiles: new Map<Member, Profile>(), documents: new Map<Member, Documents>() }));
