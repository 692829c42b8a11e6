/*
 * Drives the class screens as a principal in one long test: it creates a class for twelve
 * students, lets one in and plans eight lessons. freshServer runs first, and the steps depend on
 * their order, since the later ones find the class by the name and the count that the earlier ones
 * left.
 */
import { expect, test } from '@playwright/test';
import { choose, freshServer, logInAs, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);

test('a principal creates a class, adds a student whose name is known, and schedules lessons', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '班级管理');

  // The current term depends on today's date.
  const term = (
    await page
      .getByText(/^学期：/)
      .first()
      .innerText()
  ).slice(3);
  await press(page, '新增');
  await choose(page, '校区', '文三路校区');
  await choose(page, '学期', term);
  await page.getByRole('button', { name: '课程' }).click();
  await press(page, '确定');
  await page.getByPlaceholder('请输入班级名称').fill('冬季冲刺班');
  await page.getByPlaceholder('请输入人员额度').fill('12');
  await choose(page, '负责老师', '陈思涵');
  // The refusal holds for one request: the first save shows its reason, and the second, with
  // nothing filled in again, must succeed.
  await serverRule({ path: 'course/saveTeachClass', refuse: '学期已结束', times: 1 });
  await press(page, '保存');
  await expect(page.getByText('学期已结束')).toBeVisible();
  await press(page, '保存');
  await expect(page.getByRole('heading', { name: '班级管理' })).toBeVisible();

  // The 0/12 in the name proves that the limit typed above was stored and that the class starts
  // empty.
  await page.getByRole('button', { name: /冬季冲刺班.*0\/12人/ }).click();
  await press(page, '学员进班');
  await press(page, '新生进班');
  await page.getByPlaceholder('请输入姓名').fill('吴梓睿');
  await page.getByPlaceholder('请输入联系电话').fill('13912345678');
  await press(page, '保存');
  await expect(page.getByText(/^该姓名学员基本信息已存在/)).toBeVisible();
  await page.getByRole('radio').click();
  await press(page, '是');
  await expect(page.getByText('班级成员：1/12人')).toBeVisible();

  await press(page, '排课');
  await press(page, '添加上课时间段');
  await press(page, '确定');
  await choose(page, '所在教室', '101 算盘教室');
  await page.getByRole('button', { name: '第一节课日期' }).click();
  await press(page, '确定');
  await page.getByPlaceholder('请输入上课次数').fill('8');
  await press(page, '保存');
  // The class keeps its one student, so 1/12 is the same count as before the lessons were planned.
  await expect(page.getByRole('button', { name: /冬季冲刺班.*1\/12人/ })).toBeVisible();
  await expect(page.getByText('总课时：8')).toBeVisible();
});
