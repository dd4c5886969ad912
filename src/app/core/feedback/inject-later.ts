import { inject, Injector, type Type } from '@angular/core';

/** A service that loads with its first use. Angular's `injectAsync` keeps a load that failed; here the next use tries again. */
export function injectLater<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}
