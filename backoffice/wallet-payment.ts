/*
 * Checks the e-wallet password and then books the payment as a negative entry; undefined means
 * paid, and words mean that the member is refused.
 */
import type { Member } from './world/members.ts';
import type { Words } from './world/price-list.ts';
import { book } from './world/wallet.ts';
import type { World } from './world/world.ts';

export const walletRefusals = {
  password: { en: 'The e-wallet password is wrong.', fr: 'Le mot de passe du portefeuille est incorrect.' },
  tooLittle: { en: 'There is not enough money in your e-wallet.', fr: 'Le solde de votre portefeuille est insuffisant.' },
};

/** Until its member has set a password, an e-wallet pays for nothing. */
export const opensWallet = (password: unknown, member: Member | undefined): boolean => !!member?.walletPassword && member.walletPassword === password;

/** Takes the amount, or answers why not. */
export function payFromWallet({ wallet }: World, password: unknown, { member, amount, remark }: { member: Member; amount: number; remark: string }): Words | undefined {
  if (!opensWallet(password, member)) return walletRefusals.password;
  // A false answer from book is passed on as too little money. The password comes first, so a
  // wrong one books nothing.
  return book(wallet, { member, amount: -amount, remark }) ? undefined : walletRefusals.tooLittle;
}
