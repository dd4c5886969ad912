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
  /** Only for what moves money, and only set by `settled`: it may have been carried out all the same. */
  unsure?: true;
}

/** How the answers of one call are read. */
export type ReplyRule<T> = (answer: Answer) => Outcome<T>;

export const serverError = 'Server Error!';

export const success = <T>(data: T): Outcome<T> => ({ ok: true, data });
export const failure = (text: string): Outcome<never> => ({ ok: false, text });
export const refusal = (text: string): Outcome<never> => ({ ok: false, text: text || serverError, refused: true });

// The reply is the result itself

/** A record or a list. */
export const plain = <T extends object>(answer: Answer): Outcome<T> => readReply(answer, (reply) => success(reply as T));

/** A record that has one of these members, be it empty. An answer without any holds an error in its place. */
export const recordWith = <T extends object>(...members: (keyof T & string)[]): ReplyRule<T> =>
  (answer) =>
    readReply(answer, (reply) =>
      members.some((name) => name in reply) ? success(reply as T) : refusal(failureText(reply, ['Error', 'LoginError', 'server_error', ''])),
    );

/** A list; nothing counts as an empty one. A record holds an error in its place. */
export const plainList = <T>(answer: Answer): Outcome<T[]> =>
  answer.ok && answer.body && typeof answer.body === 'object' && !Array.isArray(answer.body)
    ? refusal(failureText(answer.body, ['Error', 'LoginError', 'server_error', '']))
    : readAny(answer, (body) => (Array.isArray(body) ? body : []));

/** A number, perhaps written as a text; anything else counts as 0. */
export const plainNumber = (answer: Answer): Outcome<number> => readAny(answer, (body) => toNumber(body) || 0);

/** A text, or a number by its digits. */
export const plainText = (answer: Answer): Outcome<string> => readAny(answer, firstText);

/** That the server took it is all there is to know. */
export const accepted = (answer: Answer): Outcome<null> => readAny(answer, () => null);

// Envelopes: `r` is the result, `e` an error text

/** An enciphered record. An error text beside it says that it does not count. */
export const envelope = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, deciphered<T>);

/** An enciphered text. */
export const envelopeText = (answer: Answer): Outcome<string> => readEnvelope(answer, StringDecryption);

/** A record that may be missing. An error text without one does not count. */
export const envelopeIfAny = <T>(answer: Answer): Outcome<T | undefined> => readEnvelope(answer, optional<T>, besideResult);

/** The same where an error text counts in any case. */
export const resultUnlessError = <T>(answer: Answer): Outcome<T | undefined> => readEnvelope(answer, optional<T>, told);

/** A record written as JSON twice over. It may be missing, but not where an error text says why. */
export const wrappedIfAny = <T>(answer: Answer): Outcome<T | undefined> =>
  readEnvelope(answer, (r) => (r ? (JSON.parse(deciphered<string>(r)) as T) : undefined), withoutResult);

/** An enciphered record or text that counts even beside an error text. */
export const resultFirst = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, deciphered<T>, missing);
export const textFirst = (answer: Answer): Outcome<string> => readEnvelope(answer, StringDecryption, missing);

/** An enciphered text, unless there is an error text. */
export const errorOrText = (answer: Answer): Outcome<string> => readEnvelope(answer, StringDecryption, refused);

/** The same with a record, enciphered or in clear. */
export const errorOrResult = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, deciphered<T>, refused);
export const errorOrClear = <T>(answer: Answer): Outcome<T> => readEnvelope(answer, (r) => JSON.parse(r) as T, refused);

/** Done unless there is an error text. The message, in clear or enciphered, may be empty. */
export const clearMessage = (answer: Answer): Outcome<string> => readEnvelope(answer, firstText, told);
export const secretMessage = (answer: Answer): Outcome<string> => readEnvelope(answer, (r) => (r ? StringDecryption(r) : ''), told);

/** The same where an error text counts only without a message. */
export const messageIfAny = (answer: Answer): Outcome<string> => readEnvelope(answer, (r) => (r ? StringDecryption(r) : ''), withoutResult);

/** A one-time code is on its way. The result may hold it and is never read. Whoever waits for a code is told of any failure. */
export const codeSent = (answer: Answer): Outcome<null> => readEnvelope(answer, () => null, refused);

