/*
 * Serves the requests by which money leaves an e-wallet, to a member further down or to a bank,
 * and the change of its password. Typed amounts pass through typedAmount into the base currency,
 * in which wallet entries and withdrawals are kept, and are turned back for display. A debit has
 * to succeed before the receiver is credited or a withdrawal is recorded. A withdrawal takes its
 * money at once, so cancelling a pending one books it back. The refusals and the cancel button are
 * shared with the other wallet requests.
 */
import { codeSettings } from './access.ts';
import { checkCustomer, envelope, get, guarded, json, optional, page, post, secret, text, verdict } from './call.ts';
import { walletRefusals } from './wallet-payment.ts';
import { converted, money } from './world/company.ts';
import { everyoneBelow, type Member } from './world/members.ts';
import { inUnits, say } from './world/products.ts';
import { clock, momentText } from './world/time.ts';
import { balanceOf, book, type WalletEntry } from './world/wallet.ts';
import { toBank, type Withdrawal } from './world/withdrawals.ts';

/**
 * In the base currency, like wallet entries, so it is converted before a member sees it.
 */
const least = 50_000;

/** Why the server says no about an e-wallet. */
export const refusals = {
  amount: { en: 'The amount is not valid.', fr: 'Le montant n’est pas valide.' },
  method: { en: 'This payment method is not offered.', fr: 'Ce mode de paiement n’est pas proposé.' },
  ...walletRefusals,
  tooLate: { en: 'This request can no longer be cancelled.', fr: 'Cette demande ne peut plus être annulée.' },
  stranger: { en: 'This member is not in your downline.', fr: 'Ce membre ne fait pas partie de votre réseau.' },
  belowLeast: { en: 'The amount is below the minimum withdrawal.', fr: 'Le montant est inférieur au retrait minimum.' },
  noRequest: { en: 'There is no such request.', fr: 'Cette demande n’existe pas.' },
  oldPassword: { en: 'The current password is wrong.', fr: 'Le mot de passe actuel est incorrect.' },
  code: { en: 'This code is wrong.', fr: 'Ce code est incorrect.' },
};

/** An amount that the member has typed, in the base currency; nothing when it is none. Whoever types the whole balance means all of it. */
function typedAmount(typed: string, member: Member, wallet: WalletEntry[]): number | undefined {
  // Text that is no number gives NaN here, and an empty text gives 0.
  const cents = Math.round(Number(typed) * 100);
  // Written as a negation because NaN > 0 is false too; amounts that round to 0 also end here.
  if (!(cents > 0)) return undefined;
  const balance = balanceOf(member, wallet);
  // Converting the shown balance back could miss the real one by a rounding difference, so a match
  // returns the exact balance. Otherwise, at a rate of 80, "12.50" is 1,250 cents and becomes
  // 100,000.
  return cents === converted(balance, member.currency) ? balance : Math.round(cents * member.currency.rate);
}

/** As the search shows people; names alone are not unique. */
const nameOf = ({ name, number }: Member) => `${name} (${number})`;

const transferModel = (member: Member, wallet: WalletEntry[]) => {
  const balance = balanceOf(member, wallet);
  return {
    CustomerId: member.customerId,
    lblbal: money(balance, member.currency),
    lblBalanceAmount: inUnits(balance, member),
    txtspon: null,
    txtMemberName: null,
  };
};

const transfer = { CustomerId: 0, lblbal: '', lblBalanceAmount: 0, txtspon: '', txtMemberName: '', txtremark: '', txtamt: '' };

/**
 * withdrawalRow looks words up by status, so each status of a withdrawal needs an entry.
 */
const states = {
  Pending: { en: ' Un-confirm', fr: 'En attente' },
  Confirmed: { en: 'Confirm', fr: 'Confirmé' },
  Cancelled: { en: 'Cancelled', fr: 'Annulé' },
};

/** The button of a request that can be cancelled; a line where it is too late. */
export const cancelling = (status: string, member: Member) => (status === 'Pending' ? say({ en: 'Cancel', fr: 'Annuler' }, member) : '-');

/**
 * The date is filled for cancelled requests as well, since cancelling sets decided; the confirmed
 * amount is not.
 */
const withdrawalRow = ({ id, member, at, amount, remark, status, decided }: Withdrawal) => ({
  ID: id,
  RequestedDateTime: momentText(at),
  RequestedAmount: money(amount, member.currency),
  Remark: remark,
  Status: say(states[status], member),
  Action: cancelling(status, member),
  ConfirmedAmount: status === 'Confirmed' ? money(amount, member.currency) : '-',
  ConfirmeRejectedDate: decided ? momentText(decided) : '-',
});

const passwords = {
  txtOldPassword: '',
  txtNewPassword: '',
  txtConfirmPassword: '',
  IsOtpVerify: false,
  OtpEmailEnabled: false,
  OtpPhoneEnabled: false,
  EnteredOTP: '',
};

