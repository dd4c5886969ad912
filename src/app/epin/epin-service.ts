import { Service } from '@angular/core';
import type { ChosenFile } from '../core/device/chosen-file';
import type { NewPassword } from '../core/gate/password-gate';
import { Action, Controller } from '../core/server/app-constants';
import { accepted, asToast, done, envelope, errorOrClear, granted, guarded, guardedIfAny, numbered, plain, secretNotice, verdict } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import { receiptUpload } from '../core/server/upload';
import type { ServerRecord } from '../core/state/values';
import type * as Pin from './epin-records';
import { newPassword, pinStatus, placement } from './epin-replies';

/** All that the server does for e-pins. The order and its cart travel in clear, the rest enciphered. */
@Service()
export class EpinService extends ServerCalls {
  // The e-pin password
  readonly getEPinPassword = this.get(Controller.EPin, Action.GetEPinChangePassword, guardedIfAny<ServerRecord>);
  readonly enterEPinPassword = this.post(Controller.EPin, Action.EPinLogin, granted,
    (txtNewPassword: string) => ({ s: json({ txtNewPassword }) }));
  readonly setEPinPassword = this.post(Controller.EPin, Action.EPinSetPassword, newPassword,
    ({ NewPassword, ConfirmPassword }: NewPassword) => ({ s: json({ txtNewPassword: NewPassword, txtConfirmPassword: ConfirmPassword }) }));
  readonly ePinFrogetPassword = this.post(Controller.EPin, Action.MemberEPinForgetPassword, secretNotice);
  readonly ePinChangePassword = this.post(Controller.EPin, Action.EPinChangePassword, verdict,
    (model: Pin.EpinPasswordChangeRequest) => ({ s: json(model) }));

  // Ordering: the server keeps the cart
  readonly getERequest = this.get(Controller.EPin, Action.GetEpinRequest, guarded<Pin.EpinRequestModel>);
  /** True once the member has placed all orders allowed for a day. */
  readonly CheckNumberRequestOnSingleDay = this.get(Controller.EPinRequest, Action.CheckNumberRequestOnSingleDay, envelope<boolean>,
    () => ({ CustomerId: this.getCustomerId(), WebApiFlag: true }));
  readonly DeleteAllPinVoucherInPlaceOrder = this.get(Controller.EPinRequest, Action.DeleteAllPinVoucherInPlaceOrder, accepted,
    () => ({ RequestBy: 'Member', RequestByCustomerId: this.getCustomerId(), IsAdminTransaction: false, WebApiFlag: true }));
  readonly GetPinVoucherInPlaceOrderList = this.get(Controller.EPinRequest, Action.GetPinVoucherInPlaceOrderList, guarded<Pin.EpinRequestModel>,
    () => ({
      pageIndex: 0,
      pageSize: 10,
      RequestByCustomerId: this.getCustomerId(),
      RequestBy: 'Member',
      IsAdminTransaction: false,
      WebApiFlag: true,
    }));
  /** How many of a voucher the member has ordered already. */
  readonly GetTotalQuantityOfRequest = this.get(Controller.EPinRequest, Action.GetTotalQuantityOfRequest, envelope<number>,
    (VoucherId: number) => ({ VoucherId, CustomerId: this.getCustomerId(), WebApiFlag: true }));
  readonly UpdateQuntityPinVoucherInPlaceOrder = this.get(Controller.EPinRequest, Action.UpdateQuntityPinVoucherInPlaceOrder, done,
    (VoucherId: number, Quantity: number) => ({
      VoucherId,
      Quantity,
      RequestBy: 'Member',
      RequestByCustomerId: this.getCustomerId(),
      IsAdminTrasaction: false,
      WebApiFlag: true,
    }));
  readonly DeletePinVoucherInPlaceOrder = this.get(Controller.EPinRequest, Action.DeletePinVoucherInPlaceOrder, done,
    (VoucherId: number) => ({ VoucherId, WebApiFlag: true }));
  readonly EpinRequestVoucherList = this.post(Controller.EPinRequest, Action.EpinRequestVoucherAddPopupList, guarded<Pin.EpinVoucherListReply>,
    (model: Pin.EpinVoucherListRequest) => model);
  readonly SaveEpinRequestVoucher = this.post(Controller.EPinRequest, Action.SaveEpinVoucher, numbered,
    (model: Pin.EpinVoucherListRequest) => model);
  readonly getTraderNameAutoComplete = this.get(Controller.commonUtility, Action.SearchTermAutoCompleteTrader, envelope<Pin.TraderMatch[]>,
    (term: string) => ({ term }));
  readonly EpinRequestPlaceOrder = this.pay(Controller.EPinRequest, Action.EpinRequestPlaceOrder, placement, (model: Pin.EpinRequestModel) => model);
  readonly uploadReceipt = this.upload(verdict, (requestNo: string, receipt: ChosenFile, order: Pin.EpinRequestModel) =>
    receiptUpload(`EpinRequest/UploadReceipt?RequestNo=${encodeURIComponent(requestNo)}`, receipt, order),
  );

