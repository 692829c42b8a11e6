/*
 * An administrator adds a function and an employee to a role, logs out, and the employee logs in
 * to find the menu changed. The second login uses enterLogin, because logOut already ends at the
 * login screen.
 */
import { expect, test } from '@playwright/test';
import { enterLogin, freshServer, logInAs, logOut, openTile } from './steps';

test.beforeEach(freshServer);

test('whoever is given a role finds its functions in the menu at the next login', async ({ page }) => {
  await logInAs(page, 'admin');
  await openTile(page, '角色管理');
  await page.getByText('信息部值班').click();
  await page.getByRole('button', { name: '编辑' }).click();

  // Opening and closing a group changes nothing; selecting one checkbox grants one function.
  const group = page.getByRole('dialog').getByRole('button', { name: /^盟校体系管理/ });
  // Two clicks leave the group open again, so the checkbox inside can be reached.
  for (const _ of ['close', 'open']) await group.click();
  await page.getByRole('checkbox', { name: /^员工管理/ }).click();
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.getByRole('button', { name: '选择员工' }).click();
  await page.getByRole('checkbox', { name: '沈若溪' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('功能权限:5个   已授权:2人')).toBeVisible();
  await page.goBack();

  await logOut(page);
  await enterLogin(page, 'hq');
  await page.getByRole('tab', { name: '工作台' }).click();
  for (const name of ['员工管理', '账号管理']) await expect(page.getByRole('button', { name })).toBeVisible();
  // Checked after the granted functions are visible, since a menu that hasn't loaded would hide
  // these too.
  for (const name of ['角色管理', '课程授权']) await expect(page.getByRole('button', { name })).toBeHidden();
});
