import { ApiResult } from '../state/enums';
import type { Answer } from './base-api-provider';
import { StringDecryption } from './cipher';

/**
 * What a service answers: the data, or the text to show. Whatever the server leaves unsaid reads "Server Error!".
 * `refused` picks how that is shown: the server's own no as an alert, a request that failed as a toast.
 */
export type Outcome<T> = { ok: true; data: T } | Failure;

export interface Failure {
  ok: false;
  text: string;
  refused?: true;
  /** Only for what must not come twice, and only set by `settled`: it may have been carried out all the same. */
  unsure?: true;
}

/** How the answers of one call are read. */
export type ReplyRule<T> = (answer: Answer) => Outcome<T>;

export const serverError = 'Server Error!';

export const success = <T>(data: T): Outcome<T> => ({ ok: true, data });
export const failure = (text: string): Outcome<never> => ({ ok: false, text });
export const refusal = (text: string): Outcome<never> => ({ ok: false, text: text || serverError, refused: true });
/** A record that the screen cannot do without. */
export const found = <T>(record: T | null | undefined): Outcome<T> => (record ? success(record) : failure(serverError));

// The reply is the result itself

/** A record or a list. */
export const plain = <T extends object>(answer: Answer): Outcome<T> => readReply(answer, (reply) => success(reply as T));

/** A number, perhaps written as a text; anything else counts as 0. */
export const plainNumber = (answer: Answer): Outcome<number> => readAny(answer, (body) => toNumber(body) || 0);

/** A text, or a number by its digits. */
export const plainText = (answer: Answer): Outcome<string> => readAny(answer, firstText);

/** That the server took it is all there is to know. */
export const accepted = (answer: Answer): Outcome<null> => readAny(answer, () => null);

// Envelopes: `r` is the result, `e` an error text

/**
 * What counts in an envelope: the result, the error text, or nothing; where one of them is missing that must be there, the request
 * has failed. A result alone always counts.
 */
const counts = {
  //                  with a result   error text and '' for a result   error text alone   neither
  envelope:          ['error',        'missing',                       'error',           'missing'],
  errorOrResult:     ['error',        'error',                         'error',           'missing'],
  resultFirst:       ['result',       'error',                         'error',           'missing'],
  resultUnlessError: ['error',        'error',                         'error',           'nothing'],
  resultIfAny:       ['result',       'error',                         'error',           'nothing'],
  envelopeIfAny:     ['error',        'nothing',                       'nothing',         'nothing'],
} as const;

/** Reads an envelope by a row of the table. `read` gets an empty result where nothing counts. */
export const readEnvelope = <T>(answer: Answer, rule: keyof typeof counts, read: (r: string, reply: Reply) => T): Outcome<T> =>
  readReply(answer, (reply) => {
    const { e, r } = reply;
    const [both, errorAndEmpty, errorAlone, neither] = counts[rule];
    const counting = e ? (r ? both : r === '' ? errorAndEmpty : errorAlone) : r ? 'result' : neither;
    if (counting === 'error') return refusal(firstText(e));
    return counting === 'missing' ? refusal('') : success(read(r as string, reply));
  });

/** An enciphered record. An error text beside it says that it does not count; beside an empty one it says nothing. */
export const envelope = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, 'envelope', deciphered<T>);
/** An enciphered record, unless there is an error text. */
export const errorOrResult = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, 'errorOrResult', deciphered<T>);
/** An enciphered record, which counts even beside an error text. */
export const resultFirst = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, 'resultFirst', deciphered<T>);

/** An enciphered record that may be missing, unless there is an error text. */
export const resultUnlessError = <T>(answer: Answer): Outcome<T | undefined> => readEnvelope(answer, 'resultUnlessError', optional<T>);
/** An enciphered record that may be missing. An error text counts only beside one. */
export const envelopeIfAny = <T>(answer: Answer): Outcome<T | undefined> => readEnvelope(answer, 'envelopeIfAny', optional<T>);

/** A record in clear, unless there is an error text. */
export const errorOrClear = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, 'errorOrResult', (r) => JSON.parse(r) as T);

/** An enciphered text, unless there is an error text. */
export const errorOrText = (answer: Answer): Outcome<string> => readEnvelope(answer, 'errorOrResult', StringDecryption);
/** An enciphered text, which counts even beside an error text. */
export const textFirst = (answer: Answer): Outcome<string> => readEnvelope(answer, 'resultFirst', StringDecryption);

/** Done unless there is an error text. The message may be empty. */
export const clearMessage = (answer: Answer): Outcome<string> => readEnvelope(answer, 'resultUnlessError', firstText);

