/*
 * Lists the schemes with their status and progress, and lets the member narrow the list to one
 * scheme. Entering the screen restarts the list, which calls load with the current request.
 * Applying or clearing the filter goes through narrow, which stores the choice, replaces the
 * request and restarts the list. The unfiltered answer also supplies the schemes that the filter
 * offers.
 */
import { Component, inject, signal } from '@angular/core';
import { DeviceStore } from '../../core/device/device-store';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import type { Choice } from '../../core/server/records/address-records';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { StatusChipComponent, toneOf } from '../../core/widgets/status-chip';
import { LabelGroup } from '../../labels/label-group';
import { lastScheme } from './last-choice';
import { allSchemes, type SchemeOfferRequest, type SchemeRow } from './qualification-records';
import { QualificationService } from './qualification-service';

/**
 * Rows appear in this order. An entry without a label uses the field name as its label, so ['Own']
 * is captioned 'Own'.
 */
const captions: [field: keyof SchemeRow, label?: string][] = [
  ['OfferName'], ['SchemeBaseOn', 'Scheme.SchemeBaseOn'], ['SchemeSubType', 'Scheme.SchemeSubType'], ['OfferDescription', 'Scheme.OfferDescription'],
  ['Downline'], ['Group'], ['Own'], ['Direct'],
  ['ActualDownline'], ['ActualGroup'], ['ActualOwn'], ['ActualDirect'],
  ['RequiredDownline'], ['RequiredGroup'], ['RequiredOwn'], ['RequiredDirect'],
  ['SchemeAchievementPercentage'],
];

/** How far the member has come in the company's schemes. */
@Component({
  selector: 'app-schemes-and-offers',
  imports: [AppHeaderComponent, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent],
  template: `
    <app-app-header
      titleText="Account.Schemes.AccountStatment"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="canFilter() && list.state() === 'loaded'"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="filter.open()"
    />
    <app-report [counts]="false">
      @if (result() !== undefined && list.state() === 'loaded') {
        <p class="band">{{ result() }}</p>
      }
      <app-record-card *reportRow="let scheme of list" [record]="scheme" [rows]="rows">
        <span head>{{ scheme.SMName }}</span>
        <app-status-chip end [tone]="toneOf(scheme.Status)">{{ scheme.Status }}</app-status-chip>
      </app-record-card>
    </app-report>
  `,
  styles: `p { margin-bottom: var(--s2); font: var(--t-strong); }`,
})
export class SchemesAndOffersPage {
  private readonly service = inject(QualificationService);
  private readonly store = inject(DeviceStore);

  /**
   * Templates reach only members of the class, so the imported function is repeated here.
   */
  protected readonly toneOf = toneOf;
  protected readonly list = new PagedList<SchemeRow>(() => this.load());
  /**
   * Starts from allSchemes. Its choices are empty until the first unfiltered answer arrives.
   */
  protected readonly filter = new ReportFilter({
    blank: allSchemes,
    choices: [] as Choice[],
    dialog: () => import('./schemes-offers-filter-page').then((file) => file.SchemesOffersFilterPage),
    changed: () => this.narrow(),
  });
  protected readonly entry = screenEntry([LabelGroup.SchemeOffer], { load: () => this.list.restart() });
  /**
   * Turns false when an unfiltered answer has no rows, since there is nothing to narrow then.
   * Nothing here turns it on again.
   */
  protected readonly canFilter = signal(true);
  protected readonly result = signal<string | undefined>(undefined);
  /**
   * Kept in a field because the list calls load without arguments; a later restart therefore
   * repeats the same filter.
   */
  private request: SchemeOfferRequest = {};

  /**
   * A row is left out when its field is null or missing, but 0 and empty text are kept. With Group
   * 0 and RequiredGroup null, only Group is shown.
   */
  protected readonly rows: RecordRow<SchemeRow>[] = captions.map(([field, label = field]) => ({ label, text: field, when: (scheme) => (scheme[field] ?? null) !== null }));

  private narrow(): void {
    const { isFilterApply, scheme } = this.filter.model();
    // A cleared filter passes undefined, so the old scheme is not kept as the last choice.
    lastScheme.keep(this.store, isFilterApply ? scheme : undefined);
    // Must be set before the restart below, because load reads it. Scheme 5 is sent as '5', and a
    // cleared filter as null.
    this.request = { ddlScheme: isFilterApply ? String(scheme) : null };
    void this.list.restart();
  }

  private async load() {
    // A failed outcome is returned as it is, leaving the message, choices and button untouched.
    const outcome = await this.service.schemeAndOffers(this.request);
    if (!outcome.ok) return outcome;
    const { SearchResult, SchemeList, dataTable } = outcome.data;
    // Handed over with the rows instead of run here, so load itself changes no signal.
    const keep = () => {
      this.result.set(SearchResult ?? undefined);
      // A filtered answer must not replace the choices or hide the filter button; otherwise an
      // empty result would leave no way to change the filter.
      if (this.filter.model().isFilterApply) return;
      this.filter.choices.set(SchemeList ?? []);
      if (!dataTable?.length) this.canFilter.set(false);
    };
    // The table comes complete in one answer, so no further page is asked for.
    return success({ rows: dataTable, more: false, keep });
  }
}
