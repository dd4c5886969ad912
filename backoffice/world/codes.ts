import { randomInt } from 'node:crypto';

/** What a code confirms. */
export type Purpose = 'sign-in' | 'login password' | 'e-wallet password' | 'profile' | 'registration';

/** One-time codes that are on their way. They show on the back office's console, in place of a phone or a mailbox. */
export class Codes {
  readonly #open = new Map<string, string>();
  /** The last one sent, for tests. */
  latest = '';

  /** Goes to a member number or, before there is one, to an address. A new code ends the one before. */
  issue(purpose: Purpose, to: string): string {
    this.latest = String(randomInt(100_000, 1_000_000));
    this.#open.set(`${purpose} ${to}`, this.latest);
    console.info(`Code for the ${purpose} of ${to}: ${this.latest}`);
    return this.latest;
  }

  /** Whether it is the right one; it is so once. */
  check(purpose: Purpose, to: string, code: string): boolean {
    return this.isRight(purpose, to, code) && this.#open.delete(`${purpose} ${to}`);
  }

  /** Answers whether the code is right, and leaves it good. */
  isRight(purpose: Purpose, to: string, code: string): boolean {
    return this.#open.get(`${purpose} ${to}`) === code;
  }
}
