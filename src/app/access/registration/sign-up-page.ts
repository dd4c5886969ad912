/*
 * Loads a registration form, leads through its two steps and sends the registration inside a
 * payment trail. `entry` starts the load, which fills `form`; the cards, the checks and the data
 * sent all come from that one object. The first step has the server confirm place and plan, and
 * the second checks the person's entries, the privacy consent and the one-time codes before it
 * posts. A success leads to the result screen and a refusal to an alert, while an unclear outcome
 * makes the next attempt ask first. A place chosen elsewhere arrives through the shared `Values`
 * and is cleared once a form has loaded.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { InstalledApp } from '../../core/device/installed-app';
import { busy } from '../../core/feedback/busy';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { errorScroll } from '../../core/forms/error-scroll';
import { Navigator } from '../../core/navigation/navigator';
import { paymentTrail } from '../../core/payment/payment-trail';
import { intoView } from '../../core/screen/into-view';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { failure, firstText, type Outcome, serverError } from '../../core/server/reply';
import { OtpChannel } from '../../core/state/enums';
import { type JsonText, jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import type { RegistrationReply, RegistrationResult } from '../access-records';
import { RegistrationCardComponent } from './registration-card';
import { codes, RegistrationForm } from './registration-form';
import { type RegistrationModel, Section } from './registration-model';
import { cards, unaskedFault } from './registration-rows';
import { RegistrationService } from './registration-service';

/** What the result screen is told. It holds the newcomer's password. */
export interface RegistrationResultState {
  registrationResult: JsonText<RegistrationResult>;
  receiptModel: JsonText<{ IsShowReceipt: unknown }>;
  /**
   * The result screen shows its "Adjusted" row only if this is true and the result's own
   * `AdjustedEnabled` is set too.
   */
  adjustedToIdSettting: boolean;
}

/** A newcomer joins, alone or with the help of a member, in two steps: place and plan first, then the person. */
@Component({
  selector: 'app-sign-up',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonCheckbox, IonContent, LabelNamePipe, RegistrationCardComponent,
    WaitingComponent,
  ],
  templateUrl: './sign-up-page.html',
  styles: `
    .privacy { display: flex; align-items: center; gap: var(--s4); padding-block: 0; }
    ion-checkbox { flex: 1; }
  `,
})
export class SignUpPage {
  private readonly api = inject(RegistrationService);
  private readonly app = inject(InstalledApp);
  private readonly bringIntoView = intoView();
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly showFirstError = errorScroll();
  private readonly values = inject(Values);
  private readonly text = ownTexts({
    'Account.Fields.AcceptPrivacyPolicy.Required': 'Please accept the privacy policy to register.',
    'account.register.button': 'Register',
    'register.field.missing': '"{0}" is missing, and this form has no field for it. Please contact us.',
    'register.unknown': 'You may be registered already. Try to sign in before you register again.',
    'register.unknown.member': 'The newcomer may be registered already. Look at "New members" on the dashboard before you register again.',
    'register.done': '{0} is registered. Member number: {1}',
  });
  private readonly isOnTop = onTop();
  /** Nobody is led away: what is filled in here is needed again if the newcomer is not registered. */
  private readonly trail = paymentTrail({ title: 'Account.Register', result: '/signup-success' });
  /** What was sent may have made a newcomer. It does not go again without a question. */
  private isUnsure = false;
  /** Whom the newcomer joins under, as far as that is known. */
  private registerId: number | string = 0;

  protected readonly entry = screenEntry([LabelGroup.MemDetailComman, LabelGroup.Signup], { load: (run) => this.getSignupData(run) });
  protected readonly form = new RegistrationForm();
  protected readonly cards = computed(() => cards.filter(({ when }) => when(this.form.view())));
  /**
   * Must stay above `showBackButton`, whose initialiser reads it; fields are set in the order they
   * are written.
   */
  private readonly opened = this.navigator.state<{ showBack: boolean; isPlaced: boolean }>();
  protected readonly showBackButton = !!this.opened.showBack;
  /** What was filled in goes with each entry: that newcomer may be registered by now. */
  protected readonly isDataLoaded = signal(false);
  /** A request is under way. */
  protected readonly isResponce = busy();
  /**
   * Becomes true only when a registration fails while the form holds codes. A new entry, a new
   * attempt or the choice to enter the codes again takes it back.
   */
  protected readonly canCorrectCodes = signal(false);

