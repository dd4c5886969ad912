import { Component, input, output } from '@angular/core';

/** A message in a list: who, and marked `subject` what about. A checkbox stands at its end. */
@Component({
  selector: 'app-message-row',
  host: { '[class.strong]': 'strong()' },
  template: `
    <button type="button" (click)="open.emit()">
      <span class="who"><ng-content /></span>
      <span class="date">{{ date() }}</span>
      <span class="subject"><ng-content select="[subject]" /></span>
    </button>
    <ng-content select="ion-checkbox" />
  `,
  styles: `
    :host { display: flex; align-items: center; padding-inline-end: var(--gutter); background: var(--surface); border-bottom: 1px solid var(--line); }
    button {
      flex: 1;
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: 2px var(--s3);
      align-content: center;
      min-width: 0;
      min-height: 72px;
      padding: var(--s3) 0 var(--s3) var(--gutter);
      border: 0;
      background: none;
      color: var(--text);
      text-align: start;
      overflow-wrap: anywhere;
    }
    button:focus-visible { outline-offset: -3px; }
    .date, .subject { font: var(--t-small); color: var(--soft); }
    .date { padding-top: 2px; }
    :host(.strong) button * { font-weight: 600; color: var(--text); }
  `,
})
export class MessageRowComponent {
  readonly date = input('');
  readonly strong = input(false);
  readonly open = output();
}
