/*
 * Runs two journeys as an admin, each on a fresh server: one creates a department and looks it up
 * on another screen, the other writes the record of a talk and filters for it. Both compare what a
 * list shows after saving with what was typed, so the saved data has to make the whole way to the
 * server and back.
 */
import { expect, test } from '@playwright/test';
import { freshServer, logInAs, openTile, press } from './steps';

test.beforeEach(freshServer);

test('a department is created and found in the directory', async ({ page }) => {
  await logInAs(page, 'admin');
  await openTile(page, '部门管理');
  await press(page, '新增');
  await page.getByPlaceholder('请输入部门名称').fill('英语教研组');
  await press(page, '保存');
  // No parent department is chosen yet, so this save must end in an alert. Several alerts may
  // match, and an assertion on more than one element would fail, hence first().
  await expect(page.getByRole('alert').filter({ hasText: '请选择上级部门' }).first()).toBeVisible();
  await page.getByRole('button', { name: /所属上级/ }).click();
  await page.getByRole('dialog', { name: '选择所属上级' }).getByText('教研院').click();
  await page.getByPlaceholder('请输入部门简介...').fill('研发英语绘本课程');
  for (const name of ['临沂', '启用']) await page.getByRole('radio', { name }).click();
  await press(page, '保存');
  await expect(page.getByRole('button', { name: /^英语教研组/ })).toBeVisible();
  await page.goBack();

  await openTile(page, '总部职能');
  await press(page, '部门切换');
  await page.getByRole('radio', { name: '英语教研组' }).click();
  await expect(page.getByText('研发英语绘本课程')).toBeVisible();
  await expect(page.getByText('部门成员（0）')).toBeVisible();
});

test('the record of a talk is written and filtered', async ({ page }) => {
  // A locator is looked up anew at each use, so this one finds 3 cards, then 4 after the save and
  // 1 after the filter.
  const cards = page.getByRole('button').filter({ hasText: '回访人：' });
  await logInAs(page, 'admin');
  await openTile(page, '盟校沟通记录');
  await page.getByRole('tab', { name: '盟校' }).click();
  await expect(cards).toHaveCount(3);
  await press(page, '新建');
  await page.getByRole('radio', { name: '盟校' }).click();
  await page.getByRole('button', { name: /请选择盟校名称/ }).click();
  await page.getByText('(周明远)').click();
  await expect(page.getByPlaceholder('请输入沟通校长')).toHaveValue('周明远');
  await page.getByPlaceholder('请输入沟通内容').fill('商定春季教师培训的日期');
  await press(page, '保存');
  await expect(cards).toHaveCount(4);

  await press(page, '筛选');
  await page.getByPlaceholder('请输入沟通内容').fill('教师培训');
  await press(page, '确定');
  await expect(cards).toHaveCount(1);
  await expect(cards).toContainText('盟校：杭州市西湖区澄屿西溪教育培训学校内容：商定春季教师培训的日期');
});
