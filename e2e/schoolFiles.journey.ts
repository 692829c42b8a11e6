/*
 * Journeys through a school's records at headquarters. One saves a qualification while its picture
 * is still uploading, then edits it again and checks that the picture is sent along. The other
 * double-taps where a second tap could hit a different button, and collects the writing requests
 * to prove that none was sent.
 */
import { expect, test } from '@playwright/test';
import { addPhoto, freshServer, logInAs, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);

test("headquarters notes a school's first qualification with a picture, and then adds to it", async ({ page }) => {
  await logInAs(page, 'admin');
  await openTile(page, '盟校信息');
  await page.getByText('青岛市崂山区澄屿海风教育培训学校').click();
  await press(page, '学校资质');
  await expect(page.getByText('无', { exact: true })).toHaveCount(4);

  await press(page, '编辑');
  await page.getByPlaceholder('办证情况').fill('办学许可证已续期');
  // The save is pressed while the picture is uploading, and waits for it.
  await serverRule({ path: 'Admin/UploadFile', delay: 1000, times: 1 });
  await addPhoto(page);
  await expect(page.getByRole('progressbar', { name: '(1/1)上传中...' })).toBeVisible();
  await press(page, '保存');
  await expect(page.getByPlaceholder('办证情况')).toBeHidden();
  const picture = page.getByRole('button', { name: /\.png$/ }).locator('img');
  // An address under /uploads/ shows that the picture comes from the back end. It is read below
  // without waiting, so this check comes first.
  await expect(picture).toHaveAttribute('src', /\/uploads\//);
  const address = await picture.getAttribute('src');

  await press(page, '编辑');
  await press(page, '添加业绩情况');
  await page.getByPlaceholder('业绩情况').last().fill('在读学员突破三百人');
  const update = page.waitForRequest(/UpdateOrganizationQualificationsList/);
  await press(page, '保存');
  expect((await update).postDataJSON().CommAttachment).toMatchObject([
    { DocType: 'image', RelativeUrl: new URL(address ?? '').pathname },
  ]);
  await expect(page.getByPlaceholder('办证情况')).toBeHidden();
  await expect(page.getByText('在读学员突破三百人')).toBeVisible();
  await expect(page.getByText('办学许可证已续期')).toBeVisible();
});

test('a double tap opens a record without deleting it, and edits it without saving it', async ({ page }) => {
  const writes: string[] = [];
  // Listens before the first tap and notes requests to delete or update an address, whether they
  // succeed or not.
  page.on('request', (request) => /(Del|Update)OrganizationAddress/.test(request.url()) && writes.push(request.url()));
  await logInAs(page, 'admin');
  await openTile(page, '盟校信息');
  await page.getByText('杭州市西湖区澄屿西溪教育培训学校').last().click();
  await press(page, '通讯录');
  const card = page.getByRole('button', { name: /孙佳怡/ });
  await card.hover();
  // The window is made so low that "删除" appears where the card is.
  const { x = 0, y = 0 } = (await card.boundingBox()) ?? {};
  // With the card at y 300 the window is 370 high and the tap at 340, which is 30 pixels above the
  // lower edge.
  await page.setViewportSize({ width: 375, height: Math.round(y) + 70 });
  // Taps a point, not an element, so the second tap hits whatever has appeared there by then.
  await page.mouse.dblclick(x + 150, y + 40);
  await page.getByRole('button', { name: '编辑', exact: true }).dblclick();
  await press(page, '取消');
  await expect(card).toBeVisible();
  expect(writes).toEqual([]);
});
