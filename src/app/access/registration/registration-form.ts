import { computed, inject, signal } from '@angular/core';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { isEmptyOrNull } from '../../core/forms/value-tests';
import { AppApiService } from '../../core/server/app-api-service';
import { firstText, type Outcome, serverError } from '../../core/server/reply';
import { OtpChannel } from '../../core/state/enums';
import type { RegistrationData, RegistrationReply } from '../access-records';
import {
  checkFirstStep, type FaultName, hasFault, nomineeEntries, personalEntries, remainingFaults, trimmedPhone, uniqueFaults,
  validateRegistrationData, verifyEmail, verifyMobileNUmber,
} from './registration-checks';
import {
  type CodeState, confirmedModel, type Entry, type EntryName, loadedModel, loadedPage, newPage, type PageState, type RegistrationModel,
  Section,
} from './registration-model';
import type { FieldName, View } from './registration-rows';
import { RegistrationService } from './registration-service';

/** What the server answers in place of a name. */
const sponsorFaults: Record<string, string> = {
  '': 'Admin.registration.invalidSponsor',
  '1': 'Admin.registration.invalidSponsor',
  '2': 'admin.registration.blockedsponsor',
};
const placementFaults: Record<string, string> = {
  '': 'Admin.registration.invalidAdjustedTo',
  '-1': 'Admin.registration.invalidAdjustedTo',
  '2': 'AdjustedTo ID is blocked',
};

export const codes = {
  [OtpChannel.SMS]: { name: 'SMS', setting: 'enableOTPForRegistrationSMS', state: 'smsCode', field: 'EnterSMSOTP' },
  [OtpChannel.Email]: { name: 'Email', setting: 'enableOTPForRegistrationEmail', state: 'emailCode', field: 'EnterEmailOTP' },
} as const;

