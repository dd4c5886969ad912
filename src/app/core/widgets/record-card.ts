import { Component, computed, input } from '@angular/core';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { firstText } from '../server/reply';

/** A line of a record: `{ label: 'Admin.Date', text: 'RequestDate' }`. */
export interface RecordRow<T> {
  /** A label key, or a text for which there is no label. */
  label: string;
  /** Name of the field, or what makes a text of the record. */
  text: keyof T | ((record: T) => string);
  /** Left out of the records for which this is false. */
  when?: (record: T) => boolean;
}

/** One record of a report. `head` marks what it is about, `end` its status; remarks and links come last. */
@Component({
  selector: 'app-record-card',
  imports: [LabelNamePipe],
  template: `
    <header>
      <div><ng-content select="[head]" /></div>
      <ng-content select="[end]" />
    </header>
    <dl>
      @for (row of lines(); track row.label) {
        <div>
          <dt>{{ row.label | labelname }}</dt>
          <dd>{{ row.text }}</dd>
        </div>
      }
    </dl>
    <footer><ng-content /></footer>
  `,
  styles: `
    :host { display: block; padding: var(--s4) var(--gutter) var(--s3); background: var(--surface); border-block: 1px solid var(--line); }
    header { display: flex; align-items: start; justify-content: space-between; gap: var(--s3); margin-bottom: var(--s2); font: var(--t-strong); }
    header:has(> :only-child:empty) { display: none; }
    header > div { flex: 1; min-width: 0; overflow-wrap: anywhere; }
    dl > div { display: grid; grid-template-columns: minmax(0, 1fr) minmax(0, 1fr); column-gap: var(--s4); padding: 5px 0; }
    dt { font: var(--t-small); line-height: 1.45rem; color: var(--soft); overflow-wrap: break-word; }
    dd { text-align: end; overflow-wrap: anywhere; }
    footer:not(:empty) { margin-top: 6px; overflow-wrap: anywhere; }
  `,
})
export class RecordCardComponent<T extends object> {
  readonly record = input.required<T>();
  readonly rows = input.required<readonly RecordRow<T>[]>();

  protected readonly lines = computed(() => {
    const record = this.record();
    return this.rows()
      .filter(({ when }) => when?.(record) ?? true)
      .map(({ label, text }) => ({ label, text: typeof text === 'function' ? text(record) : firstText(record[text]) }));
  });
}
