import { Service } from '@angular/core';
import { Action, Controller } from '../../core/server/app-constants';
import type { Answer } from '../../core/server/base-api-provider';
import { codeSent, everyText, found, type Outcome, plain, plainNumber, plainText } from '../../core/server/reply';
import { json, ServerCalls } from '../../core/server/server-calls';
import type { OtpChannel } from '../../core/state/enums';
import type { RegistrationData, RegistrationReply, RegistrationResult } from '../access-records';

/** Without a newcomer nobody knows what has become of a registration. */
const newcomer = (answer: Answer): Outcome<RegistrationResult> => {
  const outcome = everyText(plain<{ registerResultModels?: RegistrationResult[] }>, '', 'txtPassword', 'server_error')(answer);
  return outcome.ok ? found(outcome.data.registerResultModels?.[0]) : outcome;
};

/** Where a newcomer's one-time code goes. */
interface OtpModel {
  otpType: OtpChannel;
  mobileNumber?: number | string;
  email?: string;
}

/** What the server does for registrations; countries are in `AppApiService`. */
@Service()
export class RegistrationService extends ServerCalls {
  readonly getRegistrationData = this.get(Controller.customers, Action.Registration, plain<RegistrationReply>,
    (id: number | string, EpinSrNo: string, EpinUniqueCode: string, Amount: string) => ({
      id,
      signUpModelId: 0,
      adjustedToId: this.values.registrationAdjustedToMemId,
      adjustedToMemNo: this.values.registrationAdjustedToMemNo,
      adjustedToMemName: this.values.registrationAdjustedToMemName,
      memPosition: this.values.registrationMemPosition,
      EpinSrNo,
      EpinUniqueCode,
      Amount,
    }));
  /** A name, or "1" for no such member and "2" for a blocked one. */
  readonly getSponsorNameById = this.get(Controller.customers, Action.bindSponsorName, plainText, (memno: string) => ({ memno }));
  /** A name, or "-1" for no such member and "2" for a blocked one. */
  readonly getAdjustedToNameById = this.get(Controller.customers, Action.bindAdjustedName, plainText, (memno: string) => ({ memno }));
  /** Above 0: somebody has it. So with the checks that follow, and with those of the profile. */
  readonly checkForUniqueEmail = this.get(Controller.customers, Action.checkUniqueEmail, plainNumber, (Email: string) => ({ Email }));
  readonly checkForUniquePanCard = this.get(Controller.customers, Action.checkUniquePanCard, plainNumber,
    (panCardNo: string) => ({ panCardNo }));
  readonly checkForUniqueAadhar = this.get(Controller.customers, Action.checkUniqueAadhar, plainNumber,
    (aadharCardNo: string) => ({ aadharCardNo }));
  readonly getGenratedOTP = this.post(Controller.customers, Action.GenerateAndSendSendOTP, codeSent,
    ({ email, mobileNumber: phoneNumber, otpType }: OtpModel) => ({ s: json({ email, phoneNumber, otpFor: Number(otpType) }) }));
  readonly proceedForPaymentRegistration = this.post(Controller.customers, Action.paymentSetting,
    everyText(plain<RegistrationReply>, '', 'server_error'), (data: RegistrationData) => data);
  readonly postRegistration = this.pay(Controller.customers, Action.Registration, newcomer,
    ({ registerModels, memid }: RegistrationData) => ({ s: json(registerModels), c: json(memid) }));
}
