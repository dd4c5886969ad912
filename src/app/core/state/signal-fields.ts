import { signal } from '@angular/core';

/** Puts a signal behind each field that the object has now, so that templates follow plain assignments. */
export function signalFields(target: object): void {
  for (const [name, initial] of Object.entries(target)) {
    const value = signal<unknown>(initial);
    Object.defineProperty(target, name, { enumerable: true, get: value, set: (next: unknown) => value.set(next) });
  }
}
