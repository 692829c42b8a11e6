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
  // The save is pressed while the picture is on its way, and waits for it.
  await serverRule({ path: 'Admin/UploadFile', delay: 1000, times: 1 });
  await addPhoto(page);
  await expect(page.getByRole('progressbar', { name: '(1/1)上传中...' })).toBeVisible();
  await press(page, '保存');
  await expect(page.getByPlaceholder('办证情况')).toBeHidden();
  const picture = page.getByRole('button', { name: /\.png$/ }).locator('img');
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
