/*
 * Journeys through sign-ups and payments: a discounted payment that is edited and deleted, a lost
 * reply, a consult that turns into a sign-up, an on-the-spot sign-up, and the way from a level to
 * a class roster. signUp brings the form to a known state, the price of 2880, from which the
 * discounted amounts follow. turn and choose fill in the pickers and wait for them to close before
 * the next step. Refusals and the lost reply are set up before the save they affect.
 */
import { expect, type Page, test } from '@playwright/test';
import { freshServer, logInAs, loseReply, openTile, press, serverRule } from './steps';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Opens a field's wheel picker and selects `choice`, or the option that is selected by default. */
async function turn(page: Page, title: string, choice?: string) {
  // The button's name must begin with the title and a space, so a button that merely contains the
  // title doesn't match.
  await button(page, new RegExp(`^${title} `)).click();
  const wheel = page.getByRole('spinbutton').first();
  await expect(wheel).toBeVisible();
  if (choice) {
    await wheel.getByText(choice, { exact: true }).click();
    // The wheel must report the choice before 确定 is pressed, or the previous value could be
    // confirmed.
    await expect(wheel).toHaveAttribute('aria-valuetext', choice);
  }
  await press(page, '确定');
  // The next call takes the first spinbutton it finds, which could still be this one if the picker
  // weren't gone.
  await expect(wheel).toBeHidden();
}

