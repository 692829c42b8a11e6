/*
 * One journey through the news: a teacher opens an article, likes a comment, writes one, bookmarks
 * the article and returns to the list. The like and the new comment are each refused once by a
 * server rule and then repeated, to show that a refusal counts nothing and loses no text. The
 * comment count ties the steps together: 18 at the start, 19 in the heading and in the list
 * afterwards.
 */
import { expect, test } from '@playwright/test';
import { freshServer, logInAs, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);

test('a teacher reads an article, likes a comment and writes one, with a refusal in between', async ({ page }) => {
  await logInAs(page, 'teacher');
  await openTile(page, '澄屿资讯');
  await expect(page.getByRole('tab', { name: '教研分享' })).toBeVisible();
  await page.getByRole('button', { name: /一把算盘的课堂.*18评论/ }).click();
  await expect(page.getByText(/^许多孩子卡在实拨与心算之间/)).toBeVisible();
  await expect(page.getByRole('heading', { name: '全部评论（18）' })).toBeVisible();

  const likes = page.getByRole('button', { name: '赞', exact: true });
  const mine = page.getByRole('button', { name: '取消赞' });
  await serverRule({ path: 'Zixun/LikeEvaluation', refuse: '操作太频繁', times: 1 });
  await likes.first().click();
  await expect(page.getByText('操作太频繁')).toBeVisible();
  await expect(mine).toHaveCount(0);
  await likes.first().click();
  await expect(mine).toHaveText('1');

  await likes.last().scrollIntoViewIfNeeded();
  // A liked comment's button is called 取消赞 and no longer matches the exact name, so 18 comments
  // leave 17.
  await expect(likes).toHaveCount(17);

  await press(page, '写评论…');
  await page.getByPlaceholder('写评论…').fill('明天就用这个方法');
  await serverRule({ path: 'Zixun/SaveInfoEvaluation', refuse: '评论功能维护中', times: 1 });
  await press(page, '发送');
  await expect(page.getByText('评论功能维护中')).toBeVisible();
  await press(page, '写评论…');
  await expect(page.getByPlaceholder('写评论…').last()).toHaveValue('明天就用这个方法');
  await press(page, '发送');
  await expect(page.getByRole('heading', { name: '全部评论（19）' })).toBeVisible();
  await expect(page.getByRole('button', { name: '写评论…' })).toHaveText('写评论…');
  await expect(page.getByText('明天就用这个方法')).toHaveCount(1);

  await press(page, '收藏');
  await expect(page.getByRole('button', { name: '取消收藏' })).toBeVisible();
  await press(page, '返回');
  await expect(page.getByRole('button', { name: /一把算盘的课堂.*19评论/ })).toBeVisible();

  // The news scroll within their tab, and load the second page on the way.
  await page.mouse.move(180, 500);
  // One turn of the wheel may stop at the end of what has loaded so far, so scrolling and checking
  // repeat together until the item is in view.
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(page.getByRole('button', { name: /听算训练.*第1期/ })).toBeInViewport({ timeout: 500 });
  }).toPass();
});
