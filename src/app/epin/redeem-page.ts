import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { paymentTrail } from '../core/payment/payment-trail';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { type Outcome, success } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { EventService } from '../core/state/event-service';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { epinGate } from './epin-gate';
import { noRedeemPins, type RedeemPinListModel, type RedeemPinRow } from './epin-records';
import { EpinService } from './epin-service';
import { PinCardComponent } from './pin-card';
import { redeemPinsIn, redeemRows } from './redeem-pins';
import { ticked, tickedIds } from './ticked-pins';

/** Turns e-pins back into money. The latest ten are on offer; others follow once those have gone. */
@Component({
  selector: 'app-epin-redeem',
  imports: [
    ActionsComponent, AppHeaderComponent, AuthanticationForWalletComponent, ButtonSpinnerComponent, IonButton, LabelNamePipe, PinCardComponent,
    ReportComponent, ReportRow,
  ],
  template: `
    <app-app-header
      titleText="Web.Catalog.MemberMenu.EpinRedeem"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="hasPins()"
      [toShowBadge]="model().isFilterApply"
      (openFilter)="filter.open()"
    />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      <app-report [counts]="false" (refreshed)="reset()">
        <app-pin-card *reportRow="let pin of list" [pin]="pin" [amount]="pin.Amount" [rows]="rows" />
      </app-report>
      @if (hasPins()) {
        <app-actions>
          <ion-button [disabled]="trail.isBusy()" (click)="redeem()">
            <app-button-spinner [busy]="trail.isBusy()">{{ 'Tree.Redeem.Button' | labelname }}</app-button-spinner>
          </ion-button>
        </app-actions>
      }
    }
  `,
})
export class EpinRedeemPage {
  private readonly epin = inject(EpinService);
  private readonly popup = inject(ResultPopup);
  private readonly screen = inject(DestroyRef);
  private readonly text = ownTexts({
    'epin.redeem.outcome.unknown': 'Your e-pins may have been redeemed. Look at your e-pin report before you redeem them again.',
    'Admin.EpinRedeemed': 'Your e-pins have been redeemed.',
  });
  protected readonly trail = paymentTrail({ title: 'Web.Catalog.MemberMenu.EpinRedeem', steps: ['/epin-redeem'], outcome: '/epin-report' });

  protected readonly gate = epinGate(() => this.list.restart());
  protected readonly list = new PagedList<RedeemPinRow>(() => this.load());
  protected readonly entry = screenEntry([LabelGroup.EpinCommon], { load: () => this.list.restart(), once: true });
  protected readonly filter = new ReportFilter({
    blank: noRedeemPins,
    dialog: () => import('./redeem-filter-page').then((file) => file.SelectRedeemFilterPage),
    keepsChoices: true,
    changed: () => this.narrow(),
  });
  /** What is in force, whatever the dialog keeps. */
  protected readonly model = signal(noRedeemPins);
  /** Pins that another screen has chosen among. */
  private handedBack?: RedeemPinRow[];
  protected readonly hasPins = computed(() => this.gate.state() === 'open' && this.list.state() === 'loaded' && this.list.count() > 0);
  protected readonly rows = redeemRows;

  constructor() {
    inject(EventService).eRedeemTransferSubject.listen(({ transferEPinModel }) => {
      const model = transferEPinModel as RedeemPinListModel;
      this.model.set(model);
      this.handedBack = model.EPinList;
      void this.list.restart();
    });
  }

  private narrow(): void {
    this.model.set(this.filter.model());
    void this.list.restart();
  }

  protected reset(): void {
    this.filter.reset();
    this.model.set(noRedeemPins);
  }

  private async load() {
    const { handedBack } = this;
    this.handedBack = undefined;
    if (handedBack) return success({ rows: handedBack, more: false });
    const request = { ...this.model(), CurrentcustomerId: this.epin.getCustomerId(), StartIndex: 0, PageNumber: 1, EPinList: [] };
    const outcome = this.gate.admit(await this.epin.getEpinsRedeem(request));
    if (!outcome.ok) return outcome;
    const { EPinList: rows, ...choices } = redeemPinsIn(outcome.data.result);
    return success({ rows, more: false, keep: () => this.filter.model.update((model) => ({ ...model, ...choices })) });
  }

  protected redeem(): Promise<void> {
    return this.trail.pay(() => this.send());
  }

  private async send(): Promise<void> {
    const outcome = await this.epin.sendRedeemEPin({
      SelectedEpins: tickedIds(ticked(this.list.pages().flat())),
      SearchFirstName: '',
      MemId: '',
      OriginalMemberName: '',
      CurrentcustomerId: this.epin.getCustomerId(),
    });
    await this.end(outcome);
  }

  /** What has gone, or may have, can't be sent again: the list starts afresh, unless the member is about to be led away from it. */
  private async end(outcome: Outcome<unknown>): Promise<void> {
    if ((outcome.ok || (outcome.unsure && !this.trail.isOpen())) && !this.screen.destroyed) {
      this.reset();
      void this.list.restart();
    }
    if (!outcome.ok) return this.trail.fail(outcome, { message: this.text('epin.redeem.outcome.unknown') });
    await this.popup.show(PopupKind.Success, this.text('Admin.EpinRedeemed'), true);
  }
}
