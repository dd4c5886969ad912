import type { HttpBindings } from '@hono/node-server';
import type { MiddlewareHandler } from 'hono';
import { setTimeout as wait } from 'node:timers/promises';
import { respond } from './answer.ts';
import type { Cipher } from './cipher.ts';

/** How an action misbehaves. Without a status, a body or a drop it answers as ever, only later. */
export interface Fault {
  status?: number;
  /** A text goes out as it is, anything else as JSON. */
  body?: unknown;
  /** In milliseconds. */
  delay?: number;
  /** Closes the connection in place of an answer. `late` does the work before. */
  drop?: boolean | 'late';
  /** After so many requests all is well again. */
  times?: number;
}

/** Stands in front of the calls and plays the faults that are set for them. */
export const playFaults = (faults: Map<string, Fault>, cipher: Cipher): MiddlewareHandler<{ Bindings: HttpBindings }> =>
  async ({ req, env }, next) => {
    const found = [...faults].find(([action]) => req.path.endsWith('/' + action));
    if (!found) return next();
    const [action, fault] = found;
    const { status, body, delay = 0, drop, times = Infinity } = fault;
    if (times > 1) faults.set(action, { ...fault, times: times - 1 });
    else faults.delete(action);
    await wait(delay);
    if (drop === 'late') await next();
    if (drop) env.incoming.socket.destroy();
    else if (status === undefined && body === undefined) return next();
    return typeof body === 'string' ? new Response(body, { status }) : respond(body, status ?? 200, cipher);
  };