/** A result and the number of all rows, of which it may hold one page. A reply need not name it. */
export interface Counted<T> {
  result: T;
  total?: number;
}

export const counted = <T>(answer: Answer): Outcome<Counted<T>> =>
  readEnvelope(answer, (r, { c }) => ({ result: deciphered<T>(r), total: toCount(c) }));

/** The same where nothing is an answer too: there are no rows, whatever an error text says. */
export const countedIfAny = <T>(answer: Answer): Outcome<Counted<T | undefined>> =>
  readEnvelope(answer, (r, { c }) => ({ result: optional<T>(r), total: toCount(c) }), besideResult);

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

/** The same where a refusal has no data of its own: 0 shows as an alert, anything below as a toast. Gives the message. */
export const carriedOut = (answer: Answer): Outcome<string> =>
  readReply(answer, ({ Status, e, r }) => {
    if (toNumber(Status) > 0) return success(firstText(r));
    return toNumber(Status) === 0 ? refusal(firstText(e)) : failure(firstText(e) || serverError);
  });

/** Where a refusal is a failure like others. Gives the message. */
export const done = (answer: Answer): Outcome<string> => readStatus(answer, (status, { r }) => (status > 0 ? firstText(r) : undefined));

/** Where 1 alone is a yes. Gives the message. */
export const granted = (answer: Answer): Outcome<string> => readStatus(answer, (status, { r }) => (status === 1 ? firstText(r) : undefined));

/** A yes, 1, or a no, 0, which are both fine. */
export const yesOrNo = (answer: Answer): Outcome<boolean> =>
  readStatus(answer, (status) => (status === 1 || status === 0 ? status === 1 : undefined));

/** A verdict that must come with a message, in clear or enciphered. */
export const notice = (answer: Answer): Outcome<Verdict> => readNotice(answer, (r) => r);
export const secretNotice = (answer: Answer): Outcome<Verdict> => readNotice(answer, StringDecryption);

/** What lies behind a second password; nothing yet for a member who has not set one. */
export type Guarded<T> = { passwordSet: false } | ({ passwordSet: true } & Counted<T>);

export const guarded = <T>(answer: Answer): Outcome<Guarded<T>> =>
  readReply<Guarded<T>>(answer, ({ r, Status }) => {
    if (r === '' && toNumber(Status) === 0) return success({ passwordSet: false });
    const outcome = counted<T>(answer);
    return outcome.ok ? success({ passwordSet: true, ...outcome.data }) : outcome;
  });

/** The same where the `Status` alone says whether there is a password: the record may be missing. */
export const guardedIfAny = <T>(answer: Answer): Outcome<Guarded<T | undefined>> =>
  readStatus<Guarded<T | undefined>>(answer, (status, { r }) =>
    status === 1 ? { passwordSet: true, result: optional<T>(r) } : status === 0 ? { passwordSet: false } : undefined,
  );

// Replies with a flag

/** What there is to read; nothing when the flag says no. The message may say why there is nothing. */
export interface Content<T> {
  content?: T;
  message: string;
}

export const content = <T>(answer: Answer): Outcome<Content<T>> =>
  readReply(answer, ({ ResponseStatus, a, e }) =>
    success(isYes(ResponseStatus) ? { content: optional<T>(a), message: a ? '' : firstText(e) } : { message: '' }),
  );

/** Where a no is a failure. There need be no result. */
export const flagged = <T>(answer: Answer): Outcome<T | undefined> =>
  readReply(answer, ({ ResponseStatus, a }) => (isYes(ResponseStatus) ? success(optional<T>(a)) : refusal('')));

/** The same for what is sent. Tells whether anything came back; what that is does not matter. */
export const taken = (answer: Answer): Outcome<boolean> =>
  readReply(answer, ({ ResponseStatus, a }) => (isYes(ResponseStatus) ? success(!!a) : refusal('')));

/** No news when the company has switched them off or there are none; the message may say why. */
export interface NewsReply<T> {
  news?: T;
  message: string;
}

export const news = <T>(answer: Answer): Outcome<NewsReply<T>> =>
  readNews(answer, ({ s, a, ErrorMessage }) =>
    s ? { message: s === 'false' ? firstText(ErrorMessage) : '' } : { news: optional<T>(a), message: '' },
  );

