/*
 * Lets a member ask for a higher package, for themselves or for a member they look up. The loaded
 * model seeds both the form values and the member details. Choosing a member replaces the details,
 * these decide which packages are offered, and the package decides the amount to ask the server
 * for. Member and amount questions share one signal, so a later question overtakes an earlier one.
 * Sending needs a valid form and an amount that is already on hand; it then runs inside the
 * payment trail, which also deals with failure and with leaving the page.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { type DatePart, DatePartLists } from '../core/forms/date-part-lists';
import type { DatePickerOptions } from '../core/forms/date-picker-options';
import { today } from '../core/forms/dates';
import { errorScroll } from '../core/forms/error-scroll';
import { errorTexts } from '../core/forms/error-texts';
import { ReceiptFieldComponent } from '../core/forms/receipt-field';
import { SearchFieldComponent, type Sought } from '../core/forms/search-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { PaymentChoiceComponent, type PaymentFields } from '../core/payment/payment-choice';
import { paymentTrail } from '../core/payment/payment-trail';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { PaymentMethods } from '../core/server/app-constants';
import { type Outcome, success } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { NoteComponent } from '../core/widgets/note';
import { PictureDirective } from '../core/widgets/picture';
import { type RecordRow, RecordRowsComponent } from '../core/widgets/record-card';
import { ResultPopup } from '../core/widgets/result-popup';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { SubscriptionService } from './subscription-service';
import { asksForDate, filledForm, upgradeRules, withEntries } from './upgrade-form';
import type { UpgradeAmount, UpgradeMemberDetails, UpgradeMemberMatch } from './upgrade-types';

/** The server may offer ways to pay that the app does not know. */
const { PayStack, CashDeposit, Paytm, EPin, COD, ChequeOrder, EWallet } = PaymentMethods;
/**
 * Compared as plain strings in `methods`. A way to pay that is missing here is not offered, even
 * if the server lists it.
 */
const known: string[] = [PayStack, CashDeposit, Paytm, EPin, COD, ChequeOrder, EWallet];

/**
 * Gives date parts the Text and Value shape that the server's own choice lists have, so both kinds
 * suit the same choice field.
 */
const choices = (parts: readonly DatePart[]) => parts.map(({ name, value }) => ({ Text: name, Value: value }));

