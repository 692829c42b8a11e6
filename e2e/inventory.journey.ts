/*
 * Moves abaci out of the warehouse and back as the storekeeper, and compares the stock before and
 * after. The helpers assume a place: expectAbaci starts on the workbench and ends there through
 * leave, so it can stand between any two documents. The amounts build on the 40 abaci of a fresh
 * server, which is why it is set up before each test.
 */
import { expect, type Page, test } from '@playwright/test';
import { freshServer, logInAs, openTile, press } from './steps';

const ABACUS = '十七档五珠算盘';

async function chooseWarehouse(page: Page) {
  await page.getByRole('button', { name: /^仓库/ }).click();
  await page.getByRole('radio', { name: '教材总仓' }).click();
}

/** Goes back from a list to the workbench. */
async function leave(page: Page, title: string) {
  // With an array the assertion demands exactly one heading. It so waits until the form's heading
  // is gone and the list's is alone, and the press can't hit a screen that is on its way out.
  await expect(page.getByRole('heading')).toHaveText([title]);
  await press(page, '返回');
}

async function expectAbaci(page: Page, count: number) {
  await openTile(page, '即时库存');
  await expect(page.getByText(`${ABACUS}仓库：教材总仓库存：${count}`, { exact: true })).toBeVisible();
  await leave(page, '即时库存');
}

test.beforeEach(freshServer);

test('a class gets its package and returns part of it', async ({ page }) => {
  await logInAs(page, 'store');
  await expectAbaci(page, 40);

  await openTile(page, '领用管理');
  await press(page, '新增');
  await press(page, '领用 珠心算启蒙一班');
  await chooseWarehouse(page);
  await page.getByRole('radio', { name: '珠心算学具包' }).click();
  for (const name of ['吴梓睿', '徐可馨', '孙嘉树']) await page.getByRole('checkbox', { name }).click();
  // A double click must not hand out the packages twice, hence exactly one document in the list
  // below.
  await page.getByRole('button', { name: '确定' }).dblclick();
  await expect(page.getByRole('button', { name: /领用资料包：3/ })).toHaveCount(1);
  await leave(page, '领用管理');
  // Three students get one package each, with one abacus in it: 40 - 3 = 37.
  await expectAbaci(page, 37);

  await openTile(page, '领用退回');
  await press(page, '新增');
  await press(page, '退领 珠心算启蒙一班');
  for (const name of ['吴梓睿', '孙嘉树']) await page.getByRole('checkbox', { name }).click();
  await press(page, '确定');
  await expect(page.getByText('退领资料包：2')).toBeVisible();
  await leave(page, '领用退回');
  // Two of the three packages come back: 37 + 2 = 39.
  await expectAbaci(page, 39);
});

test('an outbound document asks for too much, is kept as a draft, corrected and audited', async ({ page }) => {
  await logInAs(page, 'store');
  await openTile(page, '其他出库');
  await press(page, '新增');
  await chooseWarehouse(page);
  await press(page, '添加物品');
  await press(page, `加入 ${ABACUS}`);
  await press(page, '确定');
  // The same locator serves the reopened draft further down, since it is looked up anew at each
  // use.
  const quantity = page.getByRole('textbox', { name: `数量 ${ABACUS}` });
  await quantity.fill('50');
  await page.getByPlaceholder('在此处输入...').fill('比赛用具');
  await press(page, '保存并审核');
  await expect(page.getByText(`${ABACUS}库存不足，当前库存 40`)).toBeVisible();
  // The refusal must leave the typed quantity as it is, although it exceeds the 40 in stock.
  await expect(quantity).toHaveValue('50');
  await press(page, '暂存');
  // The form shows the remark too, so the quantity is checked to know that the list has the draft.
  await expect(page.getByText('数量：50')).toBeVisible();
  await expect(page.getByText('备注：比赛用具')).toHaveCount(1);

  await page
    .getByRole('button', { name: /^编辑 / })
    .first()
    .click();
  await expect(page.getByRole('heading', { name: '其他出库-编辑' })).toBeVisible();
  await quantity.fill('12');
  await press(page, '保存并审核');
  await expect(page.getByText('数量：12')).toBeVisible();
  await leave(page, '其他出库');
  // The stock fell by the audited 12 alone, 40 - 12 = 28; neither the refused attempt nor the
  // draft of 50 took anything.
  await expectAbaci(page, 28);
});
