import { afterNextRender, Component, contentChildren, DestroyRef, ElementRef, inject, input, signal, viewChild } from '@angular/core';

const restBetweenSlides = 5000;

/** Cards side by side, one in view at a time, with a dot for each. Mark every card with `#slide`. */
@Component({
  selector: 'app-slides',
  template: `
    <div class="track" #track tabindex="0" (scroll)="follow()" (pointerdown)="rest()" (focusin)="rest()"><ng-content /></div>
    @if (slides().length > 1) {
      <div class="dots">
        @for (slide of slides(); track slide) {
          @let isCurrent = $index === current();
          <button type="button" [attr.aria-label]="$index + 1 + ' / ' + slides().length" [attr.aria-current]="isCurrent || null" (click)="rest(); show($index)">
            <i [class.on]="isCurrent"></i>
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host { display: block; }
    .track {
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: 100%;
      column-gap: var(--gutter);
      overflow-x: auto;
      padding-inline: var(--gutter);
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    .track ::ng-deep > * { scroll-snap-align: center; }
    .dots { display: flex; flex-wrap: wrap; justify-content: center; margin-bottom: calc(-1 * var(--s3)); }
    button { display: grid; place-items: center; min-width: 24px; padding: var(--s3) 3px; border: 0; background: none; }
    button:focus-visible { outline-offset: -3px; }
    /* Forced colours keep an edge, but no ground. */
    i { width: 6px; height: 6px; border: 3px solid var(--edge); border-radius: 3px; transition: width var(--quick); }
    .on { width: 18px; border-color: var(--action); }
  `,
})
export class SlidesComponent {
  protected readonly slides = contentChildren<ElementRef<HTMLElement>>('slide');
  protected readonly current = signal(0);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly screen = inject(DestroyRef);
  private timer = 0;

  /** Moves on by itself, while in sight and where motion is welcome. Once somebody has taken over it rests until it comes into sight anew. */
  readonly autoplay = input(false);

  constructor() {
    afterNextRender(() => this.autoplay() && this.play());
  }

  protected follow(): void {
    this.current.set(Math.round(this.track().nativeElement.scrollLeft / this.distance(1)) || 0);
  }

  protected rest(): void {
    clearInterval(this.timer);
  }

  protected show(slide: number): void {
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    this.track().nativeElement.scrollTo({ left: this.distance(slide), behavior: isStill ? 'instant' : 'smooth' });
  }

  private play(): void {
    const observer = new IntersectionObserver(([{ isIntersecting }]) => {
      this.rest();
      if (isIntersecting) this.timer = window.setInterval(() => this.showNext(), restBetweenSlides);
    });
    observer.observe(this.track().nativeElement);
    this.screen.onDestroy(() => {
      observer.disconnect();
      this.rest();
    });
  }

  private showNext(): void {
    if (!matchMedia('(prefers-reduced-motion: reduce)').matches) this.show((this.current() + 1) % this.slides().length);
  }

  private distance(slide: number): number {
    const [first, ...others] = this.slides().map(({ nativeElement }) => nativeElement.offsetLeft);
    return slide ? others[slide - 1] - first : 0;
  }
}
