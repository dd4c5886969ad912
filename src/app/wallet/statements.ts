/*
 * Describes three wallet statements as data, so that a single page can show them all. A route
 * names a key, and `WalletStatementPage` takes the service method, the first request and the
 * loading rule from the entry under it. Another statement needs an entry here and a route that
 * carries its key.
 */
import { writeMoment } from '../core/forms/dates';
import type { WalletStatementRequest, WalletStatementRow } from './wallet-records';

/** What one wallet's statement has of its own; the texts are label keys. */
export interface Statement {
  /**
   * These must be method names of `EWalletService`, since the page calls the service by this text.
   */
  call: 'eWalleAccountStatementReport' | 'eWalleCreditNoteAccountStatementReport' | 'CashbackeWalleAccountStatementReport';
  title: string;
  balance: string;
  actual: string;
  afterActual?: string;
  pending: string;
  date: (row: WalletStatementRow) => string | undefined;
  by: 'DoneFrom' | 'TransactionBy';
  /**
   * Start and length are left out because the page works them out for each request.
   */
  firstRequest: Omit<WalletStatementRequest, 'StartIndex' | 'Length'>;
  hasFilter?: true;
  /** Neither pulling the list down nor coming back to the screen loads it again. */
  loadsOnce?: true;
}

/**
 * `satisfies` checks each entry but keeps the exact keys, so `keyof typeof statements` is the
 * three names and not just string.
 */
export const statements = {
  account: {
    call: 'eWalleAccountStatementReport',
    title: 'Account.AccountStatment',
    balance: 'dashboard.ewallet.accountstatment.accountbalance',
    actual: 'dashboard.ewallet.viewrequest.actualbalance',
    afterActual: ':',
    pending: 'dashboard.ewallet.viewrequest.pendingencash',
    // The default covers a row without the field, so `writeMoment` gets an empty text and not
    // undefined. A null would not trigger it.
    date: ({ ETDatetime = '' }) => writeMoment(ETDatetime, 'DD/MM/YYYY - h:mm:ss A'),
    by: 'DoneFrom',
    firstRequest: { AppFilterStatus: 3 },
    hasFilter: true,
  },
  creditNote: {
    call: 'eWalleCreditNoteAccountStatementReport',
    title: 'Account.CreditNoteAccountStatment',
    balance: 'app.common.balance',
    actual: 'creditnote.label.actual',
    pending: 'creditnote.label.pending',
    // Passed on as the server wrote it, and from `DateTime`, where the other two read
    // `ETDatetime`.
    date: ({ DateTime }) => DateTime,
    by: 'TransactionBy',
    firstRequest: { AppFilterStatus: 3 },
  },
  cashback: {
    call: 'CashbackeWalleAccountStatementReport',
    title: 'CashbackAccount.Account',
    balance: 'app.common.balance',
    actual: 'creditnote.label.actual',
    pending: 'creditnote.label.pending',
    date: ({ ETDatetime }) => ETDatetime,
    by: 'TransactionBy',
    firstRequest: { AppFilterStatus: 3, AppFilterFromDate: '', AppFilterToDate: '' },
    loadsOnce: true,
  },
} satisfies Record<string, Statement>;
