import { inject, Injector, type Type } from '@angular/core';

/** A service that loads with its first use. Angular's `injectAsync` keeps a load that failed; here the next use tries again. */
export function injectLater<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}

/**
 * For what shows news, which waits for its file: nothing else would tell of a failure, or of money that may have gone. It asks ever more
 * seldom, since a new release may have taken the file away.
 */
export async function arrival<T>(load: () => Promise<T>): Promise<T> {
  for (let pause = 1; ; pause++) {
    try {
      return await load();
    } catch {
      await new Promise((again) => setTimeout(again, Math.min(pause, 60) * 1000));
    }
  }
}
