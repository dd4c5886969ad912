import type { ComponentFixture } from '@angular/core/testing';

/** For tests: a screen comes up as Ionic brings it. */
export function enterScreen({ componentInstance, nativeElement }: ComponentFixture<object>): void {
  (componentInstance as { ionViewWillEnter?: () => void }).ionViewWillEnter?.();
  (nativeElement as HTMLElement).dispatchEvent(new Event('ionViewWillEnter'));
}
