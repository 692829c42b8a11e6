/*
 * Follows lessons from both sides: a teacher comments with photos, and a parent reads the comment
 * and evaluates the lesson. Both logins happen in one test on the same server data, so what the
 * parent sees has to come from what the teacher saved. The other tests try navigation and
 * playback: scrolling a reopened list to its end, a double tap on the back button, and leaving
 * full screen.
 */
import { expect, test } from '@playwright/test';
import { enterLogin, freshServer, logInAs, logOut, openTile, pickFromAlbum, press, serverRule } from './steps';

/**
 * Typed by the teacher and looked up again by the parent, so both places need the same text.
 */
const comment = '今天的心算又快又准，还主动帮同桌检查。';

test.beforeEach(freshServer);

test('a teacher comments on a student with two photos; the parent sees it and evaluates the lesson', async ({
  page,
}) => {
  // A plain string matches part of a name, so “线上” finds each button that contains it. The index
  // in nth starts at 0, so nth(1) is the second match.
  const button = (name: string) => page.getByRole('button', { name });
  // The latest online lesson is still running; the one before it is over.
  const lesson = button('线上').nth(1);
  // Looked up anew at each use, so the same locator counts the photos in the teacher's form and
  // later in the parent's view.
  const photos = button('查看图片');

  await logInAs(page, 'teacher');
  await openTile(page, '教学档案');
  await lesson.click();
  await button('课后点评').click();
  await press(page, '立即点评 王梓萱');
  await page.getByPlaceholder('您的点评就是学生努力学习的动力…').fill(comment);
  await press(page, '添加图片或视频');
  // The other files are taken, too.
  await pickFromAlbum(page, ['assets/teach/words.png', 'README.md', 'assets/teach/dialog.png'], '选择本地图片');
  await expect(page.getByText('README.md')).toBeVisible();
  await press(page, '确定');
  // Three files were picked, but README.md is no picture, so two photos remain.
  await expect(photos).toHaveCount(2);

  // Only the first save is refused. The second is tapped without filling in anything again, so the
  // form must have kept its content.
  await serverRule({ path: 'xuetang/PostTeacherEval', refuse: '系统维护中', times: 1 });
  await press(page, '保存评语');
  await expect(page.getByText('系统维护中')).toBeVisible();
  await press(page, '保存评语');
  await expect(button('修改点评 王梓萱')).toBeVisible();

  // The three screens lie on top of each other, and this closes them from the innermost outwards.
  // Waiting for each heading keeps a tap from coming before the next screen is in view.
  for (const title of ['课后点评', '学习目标:', '教学档案']) {
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await press(page, '返回');
  }
  await logOut(page);
  await enterLogin(page, 'parent');
  await openTile(page, '成长记录');
  await expect(page.getByText(comment)).toBeVisible();
  await page.getByRole('tab', { name: '学习档案' }).click();
  await lesson.click();
  await expect(page.getByRole('heading', { name: '老师点评:' })).toBeVisible();
  await expect(photos).toHaveCount(2);
  await photos.last().click();
  // Opening the last of two photos must show the second, not the first.
  await expect(page.getByText('2/2', { exact: true })).toBeVisible();
  await press(page, '返回');

  await press(page, '发表评价');
  // One rating differs from the others, so the later check for 4星 can't be met by a value that was
  // simply the same for all.
  for (const name of ['老师5星', '课件内容4星', '网络质量5星']) await page.getByRole('radio', { name }).click();
  await page.getByRole('checkbox', { name: '积极鼓励' }).click();
  await page.getByLabel('评价内容').fill('孩子很喜欢这节课');
  await press(page, '发表评价');
  await expect(page.getByText('课件内容:4星')).toBeVisible();
});

test('a list that was opened before without scrolling reaches its last row', async ({ page }) => {
  await logInAs(page, 'teacher');
  // The first visit leaves without scrolling; the second stays open for the scrolling below.
  for (const visit of ['first', 'second']) {
    await openTile(page, '教学档案');
    await expect(page.getByRole('button', { name: '线上' }).first()).toBeVisible();
    if (visit === 'first') await press(page, '返回');
  }
  // Each round scrolls further, as more rows may have been loaded since. The short timeout ends a
  // round quickly instead of waiting the 10 seconds set for expectations.
  await expect(async () => {
    // The wheel acts on what is under the pointer, so the pointer goes to about the middle of the
    // 375 × 812 screen first.
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 2000);
    await expect(page.getByText('全部加载完成')).toBeInViewport({ timeout: 300 });
  }).toPass();
});

test('a double tap on “返回” closes one screen', async ({ page }) => {
  await logInAs(page, 'teacher');
  await openTile(page, '教学档案');
  await page.getByRole('button', { name: '线上' }).nth(1).click();
  await page.getByRole('button', { name: '课后点评' }).click();
  await expect(page.getByRole('heading', { name: '课后点评', exact: true })).toBeVisible();
  await page.getByRole('button', { name: '返回', exact: true }).dblclick();
  // This is the screen directly below the comments. If both taps counted, the list of lessons
  // would be in view instead.
  await expect(page.getByRole('heading', { name: '学习目标:', exact: true })).toBeVisible();
});

test('a lesson’s video goes to full screen and comes back', async ({ page }) => {
  await logInAs(page, 'parent');
  await openTile(page, '成长记录');
  await page.getByRole('button', { name: '播放视频' }).first().click();
  // A forced click isn't repeated by itself while a screen that has just opened takes no taps.
  await expect(async () => {
    // With force, Playwright skips its checks that the element can receive the click, so a click
    // may have no effect. The button for full screen shows whether it had one.
    await page.getByRole('img', { name: '播放视频' }).first().click({ force: true });
    await expect(page.getByRole('button', { name: '全屏', exact: true })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await press(page, '全屏');
  await press(page, '退出全屏');
  await expect(page.getByRole('button', { name: '全屏', exact: true })).toBeVisible();
});
