import { Component, input } from '@angular/core';

/** Says what is missing, with the button that puts it right inside the tag. */
@Component({
  selector: 'app-empty-state',
  template: `
    <img [src]="picture()" width="200" height="140" alt="" />
    <h2>{{ heading() }}</h2>
    <p>{{ text() }}</p>
    <ng-content />
  `,
  styles: `
    :host { display: grid; justify-items: center; gap: var(--s3); padding: 48px var(--gutter); text-align: center; }
    h2 { font: var(--t-title); }
    p { margin-bottom: var(--s3); color: var(--soft); text-wrap: balance; }
  `,
})
export class EmptyStateComponent {
  readonly picture = input.required<string>();
  readonly heading = input.required<string>();
  readonly text = input.required<string>();
}