/** A one-time code is on its way. The result may hold it and is never read. Whoever waits for a code is told of any failure. */
export const codeSent = (answer: Answer): Outcome<null> => readEnvelope(answer, 'errorOrResult', () => null);

/** A result and the number of all rows, of which it may hold one page. A reply need not name it. */
export interface Counted<T> {
  result: T;
  total?: number;
}

/** An enciphered record with the number of all rows; otherwise like `envelope`. */
export const counted = <T>(answer: Answer): Outcome<Counted<T>> =>
  readEnvelope(answer, 'envelope', (r, { c }) => ({ result: deciphered<T>(r), total: toCount(c) }));

/** A password is changed, or waits for the code that the server has sent. A new login password brings a new token. */
export interface PasswordChange {
  waitsForCode: boolean;
  token: string;
}

export const passwordChange = (answer: Answer): Outcome<PasswordChange> =>
  readReply<PasswordChange>(answer, ({ e, r, c, Status, '': form }) => {
    if (e) return refusal(firstText(e));
    if (r && (toCount(c) ?? 0) > 0) return success({ waitsForCode: true, token: '' });
    if (!r && !(toNumber(Status) > 0)) return refusal(formErrors(form));
    return success({ waitsForCode: false, token: attempt(() => firstText(deciphered<Reply>(r)['token']), '') });
  });

// Envelopes with a `Status`

/** What became of a request, and what the server says about it. */
export interface Verdict {
  done: boolean;
  message: string;
  error: string;
}

/** Above 0 is done, 0 is refused; anything else is a failure. */
export const verdict = (answer: Answer): Outcome<Verdict> =>
  readStatus(answer, (status, { e, r }) => (status >= 0 ? { done: status > 0, message: firstText(r), error: firstText(e) } : undefined));

/** A number whose meaning the screen knows. */
export const numbered = (answer: Answer): Outcome<{ status: number; error: string }> =>
  readStatus(answer, (status, { e }) => (Number.isNaN(status) ? undefined : { status, error: firstText(e) }));

/** Where a refusal is a failure like others. Gives the message. */
export const done = (answer: Answer): Outcome<string> => readStatus(answer, (status, { r }) => (status > 0 ? firstText(r) : undefined));

/** Where 1 alone is a yes. Gives the message. */
export const granted = (answer: Answer): Outcome<string> => readStatus(answer, (status, { r }) => (status === ApiResult.Success ? firstText(r) : undefined));

/** A verdict that must come with a message in clear. */
export const notice = (answer: Answer): Outcome<Verdict> => readNotice(answer, (r) => r);
/** A verdict that must come with an enciphered message. */
export const secretNotice = (answer: Answer): Outcome<Verdict> => readNotice(answer, StringDecryption);

/** What lies behind a second password; nothing yet for a member who has not set one. */
export type Guarded<T> = { passwordSet: false } | ({ passwordSet: true } & Counted<T>);

/** A record with the number of all rows, behind a second password. */
export const guarded = <T>(answer: Answer): Outcome<Guarded<T>> =>
  readReply<Guarded<T>>(answer, ({ r, Status }) => {
    if (r === '' && toNumber(Status) === 0) return success({ passwordSet: false });
    const outcome = counted<T>(answer);
    return outcome.ok ? success({ passwordSet: true, ...outcome.data }) : outcome;
  });

/** A record behind a second password, which may be missing: the `Status` alone says whether there is a password. */
export const guardedIfAny = <T>(answer: Answer): Outcome<Guarded<T | undefined>> =>
  readStatus<Guarded<T | undefined>>(answer, (status, { r }) =>
    status === 1 ? { passwordSet: true, result: optional<T>(r) } : status === 0 ? { passwordSet: false } : undefined,
  );

// Replies with a `ResponseStatus`

/** What there is to read; nothing when the flag says no. The message may say why there is nothing. */
export interface Content<T> {
  content?: T;
  message: string;
}

export const content = <T>(answer: Answer): Outcome<Content<T>> =>
  readReply(answer, ({ ResponseStatus, a, e }) =>
    success(isYes(ResponseStatus) ? { content: optional<T>(a), message: a ? '' : firstText(e) } : { message: '' }),
  );

// Failures

export type FailedAnswer = Extract<Answer, { ok: false }>;

/** What a failed request has to say, in one of these lists. */
export const failed = ({ body }: FailedAnswer, lists?: string[], otherwise?: string): Outcome<never> =>
  failure(failureText(body, lists, otherwise) || serverError);

/**
 * What has become of a request that must not come twice: done, refused or unsure. Only the server's own word is a no. After no answer, an
 * error of the 500s, or a reply that says nothing, it may have been done.
 */
