import { Component, input } from '@angular/core';
import { firstText } from '../server/reply';

/** `wait` pending, placed; `busy` under way; `good` done, approved, active; `bad` refused, failed; `off` cancelled, expired, used. */
export type Tone = 'wait' | 'busy' | 'good' | 'bad' | 'off';

const words: Record<Exclude<Tone, 'off'>, string[]> = {
  wait: ['pending', 'un-confirm', 'response', 'en attente'],
  busy: ['processing', 'running'],
  good: ['confirm', 'confirmed', 'credited', 'qualified', 'achieved', 'confirmé', 'créditée'],
  bad: ['rejected', 'refusé'],
};
const tones = new Map(Object.entries(words).flatMap(([tone, all]) => all.map((word) => [word, tone as Tone] as const)));

/** For states that come as the server's words, in the member's language; for those that come as numbers the area names the tone. */
export const toneOf = (status: string | null | undefined): Tone => tones.get(firstText(status).trim().toLowerCase()) ?? 'off';

@Component({
  selector: 'app-status-chip',
  host: { '[class]': 'tone()' },
  template: `<ng-content />`,
  styles: `
    :host {
      display: inline-block;
      padding: 3px 8px;
      border-radius: var(--r-tag);
      background: var(--sunk);
      color: var(--soft);
      font: var(--t-tag);
      overflow-wrap: break-word;
    }
    :host(.wait) { background: var(--wait-bg); color: var(--wait); }
    :host(.busy) { background: var(--action-bg); color: var(--action); }
    :host(.good) { background: var(--good-bg); color: var(--good); }
    :host(.bad) { background: var(--bad-bg); color: var(--bad); }
  `,
})
export class StatusChipComponent {
  readonly tone = input<Tone>('off');
}
