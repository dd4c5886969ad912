import { Component, inject } from '@angular/core';
import { ActivatedRoute, type Routes } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { AppHeaderComponent } from '../widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../widgets/record-card';
import { AppDataService } from './app-data-service';

/** A screen of sample records, one card each: `head` and `end` are the fields of its first line. */
export interface SampleScreen<T extends object> {
  title: string;
  records: (data: AppDataService) => T[];
  head?: keyof T;
  end?: keyof T;
  rows: RecordRow<T>[];
}

/** What such a screen's path in the area's routes loads. */
export const sampleRecords = <T extends object>(screen: SampleScreen<T>): Routes => [{ path: '', component: SampleRecordsPage, data: screen }];

@Component({
  selector: 'app-sample-records',
  imports: [AppHeaderComponent, IonContent, RecordCardComponent],
  template: `
    <app-app-header [backButton]="true" [toShowTitle]="true" [titleText]="screen.title" />
    <ion-content>
      @for (record of records; track record) {
        <app-record-card [record]="record" [rows]="screen.rows">
          @if (screen.head) {
            <span head>{{ record[screen.head] }}</span>
          }
          @if (screen.end) {
            <span end>{{ record[screen.end] }}</span>
          }
        </app-record-card>
      }
    </ion-content>
  `,
})
export class SampleRecordsPage {
  protected readonly screen = inject(ActivatedRoute).snapshot.data as SampleScreen<Record<string, string | number>>;
  protected readonly records = this.screen.records(inject(AppDataService));
}
