/*
 * Gathers the e-wallet requests in one list: those for transfers and withdrawals, then the first
 * password, login, statements and adding money. Three statements read different ledgers through
 * one function, which filters, sorts and pages the entries and adds the balances. Adding money
 * only records a pending request with its amount in the base currency; no balance changes here.
 * Both ways of sending that form, with and without a receipt, end in the same check. Members are
 * compared by identity, so entries must hold the same Member object that the request brings.
 */
import { anything, file, get, guarded, header, json, optional, page, post, text, verdict } from './call.ts';
import { picture } from './pictures.ts';
import { opensWallet } from './wallet-payment.ts';
import { cancelling, refusals, transfers } from './wallet-transfers.ts';
import { banks, paymentMethods, type AddMoneyRequest } from './world/add-money.ts';
import { money } from './world/company.ts';
import { keepFile } from './world/files.ts';
import type { Member } from './world/members.ts';
import { say } from './world/products.ts';
import { clock, compare, momentText } from './world/time.ts';
import { balanceOf, type WalletEntry } from './world/wallet.ts';
import { pendingOf } from './world/withdrawals.ts';

/**
 * A withdrawal is debited when it is requested, so the actual balance adds what is still pending.
 * With 200,000 in the wallet and 60,000 requested, the account balance is 140,000 and the actual
 * balance 200,000.
 */
const balances = (member: Member, wallet: WalletEntry[], pending: number) => {
  const balance = balanceOf(member, wallet);
  return {
    AccountBalance: money(balance, member.currency),
    ActualBalance: money(balance + pending, member.currency),
    PendingEncash: money(pending, member.currency),
  };
};

const statementRequest = {
  StartIndex: 0,
  Length: 0,
  /** 0 credits, 1 debits, 3 both; a text when the member has chosen it. */
  AppFilterStatus: anything<number | string>(),
  AppFilterFromDate: optional(''),
  AppFilterToDate: optional(''),
};

/**
 * Written out by hand beside statementRequest, so a field added to one belongs in the other too.
 */
interface StatementRequest {
  StartIndex: number;
  Length: number;
  AppFilterStatus: number | string;
  AppFilterFromDate?: string;
  AppFilterToDate?: string;
}

/** One page of a wallet's movements, the newest first. */
function statement(member: Member, entries: WalletEntry[], request: StatementRequest, row: (entry: WalletEntry) => object, pending = 0) {
  const { AppFilterStatus, AppFilterFromDate, AppFilterToDate } = request;
  // The filter may come as text, and "1" has to equal 1 below.
  const type = Number(AppFilterStatus);
  // Type 3 keeps everything, 1 keeps negative amounts, and any other value keeps the rest, zero
  // included. Dates compare as text on their first ten characters, so both end days count in full.
  // Entries of the same moment are ordered by the higher id first, which keeps pages stable.
  const rows = entries
    .filter((entry) => entry.member === member)
    .filter(({ amount }) => type === 3 || amount < 0 === (type === 1))
    .filter(({ at }) => (!AppFilterFromDate || at.slice(0, 10) >= AppFilterFromDate) && (!AppFilterToDate || at.slice(0, 10) <= AppFilterToDate))
    .sort((one, other) => compare(other.at, one.at) || other.id - one.id);
  // The caller's row adds the columns that differ between ledgers. An entry of -2,500 gets flag
  // "1", a debit of 2,500 without its sign and an empty credit.
  const dataTable = page(rows, request.StartIndex, request.Length).map((entry) => ({
    ...row(entry),
    ETFlag: entry.amount < 0 ? '1' : '0',
    Credit: entry.amount < 0 ? '' : money(entry.amount, member.currency),
    Debit: entry.amount < 0 ? money(-entry.amount, member.currency) : '',
    Remarks: entry.remark,
  }));
  // The balances come from all entries, whatever the filters; the count is taken after filtering
  // but before paging.
  return guarded(member.walletPassword, { ...balances(member, entries, pending), dataTable }, rows.length);
}

