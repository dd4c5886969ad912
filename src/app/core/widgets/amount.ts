import { Component, input } from '@angular/core';

const signs = { in: '+', out: '-', '': '' };

/** Money as its text came. The sign carries the direction; the colour repeats it. */
@Component({
  selector: 'app-amount',
  host: { '[class]': 'flow()' },
  template: `@if (value()) {{{ signs[flow()] }}{{ value() }}}`,
  styles: `
    :host { font-weight: 600; white-space: nowrap; }
    :host(.in) { color: var(--good); }
    :host(.out) { color: var(--bad); }
  `,
})
export class AmountComponent {
  protected readonly signs = signs;
  readonly value = input<string | null>();
  readonly flow = input<keyof typeof signs>('');
}
