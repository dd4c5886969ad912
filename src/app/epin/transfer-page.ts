import { Component, computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { form, FormField, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import addCircleOutline from 'ionicons/add-circle-outline.svg';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { money } from '../core/forms/money';
import { requireSought, SearchFieldComponent, type Sought } from '../core/forms/search-field';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { Navigator } from '../core/navigation/navigator';
import { paymentTrail } from '../core/payment/payment-trail';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { type Outcome, success } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { EventService } from '../core/state/event-service';
import { jsonText } from '../core/state/json-text';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { ExpandableComponent } from '../core/widgets/expandable';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent } from '../core/widgets/record-card';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { epinGate } from './epin-gate';
import { type MemberSuggestion, noTransferPins, type TransferPinListModel } from './epin-records';
import { EpinService } from './epin-service';
import { tickedIds, ticked } from './ticked-pins';
import { transferPinsIn, transferRows } from './transfer-pins';

const blank = { member: { text: '' } as Sought<MemberSuggestion> };

/** Hands e-pins over to another member. */
@Component({
  selector: 'app-epin-transfer',
  imports: [
    ActionsComponent, AppHeaderComponent, AuthanticationForWalletComponent, ButtonSpinnerComponent, ExpandableComponent, FormField, IonButton, IonContent,
    IonIcon, IonItem, IonList, LabelNamePipe, RecordCardComponent, SearchFieldComponent, WaitingComponent,
  ],
  template: `
    <app-app-header titleText="account.request.transferepin" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else if (pins()) {
      <ion-content>
        <section class="band form">
          <app-search-field
            [formField]="fields.member"
            [label]="'Admin.Customer.PancardReport.IDName' | labelname"
            [shortest]="4"
            [deletingSearches]="true"
            [search]="epin.getAutoSearchName"
            [nameOf]="nameOf"
          />
        </section>
        <ion-list>
          <ion-item button [detail]="false" (click)="choosePins()">
            <ion-icon slot="start" name="add-circle-outline" aria-hidden="true" />
            <span class="add">{{ 'app.epin.selectepin' | labelname }}</span>
          </ion-item>
          @if (chosen().length) {
            <ion-item button [detail]="false" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
              {{ 'epin.order' | labelname }} ({{ chosen().length }})
              <ion-icon slot="end" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
            </ion-item>
          }
        </ion-list>
        <app-expandable [expanded]="isOpen()">
          @for (pin of chosen(); track pin.Id) {
            <app-record-card [record]="pin" [rows]="rows">
              <div head>{{ pin.VoucherName }}</div>
              <span end class="money">{{ price(pin.Amount) }}</span>
            </app-record-card>
          }
        </app-expandable>
      </ion-content>
      @if (chosen().length) {
        <app-actions>
          <ion-button [disabled]="trail.isBusy()" (click)="ask()">
            <app-button-spinner [busy]="trail.isBusy()">{{ 'Tree.Send.Button' | labelname }}</app-button-spinner>
          </ion-button>
        </app-actions>
      }
    } @else {
      <ion-content><app-waiting [entry]="entry" /></ion-content>
    }
  `,
  styles: `
    .add { color: var(--action); font: var(--t-strong); }
    app-expandable { margin-top: var(--s2); }
  `,
})
export class EpinTransferPage {
  protected readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly popup = inject(ResultPopup);
  private readonly screen = inject(DestroyRef);
  private readonly showFirstError = errorScroll();
  private readonly values = inject(Values);
  private readonly text = ownTexts({
    'epin.transfer.outcome.unknown':
      'Your e-pins may have been transferred. Look at your e-pin report before you transfer them again.',
    'common.confirm.title': 'Confirm',
    'account.epin.encash': 'Transfer the selected e-pins to this member?',
    'Admin.Validation.EPinTransferSuccessfully': 'The e-pins have been transferred.',
  });
  protected readonly trail = paymentTrail({ title: 'account.request.transferepin', steps: ['/epin-transfer'], outcome: '/epin-report' });

  protected readonly gate = epinGate(() => this.entry.enter());
  protected readonly entry = screenEntry([LabelGroup.EpinCommon], {
    /** Who comes back from choosing finds everything as it was. */
    when: (): boolean => !this.pins(),
    load: () => this.load(),
  });
  /** All that were loaded, here or while the member chose; those to transfer are ticked. */
  protected readonly pins = linkedSignal<TransferPinListModel | undefined>(this.entry.data);
  protected readonly chosen = computed(() => ticked(this.pins()?.EPinList));
  protected readonly isOpen = signal(false);
  protected readonly fields = form(signal(blank), (path) => {
    requireSought(path.member, 'chosen', 'Admin.Validation.EnterMeberIdToTransferEpin');
    validate(path.member, ({ value }) =>
      Number(value().chosen?.CustomerId) === this.epin.getCustomerId() ? { kind: 'self', message: 'Admin.Epin.EpinNotTranseferToSelf' } : undefined,
    );
  });
  protected readonly rows = transferRows;
  protected readonly nameOf = ({ Name }: MemberSuggestion) => Name;
  protected readonly price = (amount: number | string) => money(amount, this.values.selectedCurrency.Symbol);

  constructor() {
    addIcons({ addCircleOutline, chevronDown, chevronUp });
    inject(EventService).ePinTransferSubject.listen(({ transferEPinModel }) => this.pins.set(transferEPinModel as TransferPinListModel));
  }

  private async load() {
    const request = { ...noTransferPins, CurrentcustomerId: this.epin.getCustomerId() };
    const outcome = this.gate.admit(await this.epin.getEpins(request));
    return outcome.ok ? success({ ...request, ...transferPinsIn(outcome.data.result) }) : outcome;
  }

  protected choosePins(): void {
    void this.navigator.forward('/select-epins', { TransferEPinModel: jsonText(this.pins()) });
  }

  protected ask(): void {
    void this.feedback.populateAlert({
      header: this.text('common.confirm.title'),
      message: this.text('account.epin.encash'),
      cancel: true,
      onOk: () => void submit(this.fields, { action: () => this.trail.pay(() => this.transfer()), onInvalid: this.showFirstError }),
    });
  }

  private async transfer(): Promise<void> {
    const { text, chosen } = this.fields.member().value();
    const outcome = await this.epin.sendTransferEPin({
      SelectedEpins: tickedIds(this.chosen()),
      SearchFirstName: text,
      MemId: chosen?.CustomerId ?? '',
      OriginalMemberName: text,
      CurrentcustomerId: this.epin.getCustomerId(),
    });
    await this.end(outcome);
  }

  /** What has gone, or may have, can't be sent again. Whoever is about to be led away needs no other list. */
  private async end(outcome: Outcome<unknown>): Promise<void> {
    if (outcome.ok || outcome.unsure) {
      this.fields().reset(blank);
      this.pins.set(undefined);
      this.isOpen.set(false);
      if (!this.screen.destroyed && (outcome.ok || !this.trail.isOpen())) void this.entry.enter();
    }
    if (!outcome.ok) return this.trail.fail(outcome, { message: this.text('epin.transfer.outcome.unknown') });
    await this.popup.show(PopupKind.Success, this.text('Admin.Validation.EPinTransferSuccessfully'));
  }
}
