import type { Answer } from '../core/server/base-api-provider';
import { StringDecryption } from '../core/server/cipher';
import { asToast, failure, firstText, granted, type Outcome, plain, refusal, serverError, success, verdict, type Verdict } from '../core/server/reply';
import type { PinCurrentStatusReply } from './epin-records';

/** What became of a new e-pin password. The member has one only where the server says exactly 1. */
export const newPassword = (answer: Answer): Outcome<Verdict & { isSet: boolean }> => {
  const outcome = verdict(answer);
  return outcome.ok ? success({ ...outcome.data, isSet: granted(answer).ok }) : outcome;
};

/** An order that was placed. It may come without a number and a text. */
export interface Placement {
  ResponseNo: string;
  SuccessMsg: string;
}

export const placement = (answer: Answer): Outcome<Placement> => {
  const outcome = asToast(verdict)(answer);
  if (!outcome.ok) return outcome;
  const { done, error, message } = outcome.data;
  return done && !error ? success(orderOf(message)) : done ? failure(error) : refusal(error);
};

function orderOf(message: string) {
  try {
    const { ResponseNo, SuccessMsg } = JSON.parse(StringDecryption(message)) as Record<string, unknown>;
    return { ResponseNo: firstText(ResponseNo), SuccessMsg: firstText(SuccessMsg) };
  } catch {
    return { ResponseNo: '', SuccessMsg: '' };
  }
}

/** The server says in a member of its own why it knows nothing of a pin. */
export const pinStatus = (answer: Answer): Outcome<PinCurrentStatusReply> =>
  answer.ok ? plain(answer) : failure(firstText((answer.body as { Message?: unknown } | undefined)?.Message) || serverError);
