/*
 * Has a principal create a term and a course team through their forms, and checks where the
 * keyboard focus goes after an edit. Both creating tests first save an incomplete form to see the
 * message, then complete it and open the new entry from the list. Dates are counted from the
 * current day, so the tests don't depend on the year they run in, except for the existing term
 * that the keyboard test edits.
 */
import { expect, type Page, test } from '@playwright/test';
import { freshServer, logInAs, openTile, press, serverRule } from './steps';

/** Selects today's date, some years later, in an empty field. */
async function chooseDay(page: Page, field: string, years: number) {
  await page.getByRole('button', { name: field }).click();
  const wheel = page.getByRole('spinbutton', { name: '年' });
  // Goes one year per key press and waits for the wheel to show it before the next press, so that
  // no press is lost. With years = 2 in 2026 it expects 2027, then 2028.
  for (let year = 1; year <= years; year += 1) {
    await wheel.press('ArrowDown');
    await expect(wheel).toHaveAttribute('aria-valuetext', new RegExp(`^${new Date().getFullYear() + year}`));
  }
  await press(page, '确定');
}

test.beforeEach(freshServer);

test('a principal creates a term with a day off and finds it again', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '学期管理');
  await press(page, '新增');
  await page.getByPlaceholder('请输入学期名称').fill('暑期集训');
  await press(page, '保存');
  await expect(page.getByText('请选择开课起始时间')).toBeVisible();
  // The term starts two years from today and ends three years from today, so the end is a year
  // after the start.
  await chooseDay(page, '学期起始时间', 2);
  await chooseDay(page, '学期结束时间', 3);

  await page.getByRole('radiogroup', { name: '是否跳过日期？' }).getByRole('radio', { name: '是' }).click();
  await press(page, '添加日期');
  // Each month has a 28th, so one can be found whichever month is shown. Days that can't be chosen
  // are left out by disabled: false.
  const dayOff = page.getByRole('button', { name: /-28\b/, disabled: false }).first();
  // Keeps the first ten characters of the label, the length of a date such as 2028-09-28. It is
  // read before the calendar closes.
  const day = (await dayOff.getAttribute('aria-label'))?.slice(0, 10);
  await dayOff.click();
  await press(page, '确定');
  await serverRule({ path: 'teach/saveTeachQuarter', refuse: '该学期名称已存在', times: 1 });
  await press(page, '保存');
  await expect(page.getByText('该学期名称已存在')).toBeVisible();
  await press(page, '保存');

  await page.getByRole('button', { name: /暑期集训\s*学期时间/ }).click();
  // A single day off is shown as a range that starts and ends on the same day.
  await expect(page.getByText(`${day} ~ ${day}`)).toBeVisible();
});

test('a principal creates a course team and finds it with its members', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '课程组管理');
  await press(page, '新增');
  await page.getByPlaceholder('请输入课程组名称').fill('绘画教研组');
  await press(page, '保存');
  await expect(page.getByText('课程必选')).toBeVisible();
  // The blank after 课程 keeps the pattern from matching a name that goes on directly, such as 课程组.
  await page.getByRole('button', { name: /^课程 / }).click();
  await page.getByRole('radio', { name: '绘画' }).click();
  await page.getByRole('button', { name: /^负责人/ }).click();
  await page.getByPlaceholder('搜索...').fill('思涵');
  await page.getByRole('radio', { name: '陈思涵' }).click();
  await page.getByRole('button', { name: /^成员/ }).click();
  for (const name of ['陈思涵', '吴子墨']) await page.getByRole('checkbox', { name }).click();
  // Takes the last “保存” in the page for the chosen members; the press after it saves the team
  // itself.
  await page.getByRole('button', { name: '保存' }).last().click();
  await press(page, '保存');

  await page.getByRole('button', { name: /绘画教研组\s*2个/ }).click();
  await expect(page.getByText('吴子墨').last()).toBeVisible();
});

test('who uses a keyboard goes on where a form was opened', async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '学期管理');
  // The pattern leaves the end of the name open, so the same locator can find the button after the
  // term has got its longer name.
  const edit = page.getByRole('button', { name: /^编辑 2026夏季学期/ });
  // Pressing a key on a locator focuses it first, so the form is opened from this button without a
  // pointer.
  await edit.press('Enter');
  await page.getByPlaceholder('请输入学期名称').fill('夏季学期一');
  await page.getByRole('button', { name: '保存' }).press('Enter');
  await page.getByRole('button', { name: '确认' }).press('Enter');
  // The dialogs must be gone before the focus is checked, as it can only return to the list then.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(edit).toBeFocused();
});
