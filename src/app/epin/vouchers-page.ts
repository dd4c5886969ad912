import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { money } from '../core/forms/money';
import { Navigator } from '../core/navigation/navigator';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { failure, success } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import type { RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { allVouchers, type EpinVoucherListRequest, type EpinVoucherRow, noVoucherChoices } from './epin-records';
import { EpinService } from './epin-service';
import { PinCardComponent } from './pin-card';

/** Chooses the vouchers of an order. How many of each is for the order's own screen. */
@Component({
  selector: 'app-epin-vouchers',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, LabelNamePipe, PinCardComponent, ReportComponent, ReportRow,
  ],
  template: `
    <app-app-header
      titleText="Dashboard.Epin.EpinRequest.SelectVoucher"
      [toShowTitle]="entry.labelled()"
      [backButton]="true"
      [toShowFilterButton]="canChoose()"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report [counts]="false" (refreshed)="filter.reset()">
      <app-pin-card *reportRow="let voucher of list" [pin]="voucher" [amount]="voucher.NetAmount" [rows]="rows" />
    </app-report>
    @if (canChoose()) {
      <app-actions>
        <ion-button [disabled]="isSaving()" (click)="save()">
          <app-button-spinner [busy]="isSaving()">{{ 'Common.Save' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
})
export class EpinVouchersPage {
  private readonly epin = inject(EpinService);
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly values = inject(Values);
  private readonly isAlone = !this.navigator.isOpen('/epin-place-order');

  protected readonly list = new PagedList<EpinVoucherRow>(() => this.load());
  protected readonly filter = new ReportFilter({
    blank: allVouchers,
    choices: noVoucherChoices,
    dialog: () => import('./voucher-filter-page').then((file) => file.EpinVoucherFilterPage),
    changed: () => void this.list.restart(),
  });
  protected readonly entry = screenEntry([LabelGroup.EpinCommon, LabelGroup.RequestEpin], { load: () => this.list.restart(), once: true });
  protected readonly canChoose = computed(() => this.list.state() === 'loaded' && (this.list.count() > 0 || this.filter.model().isFilterApply));
  protected readonly isSaving = busy();

  /** Stands before discounts; prices have the member's own. */
  private symbol = '';
  protected readonly rows: RecordRow<EpinVoucherRow>[] = [
    { label: 'Admin.Customers.Customers.Fields.Pintype', text: 'EpinType' },
    { label: 'admin.catalog.products.associatedproducts.discount', text: (voucher) => money(voucher.DiscountAmountOrPercentage, this.symbol) },
    {
      label: 'admin.customer.fields.epinrequest.payableamount',
      text: ({ PaybleAmount }) => money(PaybleAmount, this.values.selectedCurrency.Symbol),
    },
  ];

  /** An order that is only opened afterwards would start without what was chosen here. */
  ionViewDidEnter(): void {
    if (this.isAlone) void this.navigator.root('/epin-place-order');
  }

  private request(SelectedVoucherIds: number[]): EpinVoucherListRequest {
    const { VoucherId, PintypeId, isFilterApply } = this.filter.model();
    const RequestByCustomerId = this.epin.getCustomerId();
    return { AppFilterStatus: 3, RequestByCustomerId, RequestBy: 'Member', VoucherId, PintypeId, WebApiFlag: true, SelectedVoucherIds, isFilterApply };
  }

  private async load() {
    const outcome = await this.epin.EpinRequestVoucherList(this.request([]));
    if (!outcome.ok) return outcome;
    if (!outcome.data.passwordSet) return failure('');
    const { Data, Symbol, VoucherList, PinTypesList } = outcome.data.result;
    const keep = () => {
      this.symbol = Symbol;
      this.filter.choices.set({ VoucherList, PinTypesList });
    };
    return success({ rows: Data, more: false, keep });
  }

  protected async save(): Promise<void> {
    const chosen = this.list.pages().flat().filter(({ Selected }) => Selected);
    if (!chosen.length) return this.feedback.showErrorToast('Select atleast one record!');
    const request = this.request(chosen.map(({ VoucherDetailId }) => VoucherDetailId));
    const outcome = await this.isSaving.during(() => this.epin.SaveEpinRequestVoucher(request));
    if (!outcome) return;
    const isOnTop = this.isOnTop();
    if (outcome.ok) {
      this.events.epinVoucherFetchedSubject.publish(true);
      if (isOnTop) await this.navigator.backTo('/epin-place-order');
    }
    const error = outcome.ok ? outcome.data.status <= 0 && outcome.data.error : outcome.text;
    if (isOnTop && error) this.feedback.showErrorToast(error);
  }
}
