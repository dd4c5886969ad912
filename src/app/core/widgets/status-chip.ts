import { Component, input } from '@angular/core';

/** `wait` pending, placed; `busy` under way; `good` done, approved, active; `bad` refused, failed; `off` cancelled, expired, used. */
export type Tone = 'wait' | 'busy' | 'good' | 'bad' | 'off';

@Component({
  selector: 'app-status-chip',
  host: { '[class]': 'tone()' },
  template: `<ng-content />`,
  styles: `
    :host { display: inline-block; padding: 3px 8px; border-radius: var(--r-tag); background: var(--sunk); color: var(--soft); font: var(--t-tag); overflow-wrap: break-word; }
    :host(.wait) { background: var(--wait-bg); color: var(--wait); }
    :host(.busy) { background: var(--action-bg); color: var(--action); }
    :host(.good) { background: var(--good-bg); color: var(--good); }
    :host(.bad) { background: var(--bad-bg); color: var(--bad); }
  `,
})
export class StatusChipComponent {
  readonly tone = input<Tone>('off');
}
