import { afterNextRender, ElementRef, EnvironmentInjector, inject } from '@angular/core';

/**
 * While a page is built: `bringIntoView = intoView()`. It scrolls once the page's changes are drawn, and reading goes on there. Whoever is
 * typing stays where they are, and hears the place's error. Of a page that has been left, nothing.
 */
export function intoView(): (selector: string, block?: ScrollLogicalPosition) => void {
  const injector = inject(EnvironmentInjector);
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const show = (selector: string, block?: ScrollLogicalPosition) => {
    const place = page.querySelector<HTMLElement>(selector);
    place?.scrollIntoView({ block });
    if (!document.activeElement?.matches(':read-write')) return place?.focus({ preventScroll: true });
    // Screen readers say an error anew only when its text has changed: by a space without a width.
    (place?.querySelector('[role="alert"]')?.lastChild as Text | undefined)?.appendData('\u200b');
  };
  return (selector, block) => void afterNextRender({ read: () => show(selector, block) }, { injector });
}
