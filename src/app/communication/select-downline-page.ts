import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../core/navigation/navigator';
import { NextPagesComponent } from '../core/report/next-pages';
import { PagedList } from '../core/report/paged-list';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { EventService } from '../core/state/event-service';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { withNumber } from '../core/widgets/with-number';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { DownlineRow } from './communication-types';

/** Who gets a message. Only what is saved reaches the screen that writes it. */
@Component({
  selector: 'app-select-downline',
  imports: [ActionsComponent, AppHeaderComponent, IonButton, IonCheckbox, IonContent, LabelNamePipe, NextPagesComponent, NoRecordFoundComponent, WaitingComponent],
  template: `
    <app-app-header titleText="app.header.composemessage.selectdownline" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (handedOver) {
      <app-actions><ion-button (click)="onSave()">{{ 'account.save.button' | labelname }}</ion-button></app-actions>
    }
    <ion-content>
      @if (entry.ready()) {
        @for (row of list.drawn().flat(); track row.Id) {
          <ion-checkbox justify="space-between" [checked]="!!row.isChecked" (ionChange)="tick(row, $event.detail.checked)">
            <span class="label">{{ 'selectdownline.label.downline' | labelname }}</span>
            <b>{{ withNumber(row.Name, row.Id) }}</b>
            <span class="label">{{ 'selectdownline.label.dateofjoining' | labelname }}</span>
            <span>{{ row.DOJ }}</span>
            <span class="label">{{ 'selectdownline.label.sponsorid' | labelname }}</span>
            <span>{{ withNumber(row.SponsorName, row.SponsorId) }}</span>
          </ion-checkbox>
        } @empty {
          <no-record-found />
        }
        <app-next-pages [list]="list" />
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
  `,
  styles: `
    /* At the foot, but reached before the whole downline. */
    app-actions { order: 1; }
    ion-checkbox { display: block; padding-inline: var(--gutter); background: var(--surface); border-bottom: 1px solid var(--line); }
    ion-checkbox.ion-focused { outline-offset: -3px; }
    ion-checkbox > * { display: block; overflow-wrap: anywhere; }
    b { font: var(--t-strong); }
    .label { font: var(--t-small); color: var(--soft); }
    :not(.label) + .label { margin-top: var(--s1); }
  `,
})
export class SelectDownlinePage {
  private readonly events = inject(EventService);
  private readonly navigator = inject(Navigator);

  protected readonly withNumber = withNumber;
  protected readonly handedOver = this.navigator.state<{ downline: readonly DownlineRow[] }>().downline;
  protected readonly downlineList = signal(this.handedOver ?? []);
  protected readonly list = PagedList.of(this.downlineList);
  protected readonly entry = screenEntry([LabelGroup.ComposeMessage, LabelGroup.SelectDownlinePageLabels], { once: true });

  protected tick(ticked: DownlineRow, isChecked: boolean): void {
    this.downlineList.update((rows) => rows.map((row) => (row.Id === ticked.Id ? { ...row, isChecked } : row)));
  }

  protected onSave(): void {
    this.events.downlineSubject.publish({ downline: this.downlineList() });
    void this.navigator.leave();
  }
}
