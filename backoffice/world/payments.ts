/** How a payment can end on the payment page. */
export type PaymentEnd = 'paid' | 'pending' | 'refused';

/** What waits to be paid on the payment page. */
export interface Payment {
  /** What it is for, and how much, as people read it. */
  title: string;
  amount: string;
  /** With the login of the member's bank, to which the first page leads on by itself. */
  byBank?: boolean;
  /** Does what follows from the end; answers the fields of the status that the app reads: word, -, order number or reason, -, date. */
  finish(end: PaymentEnd): [word: string, string, detail: string, string, date: string];
}

/** Payments by the number that the app carries to the payment page. Each can be finished once. */
export class Payments {
  readonly #open = new Map<string, Payment>();
  #count = 0;

  add(payment: Payment): string {
    const number = `P${30_001 + this.#count++}`;
    this.#open.set(number, payment);
    return number;
  }

  find(number = ''): Payment | undefined {
    return this.#open.get(number);
  }

  finish(number: string, end: PaymentEnd): string | undefined {
    const payment = this.#open.get(number);
    this.#open.delete(number);
    return payment?.finish(end).join('|');
  }
}
