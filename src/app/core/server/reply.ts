import type { Answer } from './base-api-provider';
import { StringDecryption } from './cipher';

/** What a service answers: the data, or the text to show. The text is empty when there is nothing to say. */
export type Outcome<T> = { ok: true; data: T } | { ok: false; text: string };

/** How the answers of one call are read. */
export type ReplyRule<T> = (answer: Answer) => Outcome<T>;

/** What most replies are: `r` the enciphered result, `e` the error text. */
export interface ApiEnvelope {
  e?: string | null;
  r?: string | null;
}

export const serverError = 'Server Error!';

export const success = <T>(data: T): Outcome<T> => ({ ok: true, data });
export const failure = (text: string): Outcome<never> => ({ ok: false, text });

/** The reply itself is the result, and an object or a list. */
export function plain<T extends object>(answer: Answer): Outcome<T> {
  if (!answer.ok) return failure(failureText(answer.body));
  return isObject(answer.body) ? success(answer.body as T) : failure(serverError);
}

/** That the server took it is all there is to know. */
export function accepted(answer: Answer): Outcome<null> {
  return answer.ok ? success(null) : failure(failureText(answer.body));
}

/** An envelope whose result is the enciphered JSON text of a record. */
export const envelope = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, (text) => JSON.parse(StringDecryption(text)) as T);

/** An envelope whose result is an enciphered text. */
export const envelopeText = (answer: Answer): Outcome<string> => readEnvelope(answer, StringDecryption);

function readEnvelope<T>(answer: Answer, read: (r: string) => T): Outcome<T> {
  if (!answer.ok) return failure(failureText(answer.body));
  if (!isObject(answer.body)) return failure(serverError);
  const { e, r } = answer.body as ApiEnvelope;
  if (r === '' || (!r && !e)) return failure(serverError);
  if (!r || e) return failure(firstText(e));
  try {
    return success(read(r));
  } catch {
    return failure(serverError);
  }
}

/**
 * The text of a failed request: the first one of the first list that the body has. A list without a text says nothing;
 * so does a body without lists, unless it is a text itself. A web page in place of an answer is never shown.
 */
export function failureText(body: unknown, lists = ['LoginError', 'server_error'], otherwise = ''): string {
  if (typeof body === 'string') return body.trimStart().startsWith('<') ? serverError : body;
  const errors = isObject(body) && (body as { errors?: unknown }).errors;
  if (!isObject(errors)) return '';
  const list = lists.map((name) => (errors as Record<string, unknown>)[name]).find((entry) => entry !== undefined && entry !== null);
  return list === undefined ? otherwise : firstText(list);
}

/** The first text found in whatever the server sent; never "[object Object]". */
export function firstText(value: unknown): string {
  if (typeof value === 'string') return value;
  if (typeof value === 'number') return String(value);
  if (!isObject(value)) return '';
  for (const member of Object.values(value)) {
    const text = firstText(member);
    if (text) return text;
  }
  return '';
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