async function choose(page: Page, title: string, choice?: string) {
  await button(page, new RegExp(`^${title} `)).click();
  // Names match by substring here, so the first hit is taken. Without a choice the name filter
  // drops out, and the first option is selected.
  await page.getByRole('dialog').getByRole('radio', { name: choice }).first().click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

/** Goes from the sign-up list to the payment form, and selects 珠心算 at its standard price. */
async function signUp(page: Page, name: string, phone: string) {
  await press(page, '新增');
  await press(page, '新增交费');
  await field(page, '姓名').fill(name);
  await field(page, '联系电话').fill(phone);
  await press(page, '下一步');
  await turn(page, '校区');
  await turn(page, '学期');
  await choose(page, '报名课程', '珠心算');
  await expect(field(page, '实收学费')).toHaveValue('2880');
}

test.beforeEach(freshServer);

test('a new student pays with a discount; the payment is edited and deleted', async ({ page }) => {
  await logInAs(page, 'consultant');
  await openTile(page, '报名交费');
  await signUp(page, '苏小满', '13912340001');
  await turn(page, '学费优惠', '打折');
  await field(page, '打几折').fill('8.5');
  // 8.5 stands for 85 percent of the price: 2880 × 0.85 = 2448.
  await expect(field(page, '实收学费')).toHaveValue('2448');
  // A double tap must save one payment. The card's locator is strict, so the check below fails if
  // it finds two cards.
  await button(page, '保存').dblclick();
  const card = button(page, /^苏小满/);
  await expect(card).toContainText('交纳学费：2448');

  await card.click();
  // The discount is the difference: 2880 − 2448 = 432.
  await expect(page.getByText('优惠金额：432')).toBeVisible();
  await press(page, '编辑');
  await field(page, '打几折').fill('8');
  // The new rate applies to the full price, not to the reduced one: 2880 × 0.8 = 2304.
  await expect(field(page, '实收学费')).toHaveValue('2304');
  await serverRule({ path: 'SignPay/UpdateSignupPay', refuse: '财务正在对账', times: 1 });
  await press(page, '保存');
  await expect(page.getByText('财务正在对账')).toBeVisible();
  await press(page, '保存');
  await expect(card).toContainText('交纳学费：2304');

  await card.click();
  await press(page, '删除');
  await press(page, '确定');
  await expect(page.getByRole('heading', { name: '报名交费' })).toBeVisible();
  await expect(card).toHaveCount(0);
});

test('a payment whose reply is lost is told as such, and the list shows that it stands', async ({ page }) => {
  await logInAs(page, 'consultant');
  await openTile(page, '报名交费');
  await signUp(page, '苏小满', '13912340001');
  await loseReply(page, 'SignPay/SaveSignupPay');
  await press(page, '保存');
  await expect(page.getByRole('dialog')).toContainText('操作可能已经生效');
  await press(page, '知道了');
  // The back end did get the request, so the payment is listed without a second save.
  await expect(button(page, /^苏小满/)).toContainText('交纳学费：2880');
});

test('a consult becomes a sign-up, and then shows the class', async ({ page }) => {
  await logInAs(page, 'consultant');
  await openTile(page, '咨询管理');
  await press(page, '新增');
  await choose(page, '咨询校区', '文三路校区');
  await field(page, '学员姓名').fill('江予安');
  await choose(page, '咨询类型', '介绍');
  await field(page, '联系电话').fill('13912340002');
  await press(page, '提交');
  const consult = page.getByRole('button', { name: /^江予安/ });
  await consult.click();
  await button(page, '添加回访记录').click();
  await page.getByRole('checkbox', { name: '珠心算' }).click();
  await page.getByRole('radio', { name: '报名成功' }).click();
  await press(page, '保存');
  await expect(page.getByText('回访结果：报名成功')).toBeVisible();
  await press(page, '返回');
  await expect(page.getByRole('heading', { name: '咨询管理' })).toBeVisible();
  await press(page, '返回');

  await openTile(page, '报名交费');
  // Name and phone repeat those of the consult. The last steps expect the class chosen here to
  // show up under 已报班.
  await signUp(page, '江予安', '13912340002');
  await turn(page, '班级', '珠心算启蒙一班');
  await press(page, '保存');
  await expect(button(page, /^江予安/)).toContainText('珠心算启蒙一班');
  await press(page, '返回');

  await openTile(page, '咨询管理');
  await button(page, '已报班').first().click();
  await expect(page.getByText('珠心算启蒙一班')).toBeVisible();
});

test('who signed up on the spot leaves that list only once the payment is saved', async ({ page }) => {
  await logInAs(page, 'consultant');
  await openTile(page, '现场报名');
  // The boxes give the gap between the right edge of 交费 and the left edge of 删除. With 交费 at x 200
  // and 60 wide, 删除 may start at 280 at the earliest.
  const toPay = await button(page, '交费 林沐阳').boundingBox();
  const toDelete = await button(page, '删除 林沐阳').boundingBox();
  // "删除" doesn't ask, so it stands apart.
  expect(toDelete!.x - toPay!.x - toPay!.width).toBeGreaterThanOrEqual(20);
  // Runs twice. The second run starts from the 交费 button again, so it fails if the refused payment
  // took the student off the list.
  const pay = async () => {
    await press(page, '交费 林沐阳');
    await turn(page, '校区');
    await turn(page, '学期');
    await expect(field(page, '实收学费')).toHaveValue('2880');
    await press(page, '保存');
  };
  await serverRule({ path: 'SignPay/SaveSignupPay', refuse: '本学期已停止报名', times: 1 });
  await pay();
  await expect(page.getByText('本学期已停止报名')).toBeVisible();
  await pay();
  // Seeing another student first proves that the list is on screen. The count of 0 below would
  // also hold on a screen without the list.
  await expect(button(page, '交费 许知夏')).toBeVisible();
  await expect(button(page, '交费 林沐阳')).toHaveCount(0);
});

test("a level leads to a class's roster, a name to the student's classes", async ({ page }) => {
  await logInAs(page, 'principal');
  await openTile(page, '报名管理');
  await button(page, /^珠心算 \d/).click();
  await button(page, /^启蒙一级/).click();
  await button(page, /^珠心算启蒙一班/).click();
  await expect(page.getByRole('heading', { name: '本班学员 8/15' })).toBeVisible();
  await press(page, '返回');
  // Confirms that the list of classes is back before 返回 is pressed again, so that each press
  // closes one screen.
  await expect(button(page, '所有教师')).toBeVisible();
  await press(page, '返回');
  await expect(button(page, /^练字/)).toBeVisible();
  await press(page, '搜索');
  await button(page, /^王梓萱/).click();
  await expect(page.getByText('珠心算周末提高班')).toBeVisible();
});
