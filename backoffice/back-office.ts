import { serve } from '@hono/node-server';
import { Hono, type HonoRequest } from 'hono';
import { compress } from 'hono/compress';
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { answer, respond, Wrong } from './answer.ts';
import { areas } from './areas.ts';
import type { Call } from './call.ts';
import { createCipher } from './cipher.ts';
import { playFaults, type Fault } from './faults.ts';
import { servePaymentPage } from './payment-page.ts';
import { serveSite } from './site.ts';
import { createWorld, type World } from './world/world.ts';

export interface Options {
  /** 0 takes any free one. */
  port: number;
  settings: { cipherKey: string; cipherVector: string; guestToken: string; demoMember: { number: string; password: string } };
  /** Folder of the built app. */
  site?: string;
  log?(line: string): void;
  /** In place of those of the areas. */
  calls?: Call[];
}

export interface BackOffice {
  url: string;
  readonly world: World;
  /** A line for every fault in the app's requests. */
  reports: string[];
  /** Breaks an action: 'GetLabels', or 'Voucher/Confirm' where controllers share the name. */
  fault(action: string, fault: Fault): void;
  /** Ends all faults. */
  mend(): void;
  /** Brings back everything as it was at the start: the world, no faults, no reports. */
  reset(): void;
  stop(): Promise<void>;
}

/** Starts the stand-in for the company's server, which serves the app as well. */
export async function startBackOffice({ port, settings, site, log = console.warn, calls = areas.flat() }: Options): Promise<BackOffice> {
  const cipher = createCipher(settings);
  const reports: string[] = [];
  const faults = new Map<string, Fault>();
  let world = createWorld(settings.demoMember);

  const report = ({ method, path }: HonoRequest, fault: string): void => {
    const line = `${method} ${path}: ${fault}`;
    reports.push(line);
    log(line);
  };

  const app = new Hono();
  app.use(compress());
  app.use('/api/*', playFaults(faults, cipher));
  for (const call of calls) {
    app.on(call.verb, `/api/${call.address}`, ({ req }) =>
      answer(call, req, { cipher, guestToken: settings.guestToken, world, report: (fault) => report(req, fault) }),
    );
  }
  app.get('/uploads/:id/*', ({ req, notFound }) => {
    const file = world.files[Number(req.param('id')) - 1];
    return file ? new Response(file) : notFound();
  });
  servePaymentPage(app, cipher, () => world);
  serveSite(app, site);
  app.notFound(({ req }) => {
    if (/^\/(api|assets)\//.test(req.path)) report(req, 'there is no such thing');
    return respond({ errors: { server_error: ['Not found'] } }, 404, cipher);
  });
  app.onError((error, { req }) => {
    const { status, message } = error instanceof Wrong ? error : { status: 500, message: 'The back office failed.' };
    report(req, error instanceof Wrong ? message : (error.stack ?? error.message));
    return respond({ errors: { [status === 401 ? 'LoginError' : 'server_error']: [message] } }, status, cipher);
  });

  // For this machine alone: everybody can read the password of the demo member.
  const hostname = '127.0.0.1';
  const server = serve({ fetch: app.fetch, port, hostname });
  await once(server, 'listening');
  return {
    url: `http://${hostname}:${(server.address() as AddressInfo).port}`,
    get world() {
      return world;
    },
    reports,
    fault: (action, fault) => void faults.set(action, fault),
    mend: () => faults.clear(),
    reset() {
      world = createWorld(settings.demoMember);
      faults.clear();
      reports.length = 0;
    },
    stop: () => new Promise((stopped) => void server.close(() => stopped())),
  };
}
