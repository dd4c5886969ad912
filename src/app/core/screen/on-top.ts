import { DestroyRef, inject } from '@angular/core';
import { Navigator } from '../navigation/navigator';

/**
 * While a screen is built: `isOnTop = onTop()`. It tells later, as when an answer comes, whether the member still looks at it:
 * they may have left, gone on, or opened it anew.
 */
export function onTop(): () => boolean {
  const isHere = inject(Navigator).here();
  const screen = inject(DestroyRef);
  return () => !screen.destroyed && isHere();
}
