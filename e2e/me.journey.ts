/*
 * Covers what users do under their own name: a principal changes a phone number, and a teacher
 * sends a feedback with a photo that an admin then reads. Both follow the data past the form that
 * saved it, to another screen or to another account. The second test changes the user within the
 * same page, so the logout has to be complete before the admin logs in.
 */
import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import { enterLogin, freshServer, logInAs, pickFromAlbum, serverRule } from './steps';

const photo = join(__dirname, '../assets/LOGO/App_Logo.png');

test.beforeEach(freshServer);

test('a refused change of the profile keeps what was typed; an accepted one shows everywhere', async ({ page }) => {
  await logInAs(page, 'principal');
  await page.getByRole('tab', { name: '我' }).click();
  await page.getByRole('button', { name: '设置' }).click();
  await page.getByRole('button', { name: /^手机号/ }).click();
  const number = page.getByRole('textbox', { name: '手机号' });
  await number.fill('13911112222');

  // Going back with an unsaved number brings up a question instead of leaving. Choosing to
  // continue must return to the same form with the number still in it.
  await page.goBack();
  await page.getByRole('button', { name: '继续编辑' }).click();
  await serverRule({ path: 'user/changeInfo', refuse: '该手机号已被使用', times: 1 });
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('该手机号已被使用')).toBeVisible();
  // Without this check a form that was emptied or reset by the refusal would go unnoticed until
  // the second save, which sends the number without typing it again.
  await expect(number).toHaveValue('13911112222');
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByRole('button', { name: '手机号 13911112222' })).toBeVisible();

  await page.goBack();
  // The account screen shows the number as well, so a change that reached the settings alone would
  // fail here.
  await page.getByRole('button', { name: /账号：principal/ }).click();
  await expect(page.getByText('13911112222')).toBeVisible();
});

test('a feedback with a photo reaches the committee', async ({ page }) => {
  await logInAs(page, 'teacher');
  await page.getByRole('tab', { name: '工作台' }).click();
  await page.getByRole('button', { name: '意见反馈' }).click();
  await page.getByRole('textbox', { name: '反馈详情' }).fill('希望课表支持按周查看');
  await page.getByRole('button', { name: /请选择反馈类型/ }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '添加图片' }).click();
  await pickFromAlbum(page, photo);
  // The file's name has to be shown before the form is submitted, or the feedback could go out
  // without its photo.
  await expect(page.getByRole('button', { name: 'App_Logo.png' })).toBeVisible();
  // The second click must not press the button that appears in the same place.
  await page.getByRole('button', { name: '提交' }).dblclick({ delay: 100 });
  await expect(page.getByText('提交成功')).toBeVisible();

  await page.goBack();
  await page.getByRole('tab', { name: '我' }).click();
  await page.getByRole('button', { name: '设置' }).click();
  await page.getByRole('button', { name: '退出登录' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await enterLogin(page, 'admin');
  await page.getByRole('tab', { name: '工作台' }).click();
  await page.getByRole('button', { name: '决策委员会' }).click();
  const sent = page.getByRole('button', { name: /希望课表支持按周查看/ });
  // The mark must be there before the feedback is opened; otherwise its absence at the end would
  // say nothing about reading.
  await expect(sent.getByLabel('未读')).toBeVisible();
  await sent.click();
  await expect(page.getByRole('button', { name: '图片 1' })).toBeVisible();
  await page.goBack();
  await expect(sent.getByLabel('未读')).toBeHidden();
});