export function settled<T>(answer: Answer, read: ReplyRule<T>): Outcome<T> {
  const outcome = read(answer);
  if (outcome.ok || saysNo(answer)) return outcome;
  return { ok: false, text: !answer.ok && isObject(answer.body) ? outcome.text : serverError, unsure: true };
}

function saysNo(answer: Answer): boolean {
  if (!answer.ok) return answer.status >= 400 && answer.status < 500;
  const { e, Status } = isObject(answer.body) ? (answer.body as Reply) : {};
  return !!firstText(e) || toNumber(Status) <= 0;
}

/** For screens that show the server's own no as a toast, like a failed request. */
export const asToast = <T>(rule: ReplyRule<T>): ReplyRule<T> =>
  (answer) => {
    const outcome = rule(answer);
    return outcome.ok ? outcome : failure(outcome.text);
  };

/** For screens that show all texts of a refusal, not only the first: one a line. */
export const everyText = <T>(rule: ReplyRule<T>, ...lists: string[]): ReplyRule<T> =>
  (answer) => {
    if (answer.ok) return rule(answer);
    const list = firstList(answer.body, lists);
    const text = Array.isArray(list) ? list.map(firstText).join('\n') : failureText(answer.body, lists);
    return saysNo(answer) ? refusal(text) : failure(text || serverError);
  };

/**
 * The text of a failed request: the first one of the first list that the body has. A list without a text says nothing;
 * so does a body without lists, unless it is a text itself. A web page in place of an answer is never shown.
 */
export function failureText(body: unknown, lists = ['LoginError', 'server_error', ''], otherwise = ''): string {
  if (typeof body === 'string') return body.trimStart().startsWith('<') ? serverError : body;
  const hasErrors = isObject((body as Reply | undefined)?.['errors']);
  return firstText(firstList(body, lists) ?? (hasErrors ? otherwise : ''));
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

// How it is done

export type Reply = Record<string, unknown>;

function readAny<T>(answer: Answer, read: (body: unknown) => T): Outcome<T> {
  return answer.ok ? success(read(answer.body)) : failed(answer);
}

/** What cannot be read is the server's fault. */
export function readReply<T>(answer: Answer, read: (reply: Reply) => Outcome<T>): Outcome<T> {
  if (!answer.ok) return failed(answer);
  return isObject(answer.body) ? attempt(() => read(answer.body as Reply), failure(serverError)) : failure(serverError);
}

function attempt<T>(read: () => T, otherwise: T): T {
  try {
    return read();
  } catch {
    return otherwise;
  }
}

const readNotice = (answer: Answer, read: (r: string) => string): Outcome<Verdict> =>
  readEnvelope(answer, 'resultFirst', (r, { Status, e }) => ({ done: toNumber(Status) === 1, message: read(r), error: firstText(e) }));

/** What has no meaning is refused if the server has said something at all, be it a number or a text. */
export function readStatus<T>(answer: Answer, read: (status: number, reply: Reply) => T | undefined): Outcome<T> {
  return readReply(answer, (reply) => {
    const status = toNumber(reply['Status']);
    const meaning = read(status, reply);
    if (meaning !== undefined) return success(meaning);
    return Number.isNaN(status) && !reply['e'] ? failure(serverError) : refusal(firstText(reply['e']));
  });
}

export const isYes = (flag: unknown) => String(flag) === 'true';

export const deciphered = <T>(result: unknown) => JSON.parse(StringDecryption(result as string)) as T;
export const optional = <T>(result: unknown) => (result ? (deciphered<T | null>(result) ?? undefined) : undefined);

/** What is wrong with a form, from a reply that has nothing else to say. */
const formErrors = (form: unknown): string =>
  ((form as { Errors?: Reply[] } | undefined)?.Errors ?? []).map(({ ErrorMessage }) => firstText(ErrorMessage)).join(' ');

/** A total comes in clear or enciphered; what is no number is none. */
export const toCount = (c: unknown): number | undefined =>
  [() => toNumber(c), () => toNumber(StringDecryption(firstText(c)))].map((read) => attempt(read, NaN)).find((count) => !Number.isNaN(count));

/** A number, perhaps written as a text such as "1,200.50". Nothing is no number either. */
export const toNumber = (value: unknown) => Number(firstText(value).replaceAll(',', '').trim() || NaN);

/** The first of these lists that a failed request's body has, in its `errors` or, where there are none, by itself. */
function firstList(body: unknown, lists: string[]): unknown {
  const errors = isObject(body) ? ((body as Reply)['errors'] ?? body) as Reply : undefined;
  return lists.map((name) => errors?.[name]).find((entry) => entry !== undefined && entry !== null);
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
