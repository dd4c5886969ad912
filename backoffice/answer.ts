/*
 * Takes a request through the header check, the login, the comparison of its fields with their
 * examples and the handler, then writes the reply as JSON. Faults of the request are thrown as
 * Wrong, which the server's error handler reports and answers; a Refusal is returned by a handler
 * and goes out unreported. The functions read and readForm call each other, so enciphered JSON may
 * hold further fields of any form.
 */
import type { HonoRequest } from 'hono';
import { Form, Refusal, refusal, Secret, type Call, type Visit } from './call.ts';
import type { Cipher } from './cipher.ts';
import type { Member } from './world/members.ts';
import type { World } from './world/world.ts';

/** A fault of the app's request. Its text names fields, never their contents. */
export class Wrong extends Error {
  readonly status: number;
  constructor(fault: string, status = 400) {
    super(fault);
    this.status = status;
  }
}

/**
 * What answer needs from the running server. It is put together anew for each request, so a reset
 * world is picked up at once.
 */
export interface Desk {
  cipher: Cipher;
  guestToken: string;
  world: World;
  report: Visit['report'];
}

export const accountClosed = refusal(410, 'This account is closed.');

/** What every call goes through: headers, login, fields, its own handler, and the reply. */
export async function answer(call: Call, request: HonoRequest, { cipher, guestToken, world, report }: Desk): Promise<Response> {
  // One file field makes the whole call an upload, which skips the header check and is read as a
  // form.
  const isUpload = Object.values(call.fields).some((field) => field instanceof Form && field.kind === 'file');
  if (!isUpload) checkHeaders(request, call.address.startsWith('/'));
  const token = request.header('Authorization')?.replace(/^Basic /, '') ?? '';
  // The guest token is turned into an empty one, which finds no member and raises no complaint. A
  // bad login ends the call before its fields are read.
  const member = findMember(token === guestToken ? '' : token, call.membersOnly, world);
  const data = read(call.fields, await received(call, request, isUpload), 'the request', cipher);
  // Without a cookie or a number in it the guest is 0.
  const guest = Number(/\bguest=(\d+)/.exec(request.header('Cookie') ?? '')?.[1] ?? 0);
  // The handler may write a new number into visit.guest; the comparison below then sets the
  // cookie.
  const visit = { token, guest, report, site: `${new URL(request.url).origin}/` };
  // A login from before the closing still finds its member, so closed accounts are stopped here
  // and the handler never runs.
  const reply = member?.closed ? accountClosed : await call.answer(data, member, world, visit);
  const response = reply instanceof Refusal ? respond(reply.body, reply.status, cipher) : respond(reply, 200, cipher);
  if (visit.guest !== guest) response.headers.set('Set-Cookie', `guest=${visit.guest}; Path=/; HttpOnly; SameSite=Lax`);
  return response;
}

/** Writes a body as JSON, its secrets enciphered. */
export function respond(body: unknown, status: number, cipher: Cipher): Response {
  // JSON.stringify hands each value to this function before writing it, so secrets are found at
  // any depth.
  const encipher = (_: string, value: unknown) => (value instanceof Secret ? cipher.encipher(value.text) : value);
  const headers = { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' };
  return new Response(JSON.stringify(body, encipher), { status, headers });
}

function checkHeaders(request: HonoRequest, byTransport: boolean): void {
  const expected: [string, string | undefined][] = [['Content-Type', 'application/json']];
  if (byTransport) expected.push(['ngrok-skip-browser-warning', 'true']);
  for (const [name, value] of expected) if (request.header(name) !== value) throw new Wrong(`the header ${name} should be ${value}`);
  // The header must be there for transport calls and absent for the others. An empty one counts as
  // there, which is how a guest may call.
  if ((request.header('Authorization') !== undefined) !== byTransport) {
    throw new Wrong(`the header Authorization ${byTransport ? 'is missing' : 'does not belong here'}`);
  }
}

function findMember(token: string, membersOnly: boolean, world: World): Member | undefined {
  const member = world.logins.get(token);
  if (token && !member) throw new Wrong('This login has ended. Please sign in again.', 401);
  if (membersOnly && !member) throw new Wrong('Please sign in first.', 401);
  return member;
}

/** Everything that came with the request, by name: parts of the address, expected headers, the query, the members of the body. */
async function received(call: Call, request: HonoRequest, isUpload: boolean): Promise<unknown> {
  // A request without a body counts as an empty record, so GET calls take the same path.
  const text = isUpload ? '' : await request.text();
  const body = isUpload ? await request.parseBody() : text === '' ? {} : parse(text, 'the body');
  // When a single form stands for the whole body, query and address parts are left out.
  if (call.fields instanceof Form) return body;
  const headers = Object.entries(call.fields).filter(([, field]) => field instanceof Form && field.kind === 'header');
  const query = new URL(request.url).searchParams;
  // The order matters, because read compares names in sequence. A name that comes twice keeps its
  // later value. A missing header stays as undefined and is refused in readForm.
  return {
    ...request.param(),
    ...Object.fromEntries(headers.map(([name]) => [name, request.header(name)])),
    ...Object.fromEntries(query),
    ...(body as object),
  };
}

function parse(text: string, name: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new Wrong(`${name} is not JSON`);
  }
}

/** Compares a value with its example and returns it in clear. */
function read(example: unknown, value: unknown, name: string, cipher: Cipher): unknown {
  if (example instanceof Form) return readForm(example, value, name, cipher);
  if (!isRecord(example)) {
    // Null passes for any plain example. Lists are compared as lists, without a look at their
    // items.
    if (value !== null && kindOf(value) !== kindOf(example)) throw new Wrong(`${name} should be a ${kindOf(example)}`);
    return value;
  }
  const found = isRecord(value) ? Object.keys(value) : [];
  // Optional fields are expected only if they came, and then in their declared place.
  const names = Object.keys(example).filter((key) => !isOptional(example[key]) || found.includes(key));
  // Joined names show missing, extra and misplaced fields at once: 'term,start' is not
  // 'start,term'.
  if (names.join() !== found.join()) throw new Wrong(`${name} should hold [${names.join(', ')}], not [${found.join(', ')}]`);
  return Object.fromEntries(names.map((key) => [key, read(example[key], (value as typeof example)[key], key, cipher)]));
}

function readForm({ kind, example }: Form<unknown>, value: unknown, name: string, cipher: Cipher): unknown {
  if (kind === 'anything') return value;
  // Reached only when the field came, since read drops absent ones.
  if (kind === 'optional') return read(example, value, name, cipher);
  if (kind === 'file' ? !(value instanceof File) : typeof value !== 'string') throw new Wrong(`${name} should come as a ${kind}`);
  if (kind === 'file' || kind === 'header') return value;
  const clear = cipher.decipher(value as string);
  if (clear === undefined) throw new Wrong(`${name} does not decipher`);
  // Text is done once deciphered; JSON is parsed and compared with its own example.
  return kind === 'text' ? clear : read(example, parse(clear, name), name, cipher);
}

const isOptional = (example: unknown) => example instanceof Form && example.kind === 'optional';

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * typeof calls a list an object, so lists are told apart first.
 */
const kindOf = (value: unknown): string => (Array.isArray(value) ? 'list' : typeof value);
