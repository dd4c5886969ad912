/*
 * Runs the checks as named steps: first, side by side, those that need nothing from each other,
 * then the sizes and journeys, which need the build. A failing step doesn't stop the others; its
 * name goes into a shared list, which decides what can still run and, at the end, the exit code.
 * The totals are counted from the XML reports.
 */
import { globSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { build } from './build.ts';
import { provideChromium } from './chromium.ts';
import { run } from './run.ts';
import { measure } from './sizes.ts';

const reports = 'test-results';
const failed: string[] = [];

/** Runs one step and says how it went; what it printed is shown when it failed. */
async function step(name: string, work: () => Promise<unknown>): Promise<void> {
  const start = Date.now();
  // Turns a rejection into a value, so Promise.all below waits for all steps. An empty message is
  // still a failure, hence the comparisons with undefined.
  const fault = await work().then(
    () => undefined,
    (error: Error) => error.message,
  );
  console.log(`${fault === undefined ? 'ok    ' : 'FAILED'} ${name}, ${Math.round((Date.now() - start) / 1000)} s`);
  if (fault === undefined) return;
  console.log(fault);
  failed.push(name);
}

const command = (line: string) => async () => {
  const { ok, output } = await run(line);
  if (!ok) throw new Error(output);
};

/** Only here: a release must not wait for a few bytes. */
async function checkSizes(): Promise<void> {
  const { faults } = measure('dist');
  if (faults.length) throw new Error(`Too large, compressed:\n  ${faults.join('\n  ')}`);
}

/**
 * Node pairs reporters with destinations by their order, so each stays next to its own.
 */
const nodeTests = ['spec --test-reporter-destination=stdout', `junit --test-reporter-destination=${reports}/node.xml`];

// Reports of an earlier run would be counted again below.
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports);
await Promise.all([
  step('lint', command('eslint .')),
  step('types of tools, stand-in and journeys', command('tsc -p tsconfig.node.json')),
  step('unit tests', command(`ng test --reporters=default --reporters=junit --output-file=${reports}/unit.xml`)),
  step('stand-in and tool tests', command(`node --test --test-reporter=${nodeTests.join(' --test-reporter=')} "{backoffice,tools}/**/*.test.ts"`)),
  step('build', () => build()),
  step('browser', provideChromium),
]);
if (!failed.includes('build')) await step('sizes', checkSizes);
if (!failed.includes('build') && !failed.includes('browser')) await step('journeys', command('playwright test'));

const count = (pattern: RegExp) => globSync(`${reports}/*.xml`).reduce((sum, file) => sum + (readFileSync(file, 'utf8').match(pattern)?.length ?? 0), 0);
const [tests, faults, skipped] = [/<testcase\b/g, /<(failure|error)\b/g, /<skipped\b/g].map(count);
if (failed.length) console.log(`\nFailed: ${failed.join(', ')}`);
// With 100 test cases, 2 faults and 3 skipped, 95 passed.
console.log(`\n${tests - faults - skipped} passed, ${faults} failed${skipped ? `, ${skipped} skipped` : ''}`);
// Follows the steps, not the counts: a lint failure stands in no report.
process.exitCode = failed.length ? 1 : 0;
