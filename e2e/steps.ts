// Steps that most journeys share.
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

/** Resets the back end's data, to undo the changes of earlier journeys. */
export const freshServer = () => steer('POST', 'reset');

/**
 * Makes requests to a path of the back end fail or wait: see server/README.md. Only use `times` for requests that a tap
 * sends. How often the app sends others depends on the machine's speed: for those leave `times` out, and end the rule
 * with `mendServer`.
 */
export const serverRule = (rule: Rule) => steer('POST', 'rule', rule);
export const mendServer = () => steer('DELETE', 'rule');

/**
 * The next request to that path reaches the back end, but its response is lost. (Browsers repeat a dropped request.)
 */
export const loseReply = (page: Page, path: string) =>
  page.route(
    `**/${path}`,
    async (route) => {
      // The redirect to this worker's back end only applies to the browser, not to this request.
      const { pathname, search } = new URL(route.request().url());
      await route.fetch({ url: server + pathname + search });
      await route.abort();
    },
    { times: 1 },
  );

/** Goes from the very first start to the login screen. */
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

/** Logs in on a new device, and waits for Home. */
export async function logInAs(page: Page, account: string) {
  await firstStart(page);
  await enterLogin(page, account);
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();
}

/** Presses the button with that name. */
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

/** Opens the list of a field and selects one of its options. */
export async function choose(page: Page, field: string, choice: string) {
  await page.getByRole('button', { name: field }).click();
  await page.getByRole('radio', { name: choice, exact: true }).click();
}

type Files = Parameters<FileChooser['setFiles']>[0];

/** Selects the album in the dialog for picture sources, and then these files. */
export async function pickFromAlbum(page: Page, files: Files, album = '从手机相册选择') {
  const chooser = page.waitForEvent('filechooser');
  await press(page, album);
  await (await chooser).setFiles(files);
}

/** Adds a picture from the album to the photo field of the form. */
export async function addPhoto(page: Page, file: Files = 'assets/LOGO/App_Logo.png') {
  await press(page, '添加图片');
  await pickFromAlbum(page, file);
}