/** Asks the company to move a member to a higher package. */
@Component({
  selector: 'app-upgrade-transaction',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceFieldComponent, FieldComponent, FormField, IonButton, IonContent, LabelNamePipe,
    NoteComponent, PaymentChoiceComponent, PictureDirective, ReceiptFieldComponent, RecordRowsComponent, SearchFieldComponent, SectionTitleComponent,
    TextFieldComponent, WaitingComponent,
  ],
  templateUrl: './upgrade-transaction-page.html',
  styles: `
    .moment { display: grid; grid-template-columns: var(--two); gap: var(--s4) var(--s3); }
    .terms { font: var(--t-small); color: var(--soft); }
    img { margin-top: var(--s3); border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
  `,
})
export class UpgradeTransactionPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly popup = inject(ResultPopup);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({
    'upgrade.outcome.unknown': 'Your request may have been received. Your upgrades show whether it was.',
    'Account.Fields.ddlProduct': 'Choose a package',
    'Admin.UpgradeTransaction.Transactioncompletedsuccessfully': 'Your upgrade request has been sent.',
  });
  private readonly trail = paymentTrail({ title: 'Account.UpgradeTransaction', steps: ['/upgrade-transaction'], outcome: '/upgrade-detail', once: true });
  protected readonly service = inject(SubscriptionService);

  protected readonly entry = screenEntry([LabelGroup.MemDetailComman, LabelGroup.UpgradeTransaction], {
    once: true,
    load: () => this.service.getUpgradeTransactionService(),
  });
  protected readonly model = this.entry.data;
  /**
   * What the form edits. It is filled anew from the model whenever the model changes, which
   * replaces whatever was typed before.
   */
  private readonly entered = linkedSignal(() => filledForm(this.model()));
  /**
   * Writes go through to `entered`, so that signal holds the current input at any time. The rules
   * get the model as a signal, not as a value, because it is still empty when the page is built.
   */
  protected readonly fields = form(this.entered, upgradeRules(this.model));
  /**
   * Hands fields of this same form to the payment part under other names; what is entered there
   * lands in `entered`. Class fields are initialised from top to bottom, so `fields` has to stand
   * above this.
   */
  protected readonly payment: PaymentFields = {
    method: this.fields.ddlPaymode,
    bank: this.fields.BankName,
    branch: this.fields.BranchName,
    chequeNo: this.fields.ChequeNumber,
    chequeDate: this.fields.ChequeDate,
    holder: this.fields.txtAccHolder,
    password: this.fields.EwalletPassword,
  };
  /**
   * An empty list as long as there is no model or the server sends null. Values are turned into
   * strings first, since `known` holds strings.
   */
  protected readonly methods = computed(() => (this.model()?.ddlPaymodeList ?? []).filter(({ Value }) => known.includes(String(Value))));
  protected readonly ways = { EPin, CashDeposit, COD } as Record<'EPin' | 'CashDeposit' | 'COD', string>;
  /**
   * `today` is passed as a function, not called, so the earliest day is not fixed at the moment
   * the page is built.
   */
  protected readonly chequeDays: DatePickerOptions = { min: today, form: 'DD MMM YYYY' };
  /**
   * Inside the arrow function the bare name is the imported function; the field of the same name
   * is reached through `this`.
   */
  protected readonly asksForDate = computed(() => asksForDate(this.model()));

  /** Package and choices of the member who was found, or else of the one whom the server has named. */
  private readonly details = linkedSignal<UpgradeMemberDetails | undefined>(this.model);
  protected readonly joiningPackage = computed(() => this.details()?.JoiningPackage);
  /**
   * Leaves out the entry with value 0, whether it comes as a number or as text. The check on a
   * kept choice and the request that is sent use this shortened list too.
   */
  protected readonly packages = computed(() => (this.details()?.ddlpkgList ?? []).filter(({ Value }) => String(Value) !== '0'));
  /**
   * Needs at least one package and at least one of the four flags. The flags come from the loaded
   * model but the packages from `details`, so finding another member can show or hide this part.
   */
  protected readonly showsPackages = computed(() => {
    const { ShowPackage, Upgradsetting, ShowUpgradeAmount, ShowPaymode } = this.model() ?? {};
    return this.packages().length > 0 && (ShowPackage || Upgradsetting || ShowUpgradeAmount || ShowPaymode);
  });
  /** What the chosen package costs the chosen member. */
  protected readonly amount = signal<UpgradeAmount | undefined>(undefined);
  /**
   * The promise whose answer is awaited, or undefined. Its identity tells a current answer from an
   * overtaken one.
   */
  private readonly question = signal<object | undefined>(undefined);
  /**
   * Busy while a member or amount question is open, while the form is being submitted, or while
   * the payment trail is at work.
   */
  protected readonly isBusy = computed(() => !!this.question() || this.fields().submitting() || this.trail.isBusy());

  protected readonly nameOf = ({ label }: UpgradeMemberMatch) => label;
  protected readonly payModeError = errorTexts(this.fields.ddlPaymode());
  protected readonly packageRows: RecordRow<{ text: string }>[] = [{ label: 'Dashboard.MyDetails.UpgradeDetails.JoiningPackage', text: 'text' }];
  protected readonly amountRows: RecordRow<UpgradeAmount>[] = [{ label: 'Dashboard.MyDetails.UpgradeDetails.UpgradationAmount', text: 'UpgradationAmount' }];
  /**
   * Pairs each part of the payment moment with its label and options. Like `payment`, it reads
   * `fields` during initialisation and must stay below it.
   */
  protected readonly moment = [
    { field: this.fields.ManualDay, label: 'Common.Day', options: choices(DatePartLists.day) },
    { field: this.fields.ManualMonth, label: 'Common.Month', options: choices(DatePartLists.month) },
    { field: this.fields.ManualYear, label: 'Common.Year', options: choices(DatePartLists.year) },
    { field: this.fields.ManualHours, label: 'Account.Fields.ddlMyHours', options: choices(DatePartLists.hour) },
    { field: this.fields.ManualMinutes, label: 'Minute', options: choices(DatePartLists.minute) },
    { field: this.fields.ManualTimeZone, label: 'AM/PM', options: ['AM', 'PM'].map((half) => ({ Text: half, Value: half })) },
  ];

  /**
   * The old choice is read first, because setting the field overwrites it in `entered`. Typing on
   * while `chosen` stays the same, for instance undefined both times, asks the server nothing.
   * Losing the choice does count as a change and brings back the details of the model.
   */
  protected chooseItem(member: Sought<UpgradeMemberMatch>): void {
    const before = this.entered().member.chosen;
    this.fields.member().value.set(member);
    if (member.chosen !== before) void this.bindAllUpgradeDetails(member);
  }

  /**
   * Also called with an empty text, which clears the choice and the amount and asks nothing.
   */
  protected async loadAmount(ddlpkg: string): Promise<void> {
    this.fields.ddlpkg().value.set(ddlpkg);
    this.amount.set(undefined);
    // Drops a question that is still open. With an empty package `ask` is not called, so without
    // this line an older answer could still fill in an amount for a package that is no longer
    // chosen.
    this.question.set(undefined);
    const reply = ddlpkg && (await this.ask(this.service.getLoadUpgradeAmount(ddlpkg, this.model()?.Mempkgamt ?? '')));
    // Ends here both when no package is chosen and when a later question has overtaken this one.
    if (!reply) return;
    if (reply.ok) this.amount.set(reply.data);
    else this.feedback.showErrorToast(reply.text);
  }

  /**
   * `send` runs if all rules hold, `tellMissing` if one does not.
   */
  protected upgradeMember(): void {
    void submit(this.fields, { action: () => this.send(), onInvalid: () => this.tellMissing() });
  }

  /** A package that this member is not offered goes. Where nothing is known of them, they have to be found again. */
  private async bindAllUpgradeDetails({ text, chosen }: Sought<UpgradeMemberMatch>): Promise<void> {
    // The amount belonged to the previous member and must not stand while the new details are on
    // their way.
    this.amount.set(undefined);
    // Without a chosen member the model itself serves as a ready answer. It goes through `ask` as
    // well, so that it overtakes a question about the member chosen before.
    const details = chosen ? this.service.getBindAllUpgradeDetails(chosen.MJD_MemID) : Promise.resolve(success(this.model()));
    const reply = await this.ask<Outcome<UpgradeMemberDetails | undefined>>(details);
    if (!reply) return;
    if (!reply.ok) {
      this.feedback.showErrorToast(reply.text);
      // Keeps the typed text but drops the choice. This sets the field directly and not through
      // `chooseItem`, so it does not start another round of questions.
      this.fields.member().value.set({ text });
    }
    // Has to come before `packages` is read below, as that list is computed from these details.
    this.details.set(reply.ok ? reply.data : this.model());
    const { ddlpkg } = this.entered();
    // If package 5 was chosen and the new list has 5, its amount is asked again for this member.
    // If the list has just 6 and 7, the choice is emptied and no amount is asked.
    await this.loadAmount(this.packages().some(({ Value }) => String(Value) === ddlpkg) ? ddlpkg : '');
  }

  /** The latest question alone counts; nothing is sent while it is open. */
  private async ask<T>(answer: Promise<T>): Promise<T | undefined> {
    this.question.set(answer);
    const reply = await answer;
    // If A is asked and then B, the answer to A finds B in `question` and is dropped. B stays
    // open, so the page remains busy until B is answered.
    if (this.question() !== answer) return undefined;
    this.question.set(undefined);
    return reply;
  }

  /** Without a package on offer its message has no place on the screen. */
  private tellMissing(): void {
    this.showFirstError();
    if (!this.showsPackages() && this.fields.member().valid()) this.feedback.showErrorToast(this.text('Account.Fields.ddlProduct'));
  }

  /** Members see what they pay before anything is sent. */
  private async send(): Promise<void> {
    const [model, amount, entered] = [this.model(), this.amount(), this.entered()];
    // Without an amount nothing is sent: the amount is asked for, and the member has to submit
    // again once it is shown.
    if (!model || !amount) return this.loadAmount(entered.ddlpkg);
    const { UpgradationAmount, OriginalAmtUpgrade, UpgradeAmountWithoutCurrency } = amount;
    // Later parts win over earlier ones. The current package and the list of the member found
    // replace those of the model, and the amounts are the ones shown on the screen.
    const request = {
      ...withEntries(model, entered),
      ...{ JoiningPackage: this.joiningPackage() ?? '', ddlpkgList: this.packages() },
      ...{ UpgradationAmount, OriginalAmtUpgrade, UpgradeAmountWithoutCurrency },
    };
    const { proof } = entered;
    // Sending and telling the result both happen inside `pay`. Only an upgrade with a proof takes
    // the call that carries a receipt.
    await this.trail.pay(async () =>
      this.tell(await (proof ? this.service.upgradeWithReceipt(request, proof) : this.service.postUpgradeTransaction(request))),
    );
  }

  private async tell(reply: Outcome<null>): Promise<void> {
    if (!reply.ok) return this.trail.fail(reply, { message: this.text('upgrade.outcome.unknown') });
    // Awaited, so that the page is not left before the popup call has finished.
    await this.popup.show(PopupKind.Success, this.text('Admin.UpgradeTransaction.Transactioncompletedsuccessfully'));
    await this.trail.leave();
  }
}
