import { afterNextRender, ElementRef, EnvironmentInjector, inject } from '@angular/core';

/** While a page is built: `bringIntoView = intoView()`. It scrolls once the page's changes are drawn; of a page that has been left, nothing. */
export function intoView(): (selector: string, block?: ScrollLogicalPosition) => void {
  const injector = inject(EnvironmentInjector);
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return (selector, block) => void afterNextRender({ read: () => page.querySelector(selector)?.scrollIntoView({ block }) }, { injector });
}
