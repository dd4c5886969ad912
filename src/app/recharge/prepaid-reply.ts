import { StringDecryption } from '../core/server/cipher';
import { clearMessage, failure, failureText, firstText, type FailedAnswer, type Outcome, type ReplyRule, saysNo, serverError, success } from '../core/server/reply';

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

function failed(answer: FailedAnswer): Outcome<never> {
  const text = failureText(answer.body, ['LoginError', 'server_error', 'Error']) || serverError;
  return saysNo(answer) ? { ok: false, text, refused: true } : failure(text);
}

/** All is well without an error text; there need be no result. */
export const unrefused: ReplyRule<string> = (answer) => (answer.ok ? clearMessage(answer) : failed(answer));

/** How every other reply of the prepaid services is read: an error text first, then the result, which must be there. */
export const prepaid = <T>(read: (r: string, b: unknown) => T, busy: () => string): ReplyRule<T> =>
  (answer) => {
    if (!answer.ok) return failed(answer);
    const { e, r, b } = (answer.body ?? {}) as PrepaidReply;
    if (e) return { ok: false, text: firstText(e) || busy(), refused: true };
    try {
      return r ? success(read(r as string, b)) : failure(busy());
    } catch {
      return failure(busy());
    }
  };
