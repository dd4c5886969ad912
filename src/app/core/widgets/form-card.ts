import { Component, input } from '@angular/core';

/** A short form under a picture, and under its heading and a line about it where it has them. */
@Component({
  selector: 'app-form-card',
  host: { class: 'band' },
  template: `
    <img src="assets/password-lock.svg" alt="" width="120" height="120" />
    @if (heading()) {
      <h2>{{ heading() }}</h2>
    }
    @if (text()) {
      <p>{{ text() }}</p>
    }
    <ng-content />
  `,
  styles: `
    :host { display: flex; flex-direction: column; gap: var(--s4); }
    img { align-self: center; }
    h2, p { text-align: center; text-wrap: balance; }
    h2 { font: var(--t-title); }
    p { color: var(--soft); }
  `,
})
export class FormCardComponent {
  readonly heading = input('');
  readonly text = input('');
}
