import { StringDecryption } from '../core/server/cipher';
import { clearMessage, failed, failure, firstText, refusal, type ReplyRule, success } from '../core/server/reply';

interface PrepaidReply {
  e?: unknown;
  r?: unknown;
  b?: unknown;
}

/** A record or a list; anything else is as good as no answer. */
export function deciphered<T>(text: unknown): T {
  const result = JSON.parse(StringDecryption(text as string)) as T;
  if (typeof result !== 'object' || !result) throw new TypeError('no record');
  return result;
}

const lists = ['LoginError', 'server_error', 'Error'];

/** All is well without an error text; there need be no result. */
export const unrefused: ReplyRule<string> = (answer) => (answer.ok ? clearMessage(answer) : failed(answer, lists));

/** How every other reply of the prepaid services is read: an error text first, then the result, which must be there. */
export const prepaid = <T>(read: (r: string, b: unknown) => T, busy: () => string): ReplyRule<T> =>
  (answer) => {
    if (!answer.ok) return failed(answer, lists);
    const { e, r, b } = (answer.body ?? {}) as PrepaidReply;
    if (e) return refusal(firstText(e) || busy());
    try {
      return r ? success(read(r as string, b)) : failure(busy());
    } catch {
      return failure(busy());
    }
  };
