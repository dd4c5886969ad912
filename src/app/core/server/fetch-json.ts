import { askedAhead } from './asked-ahead';
import type { Answer } from './base-api-provider';

/** Seconds that a request may take; a file has time besides. */
const patience = 60;
/** Bytes that a weak phone line carries in a second. */
const weakLine = 32_000;
/** Seconds between two looks at the clock. */
const step = 5;

/** Sends one request and reads the reply as JSON. Never throws: no connection, no answer in time and broken JSON are failures like others. */
export function fetchJson(address: string, request: RequestInit): Promise<Answer> {
  const line = new AbortController();
  return inTime(exchange(address, { ...request, signal: line.signal }), sizeOf(request.body)).catch(() => {
    // What the app has given up must not go out later.
    line.abort();
    return { ok: false, status: 0, body: undefined };
  });
}

/** Fails when the work takes longer than a weak line needs for so many bytes. An abort signal does not reach the phones' own network code. */
export function inTime<T>(work: Promise<T>, size = 0): Promise<T> {
  return new Promise((come, fail) => {
    let left = patience + size / weakLine;
    let last = Date.now();
    const clock = setInterval(() => {
      const passed = (Date.now() - last) / 1000;
      last = Date.now();
      // While the phone sleeps no time passes: what has come meanwhile is still to be read.
      if (passed < 2 * step) left -= step;
      if (left > 0) return;
      clearInterval(clock);
      fail(new Error('No answer in time'));
    }, step * 1000);
    void work.finally(() => clearInterval(clock)).then(come, fail);
  });
}

async function exchange(address: string, request: RequestInit): Promise<Answer> {
  const response = await (askedAhead(address) ?? fetch(address, request));
  const text = await response.text();
  const body = parsed(text);
  if (response.ok && body !== unreadable) return { ok: true, body };
  return { ok: false, status: response.status, body: body === unreadable ? text : body };
}

/** Only files weigh anything. */
const sizeOf = (body: RequestInit['body']): number =>
  body instanceof FormData ? [...body.values()].reduce((size, field) => size + (field instanceof File ? field.size : 0), 0) : 0;

const unreadable = Symbol('unreadable');
/** An iPhone reads JSON by itself, and puts this in the place of an empty text. */
const complaint = /^"The data couldn.t be read/;

function parsed(text: string): unknown {
  if (text === '' || complaint.test(text)) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return unreadable;
  }
}