/** The news after a comment, with thanks. */
export const commentedNews = <T>(answer: Answer): Outcome<NewsReply<T>> =>
  readNews(answer, ({ a, i }) => ({ news: optional<T>(a), message: StringDecryption(firstText(i)) }));

// Failures

export type FailedAnswer = Extract<Answer, { ok: false }>;

/** What a failed request has to say, in one of these lists. */
export const failed = ({ body }: FailedAnswer, lists?: string[], otherwise?: string): Outcome<never> =>
  failure(failureText(body, lists, otherwise) || serverError);

/**
 * What has become of a request that moves money: done, refused or unsure. Only the server's own word is a no. After no answer, an
 * error of the 500s, or a reply that says nothing, the money may have gone.
 */
export function settled<T>(answer: Answer, read: ReplyRule<T>): Outcome<T> {
  const outcome = read(answer);
  if (outcome.ok || saysNo(answer)) return outcome;
  return { ok: false, text: isObject(answer.body) ? outcome.text : serverError, unsure: true };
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

/** Why a result does not count; nothing when it does. */
type Objection = (e: unknown, r: unknown) => string | undefined;

const usual: Objection = (e, r) => (r === '' || (!r && !e) ? serverError : !r || e ? firstText(e) : undefined);
const missing: Objection = (e, r) => (r ? undefined : firstText(e) || serverError);
const refused: Objection = (e, r) => (e ? firstText(e) : missing(e, r));
const besideResult: Objection = (e, r) => (e && r ? firstText(e) : undefined);
const withoutResult: Objection = (e, r) => (e && !r ? firstText(e) : undefined);
const told: Objection = (e) => (e ? firstText(e) : undefined);

const readEnvelope = <T>(answer: Answer, read: (r: string, reply: Reply) => T, objection = usual): Outcome<T> =>
  readReply(answer, (reply) => {
    const text = objection(reply['e'], reply['r']);
    return text === undefined ? success(read(reply['r'] as string, reply)) : refusal(text);
  });

const readNotice = (answer: Answer, read: (r: string) => string): Outcome<Verdict> =>
  readEnvelope(answer, (r, { Status, e }) => ({ done: toNumber(Status) === 1, message: read(r), error: firstText(e) }), missing);

/** What has no meaning is refused if the server has said something at all, be it a number or a text. */
function readStatus<T>(answer: Answer, read: (status: number, reply: Reply) => T | undefined): Outcome<T> {
  return readReply(answer, (reply) => {
    const status = toNumber(reply['Status']);
    const meaning = read(status, reply);
    if (meaning !== undefined) return success(meaning);
    return Number.isNaN(status) && !reply['e'] ? failure(serverError) : refusal(firstText(reply['e']));
  });
}

export const isYes = (flag: unknown) => String(flag) === 'true';

function readNews<T>(answer: Answer, read: (reply: Reply) => NewsReply<T>): Outcome<NewsReply<T>> {
  const message = firstText((answer.body as Reply | undefined)?.['ErrorMessage']);
  if (!answer.ok) return message ? failure(message) : failed(answer);
  return readReply(answer, (reply) => (reply['ResponseStatus'] ? success(read(reply)) : refusal(message)));
}

export const deciphered = <T>(result: unknown) => JSON.parse(StringDecryption(result as string)) as T;
export const optional = <T>(result: unknown) => (result ? deciphered<T>(result) : undefined);

/** What is wrong with a form, from a reply that has nothing else to say. */
const formErrors = (form: unknown): string =>
  ((form as { Errors?: Reply[] } | undefined)?.Errors ?? []).map(({ ErrorMessage }) => firstText(ErrorMessage)).join(' ');

/** A total comes in clear or enciphered; what is no number is none. */
const toCount = (c: unknown): number | undefined =>
  [() => toNumber(c), () => toNumber(StringDecryption(firstText(c)))].map((read) => attempt(read, NaN)).find((count) => !Number.isNaN(count));

/** Nothing is no number either. */
const toNumber = (value: unknown) => Number(firstText(value).trim() || NaN);

/** The first of these lists that a failed request's body has, in its `errors` or, where there are none, by itself. */
function firstList(body: unknown, lists: string[]): unknown {
  const errors = isObject(body) ? ((body as Reply)['errors'] ?? body) as Reply : undefined;
  return lists.map((name) => errors?.[name]).find((entry) => entry !== undefined && entry !== null);
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