/**
 * The system names handed out here are the keys of paymentMethods, and request expects one of them
 * back as Paymode.
 */
const addMoneyModel = (member: Member, wallet: WalletEntry[]) => ({
  CustomerId: member.customerId,
  AccountBalance: money(balanceOf(member, wallet), member.currency),
  CurrencySymbol: member.currency.symbol,
  PaymentMethods: Object.entries(paymentMethods).map(([PaymentMethodSystemName, words]) => ({ Name: say(words, member), PaymentMethodSystemName })),
  BankNameList: banks.map((Text) => ({ Text })),
  QOCodeID1: 'velmora@firstcoastal',
  QOCodeID2: 'velmora.pay@union',
  QOCodeID3: null,
  BranchName: '',
  ChequeDDDate: null,
});

/** The model comes back as it was handed out, with what the member has filled in. */
const addMoneyForm = {
  CustomerId: 0,
  AccountBalance: '',
  CurrencySymbol: '',
  PaymentMethods: [] as object[],
  BankNameList: [] as object[],
  QOCodeID1: '',
  QOCodeID2: '',
  QOCodeID3: '',
  Amount: 0,
  TransactionID: '',
  Remark: '',
  Paymode: '',
  BankName: '' as string | null,
  ChequeDDNo: '',
};

/**
 * A type guard, so that the compiler lets request store the form's text as a method.
 */
const isOffered = (method: string): method is AddMoneyRequest['method'] => method in paymentMethods;

/** Keeps the request; answers why not when something in it cannot be. */
function request(form: typeof addMoneyForm, receipt: string, member: Member, requests: AddMoneyRequest[]): string {
  // The negation also turns away NaN.
  if (!(form.Amount > 0)) return say(refusals.amount, member);
  const method = form.Paymode;
  if (!isOffered(method)) return say(refusals.method, member);
  // The form's amount is in whole units of the member's currency: 12.5 at a rate of 80 is stored
  // as 12.5 × 100 × 80 = 100,000.
  requests.push({
    id: Math.max(...requests.map(({ id }) => id)) + 1,
    member,
    at: clock(),
    amount: Math.round(form.Amount * 100 * member.currency.rate),
    method,
    bank: form.BankName ?? '',
    transaction: form.TransactionID,
    remark: form.Remark,
    receipt,
    status: 'Pending',
  });
  // Empty text means that the request was kept; both callers test for it.
  return '';
}

const states = {
  Pending: { en: 'Pending', fr: 'En attente' },
  Confirmed: { en: 'Confirmed', fr: 'Confirmé' },
  Rejected: { en: 'Rejected', fr: 'Refusé' },
  Cancelled: { en: 'Cancelled', fr: 'Annulé' },
};

/**
 * A request without a receipt shows a picture made from its id. The cancel button appears for
 * pending requests, the same ones that RejectAddMoneyRequest accepts.
 */
const addMoneyRow = ({ id, member, amount, status, decided, at, method, transaction, bank, receipt, remark }: AddMoneyRequest) => ({
  ID: id,
  MERequestNo: id,
  EWRequestAmount: money(amount, member.currency),
  Status: say(states[status], member),
  ConfirmRejectedDatetime: decided ? momentText(decided) : '-',
  RequestDatetime: momentText(at),
  Paymode: say(paymentMethods[method], member),
  SystemName: method,
  ChequeDDNo: transaction,
  BankName: bank,
  Paymentproof: say({ en: 'View', fr: 'Voir' }, member),
  ImagePath: receipt || picture(`Receipt ${id}`),
  Remarks: remark,
  Action: cancelling(status, member),
});