/** Money that leaves the e-wallet, and the password that guards it. */
export const transfers = [
  get('/EWallet/GetFundTransfer', {}, (_, member, { wallet }) => guarded(member.walletPassword, transferModel(member, wallet))),

  get('/CommonUtility/SearchDownlineMemAutoComplete', { term: '' }, ({ term }, member) => {
    // An empty term is part of every name, so it finds the first ten members of the downline.
    const wanted = term.toLowerCase();
    const found = everyoneBelow(member).filter((other) => nameOf(other).toLowerCase().includes(wanted));
    return envelope(found.slice(0, 10).map((other) => ({ Name: nameOf(other), MJD_MemNo: other.number })));
  }),

  post('/EWallet/FundTransfer', { s: json(transfer) }, ({ s }, member, { wallet }, visit) => {
    // The number alone decides who receives; a name that does not fit it is only reported.
    const receiver = everyoneBelow(member).find(({ number }) => number === s.txtspon);
    if (!receiver) return verdict(0, say(refusals.stranger, member));
    if (s.txtMemberName !== nameOf(receiver)) visit.report(`money for ${s.txtMemberName} goes to ${nameOf(receiver)}`);
    const amount = typedAmount(s.txtamt, member, wallet);
    if (!amount) return verdict(0, say(refusals.amount, member));
    // The debit goes first because book can refuse it; the credit below is then never made without
    // it.
    if (!book(wallet, { member, amount: -amount, remark: `Fund transfer to ${receiver.number}` })) return verdict(0, say(refusals.tooLittle, member));
    book(wallet, { member: receiver, amount, remark: `Fund transfer from ${member.number}` });
    return verdict(1, '', `${money(amount, member.currency)} has gone to ${receiver.name}.`);
  }),

  get('/EWallet/GetEwalletAmountRequestTransaction', {}, (_, member, { wallet }) =>
    envelope({
      lblactbal: money(balanceOf(member, wallet), member.currency),
      MinimumEncashAmt: inUnits(least, member),
      MiniEncashAmtWithCurrencySymbol: money(least, member.currency),
    }),
  ),

  post('/EWallet/EwalletAmountRequestTransaction', { s: json({ txtha: '', txtuname: '' }) }, ({ s }, member, { wallet, withdrawals }) => {
    // An amount that cannot be read counts as 0 and gets the answer for too small a withdrawal.
    const amount = typedAmount(s.txtuname, member, wallet) ?? 0;
    // Compared in the member's currency, since rounding can put the typed minimum just below the
    // real one: at a rate of 83, 6.02 becomes 602 × 83 = 49,966, less than 50,000.
    if (converted(amount, member.currency) < converted(least, member.currency)) return verdict(0, say(refusals.belowLeast, member));
    if (!book(wallet, { member, amount: -amount, remark: toBank })) return verdict(0, say(refusals.tooLittle, member));
    // The 8,000 keeps Math.max from answering -Infinity for an empty list: the first id is 8,001,
    // and after 8,004 comes 8,005.
    const id = Math.max(8_000, ...withdrawals.map((withdrawal) => withdrawal.id)) + 1;
    withdrawals.push({ id, member, at: clock(), amount, remark: s.txtha, status: 'Pending' });
    return verdict(1);
  }),

  post(
    '/EWallet/EwalletViewRequest',
    { StartIndex: 0, Length: 0, AppFilterStatus: 0, AppFilterFromDate: optional(''), AppFilterToDate: optional('') },
    ({ StartIndex, Length }, member, { withdrawals }) => {
      // filter makes a new array, so sorting leaves the shared list in its order.
      const own = withdrawals.filter((withdrawal) => withdrawal.member === member).sort((one, other) => (one.at < other.at ? 1 : -1));
      return guarded(member.walletPassword, { dataTable: page(own, StartIndex, Length).map(withdrawalRow) }, own.length);
    },
  ),

  /** The money comes back. */
  post('/EWallet/EwalletViewRequestCancle', { s: text }, ({ s }, member, { wallet, withdrawals }) => {
    const found = withdrawals.find(({ id }) => String(id) === s);
    // A request of someone else gets the same answer as one that does not exist.
    if (found?.member !== member) return verdict(-3, say(refusals.noRequest, member));
    if (found.status !== 'Pending') return verdict(found.status === 'Confirmed' ? -1 : -2);
    // The status changes on the shared record, so a second cancel stops at the check above and the
    // money comes back once.
    Object.assign(found, { status: 'Cancelled', decided: clock() });
    book(wallet, { member, amount: found.amount, remark: 'Withdrawal cancelled' });
    return verdict(1);
  }),

  get('/EWallet/GetEWalletChangePassword', { customerId: '' }, ({ customerId }, member, _, visit) => {
    checkCustomer(customerId, member, visit);
    return member.walletPassword ? { ...verdict(1), r: secret(codeSettings(member)) } : verdict(0);
  }),

  post('/EWallet/EWalletChangePassword', { s: json(passwords), c: text }, ({ s, c }, member, { codes }, visit) => {
    checkCustomer(c, member, visit);
    if (s.IsOtpVerify !== !!s.EnteredOTP) visit.report('a code counts as typed without one');
    if (s.txtOldPassword !== member.walletPassword) return verdict(0, say(refusals.oldPassword, member));
    // The change takes two calls. The first, without a code, issues one and leaves the password
    // alone; the second sends the old password again together with the code. Both steps must name
    // the same purpose and member number.
    if (!s.EnteredOTP) {
      codes.issue('e-wallet password', member.number);
      return { ...verdict(0), r: secret({ OTP: '' }), c: '1' };
    }
    if (!codes.check('e-wallet password', member.number, s.EnteredOTP)) return verdict(0, say(refusals.code, member));
    member.walletPassword = s.txtNewPassword;
    return verdict(1);
  }),
];
