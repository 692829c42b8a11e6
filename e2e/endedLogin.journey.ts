/*
 * Checks what is left of a login once it is over. The first test lets the server answer one
 * request with 401 and expects the login screen and a cleared badge. The second holds back a save,
 * ends the login from another page, logs in a different user and then lets the save fail, so its
 * outcome arrives in the wrong session.
 */
import { expect, type Route, test } from '@playwright/test';
import { addPhoto, enterLogin, freshServer, logInAs, logOut, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);

test('a login that the server has ended says so on the login screen, and takes its count off the icon', async ({
  page,
}) => {
  // The script runs before the page's own ones at each load, so the app finds the replaced
  // function. sessionStorage keeps the count even if the page is loaded again.
  await page.addInitScript(() => {
    navigator.setAppBadge = async (count) => sessionStorage.setItem('badge', String(count));
  });
  const badge = () => page.evaluate(() => sessionStorage.getItem('badge'));
  await logInAs(page, 'principal');
  await page.getByRole('tab', { name: '我' }).click();
  // A count above zero has to be there first, or the '0' at the end would prove nothing.
  await expect.poll(badge).toMatch(/^[1-9]/);
  await serverRule({ path: 'teach/teachClassRoomList', status: 401 });
  await openTile(page, '教室管理');
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible();
  await expect(page.getByText('认证超时,请重新登!')).toBeVisible();
  await expect.poll(badge).toBe('0');
});

test('the next user is neither blocked by a save of the former one nor told of it', async ({ page, context }) => {
  await logInAs(page, 'admin');
  await openTile(page, '盟校信息');
  await page.getByText('青岛市崂山区澄屿海风教育培训学校').click();
  await press(page, '学校资质');
  await press(page, '编辑');
  await page.getByPlaceholder('办证情况').fill('办学许可证已续期');
  await addPhoto(page);
  // The promise hands over the route of the save unanswered, so the request hangs until
  // save.abort() below. Other requests go on as usual.
  const saving = new Promise<Route>((held) =>
    page.route('**/API-1.0/**', (route) =>
      route.request().postData()?.includes('已续期') ? held(route) : route.fallback(),
    ),
  );
  await press(page, '保存');
  const save = await saving;

  // Pages of one context share their storage, so logging out here ends the login of the first page
  // too, while its save still hangs.
  const other = await context.newPage();
  await other.goto('/');
  await other.getByRole('button', { name: '跳过' }).click();
  await logOut(other);
  await other.close();
  await enterLogin(page, 'teacher');
  await page.getByRole('tab', { name: '我' }).click();

  await save.abort();
  await page.getByText('设置', { exact: true }).click();
  await expect(page.getByText('服务协议')).toBeVisible();
  // Checked at once and not with a retrying assertion, because a toast would disappear by itself.
  expect(await page.getByText(/提交中|操作可能已经生效/).count()).toBe(0);
});
