/*
 * Follows one work log from a teacher's draft to a principal's comment. The draft has to survive a
 * reload without having reached the server, and a refused submission must not leave a second log.
 * Then the principal opens the same log, which ends its unread state. The order matters, as each
 * part uses what the one before it has stored.
 */
import { expect, type Page, test } from '@playwright/test';
import { enterLogin, freshServer, logInAs, logOut, openTile, press, serverRule } from './steps';

const work = '带学员参加了区里的珠心算比赛';

/** The tile's name contains the number of unread logs once it is loaded. */
const openLogs = (page: Page) => openTile(page, /工作日志/);

test.beforeEach(freshServer);

test('a work log outlives a restart as a draft, is submitted once, and its receiver comments', async ({
  page,
  context,
}) => {
  await logInAs(page, 'teacher');
  await openLogs(page);
  await press(page, '写日志');
  await expect(page.getByText('何雨桐,周明远')).toBeVisible();
  await page.getByLabel('今日工作').fill(work);

  // The device is offline when the app goes to the background, so that only the local draft is saved.
  await context.setOffline(true);
  // Imitates the app going to the background: the page reports itself as hidden and gets the event
  // that browsers send for it.
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  // Waits for the network message before going online again, or the save could still reach the
  // server.
  await expect(page.getByText(/网络/)).toBeVisible();
  await context.setOffline(false);
  await page.reload();

  await openLogs(page);
  await press(page, '写日志');
  await expect(page.getByLabel('今日工作')).toHaveValue(work);
  await page.getByLabel('明日计划').fill('整理获奖名单');
  await serverRule({ path: 'DR/SaveUserLog', refuse: '系统维护中', times: 1 });
  await press(page, '提交');
  await expect(page.getByText('系统维护中')).toBeVisible();
  await press(page, '提交');
  const row = page.getByRole('button', { name: work });
  // One row, although submitting took two attempts and a draft came before.
  await expect(row).toHaveCount(1);
  await expect(row).not.toContainText('草稿');

  await press(page, '写日志');
  // An empty form shows that submitting has also removed the draft.
  await expect(page.getByLabel('今日工作')).toHaveValue('');
  await press(page, '取消');
  await press(page, '返回');
  await logOut(page);

  await enterLogin(page, 'principal');
  await openLogs(page);
  await page.getByRole('tab', { name: '团队日志' }).click();
  await expect(row.getByLabel('未读')).toBeVisible();
  await row.click();
  await page.getByText('写评论…').click();
  await page.getByPlaceholder('写评论…').fill('祝贺孩子们！');
  await page.getByRole('dialog').getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('全部评论（1）')).toBeVisible();
  await press(page, '返回');
  // The row must be there first: a count of 0 for the unread mark would also hold while the list
  // is still missing.
  await expect(row).toBeVisible();
  await expect(row.getByLabel('未读')).toHaveCount(0);
});
