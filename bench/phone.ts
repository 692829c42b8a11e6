// Makes a browser page as slow as a phone.
import type { Page } from '@playwright/test';

declare global {
  /** src/app/devTools.ts, in the page. */
  const dev: {
    login(account: string, password: string): Promise<string>;
    dispatch(action: object): void;
    open(route: string, params?: object): boolean;
  };
}
declare const installDevTools: () => Promise<void>;

export const PHONE = { viewport: { width: 375, height: 812 }, locale: 'zh-CN' };

export async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devtools;
}

export async function withTools(page: Page, address: string) {
  await page.goto(address);
  await page.waitForFunction(() => 'installDevTools' in globalThis);
  await page.evaluate(() => installDevTools());
}

export async function logIn(page: Page, address: string, account: string) {
  await withTools(page, address);
  await page.evaluate((name) => dev.login(name, 'Demo2026'), account);
}

/** The frames per second while `move` runs. */
export async function framesDuring(page: Page, move: () => Promise<void>) {
  const counter = await page.evaluateHandle(() => {
    const counted = { since: performance.now(), frames: 0 };
    (async () => {
      for (; ; counted.frames += 1) await new Promise(requestAnimationFrame);
    })();
    return counted;
  });
  await move();
  return counter.evaluate(({ since, frames }) => (frames * 1000) / (performance.now() - since));
}

/** Scrolls the content in the middle of the window for four seconds, by x and y pixels at a time. */
export async function flick(page: Page, x: number, y: number) {
  await page.mouse.move(180, 400);
  for (const end = Date.now() + 4000; Date.now() < end; ) {
    await page.mouse.wheel(x, y);
    await page.waitForTimeout(16);
  }
}