  constructor() {
    // A place may be left from a form that never came.
    if (!this.opened.isPlaced) Object.assign(this.values, noHandOff);
  }

  ionViewWillEnter(): void {
    this.canCorrectCodes.set(false);
    this.values.isDataLoadedOnPage = true;
  }

  protected toggle(section: Section): void {
    this.form.toggle(section);
    if (section !== Section.Plan) this.bringIntoView('.open button');
  }

  /**
   * `IsContinue` is set before the data is taken, since `register` sets the same field to false
   * for the real registration. The data is taken once, so that `confirm` gets what was sent beside
   * the reply. `withModel` has already turned a reply without a record into a failure, so
   * `confirm` can count on one.
   */
  protected async continueToPayment(): Promise<void> {
    if (!this.form.passesFirstStep()) return this.showFault();
    this.form.change({ IsContinue: true });
    const data = this.form.data();
    const reply = await this.isResponce.during(async () => withModel(await this.api.proceedForPaymentRegistration(data)));
    if (!reply) return;
    if (!reply.ok) return this.showRefusal(reply.text);
    this.form.confirm(reply.data, data);
    this.form.note({ showPaymentInfoCard: true, expandContentIndex: Section.Personal });
    this.bringIntoView('.open button');
  }

  /**
   * The order matters: the country code is filled in before the form is validated, and the
   * question about repeating comes only when everything else is in order. A fault with the country
   * code shows a toast but does not stop here; the validation decides. `mayRepeat` is true only
   * when the call comes from that question's OK button.
   */
  protected async submitRegistrationData(mayRepeat = false): Promise<void> {
    await this.isResponce.during(async () => {
      const fault = await this.form.fillCountryCode();
      if (fault) this.feedback.showErrorToast(fault);
      if (!this.form.validateRegistrationData()) return this.showFault();
      if (!this.isPrivacyAccepted()) return;
      if (this.isUnsure && !mayRepeat) this.askBeforeRepeating();
      else await this.register();
    });
  }

  /**
   * The question is not awaited, so the request that raised it ends first. OK then starts
   * `submitRegistrationData` afresh, and all the checks run again on what the form holds by then.
   */
  private askBeforeRepeating(): void {
    const register = this.text('account.register.button');
    const onOk = () => void this.submitRegistrationData(true);
    void this.feedback.populateAlert({ header: register, message: this.whereToLook(), okText: register, onOk, cancel: true });
  }

  /**
   * The server is asked about duplicates before the codes are looked at, and payment starts only
   * when both pass. The post is handed to the trail as a function, so nothing is sent until the
   * trail calls it.
   */
  private async register(): Promise<void> {
    this.canCorrectCodes.set(false);
    this.form.change({ IsContinue: false });
    if (!(await this.form.areEntriesUnique())) this.showFirstError();
    else if (this.saveRegistration()) await this.trail.pay(() => this.postRegistrationData());
  }

  /**
   * The personal section is opened before the scroll, because the code field to be shown belongs
   * to it.
   */
  protected enterCodesAgain(): void {
    this.canCorrectCodes.set(false);
    this.form.enterCodesAgain();
    this.form.note({ expandContentIndex: Section.Personal });
    this.bringIntoView('app-newcomer-code');
  }

  protected readPrivacyPolicy(): void {
    void this.app.openPage(this.values.BaseURL + '/t-popup/privacyinfo');
  }

  /** A place chosen in a tree counts once. */
  private async getSignupData(run: AbortSignal): Promise<Outcome<unknown>> {
    const { registrationSponserId, isLoggedIn, memId } = this.values;
    // A chosen sponsor comes first, then the signed-in member, then whatever was used before. With
    // sponsor '40' and member '12' the first load uses '40'; the sponsor is then cleared, so the
    // next entry uses '12'. A guest would stay with '40'.
    this.registerId = registrationSponserId || (isLoggedIn ? memId : this.registerId);
    // Goes back to true only at the end of a successful load, so a failed or aborted one leaves it
    // false.
    this.isDataLoaded.set(false);
    const reply = withModel(await this.api.getRegistrationData(this.registerId, '', '', ''));
    // An aborted or failed run leaves the form and the chosen place untouched, so the next run can
    // send the place again.
    if (run.aborted || !reply.ok) return reply;
    Object.assign(this.values, noHandOff);
    this.form.load(reply.data, isLoggedIn);
    // A fresh form stands for another newcomer, so the doubt about the previous one no longer
    // calls for a question.
    this.isUnsure = false;
    this.isDataLoaded.set(true);
    return reply;
  }

