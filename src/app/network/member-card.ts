import { Component, computed, input } from '@angular/core';
import alertCircle from 'ionicons/alert-circle.svg';
import checkmarkCircle from 'ionicons/checkmark-circle.svg';
import personCircle from 'ionicons/person-circle.svg';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { titleCase } from '../core/widgets/title-case';
import { withNumber } from '../core/widgets/with-number';

/** What is there gets a row, be it 0 or an empty text. */
export const figureRow = <T extends object>(label: string, field: keyof T, write?: (value: string) => string): RecordRow<T> => ({
  label,
  text: write ? (record) => write(String(record[field])) : field,
  when: (record) => record[field] !== undefined && record[field] !== null,
});

const pictures: Record<string, string | undefined> = {
  Paid: 'checkmark-circle', Prosumer: 'checkmark-circle', Unpaid: 'alert-circle', Referrals: 'alert-circle',
};

/** A member in a downline report, with the status as a picture. */
@Component({
  selector: 'app-member-card',
  imports: [IonIcon, RecordCardComponent],
  template: `
    <app-record-card [record]="record()" [rows]="rows()" [details]="details()" [about]="title()">
      <span head>{{ title() }}</span>
      @if (status()) {
        <ion-icon end role="img" [class]="picture()" [name]="picture()" [attr.aria-hidden]="null" [attr.aria-label]="status()" />
      }
    </app-record-card>
  `,
  styles: `
    :host { display: block; }
    ion-icon { flex: none; font-size: 24px; color: var(--soft); }
    .checkmark-circle { color: var(--good); }
    .alert-circle { color: var(--wait); }
  `,
})
export class MemberCardComponent<T extends object> {
  readonly record = input.required<T>();
  readonly rows = input.required<readonly RecordRow<T>[]>();
  readonly details = input<readonly RecordRow<T>[]>([]);
  readonly name = input<string | null>();
  readonly number = input<string | null>();
  readonly status = input<string | null>();
  protected readonly title = computed(() => withNumber(titleCase(this.name()), this.number()));
  protected readonly picture = computed(() => pictures[this.status() ?? ''] ?? 'person-circle');

  constructor() {
    addIcons({ alertCircle, checkmarkCircle, personCircle });
  }
}
