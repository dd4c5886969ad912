/*
 * Lists what each payout brought and opens the voucher of a row. `ledger` is the next request:
 * null asks for everything, a reply that is kept takes its place, and an applied filter is laid
 * over it. The plans in the reply serve twice, as choices in the filter dialog and as the names
 * shown on the rows, so `choices` has to be kept up to date even if nobody filters.
 */
import { Component, inject, signal } from '@angular/core';
import chevronForward from 'ionicons/chevron-forward.svg';
import type { PayoutOffer } from '../../core/forms/payout-choice';
import { Navigator } from '../../core/navigation/navigator';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import { firstText, success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { MarkupPipe } from '../../core/widgets/markup-pipe';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { LabelGroup } from '../../labels/label-group';
import { type LedgerModel, type LedgerRow, wholeLedger } from './commission-records';
import { MyCommissionService } from './my-commission-service';

/**
 * One name serves as the end of the label key and as the field to read, so `figure('NetAmount')`
 * shows the row's `NetAmount` under the label that ends in the same word.
 */
const figure = (name: 'TotalIncome' | 'TotalDeduction' | 'BFAmount' | 'CFAmount' | 'NetAmount'): RecordRow<LedgerRow> => ({
  label: `Dashboard.MyCommission.CommissionLedger.${name}`,
  text: name,
});

/** What each payout brought the member. A row opens its voucher. */
@Component({
  selector: 'app-commission-ledger',
  imports: [AppHeaderComponent, IonIcon, MarkupPipe, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Dashboard.MyCommission.CommissionLedger"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="canFilter()"
      [toShowBadge]="filter.model().isFilterApply"
      [filteredCount]="list.count()"
      (openFilter)="filter.open()"
    />
    <app-report (refreshed)="reset()">
      <app-record-card *reportRow="let row of list" [record]="row" [rows]="rows" (click)="openVoucher(row)">
        <span head [innerHTML]="titleOf(row) | markup"></span>
        <button end type="button" class="icon-button" [attr.aria-label]="titleOf(row)"><ion-icon name="chevron-forward" aria-hidden="true" /></button>
      </app-record-card>
    </app-report>
  `,
  styles: `
    app-record-card { cursor: pointer; }
    button { margin: -12px -12px -12px 0; color: var(--soft); font-size: 20px; }
  `,
})
export class CommissionLedgerPage {
  private readonly commission = inject(MyCommissionService);
  private readonly navigator = inject(Navigator);

  protected readonly list = new PagedList<LedgerRow>(() => this.load());
  protected readonly filter = new ReportFilter<typeof wholeLedger, PayoutOffer>({
    blank: wholeLedger,
    choices: { PlanTypeList: [], PayoutNoList: [] },
    dialog: () => import('./ledger-filter-page').then((file) => file.CommissionLedgerFilterPage),
    keepsChoices: true,
    changed: () => this.narrow(),
  });
  protected readonly entry = screenEntry([LabelGroup.MultiBinaryCommision], {
    // Who comes back from a voucher finds their place again, but no rows of a filter that is gone.
    load: () => {
      // Has to be read before `reset`, which clears the very filter it asks about.
      const isWhole = !this.filter.model().isFilterApply;
      this.reset();
      return isWhole ? this.list.renew() : this.list.restart();
    },
  });
  /**
   * Goes off when the whole ledger turns out empty, and nothing on this page turns it on again.
   */
  protected readonly canFilter = signal(true);
  /** The last reply, which goes back with the next request. */
  private ledger: LedgerModel | null = null;

  /**
   * In the period, spaces inside the dates and before 'to' do not break, so '1 Jan to 7 Jan' can
   * wrap only after 'to'. The remark is the name of the row's plan, looked up in the filter's
   * choices.
   */
  protected readonly rows: RecordRow<LedgerRow>[] = [
    { label: 'app.tds.period', text: ({ StartDate, EndDate }) => [StartDate, EndDate].map((date) => firstText(date).replaceAll(' ', '\u00a0')).join('\u00a0to ') },
    { label: 'app.common.remark', text: ({ itype }) => this.planOf(itype) },
    figure('TotalIncome'),
    figure('TotalDeduction'),
    figure('BFAmount'),
    figure('CFAmount'),
    figure('NetAmount'),
  ];

  constructor() {
    addIcons({ chevronForward });
  }

  /**
   * Keeps what stands before the first bracket: '12(A)' gives '12', a number without a bracket
   * stays whole and a missing one gives an empty title.
   */
  protected titleOf({ PayoutNo }: LedgerRow): string {
    return String(PayoutNo ?? '').split('(')[0];
  }

  /**
   * The voucher page reads its query by these exact names, `iType` and `dtCode`, which differ in
   * case from the fields of the row.
   */
  protected openVoucher({ itype, dtcode }: LedgerRow): void {
    void this.navigator.forward('commission-voucher', {}, { iType: String(itype), dtCode: dtcode });
  }

  protected reset(): void {
    this.ledger = null;
    this.filter.reset();
  }

  private planOf(type: string | number): string {
    // Both sides are compared as texts, since either may be a number or a string: 1 matches '1'.
    // Until the choices are in, or for a plan that is not among them, the remark is empty.
    return this.filter.choices().PlanTypeList?.find(({ Value }) => String(Value) === String(type))?.Text ?? '';
  }

  private narrow(): void {
    const { isFilterApply, selectedOption: ddlOption, fromDate, toDate, selectedPlanType: PM_ID, selectedPayoutNo: PN_ID } = this.filter.model();
    // Each day goes out under both of its names. The plan and payout go along even when days were
    // chosen, and the days when a payout was; `ddlOption` says which way was picked.
    const chosen: LedgerModel = { ddlOption, HDatewiseFrom: fromDate, DatewiseFrom: fromDate, HDatewiseTo: toDate, DatewiseTo: toDate, PM_ID, PN_ID };
    // Spreading null adds nothing, so a filter also works before the first reply was kept.
    this.ledger = isFilterApply ? { ...this.ledger, ...chosen } : null;
    void this.list.restart();
  }

  private async load() {
    const outcome = await this.commission.getCommissionLedger(this.ledger);
    if (!outcome.ok) return outcome;
    const { PlanTypeList, PayoutNoList, commissionList: rows } = outcome.data;
    // Handed to the list along with the rows and not run here, so a load by itself changes neither
    // the next request nor the choices.
    const keep = () => {
      this.ledger = outcome.data;
      this.filter.choices.set({ PlanTypeList: PlanTypeList ?? [], PayoutNoList: PayoutNoList ?? [] });
      // An empty result under a filter proves nothing about the ledger, so only an unfiltered one
      // takes the button away.
      if (!rows?.length && !this.filter.model().isFilterApply) this.canFilter.set(false);
    };
    return success({ rows, more: false, keep });
  }
}
