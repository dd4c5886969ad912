import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/** While a page is built: `showFirstError = errorScroll()`. Call it when a form is refused; all its errors show, the first comes into view. */
export function errorScroll(): () => void {
  const injector = inject(Injector);
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return () => void afterNextRender({ read: () => page.querySelector('.field-bad')?.scrollIntoView({ block: 'center' }) }, { injector });
}
