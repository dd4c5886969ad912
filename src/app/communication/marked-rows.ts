import { signal } from '@angular/core';

/** The rows of a list that the member has ticked or unfolded. Fresh rows that take their place are neither. */
export class MarkedRows<T> {
  private readonly marked = signal<ReadonlySet<T>>(new Set());

  has(row: T): boolean {
    return this.marked().has(row);
  }

  mark(row: T, isMarked: boolean): void {
    this.marked.update((marked) => new Set(isMarked ? [...marked, row] : [...marked].filter((other) => other !== row)));
  }
}
