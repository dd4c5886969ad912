import { day, later, type Moment } from './time.ts';

/** The world's one source of chance. The same name gives the same numbers each time, so that no part disturbs another. */
export class Chance {
  #state = 0;

  constructor(name: string) {
    for (const letter of name) this.#state = Math.imul(this.#state ^ letter.charCodeAt(0), 0x01000193);
  }

  /** At least 0, below 1. */
  next(): number {
    this.#state = (this.#state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.#state ^ (this.#state >>> 15), 1 | this.#state);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  whole(from: number, to: number): number {
    return from + Math.floor(this.next() * (to - from + 1));
  }

  /** Some time in the day, so many days later. */
  moment(after: Moment, fromDays: number, toDays: number): Moment {
    const midnight = later(after, this.whole(fromDays, toDays) * day).slice(0, 10) + 'T00:00:00';
    return later(midnight, this.whole(8 * 60, 21 * 60));
  }

  one<T>(list: readonly T[]): T {
    return list[Math.floor(this.next() * list.length)];
  }
}
