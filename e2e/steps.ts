// What most journeys begin with.
import { expect, type FileChooser, type Page, request } from '@playwright/test';
import { PASSWORD } from '../server/accounts';
import type { Rule } from '../server/kit/rules';
import { SERVER_PORT } from './ports';

const server = `http://localhost:${SERVER_PORT}`;

async function steer(method: string, path: string, data?: Rule) {
  const control = await request.newContext();
  await control.fetch(`${server}/_control/${path}`, { method, data, failOnStatusCode: true });
  await control.dispose();
}

/** Makes the back end forget everything that earlier journeys did. */
export const freshServer = () => steer('POST', 'reset');

/**
 * Makes a path of the back end misbehave: see server/README.md. `times` suits what a tap sends. How often the app
 * asks for something by itself depends on the machine's speed: leave such a rule open, and end it with `mendServer`.
 */
export const serverRule = (rule: Rule) => steer('POST', 'rule', rule);
export const mendServer = () => steer('DELETE', 'rule');

/** The next request to that path reaches the back end, but its reply never comes. (A dropped one the browser sends again.) */
export const loseReply = (page: Page, path: string) =>
  page.route(
    `**/${path}`,
    async (route) => {
      // Only the browser is led to this worker's back end by itself.
      const { pathname, search } = new URL(route.request().url());
      await route.fetch({ url: server + pathname + search });
      await route.abort();
    },
    { times: 1 },
  );

/** From the very first start to the login screen. */
export async function firstStart(page: Page) {
  await page.goto('/');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await page.getByRole('button', { name: '进入', exact: true }).click();
  await page.getByRole('button', { name: '跳过' }).click();
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible();
}

/** Fills in the login screen and presses Enter. */
export async function enterLogin(page: Page, account: string, password = PASSWORD) {
  const agreement = page.getByRole('checkbox');
  if ((await agreement.getAttribute('aria-checked')) !== 'true') await agreement.click();
  await page.getByPlaceholder('请输入账号').fill(account);
  await page.getByPlaceholder('请输入密码').fill(password);
  await page.keyboard.press('Enter');
}

/** A new phone on which that user has just logged in: Home is to be seen. */
export async function logInAs(page: Page, account: string) {
  await firstStart(page);
  await enterLogin(page, account);
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();
}

/** Presses the button of that name. */
export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

/** Opens a function from the workbench. */
export async function openTile(page: Page, name: string | RegExp) {
  await page.getByRole('tab', { name: '工作台' }).click();
  await press(page, name);
}

/** From Home back to the login screen. */
export async function logOut(page: Page) {
  await page.getByRole('tab', { name: '我' }).click();
  await page.getByText('设置', { exact: true }).click();
  await page.getByRole('button', { name: '退出登录' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible();
}

/** Opens the list of a field and takes one of its entries. */
export async function choose(page: Page, field: string, choice: string) {
  await page.getByRole('button', { name: field }).click();
  await page.getByRole('radio', { name: choice, exact: true }).click();
}

type Files = Parameters<FileChooser['setFiles']>[0];

/** Answers the question where a picture comes from with the album, and takes these files from it. */
export async function pickFromAlbum(page: Page, files: Files, album = '从手机相册选择') {
  const chooser = page.waitForEvent('filechooser');
  await press(page, album);
  await (await chooser).setFiles(files);
}

/** Takes a picture from the album into the photo field of the form. */
export async function addPhoto(page: Page, file: Files = 'assets/LOGO/App_Logo.png') {
  await press(page, '添加图片');
  await pickFromAlbum(page, file);
}
