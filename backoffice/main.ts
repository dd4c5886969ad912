/*
 * Starts the back office on the port named by PORT, or on 4200 when that is unset or empty, and
 * prints its address and the demo sign-in.
 */
import { parseArgs } from 'node:util';
import settings from '../settings/local.json' with { type: 'json' };
import { startBackOffice } from './back-office.ts';

const { values } = parseArgs({ options: { site: { type: 'string' } } });
const port = Number(process.env['PORT'] || 4200);

try {
  const { url } = await startBackOffice({ port, settings, site: values.site });
  console.log(`
  ${values.site ? 'Velmora is ready' : 'The back office is ready'}:  ${url}

  Member number  ${settings.demoMember.number}
  Password       ${settings.demoMember.password}
`);
} catch (error) {
  // A taken port gets a hint and exit code 1; other errors are thrown on.
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is already in use. Stop what runs there, or choose another port: PORT=${port + 1} npm start`);
  process.exitCode = 1;
}
