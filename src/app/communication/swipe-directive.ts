import { Directive, output } from '@angular/core';

interface Start {
  x: number;
  at: number;
}

/** Tells quick swipes. They are named for the side that comes into view: a finger that moves to the left brings on what lies to the right. */
@Directive({ selector: '[appSwipe]', host: { '(touchstart)': 'begin($event)', '(touchend)': 'end($event)' } })
export class SwipeDirective {
  private start: Start | undefined;

  readonly swipeLeft = output<TouchEvent>();
  readonly swipeRight = output<TouchEvent>();

  protected begin({ touches, timeStamp }: TouchEvent): void {
    this.start = { x: touches[0].pageX, at: timeStamp };
  }

  protected end(event: TouchEvent): void {
    const { start } = this;
    this.start = undefined;
    if (!start) return;
    const distance = start.x - (event.touches[0] ?? event.changedTouches[0]).pageX;
    if (event.timeStamp - start.at >= 500 || Math.abs(distance) <= 60) return;
    (distance > 0 ? this.swipeRight : this.swipeLeft).emit(event);
  }
}
