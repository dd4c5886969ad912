/*
 * Checks the address, builds and syncs in that order; the first step that throws skips the rest
 * and leaves exit code 1.
 */
import { build } from './build.ts';
import { run } from './run.ts';
import { readSettings } from './settings.ts';

// Builds the app for an environment and puts it into the Android and iOS projects.
const [environment = 'local'] = process.argv.slice(2);
try {
  // Read before the build, so that an unusable address fails at once.
  const { siteBase } = readSettings(environment);
  if (siteBase.startsWith('http://')) throw new Error(`Phones refuse servers without encryption: siteBase of "${environment}" must begin with "https://".`);
  await build(environment);
  const { ok, output } = await run('cap sync');
  if (!ok) throw new Error(output);
  console.log('android/ and ios/ are up to date; open them with "npx cap open android" or "npx cap open ios".');
  // Only a warning, since "/" is a valid siteBase outside the live environment.
  if (siteBase === '/') console.warn(`On a phone this app finds no server: siteBase of "${environment}" is no full address.`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
