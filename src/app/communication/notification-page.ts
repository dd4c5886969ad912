/*
 * Shows the member's notifications page by page, with long bodies folded to two lines until
 * unfolded. The list asks myNotifications for a place, which is turned into the paging object the
 * service expects, and goes on until a page comes back empty. Unfolded notices are remembered by
 * row object in a MarkedRows. The header shows either a back button or the menu button, as the
 * opening screen asked.
 */
import { Component, inject } from '@angular/core';
import mailOutline from 'ionicons/mail-outline.svg';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { CommunicationService } from './communication-service';
import type { NotificationRow } from './communication-types';
import { MarkedRows } from './marked-rows';

/** What the company notifies the member of. */
@Component({
  selector: 'app-notification',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, MarkupPipe, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="Common.Notification" [toShowTitle]="entry.labelled()" [backButton]="showBack" [menuButton]="!showBack" />
    <app-report>
      <article *reportRow="let notice of list" class="band">
        <ion-icon name="mail-outline" />
        <div>
          <h2>{{ notice.Subject }}</h2>
          <p class="date">{{ written(notice.CreatedDate) }}</p>
          <div class="body" [class.folded]="!shown.has(notice)" [innerHTML]="notice.Body | markup"></div>
          <button type="button" class="link" [attr.aria-expanded]="shown.has(notice)" (click)="shown.mark(notice, !shown.has(notice))">
            {{ (shown.has(notice) ? 'app.productdetails.readless' : 'app.productdetails.showmore') | labelname }}<span class="heard"> {{ notice.Subject }}</span>
          </button>
        </div>
      </article>
    </app-report>
  `,
  styles: `
    article { display: flex; gap: var(--s3); margin-bottom: var(--s2); padding-bottom: 0; }
    article > div { flex: 1; min-width: 0; overflow-wrap: anywhere; }
    ion-icon { flex: none; font-size: 24px; color: var(--soft); }
    h2 { font: var(--t-strong); }
    .date { font: var(--t-small); color: var(--soft); }
    .body { margin-top: var(--s1); }
    .folded { display: -webkit-box; overflow: hidden; -webkit-box-orient: vertical; -webkit-line-clamp: 2; line-clamp: 2; }
    .folded ::ng-deep img { display: none; }
  `,
})
export class NotificationPage {
  private readonly communication = inject(CommunicationService);

  /**
   * Read once, when the page is built. Opened without this state it is false, and the menu button
   * shows in place of the back button.
   */
  protected readonly showBack = !!inject(Navigator).state<{ showBack: boolean }>().showBack;
  protected readonly list = new PagedList<NotificationRow>((place) => this.myNotifications(place), 'alert');
  /**
   * Unlike the inbox, this calls restart and not renew, and the entry is marked once.
   */
  protected readonly entry = screenEntry([LabelGroup.Dashboard], { load: () => this.list.restart(), once: true });
  /**
   * MarkedRows serves here for unfolding instead of ticking. A notice starts folded, and new row
   * objects after a restart are folded again.
   */
  protected readonly shown = new MarkedRows<NotificationRow>();
  protected readonly written = (text: string) => writeMoment(text, 'MMM D, YYYY');

  constructor() {
    addIcons({ mailOutline });
  }

  /** The server decides how long a page is: only an empty one is the end. */
  private async myNotifications({ page }: Place) {
    // These fields have to be in the request but say nothing about the wanted page, so they stay
    // at fixed values.
    const nothing = { FirstItem: 0, HasNextPage: false, HasPreviousPage: false, LastItem: 0 };
    // The list's page number goes in twice, counted from 0 as PageIndex and from 1 as PageNumber:
    // page 2 gives PageIndex 2 and PageNumber 3.
    const outcome = await this.communication.getNotifications({ ...nothing, PageIndex: page, PageNumber: page + 1, PageSize: 0, TotalItems: 0, TotalPages: 0 });
    if (!outcome.ok) return outcome;
    const { result, total } = outcome.data;
    // A missing result or Items counts as an empty page, which ends the list and isn't an error.
    const rows = result?.Items ?? [];
    // Because a short page doesn't mean the end, one further request finds it: if pages 0 and 1
    // hold rows and page 2 none, more turns false at page 2. The total of an empty page is
    // withheld as undefined.
    return success({ rows, total: rows.length ? total : undefined, more: rows.length > 0 });
  }
}