export const wallet = [
  ...transfers,

  post('/EWallet/EwalletSetPassword', { s: json({ NewPassword: '', ConfirmPassword: '' }) }, ({ s }, member) => {
    // This sets a first password only; a member who has one must go through EWalletChangePassword,
    // which asks for the old one and a code.
    if (member.walletPassword || s.NewPassword !== s.ConfirmPassword) return verdict(0);
    member.walletPassword = s.NewPassword;
    return verdict(1);
  }),

  post('/EWallet/EwalletLogin', { s: json({ Password: '' }) }, ({ s }, member) =>
    opensWallet(s.Password, member) ? verdict(1) : verdict(0, say(refusals.password, member)),
  ),

  post('/EWallet/EWalletForgotPassword', {}, (_, { email }) => verdict(1, '', `A new password is on its way to ${email}.`)),

  post('/EWallet/EwalletAccountStatment', statementRequest, (request, member, world) =>
    statement(member, world.wallet, request, ({ at, by }) => ({ ETDatetime: at, DoneFrom: by }), pendingOf(member, world.withdrawals)),
  ),

  post('/EWallet/EwalletAccountCreditNoteStatement', statementRequest, (request, member, world) =>
    statement(member, world.creditNotes, request, ({ at, by }) => ({ DateTime: momentText(at), TransactionBy: by })),
  ),

  post('/EWallet/CashbackEwalletAccountStatment', statementRequest, (request, member, world) =>
    statement(member, world.cashback, request, ({ at, by }) => ({ ETDatetime: momentText(at), TransactionBy: by })),
  ),

  get('/EWallet/MemberAddMoney', {}, (_, member, { wallet }) => guarded(member.walletPassword, addMoneyModel(member, wallet))),

  post('/EWallet/EWalletMemberAddMoney', addMoneyForm, (form, member, { addMoney }) => {
    const fault = request(form, '', member, addMoney);
    return verdict(fault ? 0 : 1, fault);
  }),

  post(
    'EWallet/EWalletAddMoneyWitReceipt',
    { 'Receipt': header, 'Content-Disposition': header, 'reqbody': json(addMoneyForm), 'file': file },
    ({ reqbody, file }, member, { addMoney, files }) => {
      // The file is kept first because the request stores its path. If keepFile reports a fault,
      // the || below skips the request, so none is recorded.
      const { fault, path } = keepFile(files, file, ['image/jpeg']);
      const error = fault || request(reqbody, path, member, addMoney);
      return error ? verdict(0, error) : verdict(1, '', 'Your request to add money has been sent.');
    },
  ),

  post('/EWallet/EwalletAddMoneyReport', { StartIndex: 0, Length: 0, Paymode: '', Status: 0 }, (request, member, { addMoney }) => {
    // The number is a position: 0 is Pending and 3 is Cancelled. One beyond the list, such as 4,
    // gives undefined and so every status.
    const state = (['Pending', 'Confirmed', 'Rejected', 'Cancelled'] as const)[request.Status];
    // New requests are added at the end, so reversing shows the latest first; filter has already
    // made a copy, and the shared list keeps its order.
    const rows = addMoney
      .filter((entry) => entry.member === member && (!state || entry.status === state) && (!request.Paymode || entry.method === request.Paymode))
      .reverse();
    const PaymodeList = Object.entries(paymentMethods).map(([Value, words]) => ({ Text: say(words, member), Value }));
    return guarded(member.walletPassword, { dataTable: page(rows, request.StartIndex, request.Length).map(addMoneyRow), PaymodeList }, rows.length);
  }),

  post('/EWallet/RejectAddMoneyRequest', { s: text }, ({ s }, member, { addMoney }) => {
    const found = addMoney.find(({ id }) => String(id) === s);
    // Unknown requests, those of others and those already decided all get the same answer.
    if (found?.member !== member || found.status !== 'Pending') return verdict(0, say(refusals.tooLate, member));
    // Nothing is booked back, because the request never credited the wallet.
    Object.assign(found, { status: 'Cancelled', decided: clock() });
    return verdict(1);
  }),
];
