import { inject, Injector, onIdle, type Type } from '@angular/core';

/** A service that loads once the first screen stands. Angular's `injectAsync` would keep a load that failed; here the next use tries again. */
export function injectLater<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  const get = async () => injector.get(await load());
  void onIdle().then(get).catch(() => undefined);
  return get;
}
