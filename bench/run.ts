// Compares size and speed of the app with an empty one-screen app that is built the same way: npm run bench
// `npm run bench -- grid chat` runs single measurements.
import { type ChildProcess, execFile, spawn } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, rmSync, symlinkSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { type Browser, chromium } from '@playwright/test';
import { findBrowser } from '../e2e/browser.mjs';
import { chatScrolling, rowsScrolling, salesScrolling, weekGrid } from './screens';
import { dispatching, firstDownload, firstStart, homeWithSavedState } from './start';
import { firstDayAndYear } from './year';

const ROOT = join(import.meta.dirname, '..');
/**
 * The process id keeps runs at the same time apart. main deletes the folder at the end.
 */
const WORK = join(tmpdir(), `bench-${process.pid}`);
/**
 * An odd number, so that the median is a value that was really measured.
 */
const ROUNDS = 7;

/** The address of a free port. */
async function freeAddress() {
  // Port 0 lets the system choose. The probe is closed again, because the server started later has
  // to bind the same port.
  const probe = createServer().listen(0);
  await once(probe, 'listening');
  const { port } = probe.address() as AddressInfo;
  probe.close();
  return `http://localhost:${port}/`;
}

/**
 * Expo writes the EXPO_PUBLIC_ variables into the bundle, so the server's address must be known
 * before the build and can't change after it. A failed export rejects, which ends the run.
 */
