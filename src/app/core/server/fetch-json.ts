import { askedAhead } from './asked-ahead';
import type { Answer } from './base-api-provider';

/** Sends one request and reads the reply as JSON. Never throws: no connection and broken JSON are failures like others. */
export async function fetchJson(address: string, request: RequestInit): Promise<Answer> {
  try {
    const response = await (askedAhead(address) ?? fetch(address, request));
    const text = await response.text();
    const body = parsed(text);
    if (response.ok && body !== unreadable) return { ok: true, body };
    return { ok: false, status: response.status, body: body === unreadable ? text : body };
  } catch {
    return { ok: false, status: 0, body: undefined };
  }
}

const unreadable = Symbol('unreadable');

function parsed(text: string): unknown {
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return unreadable;
  }
}
