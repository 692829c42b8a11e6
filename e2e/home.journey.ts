/*
 * Checks the tabs of the home screen: the workbench with its unread counts, the timetable, menus
 * that fail to load, and the news page in its iframe. Each test prepares the server's answers
 * before the login, so that the app meets them from its first request on.
 */
import { expect, test } from '@playwright/test';
import { freshServer, logInAs, mendServer, serverRule } from './steps';

test.beforeEach(freshServer);

test('a teacher sees what waits, opens a tile and comes back; the timetable shows the lessons of today', async ({
  page,
}) => {
  // Fixed counts by type, independent of the demo data: notices, logs and approvals are pending, the rest isn't.
  const unread_group = Object.entries({ 1: 2, 3: 4, 6: 8, 4: 16, 9: 32 }).map(([key, num]) => ({
    key: Number(key),
    num,
  }));
  await page.route('**/Other/MyUnreadMsgStatic', (route) =>
    route.fulfill({ json: { result: true, data: { result: true, unread_group } } }),
  );
  await logInAs(page, 'teacher');
  const workbench = page.getByRole('tab', { name: '工作台' });
  await workbench.click();
  // The counts are different powers of two, so the sum tells which types went in: 14 is 2 + 4 + 8,
  // from the keys 1, 3 and 6, without the 16 of key 4 and the 32 of key 9.
  await expect(workbench).toHaveAccessibleName('工作台，14条未读');
  await expect(page.getByRole('button', { name: '通知消息' })).toContainText('2');

  await page.getByRole('button', { name: '课表查询' }).click();
  // The tabs are hidden while the opened screen is in front, so this proves that the tile led
  // somewhere.
  await expect(workbench).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('button', { name: '课表查询' })).toBeVisible();

  await page.getByRole('tab', { name: '课表' }).click();
  await expect(page.getByRole('heading', { name: '课程表' })).toBeVisible();
  await expect(page.getByText(/^上课时间 \d\d:\d\d - \d\d:\d\d$/).first()).toBeVisible();
  await page.getByRole('button', { name: '月历' }).click();
  await page.getByRole('button', { name: '下个月' }).click();
  await page.getByRole('button', { name: '关闭' }).click();
  // The calendar was moved a month ahead, so finding a lesson afterwards shows that the timetable
  // is back on a day that has some.
  await page.getByRole('button', { name: '回到今天' }).click();
  await expect(page.getByText(/^上课时间/).first()).toBeVisible();
});

test('menus that do not come can be asked for again', async ({ page }) => {
  // Without `times` the rule stays in force until mendServer is called, so the retry can't succeed
  // before that.
  await serverRule({ path: 'user/GetUserMenus', status: 500 });
  await logInAs(page, 'principal');
  await page.getByRole('tab', { name: '工作台' }).click();
  const retry = page.getByRole('button', { name: '重试' });
  await expect(retry).toBeVisible();
  await mendServer();
  await retry.click();
  await expect(page.getByRole('button', { name: '学期管理' })).toBeVisible();
});

test('the news page opens a form and an article', async ({ page }) => {
  await logInAs(page, 'admin');
  await page.getByRole('tab', { name: '资讯' }).click();
  const news = page.frameLocator('iframe').first();
  await expect(news.getByText('林知远，你好')).toBeVisible();
  await news.getByRole('button', { name: '新增消息' }).click();
  // The button is pressed inside the news frame, but the form opens in a dialog of the outer page
  // with a frame of its own. It is therefore looked up from `page` and not from `news`.
  const form = page.getByRole('dialog').frameLocator('iframe');
  await expect(form.getByRole('heading', { name: '消息', exact: true })).toBeVisible();
  await form.getByRole('button', { name: '关闭' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await news.locator('.card').first().click();
  await expect(page.getByRole('tab', { name: '资讯' })).toBeHidden();
});
