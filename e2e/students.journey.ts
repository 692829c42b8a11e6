/*
 * Plays three journeys of a principal through the student screens: adding and editing a student
 * who shares a name, changing a student's class with an attachment, and taking a member out of a
 * class. The steps go through the visible interface, and each journey looks for its effect on a
 * screen reached afterwards. Rules for the server delay single answers, so that the form and the
 * save are tried while data is still on its way. The fixed counts of rows and members rely on
 * freshServer having run before each test.
 */
import { expect, type Page, test } from '@playwright/test';
import { addPhoto, freshServer, logInAs, openTile, press, serverRule } from './steps';

/**
 * A locator is looked up again at each use, so it still works after the list has been drawn anew.
 */
const row = (page: Page, name: RegExp) => page.getByRole('button', { name });

/** Leaves the screen with that title, and waits until it has closed. */
async function leave(page: Page, title: string) {
  // Retries until exactly one heading matches, so the tap isn't made while no screen or two
  // screens with this title are in the page.
  await expect(page.getByRole('heading', { name: title })).toHaveCount(1);
  await press(page, '返回');
}

test.beforeEach(freshServer);

test('a new student has a namesake, is somebody else, and is edited without losing anything', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '学员管理');
  await press(page, '更多');
  await press(page, '新增学员');
  await page.getByPlaceholder('请输入姓名').fill('吴梓睿');
  await page.getByPlaceholder('请输入联系电话').fill('13912345678');
  await page.getByPlaceholder('请输入学校').fill('西湖小学');
  // Ends typing, and adds nothing at the cursor.
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('Enter');
  await page.getByPlaceholder('请输入备注').fill('对花生过敏');
  await press(page, '保存');

  // The name is taken, so saving leads to a question. “是” asks for a choice from the existing
  // students, and “否” then keeps the new one as a separate person, which makes two rows.
  await expect(page.getByText(/^该姓名学员基本信息已存在/)).toBeVisible();
  await press(page, '是');
  await expect(page.getByText('请从列表中选择学员')).toBeVisible();
  await press(page, '否');
  await expect(row(page, /吴梓睿/)).toHaveCount(2);

  // The list has only some of a student's data, so the form waits for the rest.
  await serverRule({ path: 'sso/pc_StudentArchivesInfo', delay: 800, times: 1 });
  // The phone number tells the new student from the namesake. The click is aimed at the name, not
  // at the middle of the row, where Playwright would click by default.
  await row(page, /吴梓睿.*13912345678/)
    .getByText('吴梓睿')
    .click();
  await press(page, '编辑');
  // Retries until the delayed answer has filled the form, so the name is changed in a complete
  // form.
  await expect(page.getByPlaceholder('请输入学校')).toHaveValue('西湖小学');
  await page.getByPlaceholder('请输入姓名').fill('吴梓瑞');
  await press(page, '保存');
  // The last character is now 瑞, so the pattern no longer fits the namesake 吴梓睿.
  await expect(row(page, /吴梓瑞/)).toBeFocused();
  await row(page, /吴梓瑞/)
    .getByText('吴梓瑞')
    .click();
  // The note was typed when the student was created and not touched while editing, so it shows
  // that the second save kept it.
  await expect(page.getByText('对花生过敏')).toBeVisible();
});

test('a student changes class with an attachment, and the archive says so', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '学员异动');
  await page.getByPlaceholder('请输入姓名').fill('周沐瑶');
  await page.keyboard.press('Enter');
  await expect(page.getByText('搜索结果：共1条')).toBeVisible();
  await row(page, /周沐瑶/).click();
  await press(page, '转班');
  await row(page, /^当前班级/).click();
  await row(page, /^珠心算周末提高班/).click();
  await row(page, /^转班为/).click();
  await press(page, '搜索');
  await page.getByPlaceholder('搜索班级名称').fill('启蒙');
  await page.keyboard.press('Enter');
  // A class that doesn't fit the search has to disappear first; otherwise the next click could hit
  // a list that is about to be replaced.
  await expect(row(page, /^小楷入门班/)).toHaveCount(0);
  await row(page, /^珠心算启蒙一班/).click();

  // The save waits for the picture that is still uploading.
  await serverRule({ path: 'dr/UploadDRFiles', delay: 1000, times: 1 });
  await addPhoto(page, { name: 'consent.png', mimeType: 'image/png', buffer: await page.screenshot() });
  // Either state is right: the upload may still be running or already be over when this looks.
  await expect(page.getByRole('progressbar', { name: /上传中/ }).or(row(page, /查看图片/))).toBeVisible();
  await press(page, '提交');
  await expect(page.getByText('班级由 珠心算周末提高班 转为 珠心算启蒙一班')).toBeVisible();
  // Starts listening before the tap that sends the request. Started after it, the wait could miss
  // the request and run into its timeout.
  const save = page.waitForRequest(
    (request) => request.method() === 'POST' && /SaveStudentChangeCourse/.test(request.url()),
  );
  await press(page, '确定');
  // The path in the request shows that the save carried the uploaded picture, although “提交” was
  // tapped right after adding it.
  expect((await save).postDataJSON().filePath).toMatch(/\.png$/);

  await expect(page.getByText('提交成功')).toBeVisible();
  await leave(page, '学员异动');
  await press(page, '清除结果');
  // Clearing the results keeps the name that was searched for.
  await expect(page.getByRole('textbox', { name: '姓名' })).toHaveValue('周沐瑶');
  await leave(page, '学员异动');
  await openTile(page, '学员档案');
  await row(page, /周沐瑶/).click();
  await expect(page.getByText('退班', { exact: true })).toBeVisible();
  await expect(page.getByText(/\/珠心算启蒙一班$/)).toBeVisible();
  await page.getByRole('tab', { name: '异动' }).click();
  await expect(page.getByText('异动类型：转班')).toBeVisible();
});

test('a member is taken out of a class from their archive', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '班级管理');
  await row(page, /珠心算启蒙一班/).click();
  // The count before the removal gives the later 7/15 its meaning: exactly one member has gone.
  await expect(page.getByText('班级成员：8/15人')).toBeVisible();
  await row(page, /何思妍/).click();
  await press(page, '移出本班');
  await press(page, '确认');
  await expect(page.getByText('班级成员：7/15人')).toBeVisible();
  await expect(row(page, /何思妍/)).toHaveCount(0);
});
