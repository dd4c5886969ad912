import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { money } from '../core/forms/money';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { failure, serverError, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { epinGate } from './epin-gate';
import { allPins, type EpinReportRow, noPinChoices } from './epin-records';
import { EpinService } from './epin-service';
import { firstQuery, narrowedTab, openedTab, type ReportTab, reportTabs, type Seal } from './report-tabs';

/** The member's e-pins: what is in stock, and a tab for each thing that can have become of them. */
@Component({
  selector: 'app-epin-report',
  imports: [
    AppHeaderComponent, AuthanticationForWalletComponent, IonSegment, IonSegmentButton, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow,
  ],
  template: `
    <app-app-header
      titleText="admin.customers.epinreport"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="hasFilter()"
      [toShowBadge]="isFiltered()"
      (openFilter)="filter.open()"
    />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      @if (gate.state() === 'open') {
        <nav>
          <ion-segment [scrollable]="true" [value]="tab().name" (ionChange)="change($event.detail.value)">
            @for (tab of tabs; track tab.name) {
              <ion-segment-button [value]="tab.name" (click)="choose(tab)">{{ tab.label | labelname }}</ion-segment-button>
            }
          </ion-segment>
        </nav>
      }
      <app-report (refreshed)="refresh()">
        @if (gate.state() === 'open' && tab().hasSeals) {
          <div class="seals">
            @for (choice of seals; track choice.value) {
              <button type="button" [attr.aria-pressed]="seal() === choice.value" (click)="open(tab(), choice.value)">{{ choice.text }}</button>
            }
          </div>
        }
        <app-record-card *reportRow="let pin of list" [record]="pin" [rows]="rows()">
          <div head>{{ pin.VoucherName }}</div>
          <span end class="money">{{ price(pin.Amount) }}</span>
        </app-record-card>
      </app-report>
    }
  `,
  styles: `
    .seals { display: flex; gap: var(--s2); padding: var(--s2) var(--gutter); }
    .seals button { flex: 1; min-height: 44px; border: 1px solid var(--edge); border-radius: var(--r-control); background: var(--surface); color: var(--text); }
    .seals [aria-pressed='true'] { border-color: var(--action); background: var(--action-bg); color: var(--action); font: var(--t-strong); }
  `,
})
export class EpinreportPage {
  private readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly screen = inject(DestroyRef);
  private readonly values = inject(Values);

  protected readonly tabs = reportTabs;
  protected readonly tab = signal(reportTabs[0]);
  protected readonly seals: { text: string; value: Seal }[] = [
    { text: 'All', value: 'All' },
    { text: 'Sealed', value: 'Sealed' },
    { text: 'Un-Sealed', value: 'UnSealed' },
  ];
  protected readonly seal = signal<Seal>('All');
  private query = firstQuery;

  protected readonly gate = epinGate(() => this.list.restart());
  protected readonly list = new PagedList<EpinReportRow>((place) => this.load(place));
  protected readonly entry = screenEntry([LabelGroup.EpinReport, LabelGroup.EpinIssueReport], { load: () => this.list.restart(), once: true });
  protected readonly filter = new ReportFilter({
    blank: allPins,
    choices: noPinChoices,
    dialog: () => import('./report-filter-page').then((file) => file.EpinReportFilterPage),
    keepsChoices: true,
    changed: () => this.narrow(),
  });
  /** A filter is in force; the dialog's model may hold choices that were never applied. */
  protected readonly isFiltered = signal(false);
  protected readonly hasFilter = computed(
    () => this.gate.state() === 'open' && this.list.state() === 'loaded' && (this.list.count() > 0 || this.isFiltered()),
  );

  protected readonly price = (amount: number | string) => money(amount, this.values.selectedCurrency.Symbol);
  private readonly codeRows: RecordRow<EpinReportRow>[] = [
    { label: 'secretcode', text: 'SecretCodeMAPP', when: ({ SecretCodeMAPP }) => SecretCodeMAPP },
    { label: 'secretcode', text: () => 'Click To Reveal', when: ({ SecretCodeMAPP }) => !SecretCodeMAPP, open: (pin) => void this.reveal(pin) },
  ];
  protected readonly rows = computed(() => {
    const { name, rows: [serial, ...others] } = this.tab();
    return [serial, ...(name === 'Active' ? this.codeRows : []), ...others];
  });
  private readonly revealing = busy();

  /** Opens a tab by its keys; a tap has done so already. */
  protected change(name: unknown): void {
    const tab = reportTabs.find((tab) => tab.name === name);
    if (tab && tab !== this.tab()) this.open(tab, 'All');
  }

  /** A tap on the open tab starts it afresh. */
  protected choose(tab: ReportTab): void {
    this.open(tab, tab === this.tab() ? this.seal() : 'All');
  }

  /** Any filter goes. */
  protected open(tab: ReportTab, seal: Seal): void {
    this.tab.set(tab);
    this.seal.set(seal);
    this.dropFilter();
    this.query = openedTab(tab, seal);
    void this.list.restart();
  }

  protected refresh(): void {
    this.dropFilter();
    this.query = narrowedTab(this.tab(), { seal: this.seal(), HToDate: '' });
  }

  private dropFilter(): void {
    this.filter.reset();
    this.isFiltered.set(false);
  }

  /** A filter looks among all pins, sealed or not. */
  private narrow(): void {
    const { isFilterApply, HTodate, ...wanted } = this.filter.model();
    this.isFiltered.set(isFilterApply);
    if (isFilterApply) this.seal.set('All');
    this.query = narrowedTab(this.tab(), isFilterApply ? { ...wanted, HToDate: HTodate || undefined, seal: 'All' } : { seal: this.seal(), HToDate: '' });
    void this.list.restart();
  }

  private async load({ page }: Place) {
    const reply = await this.epin.EpinReport({ pageIndex: page, pageSize: this.values.recordPerPageCount, ...this.query });
    if (!reply.ok) return reply;
    const outcome = this.gate.admit(success({ passwordSet: await this.hasPassword(), result: reply.data }));
    if (!outcome.ok) return outcome;
    const { isPasswordSet, VoucherList, PinTypesList, dataTable, rowTotal } = reply.data;
    if (isPasswordSet) return failure(serverError);
    const keep = () => this.filter.choices.set({ VoucherList, PinTypesList, hasNumbers: this.tab().name !== 'StockInfo' });
    return success({ rows: dataTable, total: rowTotal, keep });
  }

  /** The report itself does not tell. Without an answer the member is asked for the password. */
  private async hasPassword(): Promise<boolean> {
    if (this.values.isEPinPasswordVerified) return true;
    const answer = await this.epin.getEPinPassword();
    return !answer.ok || answer.data.passwordSet;
  }

  private async reveal({ SerialNo }: EpinReportRow): Promise<void> {
    const outcome = await this.revealing.during(() => this.epin.GenerateEpinUniqueCode(SerialNo));
    if (!outcome || this.screen.destroyed) return;
    if (!outcome.ok) this.feedback.showErrorToast(outcome.text);
    else if (this.tab().name === 'Active') this.open(this.tab(), this.seal());
  }
}