  // Orders that were placed
  readonly IssueEpinRequestDetailsByPinStatus = this.post(Controller.EPinRequest, Action.IssueEpinRequestDetailsByPinStatusApp,
    guarded<Pin.EpinOrderRequests>, (model: Pin.EpinOrderRequestQuery) => ({ s: json(model) }));
  readonly EPinDetailSummeryList = this.get(Controller.EPinRequest, Action.TraderEpinRequestDetailsSummery, errorOrClear<Pin.EpinOrderSummary>,
    (RequestNo: number | string) => ({ RequestNo, WebApiFlag: true }));
  /** Takes the order's summary as it came. */
  readonly EPinDetailList = this.post(Controller.EPinRequest, Action.EpinRequestReportByRequestNoWiseApp,
    envelope<{ dataTable: Pin.EpinOrderLine[] }>, (summary: Pin.EpinOrderSummary) => ({ s: json(summary) }));

  // The member's pins
  readonly EpinReport = this.post(Controller.EPinIssue, Action.EpinReportByPinDetailsStatusWiseMemberMobileApp, plain<Pin.EpinReportReply>,
    (model: Pin.EpinReportRequest) => ({ s: json(model) }));
  /** Reveals a pin's code: the report has it from then on. */
  readonly GenerateEpinUniqueCode = this.get(Controller.EPinIssue, Action.GenrateUniqeCodeOnPinDetails, accepted,
    (serialNo: string) => ({ serialNo }));
  readonly getEPinCheck = this.get(Controller.EPin, Action.GetCheckEPin, envelope<{ IsHideMemberSide: boolean }>);
  readonly PinCurrentStatus = this.post(Controller.EPin, Action.PinCurrentStatus, pinStatus,
    (model: { SerialNo: string; SecretCode: string }) => model);

  // Pins that change hands
  readonly getEpins = this.post(Controller.EPinTransfer, Action.GetMemberEpinTransfer, guarded<Pin.TransferPins>,
    (model: Pin.TransferPinListModel) => ({ s: json(model) }));
  readonly getAutoSearchName = this.get(Controller.commonUtility, Action.SearchNameAutoCompleteWithCustomerId, envelope<Pin.MemberSuggestion[]>,
    (term: string) => ({ term }));
  readonly sendTransferEPin = this.pay(Controller.EPinTransfer, Action.MemberEpinTransfer, asToast(done),
    (model: Pin.EPinTransferModel) => ({ s: json(model) }));
  readonly getEpinsRedeem = this.post(Controller.EPinRedeem, Action.GetMemberEpinRedeem, guarded<Pin.RedeemPins>,
    (model: Pin.RedeemPinListModel) => ({ s: json(model) }));
  readonly sendRedeemEPin = this.pay(Controller.EPinRedeem, Action.PostMemberEpinRedeem, asToast(done),
    (model: Pin.EPinTransferModel) => ({ s: json(model) }));
}
