import { Component, input, output } from '@angular/core';
import { ownTexts } from '../labels/own-texts';

/** A message in a list: who, and marked `subject` what about. A checkbox stands at its end. */
@Component({
  selector: 'app-message-row',
  host: { class: 'row', '[class.strong]': 'strong()' },
  template: `
    <button type="button" (click)="open.emit()">
      <span class="who"><ng-content />@if (strong()) {<span class="heard">, {{ text('app.message.unread') }}</span>}</span>
      <span class="date">{{ date() }}</span>
      <span class="subject"><ng-content select="[subject]" /></span>
    </button>
    <ng-content select="ion-checkbox" />
  `,
  styleUrl: './ticked-row.scss',
  styles: `
    button { display: grid; grid-template-columns: minmax(0, 1fr) auto; gap: 2px var(--s3); align-content: center; min-height: 72px; }
    .date, .subject { font: var(--t-small); color: var(--soft); }
    .date { padding-top: 2px; }
    :host(.strong) button * { font-weight: 600; color: var(--text); }
  `,
})
export class MessageRowComponent {
  protected readonly text = ownTexts({ 'app.message.unread': 'Unread' });
  readonly date = input('');
  readonly strong = input(false);
  readonly open = output();
}
