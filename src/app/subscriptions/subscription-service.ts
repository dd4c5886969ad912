/*
 * Binds the server's actions for subscriptions, pauses and upgrades to typed functions. Each is
 * built from a reader, which turns the answer into an Outcome, and mostly from a second function
 * that turns the caller's arguments into the fields of the request. That second function runs with
 * the call, so the customer id and the language are those of the moment. Callers get an Outcome
 * and must look at ok before they use the data.
 */
import { Service } from '@angular/core';
import type { ChosenFile } from '../core/device/chosen-file';
import { Action, Controller } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import {
  accepted, asToast, clearMessage, deciphered, envelope, errorOrResult, errorOrText, everyText, failure, numbered, type Outcome, readEnvelope, refusal,
  resultUnlessError, serverError, success,
} from '../core/server/reply';
import { json, ServerCalls, text } from '../core/server/server-calls';
import { receiptUpload } from '../core/server/upload';
import { Channel } from '../core/state/event-service';
import type * as Subscription from './subscription-types';
import type * as Upgrade from './upgrade-types';

type Id = number | string;

interface SubscriptionList {
  CustomerSubscriptionModelList?: Subscription.SubscriptionHistoryRow[] | null;
}

/** Rows, written as JSON twice over, count beside an error text; one without rows says that they could not be had. */
const subscriptionList = (answer: Answer): Outcome<SubscriptionList | undefined> => {
  // The deciphered value is itself a JSON string, so it needs the second parse. An empty r skips
  // both steps and gives undefined, which counts as a list without rows below.
  const list = readEnvelope(answer, 'resultIfAny', (r) => (r ? (JSON.parse(deciphered<string>(r)) as SubscriptionList) : undefined));
  const message = clearMessage(answer);
  // A list that could not be read goes back as it is. With e 'x' and one row the length is 1 and
  // the list wins; with e 'x' and no rows the message wins; with an empty e and no rows the empty
  // list is a success.
  return list.ok && !list.data?.CustomerSubscriptionModelList?.length && !message.ok ? message : list;
};

/** 1 alone is a yes; 0 shows as an alert, anything else as a toast. */
const upgraded = (answer: Answer): Outcome<null> => {
  const outcome = numbered(answer);
  if (!outcome.ok) return outcome;
  // The reading has gone well at this point, but that says nothing about the upgrade itself; the
  // status decides that.
  const { status, error } = outcome.data;
  if (status === 1) return success(null);
  // A status of 0 hands on the error as it came, even when it is empty. Another status, 2 for
  // instance, falls back to serverError when it brings no text.
  return status === 0 ? refusal(error) : failure(error || serverError);
};

/**
 * Shared by placing and cancelling. An empty error text makes a success whose data is r unchanged,
 * such as 'x+/='. A refusal loses the refused mark that clearMessage gives it, so 'No money'
 * arrives as a plain failure.
 */
const saved = asToast(everyText(clearMessage, 'LoginError', 'server_error'));

/** Repeated deliveries, their pauses, and upgrades of a member's package. */
@Service()
export class SubscriptionService extends ServerCalls {
  /** A subscription has ended before its time. */
  readonly cancelled = new Channel<true>();

  // Subscriptions
  readonly getReviewSubscriptionInfo = this.post(Controller.Subscription, Action.GetReviewSubscriptionInfo,
    resultUnlessError<Subscription.SubscriptionReviewInfo>,
    (addressId: number, deliveries: number, subTotal: number) => ({
      a: json(addressId),
      c: text(this.getCustomerId()),
      o: text(deliveries),
      l: text(this.languageId),
      s: text(subTotal),
    }));
  /** The answer opens the online payment, if one is to follow. */
  readonly saveSubscriptionInfo = this.pay(Controller.Subscription, Action.CustomerSubscription, saved,
    (subscription: Subscription.SubscriptionRecord) => ({ s: json(subscription) }));
  /**
   * Goes to the same action with the same field as saveSubscriptionInfo, so the record that the
   * caller passes must itself tell the server that this is a cancellation.
   */
  readonly cancelSubscription = this.once(Controller.Subscription, Action.CustomerSubscription, saved,
    (subscription: Subscription.SubscriptionRecord) => ({ s: json(subscription) }));
  /**
   * The short keys belong to their action: a is the number of rows here but the address id in
   * getReviewSubscriptionInfo.
   */
  readonly getSubscriptionHistory = this.post(Controller.Subscription, Action.GetSubscriptionHistory, subscriptionList,
    (startRowIndex: number, maximumRows: number) => ({
      s: json(startRowIndex),
      a: json(maximumRows),
      c: text(this.getCustomerId()),
    }));

