import { afterNextRender, Component, contentChildren, DestroyRef, ElementRef, inject, input, signal, viewChild } from '@angular/core';

const restBetweenSlides = 5000;

/** Cards side by side, one in view at a time, with a dot for each. Mark every card with `#slide`. */
@Component({
  selector: 'app-slides',
  template: `
    <div class="track" #track tabindex="0" (scroll)="follow()" (pointerdown)="stop()" (focusin)="stop()"><ng-content /></div>
    @if (slides().length > 1) {
      <div class="dots" aria-hidden="true">
        @for (slide of slides(); track slide) {
          <i [class.on]="$index === current()"></i>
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
    .dots { display: flex; justify-content: center; gap: 6px; padding-top: var(--s3); }
    i { width: 6px; height: 6px; border-radius: 3px; background: var(--edge); transition: width var(--quick); }
    .on { width: 18px; background: var(--action); }
  `,
})
export class SlidesComponent {
  protected readonly slides = contentChildren<ElementRef<HTMLElement>>('slide');
  protected readonly current = signal(0);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private timer = 0;
  private observer: IntersectionObserver | undefined;

  /** Moves on by itself until somebody takes over, while in sight and where motion is welcome. */
  readonly autoplay = input(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
    afterNextRender(() => this.autoplay() && this.play());
  }

  protected follow(): void {
    this.current.set(Math.round(this.track().nativeElement.scrollLeft / this.distance(1)) || 0);
  }

  protected stop(): void {
    this.observer?.disconnect();
    clearInterval(this.timer);
  }

  private play(): void {
    this.observer = new IntersectionObserver(([{ isIntersecting }]) => {
      clearInterval(this.timer);
      if (isIntersecting) this.timer = window.setInterval(() => this.showNext(), restBetweenSlides);
    });
    this.observer.observe(this.track().nativeElement);
  }

  private showNext(): void {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const next = (this.current() + 1) % this.slides().length;
    this.track().nativeElement.scrollTo({ left: this.distance(next), behavior: 'smooth' });
  }

  private distance(slide: number): number {
    const [first, ...others] = this.slides().map(({ nativeElement }) => nativeElement.offsetLeft);
    return slide ? others[slide - 1] - first : 0;
  }
}
