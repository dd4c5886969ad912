import { StringDecryption } from '../core/server/cipher';
import { failure, failureText, firstText, type ReplyRule, success } from '../core/server/reply';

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

/**
 * How every reply of the prepaid services is read: an error text first, then the result, which must be there.
 * Refused is what the server has said no to; of any other failed request nobody knows what became of it.
 */
export const prepaid = <T>(read: (r: string, b: unknown) => T, busy: () => string): ReplyRule<T> =>
  (answer) => {
    if (!answer.ok) {
      const text = failureText(answer.body, ['LoginError', 'server_error', 'Error']);
      return answer.status >= 400 && answer.status < 500 ? { ok: false, text, refused: true } : failure(text);
    }
    const { e, r, b } = (answer.body ?? {}) as PrepaidReply;
    if (e) return { ok: false, text: firstText(e) || busy(), refused: true };
    try {
      return r ? success(read(r as string, b)) : failure(busy());
    } catch {
      return failure(busy());
    }
  };
