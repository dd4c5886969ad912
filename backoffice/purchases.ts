import { checkCustomer, envelope, envelopeText, type Visit } from './call.ts';
import { payFromWallet } from './wallet-payment.ts';
import { money } from './world/company.ts';
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { inUnits, say } from './world/products.ts';
import { dateText, type Moment } from './world/time.ts';
import type { World } from './world/world.ts';

/** How a purchase can stand. */
export type Status = 'Pending' | 'Success' | 'PaymentReject';

export const phrases = {
  number: { en: 'This network does not know the number', fr: 'Ce réseau ne connaît pas ce numéro' },
  amount: { en: 'The amount is not valid', fr: 'Le montant n’est pas valable' },
  refused: { en: 'Your bank has refused the payment', fr: 'Votre banque a refusé le paiement' },
  wallet: { en: 'E-wallet', fr: 'Portefeuille' },
  card: { en: 'Card or bank account', fr: 'Carte ou compte bancaire' },
  bank: { en: 'Bank login', fr: 'Connexion bancaire' },
};

export const states: Record<Status, { id: number; name: Words; message: Words }> = {
  Success: { id: 30, name: { en: 'Successful', fr: 'Réussi' }, message: { en: 'Your purchase was successful', fr: 'Votre achat a réussi' } },
  Pending: { id: 10, name: { en: 'Pending', fr: 'En attente' }, message: { en: 'Your purchase waits for the payment', fr: 'Votre achat attend le paiement' } },
  PaymentReject: { id: 70, name: { en: 'Payment refused', fr: 'Paiement refusé' }, message: phrases.refused },
};

/** An error text beside an empty result. */
export const refusal = (words: Words, member: Member) => ({ e: say(words, member), r: '' });

/** Whether an amount keeps to the limits that the member was told, in their own currency. A highest one of 0 means that there are none. */
export const isWithin = (amount: number | string, { least, most }: { least: number; most: number }, member: Member): boolean =>
  Number(amount) > 0 && (!most || (Number(amount) >= inUnits(least, member) && Number(amount) <= inUnits(most, member)));

/** What all records of purchases say: how much it was, when, and what has become of it. */
export function standing({ member, at, amount, status }: { member: Member; at: Moment; amount: number; status: Status }) {
  const { id, name, message } = states[status];
  return {
    TotalPVPoints: (amount / 10_000).toFixed(2),
    CreatedOnUtcString: dateText(at),
    Amount: inUnits(amount, member),
    CurrencyCode: member.currency.symbol,
    AmountString: money(amount, member.currency),
    OrderStatusId: id,
    OrderStatus: say(name, member),
    SuccessMessage: say(message, member),
    ErrorMessage: status === 'PaymentReject' ? say(phrases.refused, member) : '',
  };
}

export interface Payment {
  CustomerId: number;
  PaymentMethodSystemName: string;
  EwalletPassword?: string;
}

/** What is paid for; `keep` records the purchase with its status. */
interface Wanted {
  member: Member;
  amount: number;
  remark: string;
  keep: (status: Status) => { id: number; at: Moment; record: object };
}

/** Takes the money from the e-wallet, or answers the text for the payment page, which then decides. */
export function buy(s: Payment, { member, amount, remark, keep }: Wanted, world: World, visit: Visit) {
  checkCustomer(String(s.CustomerId), member, visit);
  if (s.PaymentMethodSystemName === 'Payments.EWallet') {
    const refused = payFromWallet(world, s.EwalletPassword, { member, amount, remark });
    return refused ? refusal(refused, member) : envelope(keep('Success').record);
  }
  const payment = world.payments.add({
    title: remark,
    amount: money(amount, member.currency),
    byBank: s.PaymentMethodSystemName === 'Payments.PayGate',
    finish: (end) => {
      const { id, at } = keep(end === 'paid' ? 'Success' : end === 'pending' ? 'Pending' : 'PaymentReject');
      return end === 'refused' ? ['failed', '', say(phrases.refused, member), '', at] : ['success', '', String(id), '', at];
    },
  });
  return envelopeText(payment);
}
