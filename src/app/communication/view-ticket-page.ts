import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import documentAttachOutline from 'ionicons/document-attach-outline.svg';
import { DownloadToDevice } from '../core/device/download-to-device';
import { Dialogs } from '../core/dialogs/dialogs';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { StatusChipComponent, toneOf } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { TicketService } from './ticket-service';
import { takesAnswers } from './ticket-status';
import type { TicketRecord } from './ticket-types';

/** One of the member's tickets, with all that was said about it. */
@Component({
  selector: 'app-view-ticket',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonContent, IonIcon, LabelNamePipe, MarkupPipe, NgTemplateOutlet,
    NoRecordFoundComponent, SectionTitleComponent, StatusChipComponent, WaitingComponent,
  ],
  templateUrl: './view-ticket-page.html',
  styleUrl: './view-ticket-page.scss',
})
export class ViewTicketPage {
  private readonly dialogs = inject(Dialogs);
  private readonly downloads = inject(DownloadToDevice);
  private readonly isOnTop = onTop();
  private readonly tickets = inject(TicketService);
  protected readonly values = inject(Values);

  protected readonly id = readId(inject(ActivatedRoute).snapshot.queryParamMap.get('value'));
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman, LabelGroup.Dashboard], {
    load: async () => (this.id === undefined ? success(undefined) : this.tickets.getTicketsDetails(this.id)),
  });
  /** The address of the document is on its way. */
  protected readonly isBusy = signal(false);
  protected readonly takesAnswers = takesAnswers;
  protected readonly toneOf = toneOf;

  constructor() {
    addIcons({ documentAttachOutline });
  }

  protected previewFile({ DownloadGuid }: TicketRecord): Promise<void> {
    return this.downloads.downloadDocument(() => {
      this.isBusy.set(true);
      return this.tickets.getAttachment(DownloadGuid).finally(() => this.isBusy.set(false));
    });
  }

  /** Whether the member has answered or not, there may be news. */
  protected async createResponse(responseModel: TicketRecord): Promise<void> {
    const form = import('./create-response-modal').then((file) => file.CreateResponseModal);
    await this.dialogs.open(form, { responseModel, answered: () => this.renew() });
    this.renew();
  }

  private renew(): void {
    if (this.isOnTop()) void this.entry.enter();
  }
}

/** From `{"data":12}`, as links write it; the number may be a text. */
function readId(text: string | null): number | undefined {
  const [, id] = /^\{"data":"?(\d+)"?\}$/.exec(text ?? '') ?? [];
  return id ? Number(id) : undefined;
}
