// One line declares a call, in the file of its area; areas.ts lists the areas:
//
//   post('/EWallet/FundTransfer', { s: json({ MemNo: '', Amount: 0 }) }, ({ s }, member, world) => envelope(transfer(s, member, world)))
//
// Address: what follows "api/". The app's transport writes another slash there; calls that go past it have a single one.
// Fields: an example of the query or the body, names in order; in a query all are texts. Plain values travel clear, `text` and `json(example)`
// enciphered; `file` and `header` are for uploads; `anything<T>()` takes what comes, as a field or as the whole body;
// `optional(example)` may be missing.
// get and post want a login; open.get and open.post also answer guests, who are no member.
// The handler gets the fields in clear, changes the world as it likes, and returns the body of the reply: envelope(record),
// envelopeText(text) or envelopeError(text), any other JSON with secret(value) where a member is enciphered
// ({ ...envelope(rows), c: secret(total) }), or refusal(status, text). What
// the e-wallet or the e-pins answer is a verdict(status, error, message), or guarded(password, record, total).
// Records of an area live in its file in world/areas/; what several areas tell of is made in world/ground.ts.
import type { Member } from './world/members.ts';
import type { World } from './world/world.ts';

/** How a field travels, when not as a plain clear value. */
export class Form<T> {
  readonly kind: 'text' | 'json' | 'file' | 'header' | 'anything' | 'optional';
  readonly example: unknown;
  declare readonly data: T;

  constructor(kind: Form<T>['kind'], example?: unknown) {
    this.kind = kind;
    this.example = example;
  }
}

/** What the handler gets for an example. */
type Data<E> = E extends Form<infer T> ? T : E extends readonly unknown[] ? E : E extends object ? { [K in keyof E]: Data<E[K]> } : E;

export const text = new Form<string>('text');
export const json = <E>(example: E) => new Form<Data<E>>('json', example);
export const file = new Form<File>('file');
export const header = new Form<string>('header');
export const anything = <T>() => new Form<T>('anything');
export const optional = <E>(example: E) => new Form<Data<E> | undefined>('optional', example);

/** What a handler may need to know besides its fields, the member and the world. */
export interface Visit {
  token: string;
  /** The guest whom the browser's cookie names, 0 for none; a new number goes back with the reply. */
  guest: number;
  /** The site base, for addresses that must be complete. */
  site: string;
  /** Notes a fault of the app that the reply does not show. */
  report(fault: string): void;
}

/** Members speak for themselves only. */
export function checkCustomer(id: string, member: Member, { report }: Visit): void {
  if (id !== String(member.customerId)) report(`customer ${id} is not the one who asks`);
}

export interface Call {
  verb: 'GET' | 'POST';
  address: string;
  membersOnly: boolean;
  fields: object;
  answer(data: unknown, member: Member | undefined, world: World, visit: Visit): unknown;
}

type Declare<Caller> = <E extends object>(
  address: string,
  fields: E,
  answer: (data: Data<E>, member: Caller, world: World, visit: Visit) => unknown,
) => Call;

const declare = <Caller>(verb: Call['verb'], membersOnly: boolean): Declare<Caller> =>
  (address, fields, answer) => ({ verb, address, membersOnly, fields, answer: answer as Call['answer'] });

export const get = declare<Member>('GET', true);
export const post = declare<Member>('POST', true);
export const open = { get: declare<Member | undefined>('GET', false), post: declare<Member | undefined>('POST', false) };

/** A text that is enciphered on its way out. */
export class Secret {
  readonly text: string;
  constructor(text: string) {
    this.text = text;
  }
}

export const secret = (value: unknown) => new Secret(JSON.stringify(value));
export const envelope = (data: unknown) => ({ e: '', r: secret(data) });
export const envelopeText = (message: string) => ({ e: '', r: new Secret(message) });
/** An error text counts only beside a result that is not empty. */
export const envelopeError = (message: string) => ({ e: message, r: secret(null) });

/** A reply without a record: 1 is done, 0 refused. */
export const verdict = (Status: number, e = '', r = '') => ({ Status, e, r });
/** What lies behind a second password; nothing until the member has set one. */
export const guarded = (password: string | undefined, r: unknown, c?: number) => (password ? { Status: 1, e: '', r: secret(r), c } : verdict(0));

export const page = <T>(rows: T[], first: number, length = 10): T[] => rows.slice(first, first + length);

/** An HTTP error with a text for people, mostly in one of its lists. */
export class Refusal {
  readonly status: number;
  readonly body: { errors: Record<string, string[]> } | { Message: string };
  constructor(status: number, errors: Record<string, string[]> | string) {
    this.status = status;
    this.body = typeof errors === 'string' ? { Message: errors } : { errors };
  }
}

export const refusal = (status: number, message: string, list = 'LoginError') => new Refusal(status, { [list]: [message] });
