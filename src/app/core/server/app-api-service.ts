/*
 * Describes server operations as fields that are functions, built by the inherited `get` and
 * `post`. Each names a controller, an action and a reader for the answer; where there is something
 * to send, a last function turns the caller's arguments into query or body. So `getPayoutNoList('a
 * b', 1)` asks for `CommonUtility/LoadDropDownPayoutNo?typeId=a%20b&flag=1`.
 */
import { Service } from '@angular/core';
import type { MenuModel } from '../state/values';
import { Action, Controller } from './app-constants';
import type { AppLoadInfo } from './app-load-info';
import type * as Address from './records/address-records';
import type * as Report from './records/report-records';
import { accepted, codeSent, envelope, envelopeIfAny, plain, settled } from './reply';
import { json, ServerCalls, text } from './server-calls';

/** As the server sent it. */
type Id = number | string;

interface MemberAppSetting {
  SelectedLanguageId: number | null;
  SelectedCurrencyId: number;
  MemberPushNotificationStatus: boolean;
}

/** The server's operations that serve the whole app or more than one area. */
@Service()
export class AppApiService extends ServerCalls {
  // The app and the member's choices
  readonly appLoadInfo = this.get(Controller.commonUtility, Action.getAppLoadInformation, plain<Partial<AppLoadInfo>>);
  readonly getMemberMenu = this.get(Controller.commonUtility, Action.getMemberMenu, plain<MenuModel>);
  readonly getNotificationCount = this.get(Controller.MyDetails, Action.NotificationsCount, envelopeIfAny<{ notificationCount: number }>);
  /**
   * The setting goes on under its own field names, whereas the currency below is enciphered first.
   */
  readonly updateMemberAppSetting = this.post(Controller.commonUtility, Action.updateMemberAppSetting,
    accepted, (setting: MemberAppSetting) => setting);
  /** Amounts are charged in it: who does not know whether it was taken must ask again, which can do no harm. */
  readonly updateMemberAppCurrency = this.post(Controller.commonUtility, Action.UpdateMemberCurrency, (answer) => settled(answer, accepted),
    (currencyId: number) => ({ s: json(currencyId) }));

  // Countries, states and cities
  readonly getStateByCountryId = this.get(Controller.commonUtility, Action.getStatesByCountryId, plain<Address.Place[]>,
    (countryId: Id, addSelectStateItem: boolean) => ({ countryId, addSelectStateItem }));
  /**
   * The shorthand makes the parameter's name the key in the query, so renaming it, even in case,
   * changes the request.
   */
  readonly GetCitiesByStateId = this.get(Controller.commonUtility, Action.getCitiesByStateId, plain<Address.Place[]>,
    (StateProvinceId: Id) => ({ StateProvinceId }));
  readonly getCountryCodeByTerm = this.get(Controller.customers, Action.getCountryCode, plain<Address.DialCode[]>,
    (term: string) => ({ term }));

  // One-time codes
  readonly ReSendChangePasswordOTP = this.post(Controller.login, Action.ReSendChangePasswordOTP, codeSent,
    () => ({ c: text(this.values.customerId) }));
  /**
   * The customer is read inside the function, at each call. Read while the fields are built, it
   * would stay whoever was known when the service was created.
   */
  readonly ReSendEwalletChangePasswordOTP = this.post(Controller.EWallet, Action.ReSendEwalletChangePasswordOTP, codeSent,
    () => ({ c: text(this.values.customerId) }));
  readonly ReSendUpdateProfileOTP = this.post(Controller.customers, Action.ReSendUpdateProfileOTP, codeSent,
    () => ({ c: text(this.values.customerId) }));

  // Reports
  readonly getPayoutNoList = this.get(Controller.commonUtility, Action.LoadDropDownPayoutNo, envelope<Report.PayoutCycleLists>,
    (typeId: Id, flag: number) => ({ typeId, flag }));
}
