/*
 * Describes the e-wallet's server calls as fields, most of them built from a controller, an
 * action, a reader for the reply and a function that shapes the request. A caller passes plain
 * values and gets back what the reader makes of the answer. Calls that move money are built with
 * `pay` or `payWithFile`, the cancelling of requests with `once`, and the others with `get` or
 * `post`. `carriedOut` is the reader shared by adding money and transfers.
 */
import { Service } from '@angular/core';
import type { ChosenFile } from '../core/device/chosen-file';
import type { ChangePasswordOtpSettings } from '../core/dialogs/one-time-code';
import type { NewPassword } from '../core/gate/password-gate';
import { Action, Controller } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import {
  asToast, done, envelope, failure, firstText, granted, guarded, guardedIfAny, notice, numbered,
  type Outcome, passwordChange, readReply, refusal, resultFirst, serverError, success, toNumber, verdict,
} from '../core/server/reply';
import { json, ServerCalls, text } from '../core/server/server-calls';
import { receiptUpload } from '../core/server/upload';
import type {
  AddMoneyModel, AddMoneyReportRequest, AddMoneyReportRow, DownlineMemberSuggestion, EncashRequestRow, EncashTerms, FundTransferRecord, WalletListReply, WalletStatementRequest, WalletStatementRow,
} from './wallet-records';

/** Above 0 is done; 0 shows as an alert, anything below as a toast. Gives the message. */
export const carriedOut = (answer: Answer): Outcome<string> =>
  readReply(answer, ({ Status, e, r }) => {
    // Status is converted before it is compared. A Status of 1 with r 'Sent' gives success with
    // 'Sent'.
    if (toNumber(Status) > 0) return success(firstText(r));
    // Only the failure falls back on the general server error when `e` holds no text. A refusal
    // carries whatever `firstText` finds.
    return toNumber(Status) === 0 ? refusal(firstText(e)) : failure(firstText(e) || serverError);
  });

/** All that the server does for the e-wallet. Lists and the request to add money travel in clear, the rest enciphered. */
@Service()
export class EWalletService extends ServerCalls {
  // The wallet password
  readonly eWalletLogin = this.post(Controller.EWallet, Action.EwalletLogin, granted, (Password: string) => ({ s: json({ Password }) }));
  readonly setMemberEWalletPassword = this.post(Controller.EWallet, Action.EwalletSetPassword, verdict, (model: NewPassword) => ({ s: json(model) }));
  readonly ewalletFrogetPassword = this.post(Controller.EWallet, Action.EWalletForgotPassword, notice);
  /**
   * The record may be missing from a good reply, and the change password page is prepared for
   * that. The customer id is looked up when the call is made.
   */
  readonly getEWalletPassword = this.get(Controller.EWallet, Action.GetEWalletChangePassword, guardedIfAny<ChangePasswordOtpSettings>,
    () => ({ customerId: this.getCustomerId() }));
  /**
   * The customer id travels beside the model as `c`, not inside it, and is read anew for each
   * call.
   */
  readonly eWalletChangePassword = this.post(Controller.EWallet, Action.EWalletChangePassword, passwordChange,
    (model: object) => ({ s: json(model), c: text(this.values.customerId) }));

  // Statements
  readonly eWalleAccountStatementReport = this.post(Controller.EWallet, Action.EwalletAccountStatment,
    guarded<WalletListReply<WalletStatementRow>>, (model: WalletStatementRequest) => model);
  /**
   * The three statements share one request type and one row type and differ in their action alone,
   * so a screen can handle them alike.
   */
  readonly eWalleCreditNoteAccountStatementReport = this.post(Controller.EWallet, Action.EwalletAccountCreditNoteStatement,
    guarded<WalletListReply<WalletStatementRow>>, (model: WalletStatementRequest) => model);
  readonly CashbackeWalleAccountStatementReport = this.post(Controller.EWallet, Action.CashbackEwalletAccountStatment,
    guarded<WalletListReply<WalletStatementRow>>, (model: WalletStatementRequest) => model);
  /**
   * The balance may come as a number or as a string, so convert it before calculating with it.
   */
  readonly GetEwalletActualBalance = this.get(Controller.EWallet, Action.GetEwalletActualBalance, envelope<number | string>);

  // Adding money
  readonly getMemberEWalletAddMoney = this.get(Controller.EWallet, Action.MemberAddMoney, guarded<AddMoneyModel>);
  /** The server takes requests without a receipt, too; the form asks for one every time. */
  readonly eWalletAddMoneyRequest = this.pay(Controller.EWallet, Action.EWalletMemberAddMoney, carriedOut, (model: AddMoneyModel) => model);
  /**
   * Uses the same reader as the request without a receipt, so callers can treat both outcomes
   * alike.
   */
  readonly addMoneyWithReceipt = this.payWithFile(carriedOut, (model: AddMoneyModel, receipt: ChosenFile) =>
    receiptUpload('EWallet/EWalletAddMoneyWitReceipt', receipt, model),
  );
  /**
   * The model goes out as it is, which makes its property names part of what the server expects.
   */
  readonly eWalletAddMoneyReport = this.post(Controller.EWallet, Action.EwalletAddMoneyReport,
    guarded<WalletListReply<AddMoneyReportRow>>, (model: AddMoneyReportRequest) => model);
  /**
   * The id is sent on its own as text, not wrapped in a JSON object.
   */
  readonly rejectAddMoneyRequest = this.once(Controller.EWallet, Action.RejectAddMoneyRequest, granted, (id: number) => ({ s: text(id) }));

  // Transfers and withdrawals
  readonly getEWalletFundTransfer = this.get(Controller.EWallet, Action.GetFundTransfer, guarded<FundTransferRecord>);
  /**
   * This search belongs to the common utility controller, unlike its neighbours, which go to the
   * e-wallet's.
   */
  readonly getAutoSearchDownlineMem = this.get(Controller.commonUtility, Action.SearchDownlineMemAutoComplete,
    envelope<DownlineMemberSuggestion[]>, (term: string) => ({ term }));
  /**
   * The whole record is sent as JSON in `s`, whereas the request to add money passes its model
   * unwrapped.
   */
  readonly eWalletTransferAmountRequest = this.pay(Controller.EWallet, Action.FundTransfer, carriedOut, (model: FundTransferRecord) => ({ s: json(model) }));
  /**
   * Gives the terms for a withdrawal, among them the smallest amount, which the request form
   * checks against.
   */
  readonly getEWalletEncashTransaction = this.get(Controller.EWallet, Action.GetEwalletAmountRequestTransaction, resultFirst<EncashTerms>);
  /**
   * Has a reader of its own in place of `carriedOut`. The model's `txtha` is the remark and
   * `txtuname` the amount, both as strings.
   */
  readonly eWalletEncashAmountRequest = this.pay(Controller.EWallet, Action.EwalletAmountRequestTransaction, asToast(done),
    (model: { txtha: string; txtuname: string }) => ({ s: json(model) }));
  /**
   * Takes the statements' request type, although the rows that come back are withdrawal requests.
   */
  readonly eWalleViewRequestReport = this.post(Controller.EWallet, Action.EwalletViewRequest,
    guarded<WalletListReply<EncashRequestRow>>, (model: WalletStatementRequest) => model);
  /** A Status below 0 tells who was faster. */
  readonly cancelEncashRequest = this.once(Controller.EWallet, Action.EwalletViewRequestCancle, numbered,
    (id: number) => ({ s: text(id) }));
}
