/*
 * Follows a 6 MB file from its folder through a paused and resumed download to the list of
 * transfers, where it is opened. The promises for the partial response, the download and the popup
 * are created before the press that causes them, as an event that came earlier would be missed.
 */
import { readFile } from 'node:fs/promises';
import { expect, test } from '@playwright/test';
import { contentOf } from '../server/pages/documents';
import { freshServer, logInAs, openTile, press } from './steps';

test.beforeEach(freshServer);

const NAME = '教师手册（2026版）.pdf';

test("a folder's file is previewed, downloaded, paused, resumed and opened", async ({ page }) => {
  await logInAs(page, 'teacher');
  await openTile(page, '资料下载');
  await page.getByRole('button', { name: /教学资料/ }).click();
  await page.getByRole('button', { name: NAME }).click();
  await expect(page.getByText('该文件无法直接预览，需要您下载后查看')).toBeVisible();
  await press(page, '下载');

  // Leaving out 0K means that some bytes have arrived before the pause, so there is something to
  // resume from.
  await expect(page.getByText(/^[\d.]+[KM]\/6\.00MB$/).filter({ hasNotText: /^0K/ })).toBeVisible();
  await press(page, `暂停下载${NAME}`);
  await expect(page.getByText('已暂停')).toBeVisible();

  // The download resumes where it stopped, and continues while the user is on another screen.
  const rest = page.waitForResponse((response) => response.status() === 206);
  const arrival = page.waitForEvent('download');
  await press(page, `继续下载${NAME}`);
  await rest;
  await press(page, '返回');
  const file = await readFile(await (await arrival).path());
  // A gap or a repeated piece at the place of the pause would make the bytes differ.
  expect(file.equals(contentOf(NAME, 6))).toBe(true);

  // After a reload nothing is left in memory, so the finished transfer must come from what was
  // stored.
  await page.reload();
  await openTile(page, '资料下载');
  await press(page, '传输列表');
  await expect(page.getByText('保存成功（1）')).toBeVisible();
  await expect(page.getByText(/^正在下载/)).toHaveCount(0);
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: NAME }).click();
  await opened;
});