/** What one newcomer's registration holds while it is filled in, and what the server adds to it on the way. Make one for each screen. */
export class RegistrationForm {
  private readonly api = inject(AppApiService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly registration = inject(RegistrationService);

  /** The record as it came, around the newcomer's own. */
  private readonly regRawData = signal<Partial<RegistrationReply>>({});
  readonly model = signal<RegistrationModel>({});
  readonly page = signal<PageState>(newPage);
  readonly faults = signal<View['faults']>({});
  readonly view = computed<View>(() => {
    const registration = { model: this.model(), settings: this.model().customerSettings ?? {}, page: this.page() };
    return { ...registration, faults: remainingFaults(this.faults(), registration) };
  });

  /** What goes to the server. */
  readonly data = (): RegistrationData => ({ ...this.regRawData(), registerModels: this.model() });

  /** A fresh record starts in the first step. */
  load(reply: RegistrationReply, isMember: boolean): void {
    const model = loadedModel(reply.registerModels[0]);
    this.regRawData.set(reply);
    this.faults.set({});
    this.page.set(loadedPage(model, isMember));
    this.model.set(model);
  }

  /** The first step is done. A name that came in after the record was sent stays. */
  confirm(reply: RegistrationReply, sent: RegistrationData): void {
    void this.fillCountryCode();
    const since = Object.entries(this.model()).filter(([name, entry]) => entry !== sent.registerModels[name as EntryName]);
    this.regRawData.set(reply);
    this.model.set({ ...confirmedModel(reply.registerModels[0], !this.page().wasConfirmed), ...Object.fromEntries(since) });
    this.note({ wasConfirmed: true });
  }

  change(entries: RegistrationModel): void {
    this.model.update((model) => ({ ...model, ...entries }));
  }

  note(state: Partial<PageState>): void {
    this.page.update((page) => ({ ...page, ...state }));
  }

  find(faults: View['faults']): void {
    this.faults.update((known) => ({ ...known, ...faults }));
  }

  /** The server has the picture that proves the payment. */
  prove(address: string): void {
    this.change({ ImageURLPayment: address });
    this.note({ isfileUploaded: true });
    this.find({ fileUploadRequired: false });
  }

  entry(field: FieldName): Entry {
    return field in newPage ? (this.page()[field as keyof PageState] as Entry) : this.model()[field as EntryName];
  }

  enter(field: FieldName, value: Entry): void {
    if (field in newPage) this.note({ [field]: value });
    else this.change({ [field]: value });
    const taken = uniqueFaults[field];
    if (taken) this.find({ [taken]: false });
  }

  // Sections: one is open at a time, and the plan beside it

  isOpen(section: Section): boolean {
    const { expandContentIndex, expandPackageInfo } = this.page();
    return section === Section.Plan ? expandPackageInfo : section === expandContentIndex;
  }

  toggle(section: Section): void {
    if (section === Section.Plan) this.note({ expandPackageInfo: !this.isOpen(section) });
    else this.note({ expandContentIndex: this.isOpen(section) ? Section.None : section });
  }

  /** Opens what must be mended first; its faults show. */
  passesFirstStep(): boolean {
    const { faults, section } = checkFirstStep(this.view());
    this.find(faults);
    if (faults.SponsorRequiredError) {
      this.change({ MJD_Introducer: '' });
      this.note({ validSponsorId: false, sponsorInvalidError: 'account.fields.mjd_introducer.required' });
    }
    if (faults.AdjustedToRequiredError) {
      this.change({ MJD_AdjustedTo: '' });
      this.note({ validAdjustedToId: false, adjustedToInvalidError: 'account.fields.mjd_adjustedto.required' });
    }
    if (section !== undefined) this.note({ expandPackageInfo: true, ...(section !== Section.Plan && { expandContentIndex: section }) });
    return section === undefined;
  }

  validateRegistrationData(): boolean {
    const now = new Date();
    const { faults, section } = validateRegistrationData(this.view(), now);
    this.find(faults);
    this.change({ ...personalEntries(this.view(), now), ...nomineeEntries(this.view()) });
    if (section !== undefined) this.note({ expandContentIndex: section });
    return section === undefined;
  }

  // Sponsor and placement

  /** The number has changed: nobody's name stands beside it until it was looked up. Its e-wallet pays, where the newcomer chooses so. */
  forgetSponsor(): void {
    this.note({ validSponsorId: false, sponsorInvalidError: '' });
    this.change({ lblsponname: '', txtAccHolder: this.model().MJD_Introducer });
  }

  forgetPlacement(): void {
    this.note({ validAdjustedToId: false, adjustedToInvalidError: '' });
    this.change({ lblAdjustedtoName: '' });
  }

  async getSponsorNameById(): Promise<void> {
    const { isDisabledSponserName } = this.page();
    const name = await this.nameOf('MJD_Introducer', this.registration.getSponsorNameById);
    if (name === undefined || this.page().isDisabledSponserName !== isDisabledSponserName) return;
    const sponsorInvalidError = sponsorFaults[name] ?? '';
    this.note({ validSponsorId: !sponsorInvalidError, sponsorInvalidError });
    this.change({ lblsponname: sponsorInvalidError ? '' : name, txtAccHolder: this.model().MJD_Introducer });
  }

  async getAdjustedNameById(): Promise<void> {
    const name = await this.nameOf('MJD_AdjustedTo', this.registration.getAdjustedToNameById);
    if (name === undefined) return;
    const adjustedToInvalidError = placementFaults[name] ?? '';
    this.note({ validAdjustedToId: !adjustedToInvalidError, adjustedToInvalidError });
    this.change({ lblAdjustedtoName: adjustedToInvalidError ? '' : name });
  }

  /** Without a sponsor the newcomer joins under the company. */
  selectSponser(): void {
    const isSponser = this.page().isDisabledSponserName;
    const { CompanyIdName, CompanyIdMemno, Newlblsponname, NewMJD_Introducer } = this.model();
    const [lblsponname, MJD_Introducer] = isSponser ? [CompanyIdName, CompanyIdMemno] : [Newlblsponname, NewMJD_Introducer];
    this.note({ validSponsorId: isSponser, sponsorInvalidError: '' });
    this.change({ isSponser, lblsponname, MJD_Introducer, txtAccHolder: MJD_Introducer });
  }

  /** Undefined when there is no answer, or when the field holds another number by now. */
  private async nameOf(field: 'MJD_Introducer' | 'MJD_AdjustedTo', ask: RegistrationService['getSponsorNameById']): Promise<string | undefined> {
    const number = this.model()[field];
    if (isEmptyOrNull(number)) return undefined;
    const reply = await ask(String(number));
    return reply.ok && this.model()[field] === number ? reply.data : undefined;
  }

  // One-time codes

  codeState(channel: OtpChannel): CodeState {
    return this.page()[codes[channel].state];
  }

  /** A request that failed may have sent a code all the same; one that was answered without a result has not. */
  async getOtp(channel: OtpChannel): Promise<void> {
    const isByEmail = channel === OtpChannel.Email;
    const faults = isByEmail ? verifyEmail(this.view()) : verifyMobileNUmber(this.view());
    this.change({ OTPFor: channel, ...(!isByEmail && trimmedPhone(this.model())) });
    this.find(faults);
    if (hasFault(faults) || this.codeState(channel).isOTPReceivedInProgress) return;
    this.noteCode(channel, { isOTPReceivedInProgress: true, isOTPReceived: false });
    const { Email, Phone } = this.model();
    const place = isByEmail ? { email: firstText(Email) } : { mobileNumber: firstText(Phone) };
    const reply = await this.registration.getGenratedOTP({ otpType: channel, ...place });
    this.noteCode(channel, { isOTPReceivedInProgress: false, isOTPReceived: reply.ok || !reply.refused });
    if (!reply.ok) this.feedback.showErrorToast(reply.text);
  }

  verifyOTP(channel: OtpChannel): void {
    const otpRequired = isEmptyOrNull(this.model()[codes[channel].field]);
    this.noteCode(channel, { otpRequired, otpVerified: !otpRequired });
  }

  /** Whether the server wants a code that has not been entered yet. */
  lacksCode(channel: OtpChannel): boolean {
    return !!this.view().settings[codes[channel].setting] && !this.codeState(channel).otpVerified;
  }

  hasCodes(): boolean {
    return [OtpChannel.SMS, OtpChannel.Email].some((channel) => this.view().settings[codes[channel].setting]);
  }

  /** The server has refused the registration, perhaps for a wrong code. */
  enterCodesAgain(): void {
    for (const channel of [OtpChannel.Email, OtpChannel.SMS]) this.noteCode(channel, { otpVerified: false });
  }

  private noteCode(channel: OtpChannel, state: Partial<CodeState>): void {
    this.note({ [codes[channel].state]: { ...this.codeState(channel), ...state } });
  }

  // What nobody else may have

  /** Asks one after the other, and no further than the first that is taken. A check that cannot be made lets nobody through. Nothing is nobody's. */
  async areEntriesUnique(): Promise<boolean> {
    const { settings, model } = this.view();
    const { Email, MPD_PanCardNo, MPD_AadhaarNo } = model;
    const checks: [isWanted: unknown, fault: FaultName, ask: (entry: string) => Promise<Outcome<number>>, entry: Entry][] = [
      [settings.UniqueEmail, 'EmailUniqueError', this.registration.checkForUniqueEmail, Email],
      [settings.UniquePancardNo && !model.MPD_ApplyPan, 'PanUniqueError', this.registration.checkForUniquePanCard, MPD_PanCardNo],
      [settings.UniqueAadhardNo && !model.MPD_Extra18, 'AadharUniqueError', this.registration.checkForUniqueAadhar, MPD_AadhaarNo],
    ];
    for (const [isWanted, fault, ask, entry] of checks) {
      const text = firstText(entry);
      if (!isWanted || !text) continue;
      const reply = await ask(text);
      if (!reply.ok) {
        this.feedback.showErrorToast(reply.text);
        return false;
      }
      if (reply.data <= 0) continue;
      this.find({ [fault]: true });
      this.note({ expandContentIndex: Section.Personal });
      return false;
    }
    return true;
  }

  /** Takes that of the first country that has one: the newcomer cannot choose. Answers why there is none. */
  async fillCountryCode(): Promise<string> {
    const { settings, page } = this.view();
    if (!settings.PhoneEnabled || !settings.CountryEnabled || page.isCountryCodeSelected) return '';
    const reply = await this.api.getCountryCodeByTerm('');
    const country = reply.ok ? reply.data?.find(({ label }) => !isEmptyOrNull(label)) : undefined;
    if (!country) return reply.ok ? serverError : reply.text;
    this.change({ CountryCodeId: country.Id, CountryId: country.Id, CountryCode: country.label });
    this.note({ isCountryCodeSelected: true });
    return '';
  }
}
