/*
 * Draws one message of a list as a tappable row, with sender, date and subject. The date and the
 * read state are inputs, while sender, subject and an optional checkbox are projected by the page
 * that uses it.
 */
import { Component, input, output } from '@angular/core';
import { ownTexts } from '../labels/own-texts';

/** A message in a list: who, and marked `subject` what about. A checkbox stands at its end. Read ones are bold, unread ones have a dot. */
@Component({
  selector: 'app-message-row',
  host: { class: 'row', '[class.strong]': 'isRead()' },
  template: `
    <button type="button" (click)="open.emit()">
      <span class="who">
        @if (isRead() === false) {<i class="dot"></i><span class="heard">{{ text('app.message.unread') }}, </span>}<ng-content />
      </span>
      <span class="date">{{ date() }}</span>
      <span class="subject"><ng-content select="[subject]" /></span>
    </button>
    <ng-content select="ion-checkbox" />
  `,
  styleUrl: './ticked-row.scss',
  styles: `
    /* Where room is short the date goes below the name. */
    button { display: flex; flex-wrap: wrap; gap: 2px var(--s3); align-content: center; min-height: 72px; }
    .who { flex: 1 1 9rem; }
    .subject { flex: 1 0 100%; }
    .date, .subject { font: var(--t-small); color: var(--soft); }
    .date { padding-top: 2px; }
    .dot { display: inline-block; margin: 0 var(--s2) 1px 0; border: 4px solid var(--action); border-radius: 50%; }
    :host(.strong) button * { font-weight: 600; color: var(--text); }
  `,
})
export class MessageRowComponent {
  protected readonly text = ownTexts({ 'app.message.unread': 'Unread' });
  readonly date = input('');
  /**
   * Has three states: true sets the strong class, false shows the dot and the spoken word for
   * unread, and undefined does neither. The template compares with false for that reason.
   */
  readonly isRead = input<boolean>();
  /**
   * Emitted by the button alone. The checkbox is projected outside the button, so ticking a row
   * doesn't open it.
   */
  readonly open = output();
}
