/*
 * Gives the world its past purchases of electricity, vouchers, bills and fines, together with the
 * lists of who sells them. Data flows both ways between purchases and wallet: electricity is read
 * out of existing wallet entries, while the other kinds are booked into the wallet first and kept
 * if that succeeds. Both end in one list, which is sorted by time and then numbered. The remark
 * text ties a purchase to its wallet entry, so the two must keep the same wording.
 */
import { Chance } from '../chance.ts';
import { part } from '../ground.ts';
import type { Member } from '../members.ts';
import { compare, day, later, type Moment } from '../time.ts';
import { book } from '../wallet.ts';

export type PrepaidKind = 'electricity' | 'bill' | 'fine' | 'voucher' | 'ownVoucher' | 'storeVoucher';

/** Something prepaid that is not airtime. Its number belongs to no other purchase. */
export interface PrepaidPurchase {
  id: number;
  kind: PrepaidKind;
  member: Member;
  at: Moment;
  /**
   * Positive here; the wallet entry for it has the same sum below zero.
   */
  amount: number;
  status: 'Pending' | 'Success' | 'PaymentReject';
  /** The meter, account, notice or phone. */
  number: string;
  seller?: BillProvider | VoucherSeller;
  product?: BillProduct | VoucherProduct;
  quantity?: number;
  purpose?: string;
}

export interface BillProduct {
  id: number;
  name: string;
  tenders: string[];
  inParts: boolean;
  /** Limits of a payment; 0 for none. */
  least: number;
  most: number;
}

export interface BillProvider {
  code: string;
  name: string;
  takesFines: boolean;
  products: BillProduct[];
}

export interface VoucherProduct {
  id: number;
  name: string;
  /** What one voucher costs; 0 where the buyer says how much it is worth. */
  price: number;
  /**
   * Limits for an amount of the buyer's own choice; both are 0 where the price is fixed.
   */
  least: number;
  most: number;
}

export interface VoucherSeller {
  id: number;
  name: string;
  products: VoucherProduct[];
}

export const billProviders: BillProvider[] = [
  {
    code: 'MWS', name: 'Metro Water Services', takesFines: false,
    products: [
      { id: 11, name: 'Water and sanitation', tenders: ['CASH', 'DEBIT_CARD'], inParts: true, least: 1_000, most: 50_000 },
      { id: 12, name: 'Property rates', tenders: ['CASH'], inParts: false, least: 0, most: 0 },
    ],
  },
  { code: 'HLN', name: 'Homeline Fibre', takesFines: false, products: [{ id: 21, name: 'Monthly line', tenders: ['CASH', 'CREDIT_CARD'], inParts: true, least: 5_000, most: 200_000 }] },
  { code: 'CTF', name: 'City Traffic Office', takesFines: true, products: [{ id: 31, name: 'Traffic fine', tenders: [], inParts: false, least: 0, most: 0 }] },
];

export const voucherSellers: VoucherSeller[] = [
  {
    id: 1, name: 'Playhouse',
    products: [
      { id: 101, name: 'Playhouse 19.99', price: 1_999, least: 0, most: 0 },
      { id: 102, name: 'Playhouse 100', price: 10_000, least: 0, most: 0 },
      { id: 103, name: 'Playhouse, own amount', price: 0, least: 500, most: 50_000 },
    ],
  },
  { id: 2, name: 'Cinema at home', products: [{ id: 201, name: 'One month', price: 9_900, least: 0, most: 0 }] },
  { id: 3, name: 'Songbird', products: [{ id: 301, name: 'Songbird gift', price: 0, least: 0, most: 0 }] },
];

/** What a purchase is called in the e-wallet. */
export function remarkOf({ kind, number, seller, quantity = 1 }: Pick<PrepaidPurchase, 'kind' | 'number' | 'seller' | 'quantity'>): string {
  // Electricity must keep this beginning and end with the meter number, because the part below
  // finds its entries by the first and cuts the meter from the second. Both kinds of voucher
  // without a branch of their own reach the last line, where a missing quantity counts as one;
  // three read "3 vouchers of Playhouse".
  if (kind === 'electricity') return `Prepaid electricity, meter ${number}`;
  if (kind === 'storeVoucher') return `Store voucher for ${number}`;
  if (kind === 'bill' || kind === 'fine') return `${seller?.name}, ${kind === 'fine' ? 'notice' : 'account'} ${number}`;
  return `${quantity === 1 ? 'Voucher' : `${quantity} vouchers`} of ${seller?.name}`;
}

/** Electricity is what the wallets name; vouchers and bills of the past get their entries there. */
export const prepaid = part(({ members, wallet, start }) => {
  const chance = new Chance('prepaid');
  // Runs before anything is bought below, and turns the negative wallet amounts into positive
  // ones. The meter is the last 13 characters of the remark.
  const bought: Omit<PrepaidPurchase, 'id'>[] = wallet
    .filter(({ remark }) => remark.startsWith('Prepaid electricity'))
    .map(({ member, at, amount, remark }) => ({ kind: 'electricity', member, at, amount: -amount, status: 'Success', number: remark.slice(-13) }));

  const buy = (purchase: Omit<PrepaidPurchase, 'id' | 'status'>): void => {
    const { member, at, amount } = purchase;
    // A purchase that the wallet does not book is dropped, so each one in the list has its entry.
    if (book(wallet, { member, at, amount: -amount, remark: remarkOf(purchase) })) bought.push({ ...purchase, status: 'Success' });
  };
  // The index counts all members, not just the confirmed: places 10, 35, 60 and so on, left out
  // where the member there is not confirmed.
  for (const member of members.filter(({ confirmed }, at) => confirmed && at % 25 === 10)) {
    for (let month = 1; month <= 6; month++) {
      // Goes back from the start by months of 30 days: month 1 with 2 days is 32 days ago, moved
      // on by 1 to 10 hours. Every call draws from chance, so the order of the calls matters.
      const at = (days: number) => later(start, -(month * 30 + days) * day + chance.whole(60, 600));
      // Alternates between the first two sellers. Their first products have a fixed price, which
      // the sum below needs; a price of 0 would make the purchase cost nothing.
      const seller = voucherSellers[month % 2];
      const [product] = seller.products;
      const quantity = chance.whole(1, 3);
      buy({ kind: 'voucher', member, at: at(2), amount: product.price * quantity, number: '', seller, product, quantity });
      // Months 3 and 6 go to the first provider, 1 and 4 to the second, 2 and 5 to the third,
      // whose payments are fines.
      const provider = billProviders[month % 3];
      const owed = provider.products[0];
      // Between 20,000 and 45,000 hundredths, which keeps within the limits of both products that
      // have any.
      buy({ kind: provider.takesFines ? 'fine' : 'bill', member, at: at(9), amount: chance.whole(20, 45) * 1_000, number: `8800${chance.whole(1000, 9999)}`, seller: provider, product: owed });
      // The phone number goes in without its first word and the space after it.
      buy({ kind: 'storeVoucher', member, at: at(16), amount: 15_000, number: member.mobile.replace(/^\S+ /, ''), purpose: 'Groceries' });
    }
  }
  // Ids follow time, so the oldest purchase of any kind gets 300,001.
  return { prepaid: bought.sort((one, other) => compare(one.at, other.at)).map((purchase, at): PrepaidPurchase => ({ ...purchase, id: 300_001 + at })) };
});
