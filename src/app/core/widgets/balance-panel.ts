/*
 * Draws a band in the brand colours with one label and one large text, and below them a wrapping
 * row of smaller pairs. The parent passes finished strings, and nothing is computed or formatted
 * here. While loading is true, placeholders replace all of it, including the label. The row of
 * pairs is rendered only when its list has an entry, and its entries are tracked by their label,
 * so the labels in one list should differ.
 */
import { Component, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import walletOutline from 'ionicons/wallet-outline.svg';
import { addIcons, IonIcon } from './icons';

/** The figure that a money screen is about, right under the header, with up to two more. */
@Component({
  selector: 'app-balance-panel',
  imports: [IonIcon, IonSkeletonText],
  template: `
    @if (loading()) {
      <ion-skeleton-text class="label" />
      <ion-skeleton-text class="figure" />
      <div class="pairs">
        <ion-skeleton-text class="pair" />
        <ion-skeleton-text class="pair" />
      </div>
    } @else {
      <p class="label"><ion-icon name="wallet-outline" aria-hidden="true" />{{ label() }}</p>
      <p class="figure">{{ value() }}</p>
      @if (pairs().length) {
        <dl class="pairs">
          @for (pair of pairs(); track pair[0]) {
            <div>
              <dt class="label">{{ pair[0] }}</dt>
              <dd>{{ pair[1] }}</dd>
            </div>
          }
        </dl>
      }
    }
  `,
  styles: `
    :host { display: block; padding: var(--s2) var(--gutter) 20px; background: var(--brand); color: var(--on-brand); }
    .label { display: flex; align-items: center; gap: var(--s2); font: var(--t-small); color: var(--on-brand-soft); }
    ion-icon { font-size: 20px; }
    .figure { margin-top: 2px; font: var(--t-figure); overflow-wrap: anywhere; }
    .pairs {
      display: flex;
      flex-wrap: wrap;
      gap: var(--s4);
      margin-top: var(--s4);
      padding-top: var(--s3);
      border-top: 1px solid rgb(255 255 255 / 0.2);
    }
    .pairs > * { flex: 1 1 calc(50% - var(--s2)); }
    .pairs > div { display: flex; flex-direction: column; justify-content: space-between; }
    dd { font: var(--t-strong); }
    ion-skeleton-text { --background: rgb(255 255 255 / 0.18); }
    ion-skeleton-text.label { width: 120px; height: 16px; }
    ion-skeleton-text.figure { width: 210px; height: 32px; margin-top: 10px; }
    ion-skeleton-text.pair { height: 36px; }
  `,
})
export class BalancePanelComponent {
  readonly label = input('');
  /**
   * Shown exactly as passed, so sign, separators and rounding are up to the parent. A long text
   * breaks at any point instead of running out of the band.
   */
  readonly value = input('');
  /** Label and text of each further figure. */
  readonly pairs = input<readonly (readonly [string, string])[]>([]);
  /**
   * False unless bound: a parent that leaves it out shows the icon with an empty label and figure
   * until its values arrive.
   */
  readonly loading = input(false);

  constructor() {
    // The template asks for `wallet-outline`; ionicons also files a camel-case key under its
    // hyphenated name.
    addIcons({ walletOutline });
  }
}
