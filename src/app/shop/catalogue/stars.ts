/*
 * Draws a rating as a row of star icons. The icons are hidden from screen readers, which get the
 * host's label instead, such as "4 / 5" for 4.
 */
import { Component, computed, input } from '@angular/core';
import star from 'ionicons/star.svg';
import starHalf from 'ionicons/star-half.svg';
import starOutline from 'ionicons/star-outline.svg';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { stars } from './rating';

@Component({
  selector: 'app-stars',
  imports: [IonIcon],
  host: { role: 'img', '[attr.aria-label]': 'value() + " / 5"' },
  template: `
    @for (name of icons(); track $index) {
      <ion-icon [name]="name" aria-hidden="true" />
    }
  `,
  styles: `:host { display: inline-flex; color: var(--star); }`,
})
export class StarsComponent {
  readonly value = input.required<number>();
  /**
   * Worked out again only when the value changes. Names can repeat within a row, so the template
   * tracks them by position.
   */
  protected readonly icons = computed(() => stars(this.value()));

  constructor() {
    addIcons({ star, starHalf, starOutline });
  }
}
