/*
 * Lists the member's upgrades as cards and opens their receipts and payment proofs. Entering the
 * screen renews the PagedList, which calls load for the rows from a given place; load translates
 * the service's answer into the rows and total that the list works with. The lines of a card come
 * from two arrays, rows for plain fields and details for the actions. A failure while paging goes
 * to the list, one while opening a proof becomes a toast.
 */
import { Component, inject } from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import add from 'ionicons/add.svg';
import { DownloadToDevice } from '../core/device/download-to-device';
import { FilePreview } from '../core/device/file-preview';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { serverError, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent, toneOf } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { SubscriptionService } from './subscription-service';
import type { UpgradeRow } from './upgrade-types';

/**
 * A dash stands for no proof. Anything else counts as one, an empty address included.
 */
const hasProof = ({ PictureThumbnailUrl }: UpgradeRow) => PictureThumbnailUrl !== '-';

/** The upgrades that the member has asked for, with their receipts and payment proofs. */
@Component({
  selector: 'app-upgrade-detail',
  imports: [
    AppHeaderComponent, IonFab, IonFabButton, IonIcon, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent,
  ],
  template: `
    <app-app-header titleText="Dashboard.MyDetails.UpgradeDetails" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report>
      <app-record-card *reportRow="let upgrade of upgrades" [record]="upgrade" [rows]="rows" [details]="details" [about]="upgrade.UpgradeTO || upgrade.NewPkg">
        <app-status-chip end [tone]="toneOf(upgrade.Status)">{{ upgrade.Status }}</app-status-chip>
      </app-record-card>
      @if (upgrades.state() !== 'loading') {
        <ion-fab slot="fixed" horizontal="end">
          <ion-fab-button [attr.aria-label]="'Upgrade package' | labelname" (click)="navigator.forward('/upgrade-transaction')">
            <ion-icon name="add" aria-hidden="true" />
          </ion-fab-button>
        </ion-fab>
      }
    </app-report>
  `,
})
export class UpgradeDetailPage {
  private readonly downloads = inject(DownloadToDevice);
  private readonly feedback = inject(CommonUtilityService);
  /**
   * Read once, so that successive pages are asked for with the same length.
   */
  private readonly pageLength = inject(Values).recordPerPageCount;
  private readonly preview = inject(FilePreview);
  private readonly service = inject(SubscriptionService);
  private readonly labels = inject(LabelService);
  protected readonly navigator = inject(Navigator);

  /**
   * Templates reach members of the class alone, so the imported function is repeated here.
   */
  protected readonly toneOf = toneOf;
  /**
   * The arrow keeps this bound to the page, since load needs the service and the page length.
   */
  protected readonly upgrades = new PagedList<UpgradeRow>((place) => this.load(place));
  protected readonly entry = screenEntry([LabelGroup.UpgradeDetail], { load: () => this.upgrades.renew() });
  /**
   * The text names a field of the row. The last two entries use the field's own value as their
   * condition, so null or an empty string counts as no.
   */
  protected readonly rows: RecordRow<UpgradeRow>[] = [
    { label: 'OldPkg', text: 'OldPkg' },
    { label: 'NewPkg', text: 'NewPkg' },
    { label: 'UpgradeDate', text: 'UpgradeDate' },
    { label: 'ConfirmDate', text: 'ConfirmDate' },
    { label: 'UpgradeTO', text: 'UpgradeTO', when: ({ UpgradeTO }) => UpgradeTO },
    { label: 'UpgradeBy', text: 'UpgradeBy', when: ({ UpgradeBy }) => UpgradeBy },
  ];
  /**
   * A function instead of a fixed text, because the labels may not have arrived when the fields
   * are set up. It must stand above details, which reads this.view at once and would otherwise
   * hold undefined.
   */
  private readonly view = () => this.labels.getLanguageResoureString('app.common.view') || 'View';
  /**
   * The two PaymentProof entries have opposite conditions, so one of them applies to a row: '-' is
   * shown as plain text, another address becomes the action that opens it.
   */
  protected readonly details: RecordRow<UpgradeRow>[] = [
    { label: 'dashboard.mydetails.receipt', text: this.view, open: ({ UtId }) => void this.viewUpgradeReceipt(UtId) },
    { label: 'PaymentProof', text: this.view, open: (row) => void this.viewPaymentProof(row), when: hasProof },
    { label: 'PaymentProof', text: 'PictureThumbnailUrl', when: (row) => !hasProof(row) },
  ];

  constructor() {
    // The floating button names its icon, and ionicons finds it by that name once it has been
    // registered.
    addIcons({ add });
  }

  private viewUpgradeReceipt(id: number): Promise<void> {
    const message = 'app.upgrade.receipt.downloading.message';
    // The request is handed over as a function, so DownloadToDevice starts it and can show its
    // message around it.
    return this.downloads.downloadDocument(() => this.service.GetUpgradeReciptPdf(id), { short: true, header: 'Error', message });
  }

  private async viewPaymentProof({ UtId, PictureThumbnailUrl }: UpgradeRow): Promise<void> {
    const reply = await this.service.upgradePaymentProofViewImage(UtId);
    // The preview is tried only after the server has agreed; a refusal skips it.
    const isShown = reply.ok && (await this.preview.open(PictureThumbnailUrl));
    // Two failures meet here. A refused request shows the server's text, while an accepted one
    // whose picture did not open has no text and shows serverError.
    if (!isShown) this.feedback.showErrorToast(reply.ok ? serverError : reply.text);
  }

  private async load({ row }: Place) {
    // row is the position in the whole list from which the next rows are wanted, not the number of
    // a page.
    const reply = await this.service.upgradeDetailsRepot(row, this.pageLength);
    // A failure is passed on untouched, so the list has its text to show.
    return reply.ok ? success({ rows: reply.data.dataTable, total: reply.data.rowTotal }) : reply;
  }
}
