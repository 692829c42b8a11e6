#!/usr/bin/env node
// All checks that must pass before a change is merged; CI runs them too. Names on the command line select steps.
import { spawn } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { bringBrowser } from '../e2e/browser.mjs';

const server = `http://localhost:${process.env.JOURNEY_PORT || 8795}/`; // as in e2e/ports.ts
/**
 * The fixed values come after process.env and so win over a developer's settings. Expo writes
 * EXPO_PUBLIC_ variables into the bundle, so the address has to be right when the app is exported,
 * not just when the journeys run.
 */
const env = {
  ...process.env,
  CI: '1',
  NO_COLOR: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_SERVER_URL: `${server}API-1.0/`,
  EXPO_PUBLIC_JXC_URL: `${server}jxc`,
  EXPO_PUBLIC_MICRO_APP_URL: `${server}micro-app/`,
};

// The Android project is generated in a folder with links to the sources, so a developer's own android/ isn't touched.
const project = mkdtempSync(join(tmpdir(), 'project-'));
for (const name of readdirSync('.')) {
  if (!['android', 'ios'].includes(name)) symlinkSync(resolve(name), join(project, name));
}
// Also runs after process.exit, but must be synchronous, as nothing asynchronous finishes by then.
// Removing the folder deletes the links, not the sources behind them.
process.on('exit', () => rmSync(project, { recursive: true, force: true }));

const steps = {
  lint: 'npm run --silent lint',
  types: 'npm run --silent types',
  unit: 'npx --no-install jest --selectProjects unit --reporters=./scripts/jest.reporter.js',
  walk: 'npx --no-install jest --selectProjects walk --reporters=./scripts/jest.reporter.js',
  browser: 'npx --no-install expo export --platform web --output-dir dist',
  android: 'npx --no-install expo export --platform android --output-dir dist-android',
  project: `npx --no-install expo prebuild "${project}" --platform android --no-install`,
  journeys: 'npx --no-install playwright test',
};
/** The last line of these steps begins with the number of tests. */
const counting = ['unit', 'walk', 'journeys'];
let tests = 0;

/** The output of a failed step, shortened in the middle. */
function excerpt(output) {
  const lines = output.trim().split('\n');
  const [first, last] = [60, 140];
  // Up to 200 lines are shown whole. Of 250, the first 60 and the last 140 remain, with a note
  // about the 50 between them.
  if (lines.length <= first + last) return lines.join('\n');
  return [...lines.slice(0, first), `\n… ${lines.length - first - last} more lines …\n`, ...lines.slice(-last)].join(
    '\n',
  );
}

/**
 * Resolves to false for a failed step instead of rejecting, so that the steps beside it still
 * finish and report.
 */
const run = (name) =>
  new Promise((resolve) => {
    const startedAt = Date.now();
    let output = '';
    const child = spawn(steps[name], { shell: true, env, stdio: ['ignore', 'pipe', 'pipe'] });
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    // Unlike 'exit', 'close' comes after both streams have ended, so the last line is complete.
    child.on('close', (code) => {
      const seconds = Math.round((Date.now() - startedAt) / 1000);
      const said = counting.includes(name) ? output.trim().split('\n').at(-1).trim() : '';
      // A last line such as "412 passed" adds 412; a step that doesn't count has an empty text,
      // which gives NaN and adds 0.
      tests += Number.parseInt(said, 10) || 0;
      if (code) console.log(`FAILED  ${name}, after ${seconds} s\n\n${excerpt(output)}\n`);
      else console.log(`ok      ${name.padEnd(10)}${`${seconds} s`.padStart(5)}   ${said}`.trimEnd());
      resolve(code === 0);
    });
  });

const wanted = process.argv.slice(2);
const unknown = wanted.filter((name) => !(name in steps));
if (unknown.length) {
  console.error(`There is no step "${unknown.join('", "')}". There are: ${Object.keys(steps).join(', ')}.`);
  process.exit(1);
}
const chosen = (names) => names.filter((name) => wanted.length === 0 || wanted.includes(name));
/**
 * The chosen steps of one group run at the same time. If none is chosen, every() on the empty list
 * is true, so a group that was left out doesn't count as failed.
 */
const all = async (names) => (await Promise.all(chosen(names).map(run))).every(Boolean);

const startedAt = Date.now();
if (chosen(['journeys']).length) bringBrowser();
/**
 * The groups run one after another, and a failure here doesn't stop the builds, so one run reports
 * as much as possible.
 */
const checked = await all(['lint', 'types', 'unit', 'walk']);
const built = await all(['browser', 'android']);
const generated = await all(['project']);
/**
 * Without a successful build the journeys are skipped, and the run counts as failed.
 */
const travelled = built && (await all(['journeys']));
if (!wanted.length) rmSync('dist-android', { recursive: true, force: true });

const passed = checked && built && generated && travelled;
const minutes = ((Date.now() - startedAt) / 60_000).toFixed(1);
console.log(passed ? `\nAll is well (${minutes} min).` : '\nSomething failed, see above.');
if (passed && tests) console.log(`${tests} passed, 0 failed`);
process.exit(passed ? 0 : 1);
