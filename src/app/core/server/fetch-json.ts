import { askedAhead } from './asked-ahead';
import type { Answer } from './base-api-provider';

/** Seconds that a request may take. What is sent has time besides, as long as a weak phone line needs for it. */
const patience = 60;
const weakLine = 32_000;
/** Seconds between two looks at the clock. */
const step = 5;

/** Sends one request and reads the reply as JSON. Never throws: no connection, no answer in time and broken JSON are failures like others. */
export function fetchJson(address: string, request: RequestInit): Promise<Answer> {
  return new Promise((end) => {
    let left = patience + sizeOf(request.body) / weakLine;
    let last = Date.now();
    const clock = setInterval(() => {
      const passed = (Date.now() - last) / 1000;
      last = Date.now();
      // While the phone sleeps no time passes: what has come meanwhile is still to be read.
      if (passed < 2 * step) left -= step;
      if (left <= 0) settle(noAnswer);
    }, step * 1000);
    const settle = (answer: Answer) => {
      clearInterval(clock);
      end(answer);
    };
    void exchange(address, request).then(settle);
  });
}

const noAnswer: Answer = { ok: false, status: 0, body: undefined };

async function exchange(address: string, request: RequestInit): Promise<Answer> {
  try {
    const response = await (askedAhead(address) ?? fetch(address, request));
    // An iPhone puts a sentence of its own in the place of an empty text.
    const text = response.headers.get('Content-Length') === '0' ? '' : await response.text();
    const body = parsed(text);
    if (response.ok && body !== unreadable) return { ok: true, body };
    return { ok: false, status: response.status, body: body === unreadable ? text : body };
  } catch {
    return noAnswer;
  }
}

/** Only files weigh anything. */
const sizeOf = (body: RequestInit['body']): number =>
  body instanceof FormData ? [...body.values()].reduce((size, field) => size + (field instanceof File ? field.size : 0), 0) : 0;

const unreadable = Symbol('unreadable');

function parsed(text: string): unknown {
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return unreadable;
  }
}
