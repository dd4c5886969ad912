import { Chance } from './chance.ts';
import type { Ground } from './ground.ts';
import { packages, type Member, type Package } from './members.ts';
import { compare, day, later, type Moment } from './time.ts';

/** How an upgrade can be paid: system names as the app knows them. */
export const upgradePayments = {
  'Payments.CashOnDelivery': { en: 'Cash, with a payment proof', fr: 'Espèces, avec preuve de paiement' },
  'Payments.EWallet': { en: 'E-wallet', fr: 'Portefeuille électronique' },
  'Payments.EPin': { en: 'E-pin', fr: 'E-pin' },
  'Payments.CheckMoneyOrder': { en: 'Cheque', fr: 'Chèque' },
  'Payments.CashDeposit': { en: 'Cash deposit', fr: 'Dépôt en espèces' },
};

export interface Upgrade {
  id: number;
  /** Who has the higher package now, or waits for it. */
  member: Member;
  by: Member;
  from: Package;
  to: Package;
  at: Moment;
  /** The company has seen the money. */
  confirmed?: Moment;
  paidBy: keyof typeof upgradePayments;
  /** Where the picture of the payment proof lies on the site. */
  proof?: string;
}

/** Most members with more than the smallest package have once begun below it. Sponsors ask for the upgrade. */
export function createUpgrades({ members, start }: Ground) {
  const chance = new Chance('upgrades');
  const upgrades: Upgrade[] = [];
  for (const member of members) {
    const from = packages[packages.indexOf(member.package) - 1];
    if (!from || !member.sponsor || !member.confirmed || chance.next() < 0.3) continue;
    const at = chance.moment(member.confirmed, 20, 120);
    const confirmed = later(at, chance.whole(1, 3) * day);
    const hasProof = chance.next() < 0.6;
    if (confirmed > start) continue;
    const paid = hasProof ? { paidBy: 'Payments.CashOnDelivery' as const, proof: '/pictures/Receipt.svg' } : { paidBy: 'Payments.CashDeposit' as const };
    upgrades.push({ id: 0, member, by: member.sponsor, from, to: member.package, at, confirmed, ...paid });
  }
  upgrades.sort((one, other) => compare(one.at, other.at));
  upgrades.forEach((upgrade, place) => (upgrade.id = 8_201 + place));
  /** Whose amounts a member looks at: the lookup does not name them. */
  const upgradeOf = new Map<Member, Member>();
  return { upgrades, upgradeOf, upgradeSettings: { forOthers: true, asksForDate: false } };
}
