// How the largest screens open and scroll. Each is measured in a new page.
import type { Browser } from '@playwright/test';
import { flick, framesDuring, logIn, PHONE, slowDown } from './phone';
import { fullWeek, longChat } from './replies';

/** How long to wait until earlier work has finished. */
const REST_MS = 3000;

/** Frames per second while a list of 2,000 rows scrolls as fast as a finger can flick it. */
export async function rowsScrolling(browser: Browser, address: string) {
  const page = await browser.newPage(PHONE);
  await logIn(page, address, 'principal');
  await page.waitForFunction(() => dev.open('manyRows'));
  await page.getByText('第 1 行').first().waitFor();
  await page.waitForTimeout(1000);
  const rate = await framesDuring(page, () => flick(page, 0, 120));
  const last = await page
    .getByText(/第 \d+ 行/)
    .last()
    .textContent();
  if (!/第 \d{2,} 行/.test(last ?? '')) throw new Error('The list did not scroll');
  await page.close();
  return rate;
}

/** Frames per second while a finger swipes through ten pages of sales figures, which load on the way. */
export async function salesScrolling(browser: Browser, address: string) {
  const page = await browser.newPage({ ...PHONE, hasTouch: true });
  await logIn(page, address, 'admin');
  await page.waitForFunction(() => dev.open('SchoolOrder'));
  await page.getByRole('tab', { name: '近30天' }).click();
  await page.waitForTimeout(REST_MS);
  const devtools = await slowDown(page);
  const rate = await framesDuring(page, async () => {
    const deadline = Date.now() + 60_000;
    while (await page.evaluate(() => document.querySelectorAll('[role=listitem]').length < 100)) {
      if (Date.now() > deadline) throw new Error('Ten pages did not come');
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 180, y: 720 }] });
      for (let y = 680; y >= 200; y -= 40) {
        await devtools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: 180, y }] });
      }
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await page.waitForTimeout(200);
    }
  });
  await page.close();
  return rate;
}

/** Milliseconds until the week's first lessons are shown, and frames per second while scrolling across its rooms. */
export async function weekGrid(browser: Browser, address: string) {
  const page = await browser.newPage(PHONE);
  await fullWeek(page);
  await logIn(page, address, 'principal');
  await page.getByRole('tab', { name: '工作台' }).click();
  const tile = page.getByRole('button', { name: '课表查询', exact: true });
  await tile.scrollIntoViewIfNeeded();
  await page.waitForTimeout(REST_MS);
  await slowDown(page);
  const opening = await tile.evaluate(async (element: HTMLElement) => {
    const startedAt = performance.now();
    element.click();
    while (!document.querySelector('[aria-label=教室课程表] [role=button]')) {
      if (performance.now() > startedAt + 60_000) throw new Error('The lessons did not come');
      await new Promise(requestAnimationFrame);
    }
    // Waits until the frame with the lessons is painted.
    await new Promise(requestAnimationFrame);
    return performance.now() - startedAt;
  });
  await page.waitForTimeout(1500);
  const frames = await framesDuring(page, () => flick(page, 80, 0));
  if (await page.getByLabel('教室课程表').evaluate((grid) => grid.scrollLeft < 1000))
    throw new Error('The grid did not scroll');
  await page.close();
  return { opening, frames };
}

/** Frames per second while scrolling back through a chat with all its 5,000 messages shown. */
export async function chatScrolling(browser: Browser, address: string) {
  const page = await browser.newPage(PHONE);
  await longChat(page);
  await logIn(page, address, 'teacher');
  await page.waitForFunction(() => dev.open('SessionList'));
  await page.getByText('珠心算周末提高班').click();
  const earlier = page.getByText('加载更早的消息');
  await earlier.waitFor();
  // Each press shows twenty more. The event is dispatched directly, because a click would scroll to the button.
  for (let tap = 0; tap < 249; tap += 1) await earlier.dispatchEvent('click');
  // While requests are intercepted, the browser doesn't cache pictures.
  await page.unrouteAll();
  await page.waitForTimeout(REST_MS);
  await slowDown(page);
  const rate = await framesDuring(page, () => flick(page, 0, -120));
  if (await page.getByTestId('messages').evaluate((list) => list.scrollTop > -1000))
    throw new Error('The chat did not scroll');
  await page.close();
  return rate;
}
