import { Component, input, linkedSignal } from '@angular/core';
import { NoRecordFoundComponent } from '../../core/widgets/no-record-found';
import { TruncatePipe } from '../../core/widgets/truncate-pipe';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { ProductReview } from './product-types';
import { StarsComponent } from './stars';

const shortLength = 30;
/** How far the mouth is drawn up, from the worst rating to the best. */
const moods = [-5, -2.5, 0, 2.5, 5];

/** What shoppers think of a product. Long texts start short. */
@Component({
  selector: 'app-product-reviews',
  imports: [LabelNamePipe, NoRecordFoundComponent, StarsComponent, TruncatePipe],
  template: `
    @for (review of reviews(); track review) {
      <article>
        @if (mouth(review.Rating); as d) {
          <svg viewBox="0 0 32 32" aria-hidden="true"><circle cx="16" cy="16" r="14" /><path d="M11 11v3M21 11v3" /><path [attr.d]="d" /></svg>
        }
        <h3>{{ review.CustomerName }}</h3>
        <p class="soft">{{ review.WrittenOnStr }}</p>
        <app-stars [value]="review.Rating" />
        @let text = review.ReviewText ?? '';
        @if (text.length > shortLength) {
          <p class="text">{{ expanded().has(review) ? text : (text | truncate: shortLength) }}</p>
          <button type="button" class="link" (click)="toggle(review)">
            {{ (expanded().has(review) ? 'app.productdetails.readless' : 'app.productdetails.showmore') | labelname }}<span class="heard"> {{ review.CustomerName }}</span>
          </button>
        } @else {
          <p class="text">{{ text }}</p>
        }
      </article>
    } @empty {
      <no-record-found />
    }
  `,
  styles: `
    article { display: grid; grid-template-columns: 32px 1fr auto; align-items: center; column-gap: var(--s3); padding-block: var(--s3); }
    article + article { border-top: 1px solid var(--line); }
    svg { grid-row: span 2; width: 32px; fill: none; stroke: var(--soft); stroke-width: 2; stroke-linecap: round; }
    h3 { grid-column: 2; font: var(--t-strong); overflow-wrap: anywhere; }
    .soft { grid-column: 2; font: var(--t-small); }
    app-stars { grid-column: 3; grid-row: 1 / span 2; font-size: min(1rem, 5vw); }
    .text, .link { grid-column: 2 / span 2; justify-self: start; overflow-wrap: anywhere; }
    .text { margin-top: var(--s2); }
  `,
})
export class ProductReviewsComponent {
  readonly reviews = input.required<ProductReview[]>();
  protected readonly shortLength = shortLength;
  protected readonly expanded = linkedSignal<ProductReview[], Set<ProductReview>>({ source: this.reviews, computation: () => new Set() });

  protected toggle(review: ProductReview): void {
    this.expanded.update((before) => {
      const expanded = new Set(before);
      if (!expanded.delete(review)) expanded.add(review);
      return expanded;
    });
  }

  /** Only whole ratings from 1 to 5 have a face. */
  protected mouth(rating: number): string | undefined {
    const mood = moods[rating - 1];
    return mood === undefined ? undefined : `M10 ${21 - mood / 2}q6 ${mood} 12 0`;
  }
}
