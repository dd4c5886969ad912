import type { Answer } from '../core/server/base-api-provider';
import { StringDecryption } from '../core/server/cipher';
import { type Counted, isYes, type Outcome, optional, readEnvelope, readReply, refusal, success, toCount } from '../core/server/reply';

/** Done unless there is an error text. The message may be empty. */
export const secretMessage = (answer: Answer): Outcome<string> =>
  readEnvelope(answer, 'resultUnlessError', (r) => (r ? StringDecryption(r) : ''));

/** Nothing is an answer too: there are no rows, whatever an error text says. */
export const countedIfAny = <T>(answer: Answer): Outcome<Counted<T | undefined>> =>
  readEnvelope(answer, 'envelopeIfAny', (r, { c }) => ({ result: optional<T>(r), total: toCount(c) }));

/** What must be there, although it may be empty. */
export const flagged = <T>(answer: Answer): Outcome<T | undefined> =>
  readReply(answer, ({ ResponseStatus, a }) => (isYes(ResponseStatus) ? success(optional<T>(a)) : refusal('')));

/** What was sent has arrived. Tells whether anything came back; what that is does not matter. */
export const taken = (answer: Answer): Outcome<boolean> =>
  readReply(answer, ({ ResponseStatus, a }) => (isYes(ResponseStatus) ? success(!!a) : refusal('')));
