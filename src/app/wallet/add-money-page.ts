/*
 * Shows how money can be paid to the company and sends the member's request to have it credited to
 * the wallet. The wallet gate judges the loaded answer before its data reaches the screen, and the
 * data then fills the lists and may preselect a method and a bank. On submit a valid form goes
 * through the payment trail to `send`, which lays the entries over the loaded data. Success
 * empties the form and announces the new request; failure leaves the entries in place.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import copyOutline from 'ionicons/copy-outline.svg';
import { copyText } from '../core/device/clipboard';
import type { ChosenFile } from '../core/device/chosen-file';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { errorTexts } from '../core/forms/error-texts';
import { ReceiptFieldComponent } from '../core/forms/receipt-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { Navigator } from '../core/navigation/navigator';
import { paymentTrail } from '../core/payment/payment-trail';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { type Outcome, success } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { EventService } from '../core/state/event-service';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { NoteComponent } from '../core/widgets/note';
import { ResultPopup } from '../core/widgets/result-popup';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { TitleCasePipe } from '../core/widgets/title-case-pipe';
import { withNumber } from '../core/widgets/with-number';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { addMoneyRules, emptyForm, enteredAmount, preselection, shapeOf } from './add-money-form';
import { EWalletService } from './e-wallet-service';
import { walletGate } from './wallet-gate';
import type { AddMoneyModel } from './wallet-records';

/** Asks the company to credit money that the member has paid to it. */
@Component({
  selector: 'app-add-money',
  imports: [
    ActionsComponent, AppHeaderComponent, AuthanticationForWalletComponent, ButtonSpinnerComponent, FieldComponent, FormField,
    IonButton, IonContent, IonIcon, IonItem, IonRadio, IonRadioGroup, LabelNamePipe, NoteComponent, ReceiptFieldComponent, SectionTitleComponent,
    TextFieldComponent, TitleCasePipe, WaitingComponent,
  ],
  templateUrl: './add-money-page.html',
  styleUrl: './add-money-page.scss',
})
export class AddMoneyPage {
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly popup = inject(ResultPopup);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({
    'ewallet.addmoney.unknown': 'Your request may have been received. Look at your add-money requests before you send it again.',
  });
  /** Nobody is led away: what is filled in here is needed again if the request has not arrived. */
  protected readonly trail = paymentTrail({ title: 'Account.Ewallet.AddMoney', outcome: '/add-money-report' });
  private readonly wallet = inject(EWalletService);

