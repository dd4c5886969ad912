import { Component, input } from '@angular/core';
import { LabelNamePipe } from '../../labels/label-name-pipe';

/** A line of a bill. */
export interface TotalRow {
  /** A label key, with what follows its text. */
  label: string;
  detail?: string;
  /** A text, or a label key. */
  value: string;
  /** Marks what the member pays or gets back. */
  tone?: 'bad' | 'good';
}

/** The rows of a bill; the last one is what is to be paid. */
@Component({
  selector: 'app-totals',
  imports: [LabelNamePipe],
  template: `
    <dl class="band">
      @for (row of rows(); track $index) {
        <div>
          <dt>{{ row.label | labelname }}{{ row.detail }}</dt>
          <dd [class]="row.tone">{{ row.value | labelname }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    /* As in a record: where the longest word of a label has no room, the value stands below. */
    div { display: flex; flex-wrap: wrap; column-gap: var(--s4); padding: 5px 0; }
    dt { flex: 1 1 min-content; max-width: 100%; font: var(--t-small); line-height: 1.45rem; color: var(--soft); overflow-wrap: break-word; }
    dd { max-width: var(--beside); margin-inline-start: auto; text-align: end; }
    div:last-child { margin-top: var(--s2); padding-top: var(--s3); border-top: 1px solid var(--line); font: var(--t-strong); }
    .bad { color: var(--bad); }
    .good { color: var(--good); }
    div:last-child dt { font: inherit; color: inherit; }
  `,
})
export class TotalsComponent {
  readonly rows = input.required<TotalRow[]>();
}
