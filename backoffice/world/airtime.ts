/*
 * Holds the networks and plans for phone credit, and rebuilds past purchases from wallet entries.
 * Plans come from combining each network with the shared offers. A purchase is recognised by the
 * start of its entry's remark, its plan by the price and its phone number by the remark's end, so
 * the wording of those remarks matters here.
 */
import { Chance } from './chance.ts';
import type { Member } from './members.ts';
import type { Words } from './price-list.ts';
import { compare, type Moment } from './time.ts';
import type { WalletEntry } from './wallet.ts';

export interface Network {
  id: number;
  code: string;
  name: string;
  /** Limits of an own amount; 0 for none. */
  least: number;
  most: number;
}

export interface AirtimePlan {
  id: number;
  network: Network;
  category: string;
  name: string;
  price: number;
}

/** Something bought for a phone. */
export interface AirtimePurchase {
  id: number;
  member: Member;
  at: Moment;
  /** Without the first 0. */
  number: string;
  network: Network;
  category: string;
  /**
   * Missing when no plan has the price that was paid.
   */
  plan?: AirtimePlan;
  /**
   * Positive, although the wallet entry it comes from is negative.
   */
  amount: number;
  status: 'Pending' | 'Success' | 'PaymentReject';
}

export const networks: Network[] = [
  { id: 1, code: 'KAR', name: 'Karoo Mobile', least: 1_000, most: 100_000 },
  { id: 2, code: 'IND', name: 'Indigo Tel', least: 500, most: 50_000 },
  { id: 3, code: 'BLU', name: 'Bluebird', least: 0, most: 0 },
];

/** What can be bought, by the code that requests name it with. */
export const categories: Record<string, Words> = {
  Airtime: { en: 'Airtime', fr: 'Crédit' },
  Data: { en: 'Data', fr: 'Données' },
  SMS: { en: 'SMS', fr: 'SMS' },
};

/**
 * The position becomes part of the plan id: the second offer on network 1 is 1 × 100 + 1 = 101.
 * Inserting an offer in the middle shifts the ids after it.
 */
const offers: [category: string, name: string, price: number][] = [
  ['Airtime', 'Airtime 49', 4_900],
  ['Airtime', 'Airtime 99', 9_900],
  ['Airtime', 'Airtime 249', 24_900],
  ['Data', '1 GB for a weekend', 5_900],
  ['Data', '5 GB for a month', 19_900],
  ['Data', '20 GB for a month, nights twice as much', 49_900],
  ['SMS', '100 messages', 1_900],
];

/** The last network sells airtime for own amounts only. */
export const airtimePlans: AirtimePlan[] = networks.flatMap((network) =>
  offers
    .map(([category, name, price], at) => ({ id: network.id * 100 + at, network, category, name, price }))
    .filter(({ category }) => network.id < 3 || category !== 'Airtime'),
);

/** Whatever the wallets say was spent on airtime. */
export function createAirtime(wallet: WalletEntry[]): AirtimePurchase[] {
  const chance = new Chance('airtime');
  return wallet
    .filter(({ remark }) => remark.startsWith('Prepaid airtime'))
    .map(({ member, at, amount, remark }) => {
      // Networks share their prices and find stops at the first match, so an entry of -9,900 gives
      // plan 101 on network 1.
      const plan = airtimePlans.find(({ price }) => price === -amount);
      const network = plan?.network ?? chance.one(networks);
      // The id stays 0 until the purchases are sorted by time; then they count up from 70,001.
      return { id: 0, member, at, number: remark.slice(-9).replace(/\D/g, ''), network, category: plan?.category ?? 'Airtime', plan, amount: -amount, status: 'Success' as const };
    })
    .sort((one, other) => compare(one.at, other.at))
    .map((purchase, at) => ({ ...purchase, id: 70_001 + at }));
}
