import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, input, signal, TemplateRef } from '@angular/core';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { firstText } from '../server/reply';
import { addIcons, IonIcon } from './icons';

/** A line of a record: `{ label: 'Admin.Date', text: 'RequestDate' }`. */
export interface RecordRow<T> {
  /** A label key, or a text for which there is no label. */
  label: string;
  /** Name of the field, or what makes a text of the record. What is missing reads "-". */
  text: keyof T | ((record: T) => string | null | undefined);
  /** Left out of the records for which this is nothing. */
  when?: (record: T) => unknown;
  /** Makes a link of the text. */
  open?: (record: T) => void;
  /** Marks what must be there. */
  star?: (record: T) => unknown;
}

/** An amount stays on one line with its sign. */
const whole = (text: string) => text.replace(/^(\S{1,3}) (?=[\d.,]+$)/, '$1\u00a0');

const textOf = <T>(record: T, text: RecordRow<T>['text']): string =>
  typeof text === 'function' ? firstText(text(record) ?? '-') : firstText(record[text]) || '-';

/** Labels and texts of a record, side by side. */
@Component({
  selector: 'app-record-rows',
  imports: [LabelNamePipe],
  template: `
    <dl>
      @for (row of lines(); track $index) {
        <div>
          <dt>{{ row.label | labelname }}@if (row.star) {<b aria-hidden="true">&nbsp;*</b>}</dt>
          <dd>
            @if (row.open; as open) {
              <button type="button" class="link" (click)="open(record())">{{ row.text }}</button>
            } @else {
              {{ row.text }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host { display: block; }
    /* A label breaks between its words. Where its longest one has no room, the text stands below. */
    dl > div { display: flex; flex-wrap: wrap; column-gap: var(--s4); padding: 5px 0; }
    dt { flex: 1 1 min-content; max-width: 100%; font: var(--t-small); line-height: 1.45rem; color: var(--soft); overflow-wrap: break-word; }
    b { color: var(--bad); }
    dd { max-width: var(--beside); margin-inline-start: auto; text-align: end; overflow-wrap: anywhere; }
    dd .link { min-height: 0; margin-block: -12px; padding-block: 12px; text-decoration: underline; }
  `,
})
export class RecordRowsComponent<T extends object> {
  readonly record = input.required<T>();
  readonly rows = input.required<readonly RecordRow<T>[]>();

  protected readonly lines = computed(() => {
    const record = this.record();
    return this.rows()
      .filter(({ when }) => !when || when(record))
      .map(({ label, text, open, star }) => ({
        label,
        text: whole(textOf(record, text)),
        open,
        star: star?.(record),
      }));
  });
}

/**
 * One record of a report. `head` marks what it is about, `end` its status; remarks and links come last.
 * Without a `head` the first row is one. Further rows, and `<ng-template #rest>` inside the tag, show once the member opens the card.
 */
@Component({
  selector: 'app-record-card',
  imports: [IonIcon, LabelNamePipe, NgTemplateOutlet, RecordRowsComponent],
  template: `
    <div class="top">
      <div><ng-content select="[head]" /></div>
      <ng-content select="[end]" />
      @if (details().length) {
        <button type="button" class="toggle" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
          <span class="heard">{{ 'Details' | labelname }} {{ about() }}</span>
          <ion-icon [name]="isOpen() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
        </button>
      }
    </div>
    <app-record-rows [record]="record()" [rows]="isOpen() ? [...rows(), ...details()] : rows()" />
    <div class="last"><ng-content /></div>
    @if (isOpen() && rest(); as template) {
      <ng-container [ngTemplateOutlet]="template" />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--s2);
      padding: var(--s4) var(--gutter) var(--s3);
      background: var(--surface);
      border-block: 1px solid var(--line);
    }
    .top { display: flex; flex-wrap: wrap; align-items: start; justify-content: space-between; gap: var(--s3); margin-bottom: var(--s2); font: var(--t-strong); }
    .top > div { flex: 1 1 min-content; max-width: 100%; overflow-wrap: break-word; }
    .top:has(> div:only-child:empty) { display: none; }
    .top:has(> div:empty) { float: inline-end; margin: 0; }
    .top:has(> div:empty) + app-record-rows ::ng-deep dl > div:first-child { align-items: baseline; column-gap: var(--s2); min-width: min-content; padding-top: 0; }
    .top:has(> div:empty) + app-record-rows ::ng-deep dl > div:first-child dt { flex: 0 1 auto; }
    .top:has(> div:empty) + app-record-rows ::ng-deep dl > div:first-child dd { max-width: 100%; margin: 0; font: var(--t-strong); text-align: start; }
    .last:not(:empty) { margin-top: 6px; overflow-wrap: anywhere; }
    .toggle {
      flex: none;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      margin: -10px -12px -10px auto;
      padding: 0;
      border: 0;
      background: none;
      color: var(--action);
      font-size: 20px;
    }
  `,
})
export class RecordCardComponent<T extends object> {
  protected readonly rest = contentChild<TemplateRef<unknown>>('rest');
  protected readonly isOpen = signal(false);

  readonly record = input.required<T>();
  readonly rows = input.required<readonly RecordRow<T>[]>();
  readonly details = input<readonly RecordRow<T>[]>([]);
  /** Whose details they are, for those who listen. */
  readonly about = input<string | null>();

  constructor() {
    addIcons({ chevronDown, chevronUp });
  }
}
