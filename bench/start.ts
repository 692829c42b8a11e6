// The cost of the start and of the store. Each is measured in a new page.
import { gzipSync } from 'node:zlib';
import type { Browser, BrowserContext, Page } from '@playwright/test';
import { logIn, PHONE, slowDown, withTools } from './phone';

const NETWORK = { offline: false, latency: 100, downloadThroughput: -1, uploadThroughput: -1 };
/** How long the store needs to save its changes. */
export const SAVED_MS = 3000;

/**
 * Opens a URL at the speed of a slow phone. Returns the time until a text is painted, and an element if one is given.
 */
export async function startIn(context: BrowserContext, address: string, text: string, element = 'body') {
  const page = await context.newPage();
  const devtools = await slowDown(page);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', NETWORK);
  // Measured within the page, because polling it from outside would slow it down.
  await page.addInitScript(
    ([wanted, selector]) => {
      sessionStorage.setItem('advertisement', 'had its turn');
      const watch = new MutationObserver(() => {
        const isThere = document.getElementById('root')?.textContent?.includes(wanted);
        // The launch picture covers the screen until the app removes it.
        if (!isThere || !document.querySelector(selector) || document.getElementById('launch')) return;
        watch.disconnect();
        requestAnimationFrame(() => console.info(`seen at ${performance.now()}`));
      });
      watch.observe(document, { childList: true, subtree: true, characterData: true });
    },
    [text, element],
  );
  const told = page.waitForEvent('console', (message) => message.text().startsWith('seen at'));
  await page.goto(address, { waitUntil: 'commit' });
  const time = Number((await told).text().split(' ')[2]);
  await page.close();
  return time;
}

/** Milliseconds until the first screen appears for a new user. */
export async function firstStart(browser: Browser, address: string, text: string) {
  const context = await browser.newContext(PHONE);
  const time = await startIn(context, address, text);
  await context.close();
  return time;
}

/** The size of all scripts that a page loads until it shows a text. */
export async function firstDownload(browser: Browser, address: string, text: string) {
  const page = await browser.newPage(PHONE);
  const sizes: Promise<number>[] = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script')
      sizes.push(response.body().then((body) => gzipSync(body).length));
  });
  await page.goto(address);
  await page.getByText(text).first().waitFor();
  const all = await Promise.all(sizes);
  await page.close();
  return all.reduce((sum, size) => sum + size, 0);
}

/** Fills the store with messages of that size in megabytes. */
const fill = async (page: Page, megabytes: number) =>
  page.evaluate((size) => {
    const text = '校区课程安排'.repeat(25);
    const data_list = Array.from({ length: size * 2000 }, (_, id) => ({ id: String(id), title: text, is_read: 0 }));
    dev.dispatch({ type: 'UNREAD_MSG_LIST', data: { type: 1, data_list } });
  }, megabytes);

/**
 * Logs in and saves 1 MB of state. Each call of the result then starts the app in a new tab, and returns the time until
 * Home shows the given element.
 */
export async function homeWithSavedState(browser: Browser, address: string) {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await logIn(page, address, 'principal');
  await fill(page, 1);
  await page.waitForTimeout(SAVED_MS);
  await page.close();
  return (element?: string) => startIn(context, address, '工作台', element);
}

/** The cost of an action that changes one slice while the store has 5 MB, and how much is encrypted afterwards. */
export async function dispatching(browser: Browser, address: string) {
  const page = await browser.newPage(PHONE);
  await withTools(page, address);
  await fill(page, 5);
  await page.waitForTimeout(SAVED_MS);
  const cost = await page.evaluate(async () => {
    let written = 0;
    const encrypt = crypto.subtle.encrypt.bind(crypto.subtle);
    crypto.subtle.encrypt = (way, key, data) => {
      written += data.byteLength;
      return encrypt(way, key, data);
    };
    const times = 500;
    const startedAt = performance.now();
    for (let count = 0; count < times; count += 1) dev.dispatch({ type: 'NET_TYPE_CHANGE', data: `type ${count}` });
    const dispatch = (performance.now() - startedAt) / times;
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return { dispatch, written };
  });
  await page.close();
  return cost;
}