async function build(folder: string, output: string, server: string) {
  await promisify(execFile)('npx', ['--no-install', 'expo', 'export', '--platform', 'web', '--output-dir', output], {
    cwd: folder,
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

/**
 * Detached, each child leads its own process group, and main can stop npx together with the
 * processes it started. Output is dropped, so a server that fails to start shows up only as a
 * timeout in answers.
 */
const start = (args: string[], env = {}) =>
  spawn('npx', ['--no-install', 'tsx', ...args], {
    cwd: ROOT,
    stdio: 'ignore',
    detached: true,
    env: { ...process.env, ...env },
  });
const serve = (folder: string, address: string) => start(['e2e/serve.ts', folder, new URL(address).port]);

/**
 * Tries every 100 ms for up to 20 seconds. Any HTTP response counts, even an error status, because
 * fetch rejects only if no response comes.
 */
async function answers(address: string) {
  for (const deadline = Date.now() + 20_000; Date.now() < deadline; ) {
    const there = await fetch(address).then(
      () => true,
      () => false,
    );
    if (there) return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error(`${address} does not answer`);
}

/** The median of several rounds, because single ones suffer from a busy machine. */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;
const kb = (bytes: number) => `${Math.round(bytes / 1024)} KB`;
/**
 * Two decimals matter for the dispatch, whose goal is 2 ms: 1.234 becomes "1.23 ms", while 12.6
 * becomes "13 ms".
 */
const ms = (value: number) => `${value < 10 ? value.toFixed(2) : Math.round(value)} ms`;

/**
 * Counted by row and turned into the exit code by main.
 */
let missed = 0;
/**
 * The widths 42, 10 and 11 are repeated in the heading that measure prints; change them together.
 */
function row(what: string, app: string, empty: string, goal: string, met: boolean) {
  if (!met) missed += 1;
  console.log(`${what.padEnd(42)}${app.padStart(10)}${empty.padStart(11)}   ${goal}${met ? '' : ': missed'}`);
}

/**
 * The goal is checked against the exact rate, so 54.6 is printed as 55 fps and still missed.
 */
const framesRow = (what: string, rate: number) => row(what, `${Math.round(rate)} fps`, '', '55 or more', rate >= 55);

/**
 * The keys are the names accepted on the command line, and their order is the order of a full run.
 */
const measures: Record<string, (browser: Browser, app: string, emptyApp: string) => Promise<void>> = {
  async size(browser, app, emptyApp) {
    const [size, empty] = [await firstDownload(browser, app, '同意'), await firstDownload(browser, emptyApp, 'empty')];
    row('first download, gzip', kb(size), kb(empty), 'at most 450 KB', size <= 450 * 1024);
  },
  async start(browser, app, emptyApp) {
    const times = { empty: [] as number[], first: [] as number[], home: [] as number[], whole: [] as number[] };
    const home = await homeWithSavedState(browser, app);
    // Every round takes all four times in turn, so that a busy spell of the machine affects the
    // app and its baseline alike. The saved state is prepared once, before the loop.
    for (let round = 0; round < ROUNDS; round += 1) {
      times.empty.push(await firstStart(browser, emptyApp, 'An empty app'));
      times.first.push(await firstStart(browser, app, '同意'));
      times.home.push(await home());
      times.whole.push(await home('iframe'));
    }
    const [empty, first, toHome, whole] = [
      median(times.empty),
      median(times.first),
      median(times.home),
      median(times.whole),
    ];
    // Goals relative to the empty app hold on fast and slow machines: if that takes 800 ms, the
    // first screen may take 1,200 and Home 1,600.
    row('first screen, processor slowed 4x', ms(first), ms(empty), 'at most 1.5x', first <= 1.5 * empty);
    row('Home with 1 MB saved, slowed 4x', ms(toHome), ms(empty), 'at most 2x', toHome <= 2 * empty);
    row('  until its first tab is there as well', ms(whole), '', 'at most 1.5 s', whole <= 1500);
  },
  async store(browser, app) {
    const { dispatch, written } = await dispatching(browser, app);
    row('a dispatch while the store holds 5 MB', ms(dispatch), '', 'under 2 ms', dispatch < 2);
    // Encrypting the whole store would write megabytes; staying under 10,000 bytes shows that just
    // the changed slice was saved.
    row('encrypted and saved after it', `${written} bytes`, '', 'that slice', written < 10_000);
  },
  async year(browser, app) {
    const { startOnFirstDay, startAfterYear, message, comment } = await firstDayAndYear(browser, app);
    const times = { day: [] as number[], year: [] as number[], message: [] as number[], comment: [] as number[] };
    for (let round = 0; round < ROUNDS; round += 1) {
      times.day.push(await startOnFirstDay());
      times.year.push(await startAfterYear());
      times.message.push(await message());
      times.comment.push(await comment());
    }
    const [day, year] = [median(times.day), median(times.year)];
    // The baseline here is the first day, not the empty app: after a first day of 1,000 ms, a year
    // may take 1,200.
    row('Home after a year, slowed 4x', ms(year), '', `at most 1.2x the first day (${ms(day)})`, year <= 1.2 * day);
    for (const what of ['message', 'comment'] as const) {
      const still = median(times[what]);
      row(`  standing still after a new ${what}`, ms(still), '', 'at most 100 ms', still <= 100);
    }
  },
  rows: async (browser, app) => framesRow('scrolling 2,000 rows', await rowsScrolling(browser, app)),
  sales: async (browser, app) => framesRow('ten pages of sales figures, slowed 4x', await salesScrolling(browser, app)),
  async grid(browser, app) {
    const rounds = [];
    // Three rounds instead of seven. The two medians are taken separately, so they may come from
    // different rounds.
    for (let round = 0; round < 3; round += 1) rounds.push(await weekGrid(browser, app));
    const opening = median(rounds.map((each) => each.opening));
    row('a week of 2,000 lessons opens, slowed 4x', ms(opening), '', 'at most 1 s', opening <= 1000);
    framesRow('  scrolling through its 60 rooms', median(rounds.map((each) => each.frames)));
  },
  chat: async (browser, app) => framesRow('a chat of 5,000 messages, slowed 4x', await chatScrolling(browser, app)),
};

/**
 * The first two arguments are Node and the script. Without further ones, all measures run.
 */
const asked = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(measures);
// Checked before the long builds. hasOwn also refuses inherited names such as toString. Exit code
// 2 tells a wrong name from a missed goal, which gives 1.
if (!asked.every((name) => Object.hasOwn(measures, name))) {
  console.error(`The measures are: ${Object.keys(measures).join(', ')}`);
  process.exit(2);
}

async function measure(app: string, emptyApp: string) {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  console.log('Every start has 100 ms of latency.\n');
  console.log(`${''.padEnd(42)}${'the app'.padStart(10)}${'empty app'.padStart(11)}   goal`);
  // One after another, because measures running at once would compete for the processor.
  for (const name of asked) await measures[name]?.(browser, app, emptyApp);
  await browser.close();
}

async function main() {
  const children: ChildProcess[] = [];
  try {
    cpSync(join(ROOT, 'bench/empty'), join(WORK, 'empty'), { recursive: true });
    // The copy lies outside the project, so it needs this link to find the same packages.
    symlinkSync(join(ROOT, 'node_modules'), join(WORK, 'empty/node_modules'));
    console.log('Building both apps …\n');
    const [server, app, empty] = [await freeAddress(), await freeAddress(), await freeAddress()];
    await Promise.all([
      build(ROOT, join(WORK, 'app-dist'), server),
      build(join(WORK, 'empty'), join(WORK, 'empty-dist'), server),
    ]);
    // Listed before the waiting starts, so that the finally block can stop them even if one
    // doesn't answer.
    children.push(
      start(['server/index.ts'], { PORT: new URL(server).port }),
      serve(join(WORK, 'app-dist'), app),
      serve(join(WORK, 'empty-dist'), empty),
    );
    await Promise.all([server, app, empty].map(answers));
    await measure(app, empty);
  } finally {
    // A negative id signals the whole process group. Children that have already exited are
    // skipped.
    for (const child of children) if (child.pid && child.exitCode === null) process.kill(-child.pid);
    // This removes the link to node_modules, not the packages behind it. With force, a folder that
    // was never created is no error.
    rmSync(WORK, { recursive: true, force: true });
  }
  // Setting the code instead of calling exit lets pending output finish. After an error this line
  // isn't reached, and the rejected promise makes Node fail.
  process.exitCode = missed ? 1 : 0;
}

main();
