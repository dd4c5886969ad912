import { Component, inject } from '@angular/core';
import cloudDownloadOutline from 'ionicons/cloud-download-outline.svg';
import { DownloadToDevice } from '../core/device/download-to-device';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { DocumentRow } from './content-records';
import { ContentService } from './content-service';
import { documentKinds, getFileExtension } from './file-kinds';

/** Documents that the company publishes for its members, to be saved. */
@Component({
  selector: 'app-download-document',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="Account.DownloadDocument" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [refresher]="false" [counts]="false">
      <article *reportRow="let document of list">
        @if (pictureOf(document); as picture) {
          <ion-icon [icon]="picture" aria-hidden="true" />
        }
        <div>
          <strong>{{ document.DocumentName }}</strong>
          <p>{{ document.FileName }}</p>
        </div>
        <button type="button" class="icon-button" attr.aria-label="{{ 'Download' | labelname }} {{ document.DocumentName }}" (click)="downloadDocument(document)">
          <ion-icon name="cloud-download-outline" aria-hidden="true" />
        </button>
      </article>
    </app-report>
  `,
  styles: `
    article {
      display: flex;
      align-items: center;
      gap: var(--s3);
      padding: var(--s3) var(--gutter);
      border-bottom: 1px solid var(--line);
      background: var(--surface);
    }
    div { flex: 1; min-width: 0; overflow-wrap: anywhere; }
    strong { font: var(--t-strong); }
    p { font: var(--t-small); color: var(--soft); }
    ion-icon { flex: none; font-size: 26px; color: var(--soft); }
    button { margin-inline-end: -12px; }
    button ion-icon { color: var(--action); }
  `,
})
export class DownloadDocumentPage {
  private readonly content = inject(ContentService);
  private readonly device = inject(DownloadToDevice);
  private readonly values = inject(Values);

  protected readonly list = new PagedList<DocumentRow>(() => this.load());
  protected readonly entry = screenEntry([LabelGroup.Dashboard], { load: () => this.list.restart() });
  protected readonly pictureOf = ({ FileName }: DocumentRow) => documentKinds[getFileExtension(FileName) as keyof typeof documentKinds];

  constructor() {
    addIcons({ cloudDownloadOutline });
  }

  protected downloadDocument({ Id }: DocumentRow): Promise<void> {
    return this.device.downloadDocument(async () => {
      const outcome = await this.content.downloadAtiveDocument(Id);
      // A path that begins with "~" goes on behind its last one. It follows the whole site base, also when it begins with a slash.
      return outcome.ok ? success(this.values.BaseURL + outcome.data.replace(/^~.*~|^~/, '')) : outcome;
    });
  }

  private async load() {
    const outcome = await this.content.downloadDocumentRepot();
    return outcome.ok ? success({ rows: outcome.data, more: false }) : outcome;
  }
}
