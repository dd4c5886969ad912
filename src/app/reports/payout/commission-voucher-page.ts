/*
 * Shows the statement of one payout, found by the `iType` and `dtCode` in the page's query.
 * Constant tables pair labels with fields of the voucher, and small functions turn them into lines
 * once the voucher is there. The downline grid is built the same way, except that its field names
 * are put together from a row and a side. Without a `dtCode` there is no payout to show, and the
 * page leaves again as soon as it was entered.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import { firstText } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { Voucher } from './commission-records';
import { MyCommissionService } from './my-commission-service';

type Line = [label: string, text: unknown];
/**
 * Takes the pairs first and the voucher later, so that a table is written once and used for any
 * voucher. The pair 'Total' and `NetAmount` with a voucher whose `NetAmount` is '50' gives the
 * line 'Total', '50'; a field that is absent gives undefined as its text.
 */
const fields = (...pairs: [label: string, field: keyof Voucher][]) => (voucher: Voucher): Line[] => pairs.map(([label, field]) => [label, voucher[field]]);

const invoice = 'Dashboard.MyCommission.CommissionInvoice.';
const details = fields(
  [invoice + 'payoutNumber', 'payoutNumber'],
  ['Dashboard.MyCommission.mypayoutno', 'lblmemPay'],
  ['Dashboard.MyCommission.Period', 'startDate'],
  ['Dashboard.MyCommission.PeriodTo', 'endDate'],
);
const totals = fields(
  [invoice + 'amtPayable', 'amtPayable'],
  [invoice + 'broughtForward', 'broughtForward'],
  [invoice + 'TotalAmyPay', 'TotalAmyPay'],
  [invoice + 'carriedForward', 'carriedForward'],
  [invoice + 'NetAmount', 'NetAmount'],
);
/**
 * The order of the columns and also the endings of the voucher's field names, so the spelling has
 * to match `Voucher`.
 */
const sides = ['Left', 'Right', 'Total'] as const;
/**
 * The second part of each pair is the start of a field name, with its case as in `Voucher`: 'bf'
 * is followed by a side as in `bfLeft`, and the row 'Total' leads to `TotalTotal`.
 */
const downline = [
  ['B.F.', 'bf'],
  ['Dashboard.MyCommission.new', 'new'],
  ['Dashboard.MyCommission.Total', 'Total'],
  ['Dashboard.MyCommission.paid', 'Paid'],
  ['Dashboard.MyCommission.cf', 'cf'],
] as const;

/** The statement of one payout: what was earned and taken off, line by line, and how that became the net amount. */
@Component({
  selector: 'app-commission-voucher',
  imports: [AppHeaderComponent, IonContent, LabelNamePipe, SectionTitleComponent, WaitingComponent],
  templateUrl: './commission-voucher-page.html',
  styles: `
    dl > div { display: flex; flex-wrap: wrap; column-gap: var(--s4); padding: 5px 0; }
    dt { flex: 1 1 min-content; max-width: 100%; color: var(--soft); overflow-wrap: break-word; }
    dd { margin-inline-start: auto; text-align: end; }
    .sum > div:last-child { margin-top: var(--s2); padding-top: var(--s3); border-top: 1px solid var(--line); font: var(--t-strong); }
    .sum > div:last-child dt { color: inherit; }
    /* Letters grow as far as a column holds six digits. */
    table { width: 100%; font-size: min(1rem, 5vw); table-layout: fixed; border-collapse: collapse; text-align: center; }
    th, td { padding: var(--s2) 2px; overflow-wrap: anywhere; }
    th { font: var(--t-small); color: var(--soft); }
    tbody tr:nth-child(odd) { background: var(--sunk); }
  `,
})
export class CommissionVoucherPage {
  private readonly commission = inject(MyCommissionService);
  private readonly navigator = inject(Navigator);
  /**
   * A snapshot taken when the page is created; a later change of the query would not reach this
   * instance.
   */
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;

  protected readonly entry = screenEntry([LabelGroup.CommissionVoucher], {
    // Asks whether the parameter is there, not whether it holds anything: an empty `dtCode` counts
    // as present, here and in `ionViewDidEnter`.
    when: () => this.query.has('dtCode'),
    load: () => this.commission.getCommissionVoucherDetails(this.query.get('iType') ?? '', this.query.get('dtCode') ?? ''),
    once: true,
  });
  /**
   * Query values are texts, so the plan is compared with '1' and not with the number.
   */
  protected readonly hasLegs = this.query.get('iType') === '1';
  /**
   * A template sees only members of its class, so the constants of the module are repeated here
   * and below.
   */
  protected readonly details = details;
  protected readonly totals = totals;
  protected readonly downline = downline;
  protected readonly sides = sides;
  protected readonly text = firstText;
  /**
   * Gives one text for each side, in the order of the columns: 'bf' reads `bfLeft`, `bfRight` and
   * `bfTotal`. `as const` keeps the joined name a literal type, which lets the compiler check it
   * against `Voucher`.
   */
  protected readonly figures = (voucher: Voucher, row: (typeof downline)[number][1]) => sides.map((side) => firstText(voucher[`${row}${side}` as const]));

  /**
   * Ionic calls this once the page has fully entered, so leaving does not cut into the transition
   * that is still bringing it in.
   */
  ionViewDidEnter(): void {
    if (!this.query.has('dtCode')) void this.navigator.leave();
  }
}
