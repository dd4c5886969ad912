import { Component, inject, type Signal, type Type } from '@angular/core';
import { ActivatedRoute, type Routes } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { allPayouts, type PayoutChoice } from '../forms/payout-choice';
import { ReportFilter } from '../report/report-filter';
import { AppHeaderComponent } from '../widgets/app-header';
import { IonIcon } from '../widgets/icons';
import { RecordCardComponent, type RecordRow } from '../widgets/record-card';
import { AppDataService } from './app-data-service';

/** A screen of sample records, one card each: `head` and `end` are the fields of its first line. */
export interface SampleScreen<T extends object> {
  title: string;
  records: (data: AppDataService) => T[];
  head?: keyof T;
  end?: keyof T;
  rows: RecordRow<T>[];
  /** Such a screen is opened from the side menu, not from another screen. */
  inMenu?: true;
  /** Pictures before and behind the first line. */
  picture?: string;
  endPicture?: string;
  /** A dialog that changes nothing, and what it offers. */
  filter?: { dialog: () => Promise<Type<{ filter: Signal<PayoutChoice> }>>; choices?: object };
}

/** What such a screen's path in the area's routes loads. */
export const sampleRecords = <T extends object>(screen: SampleScreen<T>): Routes => [{ path: '', component: SampleRecordsPage, data: screen }];

@Component({
  selector: 'app-sample-records',
  imports: [AppHeaderComponent, IonContent, IonIcon, RecordCardComponent],
  template: `
    <app-app-header
      [backButton]="!screen.inMenu"
      [menuButton]="!!screen.inMenu"
      [toShowTitle]="true"
      [titleText]="screen.title"
      [toShowFilterButton]="!!screen.filter"
      (openFilter)="filter?.open()"
    />
    <ion-content>
      @for (record of records; track record) {
        <app-record-card [record]="record" [rows]="screen.rows">
          @if (screen.head) {
            <span head>
              @if (screen.picture) {
                <ion-icon [icon]="screen.picture" aria-hidden="true" />
              }
              {{ record[screen.head] }}
            </span>
          }
          @if (screen.end) {
            <span end>{{ record[screen.end] }}</span>
          } @else if (screen.endPicture) {
            <ion-icon end [icon]="screen.endPicture" aria-hidden="true" />
          }
        </app-record-card>
      }
    </ion-content>
  `,
  styles: `ion-icon { font-size: 24px; vertical-align: -6px; color: var(--soft); }`,
})
export class SampleRecordsPage {
  protected readonly screen = inject(ActivatedRoute).snapshot.data as SampleScreen<Record<string, string | number>>;
  protected readonly records = this.screen.records(inject(AppDataService));
  protected readonly filter = this.screen.filter && new ReportFilter({
    blank: allPayouts,
    choices: this.screen.filter.choices,
    dialog: this.screen.filter.dialog,
    changed: () => undefined,
  });
}
