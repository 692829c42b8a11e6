/*
 * Journeys of a consultant who recruits students. The first reads a campus's figures, takes a
 * consult through a visit to a sign-up, and reads the figures again to compare them. The second
 * takes a leaflet from its template through customizing, preview and a refused publication to
 * sharing, and ends with the download of a poster. Both build on what earlier steps entered, such
 * as the student's name or the leaflet's title, so the order of the steps matters.
 */
import { expect, type Page, test } from '@playwright/test';
import { choose, freshServer, logInAs, openTile, pickFromAlbum, press, serverRule } from './steps';

test.beforeEach(freshServer);

/** The campus's consults, trial lessons and deals in the last week. */
async function campusFigures(page: Page) {
  // Starts at the workbench and ends with 返回, so it can be called before and after the other
  // steps.
  await openTile(page, '咨询情况');
  await page.getByRole('tab', { name: '按校区' }).click();
  const row = page.getByRole('row', { name: /蒋村校区/ });
  // allInnerTexts doesn't wait for anything, so the row has to be there first.
  await expect(row).toBeVisible();
  const cells = await row.getByRole('cell').allInnerTexts();
  await press(page, '返回');
  // The first cell holds no figure and is dropped: cells of 蒋村校区, 4, 2 and 1 would give [4, 2, 1].
  return cells.slice(1).map(Number);
}

test('a consult with a visit that ends in a sign-up moves the statistics', async ({ page }) => {
  await logInAs(page, 'consultant');
  const [consults, trials, deals] = await campusFigures(page);

  await openTile(page, '咨询管理');
  await press(page, '新增');
  await choose(page, '咨询校区', '蒋村校区');
  await page.getByPlaceholder('请输入学员姓名').fill('林小满');
  await choose(page, '咨询类型', '介绍');
  await page.getByPlaceholder('请输入家长的正确联系电话').fill('139');
  await press(page, '提交');
  await expect(page.getByText('联系电话格式不正确')).toBeVisible();
  await page.getByPlaceholder('请输入家长的正确联系电话').fill('13912340001');
  await press(page, '提交');

  await page.getByRole('button', { name: /林小满.*未跟进/ }).click();
  await press(page, '添加回访记录');
  await page.getByRole('checkbox', { name: '绘画' }).click();
  await page.getByPlaceholder('在这里输入回访内容…').fill('周六来校交费');
  await page.getByRole('radio', { name: '报名成功' }).click();
  await press(page, '保存');
  await expect(page.getByRole('heading', { name: '回访记录（1）' })).toBeVisible();
  await expect(page.getByText('回访结果：报名成功')).toBeVisible();

  // The card and the list show an edit at once, and a visit too.
  await press(page, '更多');
  await press(page, '编辑学员');
  await page.getByPlaceholder('请输入学员姓名').fill('林小暑');
  await press(page, '提交');
  await expect(page.getByRole('button', { name: /咨询日期.*林小暑/ })).toBeVisible();
  await press(page, '返回');
  await expect(page.getByRole('button', { name: /林小暑.*报名成功 \(1\)/ })).toBeVisible();
  await press(page, '返回');

  // The one visit ended in a sign-up, so consults and deals each rise by one while trial lessons
  // stay the same.
  expect(await campusFigures(page)).toEqual([consults + 1, trials, deals + 1]);
  await openTile(page, '在册统计');
  await expect(page.frameLocator('iframe[title=在册统计]').getByText(/^正常 \d+人/)).toBeVisible();
});

test('a leaflet goes from its template to being published and shared', async ({ page }) => {
  // Looked up anew at each use, so it serves both the template and the finished leaflet. Frames
  // that are hidden don't count.
  const leaflet = page.locator('iframe:visible').contentFrame();
  await logInAs(page, 'consultant');
  await openTile(page, '招生推广');
  await press(page, '新建微单');
  await page.getByRole('button', { name: /小小主持人训练营\./ }).click();
  await press(page, '我知道了');
  await expect(leaflet.getByText('您的机构名称')).toBeVisible();
  await press(page, '定制微单');

  // The tag in the title must appear as plain text. If it were taken as HTML, the heading checked
  // after the preview would lack it.
  await page.getByPlaceholder('在此处输入微单标题…').fill('寒假主持营 <b>');
  await page.getByPlaceholder('在此处输入机构名称…').fill('澄屿西溪');
  for (const date of ['开始时间', '截止时间']) {
    await page.getByRole('button', { name: date }).click();
    await press(page, '确定');
    // Both dates use a button called 确定, so the first picker must be gone before the second is
    // opened.
    await expect(page.getByRole('button', { name: '确定' })).toBeHidden();
  }
  await page.getByRole('button', { name: '添加图片' }).last().click();
  // A screenshot of the page supplies a real PNG without a file on disk.
  await pickFromAlbum(page, { name: 'stage.png', mimeType: 'image/png', buffer: await page.screenshot() });
  await expect(page.getByText(/^内容图片/)).toHaveText(['内容图片：(1/6)', '内容图片：(2/6)']);
  await page.getByPlaceholder('在此处输入联系电话…').fill('0571-88120001');
  await page.getByPlaceholder('在此处输入联系地址…').fill('文三路 398 号');
  await press(page, '预览');

  await press(page, '我知道了');
  await expect(leaflet.getByRole('heading', { name: '寒假主持营 <b>' })).toBeVisible();
  await serverRule({ path: 'Recruit/SaveCustomizedTemplate', refuse: '今日发布次数已用完', times: 1 });
  await press(page, '发布');
  await expect(page.getByText('今日发布次数已用完')).toBeVisible();
  await press(page, '发布');

  await page.getByRole('button', { name: /寒假主持营.*已发布/ }).click();
  await press(page, '分享');
  // Waiting starts before the tap, or a quick response could be missed. The list of shares is
  // opened only after it has arrived.
  const registered = page.waitForResponse(/ShareCustomizedTemplate/);
  await press(page, '微信好友');
  await registered;
  await press(page, '取消');
  await press(page, '返回');
  await page.getByRole('tab', { name: '我的分享' }).click();
  // Four hints follow one another here, each closed by a button of the same name.
  for (let step = 0; step < 4; step += 1) await press(page, '我知道了');
  await expect(page.getByRole('button', { name: /寒假主持营.*分享时间/ })).toBeVisible();

  await page.getByRole('button', { name: '海报', exact: true }).first().click();
  // The button is held for 900 ms, as a long press, after which 保存相册 is offered.
  await page.getByRole('button', { name: '保存海报' }).click({ delay: 900 });
  const download = page.waitForEvent('download');
  await press(page, '保存相册');
  expect((await download).suggestedFilename()).toMatch(/\.png$/);
});
