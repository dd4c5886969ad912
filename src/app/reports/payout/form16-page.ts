/*
 * Lists the member's tax documents and saves a chosen one to the device. No request is kept
 * between loads: each load reads the typed year and quarter from the filter's model at that
 * moment. The list is restarted after the dialog and not by the filter's own callback, which
 * merely notes that the member has given an answer.
 */
import { Component, inject } from '@angular/core';
import cloudDownloadOutline from 'ionicons/cloud-download-outline.svg';
import { DownloadToDevice } from '../../core/device/download-to-device';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { ReportFilter } from '../../core/report/report-filter';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { DashboardService, type Form16Document, type Form16Query } from '../../dashboard/dashboard-service';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { allDocuments } from './commission-records';

/** The member's Form 16 tax documents, each of which can be saved. */
@Component({
  selector: 'app-form16',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="Web.Catalog.MemberMenu.UploadForm16DocumentReport"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowFilterButton]="canFilter()"
      [toShowBadge]="filter.model().isFilterApply"
      (openFilter)="openFilter()"
    />
    <app-report [refresher]="false">
      <app-record-card *reportRow="let document of list" [record]="document" [rows]="rows">
        <span head>{{ document.FileName }}</span>
        <button end type="button" class="icon-button" (click)="downloadDocument(document)"><span class="heard">{{ 'Download' | labelname }} {{ document.FileName }}</span><ion-icon name="cloud-download-outline" aria-hidden="true" /></button>
      </app-record-card>
    </app-report>
  `,
  styles: `button { margin: -12px -12px -12px 0; }`,
})
export class Form16Page {
  private readonly device = inject(DownloadToDevice);
  private readonly service = inject(DashboardService);

  protected readonly list = new PagedList<Form16Document>(() => this.load(), 'alert');
  protected readonly filter = new ReportFilter({
    blank: allDocuments,
    dialog: () => import('./form16-filter-page').then((file) => file.Form16filterPage),
    keepsChoices: true,
    // Loads nothing, unlike on the other reports, because `openFilter` restarts the list in any
    // case. A restart here as well would ask the server twice.
    changed: () => (this.answered = true),
  });
  /**
   * The filter is not reset on entry, so the texts typed earlier still narrow the list when it
   * starts again.
   */
  protected readonly entry = screenEntry([LabelGroup.Form16, LabelGroup.Dashboard], { load: () => this.list.restart() });
  /** Once a filter was applied or cleared, the server is told with each request whether one is in force. */
  private answered = false;

  protected readonly rows: RecordRow<Form16Document>[] = [
    { label: 'Admin.Doucments.PancardNumber', text: 'PancardNo' },
    { label: 'Admin.Doucments.Quarterly', text: 'Quarterly' },
    { label: 'Admin.Doucments.FinacialYear', text: 'FinacialYear' },
  ];

  constructor() {
    addIcons({ cloudDownloadOutline });
  }

  /** What was typed narrows the list even when the dialog was merely closed: the way back into it has to stay. */
  protected canFilter(): boolean {
    const { isFilterApply, FinacialYear, Quarterly } = this.filter.model();
    // Suppose '2020' was typed, the dialog closed without applying, and nothing matches. The count
    // is 0 and `isFilterApply` is false, so only the typed text keeps the button there to undo it.
    return this.list.count() > 0 || isFilterApply || !!FinacialYear.text || !!Quarterly.text;
  }

  /**
   * The restart has to wait for the dialog, or it would load with the texts from before. It also
   * runs when nothing was applied, since `load` uses the texts whether or not the filter is in
   * force.
   */
  protected async openFilter(): Promise<void> {
    await this.filter.open();
    await this.list.restart();
  }

  protected downloadDocument({ selectedIds }: Form16Document): Promise<void> {
    // Passes a function and not a running request, which leaves it to the device helper to start
    // the download.
    return this.device.downloadDocument(() => this.service.downloadFile(selectedIds));
  }

  private async load() {
    const { FinacialYear, Quarterly, isFilterApply } = this.filter.model();
    // Both texts go out as they stand, empty ones included. The other fields are only there to
    // complete the query and are not filled from the filter.
    const query: Form16Query = { FileName: '', FinacialYear: FinacialYear.text, PancardNo: '', Quarterly: Quarterly.text, selectedIds: 0 };
    // Before the first answer `isFilter` is left out altogether. After that it is true for an
    // applied filter and false for a cleared one, so false and absent are two different requests.
    const outcome = await this.service.getFormDocuments(this.answered ? { ...query, isFilter: isFilterApply } : query);
    // A reply without data yields undefined rows and does not throw. There is no second page.
    return outcome.ok ? success({ rows: outcome.data?.UploadForm16DocumentDetails, more: false }) : outcome;
  }
}
