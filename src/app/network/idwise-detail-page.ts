import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { sum } from '../core/forms/money';
import { Navigator } from '../core/navigation/navigator';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { IdWiseDownlineRecord } from './downline-records';

type Field = keyof IdWiseDownlineRecord;

interface Group {
  fields: [Field, Field];
  total?: true;
  /** Its total shows even without its figures. */
  always?: true;
}

const boxes: { title: string; groups: Group[] }[] = [
  {
    title: 'app.reports.header.count',
    groups: [
      { fields: ['LeftCount', 'RightCount'], total: true },
      { fields: ['ConfirmLeftCount', 'ConfirmRightCount'], total: true },
    ],
  },
  {
    title: 'admin.configuration.settings.dashboard.bv',
    groups: [
      { fields: ['LeftBV', 'RightBV'], total: true, always: true },
      { fields: ['ConfirmLeftBV', 'ConfirmRightBV'], total: true },
      { fields: ['OwnBV', 'ConfirmOwnBV'] },
    ],
  },
];

/** The members and the volume below one member, leg by leg, with their totals. */
@Component({
  selector: 'app-idwise-downline-detail',
  imports: [AppHeaderComponent, IonContent, LabelNamePipe, NoRecordFoundComponent, SectionTitleComponent],
  template: `
    <app-app-header titleText="app.pagetitle.details" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      @for (box of boxes; track box.title) {
        <app-section-title>{{ box.title | labelname }}</app-section-title>
        <dl class="band">
          @for (group of box.groups; track $index) {
            <div class="group">
              @for (line of group; track line.label) {
                <div [class.total]="line.isTotal"><dt>{{ line.label | labelname }}</dt><dd>{{ line.value }}</dd></div>
              }
            </div>
          }
        </dl>
      } @empty {
        <no-record-found />
      }
    </ion-content>
  `,
  styles: `
    .group > div { display: flex; justify-content: space-between; gap: var(--s4); padding: 5px 0; }
    .group + .group { margin-top: var(--s2); padding-top: var(--s2); border-top: 1px solid var(--line); }
    dt { color: var(--soft); }
    .total { font: var(--t-strong); }
    .total dt { color: inherit; }
  `,
})
export class IdwiseDownlineDetailPage {
  private readonly record = inject(Navigator).state<{ detailData: IdWiseDownlineRecord }>().detailData ?? {};
  protected readonly boxes = boxes
    .filter(({ groups }) => groups.some(({ fields }) => this.has(fields)))
    .map(({ title, groups }) => ({ title, groups: groups.filter(({ fields, always }) => always || this.has(fields)).map((group) => this.lines(group)) }));

  private has(fields: Field[]): boolean {
    return fields.some((field) => (this.record[field] ?? undefined) !== undefined);
  }

  private lines({ fields, total }: Group): { label: string; value: string | number; isTotal?: true }[] {
    const values = fields.map((field) => this.record[field] ?? '');
    const lines = this.has(fields) ? fields.map((label, at) => ({ label, value: values[at] })) : [];
    return total ? [...lines, { label: 'app.reports.header.total', value: sum(...values), isTotal: true }] : lines;
  }
}
