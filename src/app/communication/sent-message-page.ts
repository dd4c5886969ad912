import { Component, inject } from '@angular/core';
import { Navigator } from '../core/navigation/navigator';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { LabelGroup } from '../labels/label-group';
import { CommunicationService } from './communication-service';
import type { MessageRow } from './communication-types';
import { MessageRowComponent } from './message-row';
import { openedFrom } from './opened-message';

/** What the member has written to others. */
@Component({
  selector: 'app-sent-message',
  imports: [AppHeaderComponent, MarkupPipe, MessageRowComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="CommunicationCommon.sent.messsages" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report>
      <app-message-row *reportRow="let message of list" [date]="message.Date" (open)="open(message)">
        <b [innerHTML]="message.To | markup: { links: false }"></b>
        <ng-container ngProjectAs="[subject]">{{ message.Subject }}</ng-container>
      </app-message-row>
    </app-report>
  `,
  styles: `b { font: var(--t-strong); }`,
})
export class SentMessagePage {
  private readonly communication = inject(CommunicationService);
  private readonly navigator = inject(Navigator);

  protected readonly list = new PagedList<MessageRow>(() => this.getSentBox(), 'alert');
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman], { load: () => this.list.renew() });

  private async getSentBox() {
    const outcome = await this.communication.getSentHistory();
    return outcome.ok ? success({ rows: outcome.data?.sentMessgesHeaderDataTable, more: false }) : outcome;
  }

  protected open(message: MessageRow): void {
    void this.navigator.forward('/message-details', openedFrom(this.list, 'sent-message', message));
  }
}
