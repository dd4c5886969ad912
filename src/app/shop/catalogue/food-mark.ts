import { Component, computed, input } from '@angular/core';
import { LabelNamePipe } from '../../labels/label-name-pipe';

const names: Record<number, string> = { 1: 'Vegetarian', 2: 'Not vegetarian' };

/** The square with a dot that food carries: green without meat and fish, red with them. Other products have none. */
@Component({
  selector: 'app-food-mark',
  imports: [LabelNamePipe],
  template: `
    @if (name(); as name) {
      <i role="img" [attr.aria-label]="name | labelname" [class.animal]="+ProductSubTypeId() === 2"></i>
    }
  `,
  styles: `
    i {
      display: inline-block;
      width: 12px;
      height: 12px;
      margin-inline-end: 6px;
      border: 1.5px solid currentColor;
      background: radial-gradient(currentColor 40%, transparent 45%);
      color: var(--good);
      vertical-align: -1px;
    }
    .animal { color: var(--bad); }
  `,
})
export class FoodMarkComponent {
  readonly ProductSubTypeId = input.required<number>();
  protected readonly name = computed(() => names[this.ProductSubTypeId()]);
}
