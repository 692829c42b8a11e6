/*
 * Takes a teacher through a lesson's roll call, picture and comment, and a principal through
 * deleting a lesson with an unsaved change. The first test sets the page's clock before logging
 * in, because the roll call depends on the time of day. Its last part opens the lesson's record,
 * where the results of the earlier steps have to appear together. The server is reset before each
 * test and once more at the end.
 */
import { expect, type Page, test } from '@playwright/test';
import { addPhoto, freshServer, logInAs, openTile, press, serverRule } from './steps';

/**
 * The exact match matters: “上课” alone is part of several names, such as “全部上课”.
 */
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });

test.beforeEach(freshServer);
test.afterAll(freshServer);

test('a teacher takes the roll, is refused once, adds a picture and a comment, and finds all in the record', async ({
  page,
}) => {
  // The roll call opens half an hour before the lesson.
  await page.clock.setSystemTime(new Date().setHours(21, 0));
  await logInAs(page, 'teacher');
  await page.getByRole('tab', { name: '课表' }).click();
  await page.getByRole('button', { name: '记上课' }).first().click();
  await expect(box(page, '王梓萱 上课')).toBeVisible();
  // Nobody is marked yet, so there is nothing to submit.
  await expect(page.getByRole('button', { name: '保存并提交' })).toBeDisabled();
  // Marks everybody first and the one on leave afterwards, so the mark for all can't replace the
  // single one.
  await box(page, '全部上课').click();
  await box(page, '李沐宸 请假').click();

  await serverRule({ path: 'teach/SaveTeacherScheduleStudents', refuse: '课时不足，请先续费', times: 1 });
  await press(page, '保存并提交');
  await expect(page.getByText('课时不足，请先续费')).toBeVisible();
  // A refused save must leave the marks as they were, since the next press submits them unchanged.
  await expect(box(page, '李沐宸 请假')).toBeChecked();
  await press(page, '保存并提交');
  await expect(page.getByText('点名完成')).toBeVisible();

  await press(page, '课堂表现');
  await expect(page.getByText('李沐宸(请假)')).toBeVisible();
  await addPhoto(page);
  await box(page, '精选').click();
  await press(page, '保存');

  await press(page, '课后点评');
  await expect(page.getByText('还没有点评记录')).toBeVisible();
  await press(page, '王梓萱');
  for (const score of ['综合评分5星', '课堂表现4星', '作业成绩3星'])
    await page.getByRole('radio', { name: score }).click();
  await page.getByPlaceholder('请输入对王梓萱学员的评语').fill('心算又快又准');
  await press(page, '保存');
  // One of the nine students now has a comment, so eight are left.
  await expect(page.getByText('待点评人数：8')).toBeVisible();
  await press(page, '返回');

  await openTile(page, '课堂表现');
  // One name gathers the results: 9/8 with one student on leave, a picture uploaded, and one
  // student commented on.
  await page
    .getByRole('button', { name: /珠心算周末提高班.*9\/8.*上传课堂图片：是.*已课后点评：1/ })
    .first()
    .click();
  await expect(page.getByText('心算又快又准')).toBeVisible();
  await expect(page.getByRole('button', { name: '查看图片' })).toHaveCount(1);
});

test('a lesson that was being changed is deleted without a question about the change', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '排课管理');
  await page.getByRole('button', { name: /^珠心算/ }).click();
  await page.getByRole('tab', { name: '进阶' }).click();
  await page.getByRole('button', { name: /进阶三级/ }).click();
  const lessons = page.getByRole('button', { name: /学生:/ });
  await expect(lessons.first()).toBeVisible();
  await lessons.last().click();
  await press(page, '编辑');
  await page.getByRole('button', { name: /^主讲教师/ }).click();
  await page.getByRole('radio', { name: '何雨桐' }).click();
  // The new teacher hasn't been saved at this point. The single “确认” below answers the question
  // about deleting, and success must follow without another one.
  await press(page, '删除');
  await press(page, '确认');
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(page.getByRole('button', { name: '切换层级' })).toBeVisible();
});
