/*
 * Shows the member's message folders with their count of new messages, and lets them be opened,
 * ticked, created or deleted. Rows come from the server through a PagedList, and ticks are kept
 * beside it by row object. The ticked rows decide what a tap does: with none, tapping a folder
 * opens its inbox, and with some, the tap is ignored. Deleting happens in the popover menu and
 * creating in a modal; both report back through a callback that loads the list again.
 */
import { Component, computed, inject } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import add from 'ionicons/add.svg';
import { Dialogs } from '../core/dialogs/dialogs';
import { Navigator } from '../core/navigation/navigator';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { CommunicationService } from './communication-service';
import { isFolder, type FolderRow } from './communication-types';
import { MarkedRows } from './marked-rows';
import { messageMenu } from './menu-popover-page';

/** The folders in which the member files messages. */
@Component({
  selector: 'app-folders',
  imports: [AppHeaderComponent, IonBadge, IonCheckbox, IonFab, IonFabButton, IonIcon, LabelNamePipe, ReportComponent, ReportRow],
  template: `
    <app-app-header
      titleText="PublicStore.ComunicationCenter.Folders"
      [toShowTitle]="entry.labelled()"
      [menuButton]="true"
      [toShowPopoverButton]="list.count() > 0"
      (openPopOver)="presentPopover($event)"
    />
    <app-report>
      @if (entry.labelled()) {
        <ion-fab slot="fixed" horizontal="end">
          <ion-fab-button [attr.aria-label]="'Publicstore.CommunicationCenter.Folders.CreateNew' | labelname" (click)="createFolder()"><ion-icon name="add" /></ion-fab-button>
        </ion-fab>
      }
      <div *reportRow="let folder of list" class="row">
        <button type="button" (click)="viewFolder(folder)">
          <b>{{ folder.FolderName }}</b>
          <ion-badge color="danger">{{ folder.NewCount }}</ion-badge>
        </button>
        <ion-checkbox [attr.aria-label]="folder.FolderName" [checked]="ticks.has(folder)" (ionChange)="ticks.mark(folder, $event.detail.checked)" />
      </div>
    </app-report>
  `,
  styleUrl: './ticked-row.scss',
  styles: `
    button { display: flex; align-items: center; justify-content: space-between; gap: var(--s3); min-height: 56px; }
    b { font: var(--t-strong); }
    ion-badge { flex: none; min-width: 24px; }
    ion-checkbox { flex: none; padding: 14px 0 14px var(--s4); }
  `,
})
export class FoldersPage {
  private readonly communication = inject(CommunicationService);
  private readonly dialogs = inject(Dialogs);
  private readonly navigator = inject(Navigator);
  /**
   * messageMenu calls inject, so it has to run here, while the page is being built, and not in the
   * click handler.
   */
  private readonly openMenu = messageMenu();

  protected readonly list = new PagedList<FolderRow>(() => this.getFolders(), 'alert');
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman], { load: () => this.list.renew() });
  /**
   * Ticks are held by object identity. After a renewal the server's new row objects count as
   * unticked, even for the same folder.
   */
  protected readonly ticks = new MarkedRows<FolderRow>();
  /**
   * Filters the rows now in the list instead of reading the ticks directly, so a tick on a row
   * that has left the list no longer counts. If A and B are ticked and a renewal brings new
   * objects for both, this becomes empty and folders can be opened again.
   */
  private readonly ticked = computed(() => this.list.pages().flat().filter((folder) => this.ticks.has(folder)));

  constructor() {
    addIcons({ add });
  }

  private async getFolders() {
    const outcome = await this.communication.getFoldersList();
    // The answer is treated as the complete list, hence more is false. Entries that isFolder
    // rejects are left out, and an answer without a table gives undefined rows. A failed outcome
    // passes through unchanged for the list to handle.
    return outcome.ok ? success({ rows: outcome.data?.folderHeaderDataTable?.filter(isFolder), more: false }) : outcome;
  }

  /** Who is choosing folders does not want to open one. */
  protected viewFolder(folder: FolderRow): void {
    // The folder travels in the navigation state, where InboxPage reads it to load that folder's
    // messages.
    if (!this.ticked().length) void this.navigator.forward('/inbox', { folder });
  }

  protected presentPopover(event: Event): void {
    // Taken once, when the menu opens. The menu deletes these folders and the callback drops the
    // same ones, whatever is ticked in the meantime.
    const folders = this.ticked();
    const deleted = () => {
      // Takes the deleted rows out first, so that they needn't wait for the renewal below, which
      // then brings the server's own state.
      this.list.drop(folders);
      void this.list.renew();
    };
    void this.openMenu({ folders, deleted }, event);
  }

  protected async createFolder(): Promise<void> {
    // A dynamic import, so the form's code is loaded when it is first asked for. The promise
    // itself goes to open, which does the waiting.
    const form = import('./create-folder-modal-page').then((file) => file.CreateFolderModalPage);
    await this.dialogs.open(form, { created: () => void this.list.renew() });
  }
}