  // Pauses
  /** Nothing when there has never been one. */
  readonly getVacation = this.get(Controller.Subscription, Action.GetCustomerVacation, resultUnlessError<Subscription.CurrentVacation>);
  readonly setVacation = this.post(Controller.Subscription, Action.SetCustomerVacation, resultUnlessError<Subscription.VacationRecord>,
    (vacation: Subscription.VacationRecord) => ({ s: json(vacation) }));
  /**
   * Three flags alone are sent, without dates or an Id, so the caller has nothing to supply.
   */
  readonly cancelVacation = this.post(Controller.Subscription, Action.CancelCustomerVacation, resultUnlessError<Subscription.VacationRecord>,
    () => ({ s: json({ Active: false, Update: false, Cancel: true }) }));

  // Upgrades
  readonly getUpgradeTransactionService = this.get(Controller.MyDetails, Action.UpgradeTransaction, errorOrResult<Upgrade.UpgradeTransactionModel>);
  /**
   * The reads below take their request keys from the names of their parameters, so renaming term,
   * pvCode or UtId changes what the server receives.
   */
  readonly getAutoCompleteForUpgrad = this.get(Controller.MyDetails, Action.SearchAutoCompleteForUpgrad, errorOrResult<Upgrade.UpgradeMemberMatch[]>,
    (term: string) => ({ term }));
  readonly getBindAllUpgradeDetails = this.get(Controller.MyDetails, Action.BindAllUpgradeDetails, errorOrResult<Upgrade.UpgradeMemberDetails>,
    (Id: Id) => ({ Id }));
  readonly getLoadUpgradeAmount = this.get(Controller.MyDetails, Action.LoadUpgradeAmount, errorOrResult<Upgrade.UpgradeAmount>,
    (pvCode: Id, mempkgamt: Id) => ({ pvCode, mempkgamt }));
  /**
   * Success carries null: the caller learns that the upgrade went through and nothing more.
   */
  readonly postUpgradeTransaction = this.pay(Controller.MyDetails, Action.UpgradeTransaction, upgraded,
    (model: Upgrade.UpgradeTransactionModel) => ({ s: json(model) }));
  /**
   * Read by the same rule as the upgrade without a file. fileName stands after the spread, so it
   * wins over a field of that name from receiptUpload.
   */
  readonly upgradeWithReceipt = this.payWithFile(upgraded, (model: Upgrade.UpgradeTransactionModel, proof: ChosenFile) => ({
    ...receiptUpload('MyDetails/UpgradeTransactionWitReceipt', proof, model),
    fileName: proof.name,
  }));
  /**
   * The data holds the rows in dataTable and the count of all rows in rowTotal, which the list of
   * upgrades needs for its paging.
   */
  readonly upgradeDetailsRepot = this.get(Controller.MyDetails, Action.UpgradeDetails, envelope<Upgrade.UpgradeDetails>,
    (startIndex: number, recordCount: number) => ({ startIndex, recordCount }));
  /**
   * Answers whether the proof may be shown; the upgrades screen then opens the picture from the
   * address in its own row.
   */
  readonly upgradePaymentProofViewImage = this.get(Controller.MyDetails, Action.UpgradePaymentProofImage, accepted,
    (UtId: number) => ({ UtId }));
  readonly GetUpgradeReciptPdf = this.get(Controller.customers, Action.GetUpgradeReciptPdf, errorOrText,
    (upgradetId: number) => ({ upgradetId }));
}
