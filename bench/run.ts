// Size and speed of the app beside an empty one-screen app that is built the same way: npm run bench
import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { cpSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Page } from '@playwright/test';
import { findBrowser } from '../e2e/browser.mjs';

const SERVER_PORT = 8797;
const APP_PORT = 8798;
const EMPTY_PORT = 8799;
const ROOT = process.cwd();
const WORK = join(tmpdir(), `bench-${process.pid}`);
const APP = `http://localhost:${APP_PORT}`;

const kb = (bytes: number) => `${Math.round(bytes / 1024)} KB`;
const ms = (value: number) => `${Math.round(value)} ms`;
const row = (what: string, app: string, empty = '', goal = '') =>
  console.log(`${what.padEnd(44)}${app.padStart(10)}${empty.padStart(12)}   ${goal}`);

function build(folder: string, output: string) {
  const server = `http://localhost:${SERVER_PORT}/`;
  execFileSync('npx', ['--no-install', 'expo', 'export', '--platform', 'web', '--output-dir', output], {
    cwd: folder,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {
      ...process.env,
      CI: '1',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_BENCH: '1',
      EXPO_PUBLIC_SERVER_URL: `${server}API-1.0/`,
      EXPO_PUBLIC_JXC_URL: `${server}jxc`,
      EXPO_PUBLIC_MICRO_APP_URL: `${server}micro-app/`,
    },
  });
}

const start = (args: string[], env = {}) =>
  spawn('npx', ['--no-install', 'tsx', ...args], { stdio: 'ignore', detached: true, env: { ...process.env, ...env } });

async function answers(address: string) {
  for (let tries = 0; tries < 100; tries += 1) {
    if (
      await fetch(address).then(
        () => true,
        () => false,
      )
    )
      return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error(`${address} does not answer`);
}

/** Opens an address on a processor slowed 4x and waits for a text; gives the time from the start of the page. */
async function timeTo(page: Page, text: string) {
  await page.getByText(text).first().waitFor();
  return page.evaluate(() => performance.now());
}

async function slowPage(browser: Browser) {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 }, locale: 'zh-CN' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function firstScreen(browser: Browser, address: string, text: string) {
  let scripts = 0;
  const times: number[] = [];
  for (let round = 0; round < 3; round += 1) {
    const page = await slowPage(browser);
    const sizes: Promise<number>[] = [];
    page.on('response', (response) => {
      if (response.request().resourceType() === 'script')
        sizes.push(response.body().then((body) => gzipSync(body).length));
    });
    await page.goto(address);
    times.push(await timeTo(page, text));
    // What is fetched ahead for later screens is no part of the first download.
    const fetched = [...sizes];
    scripts = (await Promise.all(fetched)).reduce((sum, size) => sum + size, 0);
    await page.close();
  }
  return { scripts, time: median(times) };
}

type Dev = {
  login(account: string, password: string): Promise<string>;
  dispatch(action: object): void;
  gallery(group: string): boolean;
};

/** Rows of demo text that weigh about as many megabytes as asked for. */
const fill = async (page: Page, megabytes: number) =>
  page.evaluate((size) => {
    const { dev } = globalThis as unknown as { dev: Dev };
    const rows = Array.from({ length: size * 2000 }, (_, id) => ({
      SourceID: `${id}`,
      id,
      text: '校区课程安排'.repeat(40),
    }));
    dev.dispatch({ type: 'UNREAD_MSG_LIST', data: { type: 1, data_list: rows } });
  }, megabytes);

async function home(browser: Browser) {
  const page = await slowPage(browser);
  await page.goto(APP);
  await page.waitForFunction(() => 'dev' in globalThis);
  await page.evaluate(() => (globalThis as unknown as { dev: Dev }).dev.login('principal', 'Demo2026'));
  await fill(page, 1);
  await page.getByRole('tab').first().waitFor();
  await page.waitForTimeout(3000);
  const times: number[] = [];
  for (let round = 0; round < 3; round += 1) {
    await page.reload();
    await page.getByRole('tab').first().waitFor();
    times.push(await page.evaluate(() => performance.now()));
  }
  await page.close();
  return median(times);
}

async function dispatching(browser: Browser) {
  const page = await browser.newPage();
  await page.goto(APP);
  await page.waitForFunction(() => 'dev' in globalThis);
  await fill(page, 5);
  await page.waitForTimeout(2000);
  const cost = await page.evaluate(() => {
    const { dev } = globalThis as unknown as { dev: Dev };
    const startedAt = performance.now();
    for (let i = 0; i < 500; i += 1) dev.dispatch({ type: 'NET_TYPE_CHANGE', data: `type ${i}` });
    return (performance.now() - startedAt) / 500;
  });
  await page.close();
  return cost;
}

async function scrolling(browser: Browser) {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  await page.goto(APP);
  await page.waitForFunction(() => 'dev' in globalThis);
  await page.evaluate(() => (globalThis as unknown as { dev: Dev }).dev.login('principal', 'Demo2026'));
  await page.waitForFunction(() => (globalThis as unknown as { dev: Dev }).dev.gallery('rows'));
  await page.getByText('第 1 行').first().waitFor();
  await page.mouse.move(180, 400);
  const frames = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let count = 0;
        const startedAt = performance.now();
        const frame = () => {
          count += 1;
          const passed = performance.now() - startedAt;
          if (passed > 4000) resolve((count * 1000) / passed);
          else requestAnimationFrame(frame);
        };
        requestAnimationFrame(frame);
      }),
  );
  for (let i = 0; i < 120; i += 1) {
    await page.mouse.wheel(0, 240);
    await page.waitForTimeout(16);
  }
  const rate = await frames;
  await page.close();
  return rate;
}

async function main() {
  const children: ChildProcess[] = [];
  try {
    cpSync(join(ROOT, 'bench/empty'), join(WORK, 'empty'), { recursive: true });
    symlinkSync(join(ROOT, 'node_modules'), join(WORK, 'empty/node_modules'));
    console.log('Building both apps …');
    build(ROOT, join(WORK, 'app-dist'));
    build(join(WORK, 'empty'), join(WORK, 'empty-dist'));
    children.push(
      start(['server/index.ts'], { PORT: String(SERVER_PORT) }),
      start(['e2e/serve.ts', join(WORK, 'app-dist'), String(APP_PORT)]),
      start(['e2e/serve.ts', join(WORK, 'empty-dist'), String(EMPTY_PORT)]),
    );
    await Promise.all([SERVER_PORT, APP_PORT, EMPTY_PORT].map((port) => answers(`http://localhost:${port}/`)));
    const browser = await chromium.launch({ executablePath: findBrowser() });
    row('', 'the app', 'empty app', 'goal');
    const app = await firstScreen(browser, APP, '同意');
    const empty = await firstScreen(browser, `http://localhost:${EMPTY_PORT}`, 'An empty app');
    row('first download (gzip)', kb(app.scripts), kb(empty.scripts), 'at most 450 KB');
    row('first screen, processor slowed 4x', ms(app.time), ms(empty.time), 'within 1.5x');
    row('Home with 1 MB of saved state, slowed 4x', ms(await home(browser)), ms(empty.time));
    row('a dispatch while the tree holds 5 MB', `${(await dispatching(browser)).toFixed(2)} ms`, '', 'under 2 ms');
    row('scrolling 2,000 rows', `${Math.round(await scrolling(browser))} fps`, '', '55 or more');
    await browser.close();
  } finally {
    for (const child of children) if (child.pid) process.kill(-child.pid);
    rmSync(WORK, { recursive: true, force: true });
  }
}

main();
