import { createHash } from 'node:crypto';
import { existsSync, globSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { run } from './run.ts';
import { readSettings, type Settings } from './settings.ts';
import { measure } from './sizes.ts';

const chosenSettings = '.angular/settings.json';
const chosenPage = '.angular/index.html';
const lastBuild = '.angular/last-build';

/** Builds the app for an environment into dist/. With `reuse` it keeps a build that still fits. */
export async function build(environment = 'local', { reuse = false } = {}): Promise<void> {
  mkdirSync('.angular', { recursive: true });
  const settings = readSettings(environment);
  writeFileSync(chosenSettings, JSON.stringify(settings));
  writeFileSync(chosenPage, startPage(settings));
  if (reuse && existsSync(lastBuild) && readFileSync(lastBuild, 'utf8') === fingerprint()) return;
  console.log(`Building the app for ${environment}...`);
  const { ok, output } = await run('ng build --configuration production,chosen');
  if (!ok) throw new Error(output);
  if (output.includes('WARNING')) console.warn(output);
  writeFileSync('dist/index.html', guarded(readFileSync('dist/index.html', 'utf8')));
  console.log(measure('dist').sizes);
  writeFileSync(lastBuild, fingerprint());
}

/** The page asks the server before the app is there, so it has to know where that is. */
export const startPage = ({ siteBase }: Settings): string => readFileSync('src/index.html', 'utf8').replace('data-site="/"', `data-site="${siteBase}"`);

/** Only the app's own scripts run: one that got into the page, as with a text of the server, could read the login. */
export function guarded(page: string): string {
  const own = [...page.matchAll(/<script(?![^>]* src=)[^>]*>(.*?)<\/script>/gs)].map(([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`);
  // On an iPhone the app's files have an address of that kind.
  const policy = `script-src 'self' capacitor: ${own.join(' ')}; object-src 'none'; base-uri 'self'`;
  // Browsers look ahead for nothing that comes after a policy.
  const app = /<script src="([^"]+)" type="module">/.exec(page)?.[1];
  return page.replace('<base href="/">', `$&<link rel="modulepreload" href="${app}"><meta http-equiv="Content-Security-Policy" content="${policy}">`);
}

/** Changes with everything that goes into a build, and with what came out of the last one. */
function fingerprint(): string {
  const hash = createHash('sha256');
  const files = globSync(['src/**', '*.json', chosenSettings, 'dist/index.html']).filter((file) => statSync(file).isFile());
  for (const file of files.sort()) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

if (import.meta.main) {
  const { values, positionals } = parseArgs({ options: { reuse: { type: 'boolean' } }, allowPositionals: true });
  await build(positionals[0], values).catch((error: Error) => {
    console.error(error.message);
    process.exitCode = 1;
  });
}