  /**
   * An arrow function, so it keeps `this` when it is handed to the rules. It must stand above
   * `fields`, which reads it during initialisation.
   */
  private readonly label = (key: string) => this.labels.getLanguageResoureString(key);
  /**
   * `entry` is initialised after this field, so it is reached through a function that looks it up
   * when called.
   */
  protected readonly gate = walletGate(() => this.entry.enter());
  /** Its data goes back whole, as the server sent it. */
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.EWalletAddMoneytransaction], { load: (run) => this.load(run) });

  protected readonly methods = computed(() => this.entry.data()?.PaymentMethods ?? []);
  protected readonly banks = computed(() => this.entry.data()?.BankNameList ?? []);
  /**
   * Keeps the codes that are filled in, in their order. If the second is empty, the list holds the
   * first and the third.
   */
  protected readonly codes = computed(() => {
    const { QOCodeID1, QOCodeID2, QOCodeID3 } = this.entry.data() ?? {};
    return [QOCodeID1, QOCodeID2, QOCodeID3].filter((code) => !!code) as string[];
  });

  /**
   * Holds all input of the form. Changes put a new object in place, so the shared `emptyForm`
   * stays empty.
   */
  private readonly typed = signal(emptyForm);
  protected readonly fields = form(
    this.typed,
    addMoneyRules(() => this.banks().length > 0, this.label),
  );
  /**
   * Follows the chosen method, so a switch changes at once what is asked for.
   */
  protected readonly shape = computed(() => shapeOf(this.fields.method().value()));
  protected readonly errors = {
    method: errorTexts(this.fields.method()),
    bank: errorTexts(this.fields.bank()),
  };
  /** Follows the amount when the member leaves its field. */
  protected readonly entered = signal(enteredAmount(''));
  protected readonly enteredAmount = enteredAmount;
  protected readonly withNumber = withNumber;
  protected readonly accountLabels = ['account.holder.name', 'admin.account.number', 'admin.account.type', 'admin.bank.bank.name', 'admin.bank.branch.code'];

  constructor() {
    addIcons({ copyOutline });
  }

  /**
   * Returns the inner result and not the whole answer, so `entry.data()` is the model that `send`
   * later builds on.
   */
  private async load(run: AbortSignal): Promise<Outcome<AddMoneyModel>> {
    const outcome = this.gate.admit(await this.wallet.getMemberEWalletAddMoney());
    // A refused or failed answer goes on unchanged, and the form is not touched.
    if (!outcome.ok) return outcome;
    const { result } = outcome.data;
    // An aborted run must not change the form, and neither may a reload after the member has
    // tapped a method.
    if (!run.aborted && !this.fields.method().dirty()) this.preselect(result);
    return success(result);
  }

  private preselect({ PaymentMethods, BankNameList }: AddMoneyModel): void {
    // Other entries stay as typed. A bank that is already filled in is kept; otherwise the first
    // one of the list is taken, or none if the list is empty or null.
    this.typed.update((typed) => ({ ...typed, method: preselection(PaymentMethods ?? []), bank: typed.bank || (BankNameList?.[0]?.Text ?? '') }));
  }

  /** A tap on the chosen method takes the choice back. From the first tap on nothing is chosen beforehand. */
  protected switchMethod(method: string): void {
    this.fields.method().value.set(method);
    // `load` looks at this mark. Without it a later load could preselect a method over the
    // member's choice, even over one taken back on purpose.
    this.fields.method().markAsDirty();
  }

  protected async copyData(code: string): Promise<void> {
    // Says "Copied" only if the copying worked.
    if (await copyText(code)) this.feedback.showSuccessToast('Copied');
  }

  protected addMoneyEWalletRequest(): void {
    // The trail wraps the sending and is not started for an invalid form, which instead scrolls to
    // the first error.
    void submit(this.fields, { action: () => this.trail.pay(() => this.send()), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    // Read once before the first wait, so the request is built from a single state of the form.
    const { amount, method: Paymode, bank, transactionId: TransactionID, remark: Remark, receipt } = this.typed();
    // `preselect` may have filled in a bank that UPI does not ask for, so the field alone is no
    // sign that a bank was meant.
    const BankName = this.shape().isUpi ? null : bank;
    // The loaded data comes first, so the entries replace its fields of the same name. The
    // transaction id also goes out as the cheque number, and branch and cheque date are blanked
    // whatever the server had sent.
    const request: AddMoneyModel = {
      ...this.entry.data(), Amount: Number(amount), TransactionID, Remark, Paymode, BankName, ChequeDDNo: TransactionID,
      BranchName: undefined, ChequeDDDate: undefined,
    };
    // The cast holds because the rules demand a receipt and `send` runs only for a valid form.
    const outcome = await this.wallet.addMoneyWithReceipt(request, receipt as ChosenFile);
    // The server's own message is shown if it sent one, otherwise the label.
    if (outcome.ok) return this.finish(outcome.data || this.label('admin.ewallet.addmoneyrquestsentsuccessfully'));
    // Where the member is sent to look must not show the list from before.
    if (outcome.unsure) this.events.addMoneyRequestSubject.publish(true);
    // Reached after every failure, sure or not. The form is not reset here, so the member can try
    // again with the same entries.
    await this.trail.fail(outcome, { message: this.text('ewallet.addmoney.unknown') });
  }

  private async finish(message: string): Promise<void> {
    // Clears the values and also the mark that a method was tapped, so the next load may preselect
    // again.
    this.fields().reset(emptyForm);
    await this.popup.show(PopupKind.Success, message);
    this.events.addMoneyRequestSubject.publish(true);
    // Leaves only if this page is still on top after the popup; otherwise another page would be
    // closed in its place.
    if (this.isOnTop()) await this.navigator.leave();
  }
}
