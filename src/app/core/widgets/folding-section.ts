/*
 * Renders a heading button and, while open, the projected content below it. The component keeps no
 * state of its own: a click only emits, and the parent has to change the value it binds to `open`,
 * or the section stays as it is. Closing takes the content out of the page, but Angular still
 * creates projected content in the parent, so costly content needs its own condition there.
 */
import { Component, input, output } from '@angular/core';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import { addIcons, IonIcon } from './icons';

/** A band of a long form under its heading, which opens and closes it. What it holds need only be there while it is open. */
@Component({
  selector: 'app-folding-section',
  imports: [IonIcon],
  template: `
    <h2>
      <button type="button" [attr.aria-expanded]="open()" (click)="toggled.emit()">
        <span>{{ heading() }}</span>
        <ion-icon [name]="open() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
      </button>
    </h2>
    @if (open()) {
      <div class="form"><ng-content /></div>
    }
  `,
  styles: `
    :host { display: block; margin-bottom: -1px; background: var(--surface); border-block: 1px solid var(--line); }
    button {
      display: flex;
      align-items: center;
      gap: var(--s3);
      width: 100%;
      min-height: 56px;
      padding: var(--s3) var(--gutter);
      border: 0;
      background: none;
      color: inherit;
      font: var(--t-head);
      text-align: start;
    }
    button:focus-visible { outline-offset: -3px; }
    span { flex: 1; min-width: 0; overflow-wrap: anywhere; }
    ion-icon { flex: none; font-size: 22px; color: var(--soft); }
    .form { padding: var(--s1) var(--gutter) var(--s6); }
  `,
})
export class FoldingSectionComponent {
  readonly heading = input.required<string>();
  readonly open = input.required<boolean>();
  /**
   * Carries no value, so the parent flips the flag it holds.
   */
  readonly toggled = output();

  constructor() {
    // Both are registered up front because the button switches between them by name.
    addIcons({ chevronDown, chevronUp });
  }
}
