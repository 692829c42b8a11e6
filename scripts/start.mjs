#!/usr/bin/env node
// Starts the development back end and the app for the browser, and prints where they are and who may log in.
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createRequire } from 'node:module';
import { createServer } from 'node:net';

// Values from these files count as if given on the command line. They are read in the same order as by the app's tools.
for (const file of ['.env.development.local', '.env.local', '.env.development', '.env']) {
  if (existsSync(file)) process.loadEnvFile(file);
}

const APP_PORT = Number(process.env.APP_PORT ?? 8081);
const SERVER_PORT = Number(process.env.PORT ?? 8790);

const isFree = (port) =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });
for (const port of [SERVER_PORT, APP_PORT]) {
  if (!(await isFree(port))) {
    console.error(`Port ${port} is taken. End what runs there, or set APP_PORT or PORT.`);
    process.exit(1);
  }
}

/** Started without npx, which wouldn't pass on signals and would leave the program running. */
const programOf = (name) => createRequire(import.meta.url).resolve({ tsx: 'tsx/cli', expo: 'expo/bin/cli' }[name]);

const HOST = process.env.HOST || 'localhost';
const server = `http://${HOST}:${SERVER_PORT}/`;
const env = {
  BROWSER: 'none',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_UNSTABLE_HEADLESS: '1', // fetches no debugger for phones
  EXPO_NO_WEB_SETUP: '0',
  EXPO_PUBLIC_SERVER_URL: `${server}API-1.0/`,
  EXPO_PUBLIC_JXC_URL: `${server}jxc`,
  EXPO_PUBLIC_MICRO_APP_URL: `${server}micro-app/`,
  ...process.env,
  PORT: String(SERVER_PORT),
};
// A real server doesn't have the demo accounts.
if (!env.EXPO_PUBLIC_SERVER_URL.startsWith(server)) env.HIDE_ACCOUNTS = '1';
// The back end has public demo logins, so it is only reachable from the network, as a phone needs, if HOST is set.
const where = process.env.HOST ? '--lan' : '--localhost';
const ENDING = new URL('endWithParent.mjs', import.meta.url).href;
const endWithParent = ['--import', ENDING];
// Only with npm: a shell script that starts this in the background may end first.
if (process.env.npm_lifecycle_event) await import(ENDING);
const children = [
  ['tsx', 'watch', '--include', 'server/**/*', ...endWithParent, 'server/index.ts'],
  ['expo', 'start', '--web', where, '--port', String(APP_PORT), ...process.argv.slice(2)],
].map(([name, ...args]) =>
  spawn(process.execPath, [...endWithParent, programOf(name), ...args], { stdio: 'inherit', env }),
);

const stop = () => {
  for (const child of children) child.kill('SIGTERM');
};
for (const child of children) {
  child.on('exit', (code) => {
    stop();
    process.exitCode ||= code ?? 1; // no code: it was killed
  });
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);

console.log(`
  The app:       http://${HOST}:${APP_PORT}${process.env.HOST ? `\n  In Expo Go:    exp://${HOST}:${APP_PORT}` : ''}
  Its server:    ${env.EXPO_PUBLIC_SERVER_URL}
`);
