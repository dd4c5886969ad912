import type { Answer } from '../../core/server/base-api-provider';
import { everyText, failed, failureText, type Outcome, readReply, refusal, type ReplyRule, success } from '../../core/server/reply';

/** Where the shop says what is wrong. */
const lists = ['Error', 'Product', 'LoginError', 'server_error'];

/** For what a shopper does: a refusal tells all of its reasons. */
export const withReasons = <T>(rule: ReplyRule<T>): ReplyRule<T> => everyText(rule, ...lists);

/** The shop writes an error in the place of a record or a list. */
const errorInstead = (body: unknown) => refusal(failureText(body, [...lists, '']));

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