  private isPrivacyAccepted(): boolean {
    const { settings, page } = this.form.view();
    if (!settings.AcceptPrivacyPolicyEnabled || page.isPrivacyAccepted) return true;
    this.feedback.showFailure({ text: this.text('Account.Fields.AcceptPrivacyPolicy.Required'), refused: true });
    return false;
  }

  /**
   * Sends nothing, whatever the name suggests: it returns true if no channel lacks its code.
   * Otherwise it names the first one lacking, SMS before email, and `register` stops before the
   * payment.
   */
  private saveRegistration(): boolean {
    const lacking = [OtpChannel.SMS, OtpChannel.Email].find((channel) => this.form.lacksCode(channel));
    if (!lacking) return true;
    void this.feedback.populateAlert({ header: `${codes[lacking].name} OTP not verified`, message: '' });
    return false;
  }

  private async postRegistrationData(): Promise<void> {
    const { isLoggedIn, memId } = this.values;
    // For a signed-in member the id goes into the registration record, while the `memid` beside
    // the records is sent as 0 for everybody. For a guest the spread of `false` adds nothing.
    this.form.change({ ...(isLoggedIn && { memid: memId } satisfies RegistrationModel), KYCDocumentNames: [noDocument] });
    const reply = await this.api.postRegistration({ ...this.form.data(), memid: 0 });
    if (!reply.ok) {
      this.canCorrectCodes.set(this.form.hasCodes());
      // A plain refusal means the form can be corrected and sent again. Only an unsure reply sets
      // the flag, since the newcomer may exist already and a second post could register the person
      // twice.
      if (!reply.unsure) return this.showRefusal(reply.text);
      this.isUnsure = true;
      return this.trail.fail(reply, { message: this.whereToLook() });
    }
    const { model, settings } = this.form.view();
    const state: RegistrationResultState = {
      registrationResult: jsonText(reply.data),
      receiptModel: jsonText({ IsShowReceipt: model.IsShowReceipt }),
      adjustedToIdSettting: !!settings.AdjustedEnabled,
    };
    // The reply may come after the user has opened another screen. Then nobody is moved away, and
    // the trail reports the name and member number instead.
    if (this.isOnTop()) await this.navigator.forward('signup-success', state);
    else await this.trail.tell({ message: this.registeredText(reply.data) });
  }

  private registeredText({ MemberName, MemberId }: RegistrationResult): string {
    // The replacements are functions because a plain string would have signs such as `$&`
    // expanded; a function's result goes in as it is.
    return this.text('register.done').replace('{0}', () => firstText(MemberName)).replace('{1}', () => firstText(MemberId));
  }

  private whereToLook(): string {
    return this.text(this.values.isLoggedIn ? 'register.unknown.member' : 'register.unknown');
  }

  private showRefusal(text: string): void {
    const header = this.labels.getLanguageResoureString('app.register.error.registererror');
    void this.feedback.populateAlert({ header, message: text.replaceAll('\n', ' '), mustAnswer: true });
  }

  /** What is wrong may be in a section that was only just opened, or have no field at all. */
  private showFault(): void {
    // An open company section counts as a missing company name before the other entries without a
    // field are looked at. Such a fault needs an alert, as there is no field to scroll to.
    const unasked = this.form.isOpen(Section.Company) ? 'Account.Fields.CompanyName' : unaskedFault(this.form.view());
    if (unasked) return this.showRefusal(this.text('register.field.missing').replace('{0}', () => this.labels.getLanguageResoureString(unasked) || unasked));
    this.bringIntoView('.open button');
    this.showFirstError();
  }
}

const noDocument = { DocumentName: '', ImageURL: '', MemberId: '', MineType: '' };

/**
 * Clears all that a tree hands over. A value added to the hand-off must be added here too, or it
 * would find its way into a later registration.
 */
const noHandOff: Partial<Values> = {
  registrationSponserId: '',
  registrationAdjustedToMemId: '',
  registrationAdjustedToMemNo: '',
  registrationAdjustedToMemName: '',
  registrationMemPosition: '',
};

/** A reply without a newcomer's record is of no use. */
const withModel = (reply: Outcome<RegistrationReply>): Outcome<RegistrationReply> =>
  reply.ok && !reply.data.registerModels?.[0] ? failure(serverError) : reply;
