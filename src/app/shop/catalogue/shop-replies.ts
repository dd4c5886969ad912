import type { Answer } from '../../core/server/base-api-provider';
import { failed, failureText, type Outcome, readReply, refusal, type ReplyRule, success } from '../../core/server/reply';

/** The shop writes an error in the place of a record or a list. */
const errorInstead = (body: unknown) => refusal(failureText(body, ['Error', 'LoginError', 'server_error', '']));

/** A record that has one of these members, be it empty. */
export const recordWith = <T extends object>(...members: (keyof T & string)[]): ReplyRule<T> =>
  (answer) =>
    readReply(answer, (reply) => (members.some((name) => name in reply) ? success(reply as T) : errorInstead(reply)));

/** A list; nothing counts as an empty one. */
export function plainList<T>(answer: Answer): Outcome<T[]> {
  if (!answer.ok) return failed(answer);
  if (Array.isArray(answer.body)) return success(answer.body);
  return answer.body && typeof answer.body === 'object' ? errorInstead(answer.body) : success([]);
}
