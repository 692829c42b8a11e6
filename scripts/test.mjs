#!/usr/bin/env node
// Everything that must hold before a change lands, as CI runs it. Names given on the command line run only those steps.
import { spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { bringBrowser } from '../e2e/browser.mjs';

const SERVER = 'http://localhost:8795/';
const env = {
  ...process.env,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_SERVER_URL: `${SERVER}API-1.0/`,
  EXPO_PUBLIC_JXC_URL: `${SERVER}jxc`,
  EXPO_PUBLIC_MICRO_APP_URL: `${SERVER}micro-app/`,
};

const steps = {
  lint: 'npm run lint',
  types: 'npm run types',
  unit: 'npx --no-install jest',
  browser: 'npx --no-install expo export --platform web --output-dir dist',
  android: 'npx --no-install expo export --platform android --output-dir dist-android',
  project: 'npx --no-install expo prebuild --platform android --no-install --clean',
  journeys: 'npx --no-install playwright test',
};

const run = (name) =>
  new Promise((resolve) => {
    const startedAt = Date.now();
    let output = '';
    const child = spawn(steps[name], { shell: true, env, stdio: ['ignore', 'pipe', 'pipe'] });
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('close', (code) => {
      const seconds = Math.round((Date.now() - startedAt) / 1000);
      const shown = code || name === 'unit' || name === 'journeys' ? `\n${output.slice(-20_000)}` : '';
      console.log(`${code ? 'FAILED' : 'ok    '} ${name} (${seconds} s)${shown}`);
      resolve(code === 0);
    });
  });

const wanted = process.argv.slice(2);
const chosen = (names) => names.filter((name) => wanted.length === 0 || wanted.includes(name));
const all = async (names) => (await Promise.all(chosen(names).map(run))).every(Boolean);

if (chosen(['journeys']).length) bringBrowser();
const checked = await all(['lint', 'types', 'unit']);
const built = await all(['browser', 'android']);
const generated = await all(['project']);
const travelled = built && (await all(['journeys']));
for (const folder of ['dist-android', 'android']) if (!wanted.length) rmSync(folder, { recursive: true, force: true });
const passed = checked && built && generated && travelled;
console.log(passed ? '\nAll is well.' : '\nSomething failed, see above.');
process.exit(passed ? 0 : 1);
