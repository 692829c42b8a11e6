#!/usr/bin/env node
// Takes a picture of a screen of the running development app (`npm start`).
//
//   node e2e/look.mjs [--as ACCOUNT[:PASSWORD]] [--route NAME] [--params JSON] [--width 375] [--height 812]
//                     [--tap TEXT]... [--wait MS] [--scale 1] --out FILE.png
//
// `--tap` takes a visible text, or the accessible name of an icon, such as 新增 or 搜索.
// APP_URL is the app's address, if it isn't http://localhost:8081.
// Prints what the console of the page says in the meantime. A script that wants more imports `openApp`.
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { findBrowser } from './browser.mjs';

const APP = process.env.APP_URL ?? 'http://localhost:8081';

/** Opens the app at `route`, logged in as `as`. Use `page.evaluate(() => dev.open(...))` to open further screens. */
export async function openApp({ as, password = 'Demo2026', route, params, width = 375, height = 812, scale = 1 } = {}) {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage({
    viewport: { width, height },
    deviceScaleFactor: scale,
    hasTouch: true,
    locale: 'zh-CN',
  });
  page.on('console', (message) => {
    if (message.type() === 'error' || message.type() === 'warning')
      console.log(`[${message.type()}] ${message.text()}`);
  });
  page.on('pageerror', (error) => console.log('[uncaught]', error.message));
  await page.goto(APP, { timeout: 120_000 });
  await page.waitForFunction(() => globalThis.dev, undefined, { timeout: 60_000 });
  if (as) await page.evaluate(([account, secret]) => globalThis.dev.login(account, secret), [as, password]);
  if (route) {
    await page.waitForFunction(([name, given]) => globalThis.dev.open(name, given), [route, params], {
      timeout: 20_000,
    });
  }
  // The code of a screen is loaded when it is first opened.
  await page.waitForFunction(() => !document.querySelector('[data-testid=loadingScreen]'), undefined, {
    timeout: 30_000,
  });
  await page.waitForTimeout(800);
  return { browser, page };
}

if (import.meta.url === `file://${process.argv[1]}`) {
  const text = { type: 'string' };
  const { values } = parseArgs({
    options: {
      as: text,
      route: text,
      params: text,
      width: text,
      height: text,
      scale: text,
      wait: text,
      out: text,
      tap: { type: 'string', multiple: true },
    },
  });
  const [as, password] = (values.as ?? '').split(':');
  const { browser, page } = await openApp({
    as: as || undefined,
    password,
    route: values.route,
    params: values.params && JSON.parse(values.params),
    width: Number(values.width ?? 375),
    height: Number(values.height ?? 812),
    scale: Number(values.scale ?? 1),
  });
  for (const what of values.tap ?? []) {
    const text = page.getByText(what).filter({ visible: true });
    const icon = page.getByLabel(what).filter({ visible: true });
    await text.or(icon).first().waitFor();
    await ((await text.count()) ? text : icon).first().click();
    await page.waitForTimeout(700);
  }
  await page.waitForTimeout(Number(values.wait ?? 400));
  await page.screenshot({ path: values.out ?? 'look.png' });
  await browser.close();
}
