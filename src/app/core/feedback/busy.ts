import { signal } from '@angular/core';

/** `sending = busy()`: `sending()` holds the button while `sending.during(work)` goes on, which drops the second tap. It always lets go. */
export function busy() {
  const isBusy = signal(false);
  const during = async <T>(work: () => Promise<T>): Promise<T | undefined> => {
    if (isBusy()) return undefined;
    isBusy.set(true);
    try {
      return await work();
    } finally {
      isBusy.set(false);
    }
  };
  return Object.assign(isBusy.asReadonly(), { during });
}
