import { Service } from '@angular/core';
import type { LoginReply } from '../state/stored-session';
import type { MenuModel } from '../state/values';
import { Action, Controller } from './app-constants';
import type { AppLoadInfo } from './app-load-info';
import type { Answer } from './base-api-provider';
import type * as Access from './records/access-records';
import type * as Address from './records/address-records';
import type * as Report from './records/report-records';
import {
  accepted,
  codeSent,
  envelope,
  envelopeIfAny,
  errorOrClear,
  failed,
  passwordChange,
  plain,
  type Outcome,
} from './reply';
import { json, ServerCalls, text } from './server-calls';

const login = (answer: Answer): Outcome<LoginReply> =>
  answer.ok ? envelope(answer) : failed(answer, ['Error', 'LoginError'], 'Something Went Wrong!');

/** As the server sent it. */
type Id = number | string;

/** The server's operations that serve more than one area, and those of areas without a service of their own. */
@Service()
export class AppApiService extends ServerCalls {
  // The app and the member's choices
  readonly appLoadInfo = this.get(Controller.commonUtility, Action.getAppLoadInformation, plain<Partial<AppLoadInfo>>);
  readonly getMemberMenu = this.get(Controller.commonUtility, Action.getMemberMenu, plain<MenuModel>);
  readonly getNotificationCount = this.get(Controller.MyDetails, Action.NotificationsCount, envelopeIfAny<{ notificationCount: number }>);
  readonly updateMemberAppSetting = this.post(Controller.commonUtility, Action.updateMemberAppSetting,
    accepted, (setting: Access.MemberAppSetting) => setting);
  readonly updateMemberAppCurrency = this.post(Controller.commonUtility, Action.UpdateMemberCurrency, accepted,
    (currencyId: number) => ({ s: json(currencyId) }));

  // Countries, states and cities
  readonly getStateByCountryId = this.get(Controller.commonUtility, Action.getStatesByCountryId, plain<Address.Place[]>,
    (countryId: Id, addSelectStateItem: boolean) => ({ countryId, addSelectStateItem }));
  readonly GetCitiesByStateId = this.get(Controller.commonUtility, Action.getCitiesByStateId, plain<Address.Place[]>,
    (StateProvinceId: Id) => ({ StateProvinceId }));
  readonly getCountryCodeByTerm = this.get(Controller.customers, Action.getCountryCode, plain<Address.DialCode[]>,
    (term: string) => ({ term }));

  // Sign-in and passwords
  readonly memberLogin = this.post(Controller.login, Action.token, login, (request: Access.LoginRequest) => ({ s: json(request) }));
  readonly logOutuser = this.post(Controller.login, Action.LogOut, accepted, (request: Access.LogoutRequest) => ({ s: json(request) }));
  readonly forgotPass = this.post(Controller.customers, Action.PasswordRecoverySend, errorOrClear<{ Result: number }>,
    (form: Access.PasswordRecoveryRequest) => ({ s: json(form) }));
  readonly getChangePassword = this.get(Controller.login, Action.GetChangePasswordOtp, envelope<Access.ChangePasswordOtpSettings>,
    () => ({ customerId: this.getCustomerId() }));
  readonly changePassword = this.post(Controller.login, Action.ChangePassword, passwordChange,
    (form: Access.ChangePasswordRequest) => ({ s: json(form), c: text(this.values.customerId) }));

  // One-time codes
  readonly getGenratedOTP = this.post(Controller.customers, Action.GenerateAndSendSendOTP, codeSent,
    ({ email, mobileNumber: phoneNumber, otpType }: Access.OtpModel) => ({ s: json({ email, phoneNumber, otpFor: Number(otpType) }) }));
  readonly ReSendChangePasswordOTP = this.post(Controller.login, Action.ReSendChangePasswordOTP, codeSent,
    () => ({ c: text(this.values.customerId) }));
  readonly ReSendEwalletChangePasswordOTP = this.post(Controller.EWallet, Action.ReSendEwalletChangePasswordOTP, codeSent,
    () => ({ c: text(this.values.customerId) }));
  readonly ReSendUpdateProfileOTP = this.post(Controller.customers, Action.ReSendUpdateProfileOTP, codeSent,
    () => ({ c: text(this.values.customerId) }));

  // Filters and reports
  readonly getAutoSearchTerm = this.get(Controller.commonUtility, Action.SearchTermAutoComplete, envelope<Report.MemberSearchMatch[]>,
    (term: string) => ({ term }));
  readonly getPayoutNoList = this.get(Controller.commonUtility, Action.LoadDropDownPayoutNo, envelope<Report.PayoutCycleLists>,
    (typeId: Id, flag: number) => ({ typeId, flag }));
}
