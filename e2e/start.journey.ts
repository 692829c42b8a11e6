/*
 * Journeys through starting the app, logging in and out, switching organisations, going back and
 * loading screens. They use firstStart and enterLogin where the login doesn't lead straight to
 * Home, and logInAs where it does. Two journeys open a second tab in the same browser context,
 * which shares the stored login, and check that one tab follows the other. The last two intercept
 * the app's own script files, which has to happen before a screen is opened for the first time.
 */
import { expect, test } from '@playwright/test';
import { enterLogin, firstStart, freshServer, logInAs, logOut, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);

test('a new user agrees, reads the guide, logs in and stays logged in', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('link', { name: '《澄屿教育用户注册协议》' }).click();
  await expect(page.getByText('十五、【争议的解决与联系方式】')).toBeAttached();
  await page.getByRole('button', { name: '取消' }).click();
  await page.getByRole('button', { name: '不同意并退出' }).click();
  // Going back on the refusal must not count as consent: firstStart loads the page again and
  // expects the button 同意并继续.
  await page.getByRole('button', { name: '我再想想' }).click();

  await firstStart(page);
  await enterLogin(page, 'principal');
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();

  // After the reload no guide and no login screen may come between, since nothing is pressed
  // before Home is expected.
  await page.reload();
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();
});

test('a refused login says why and keeps what was typed', async ({ page }) => {
  await firstStart(page);
  const [account, password] = [page.getByPlaceholder('请输入账号'), page.getByPlaceholder('请输入密码')];
  await account.fill('principal');
  // Differs from the right password in its last digit. It isn't judged until the agreement is
  // ticked, so the first attempt only brings up the alert.
  await password.fill('Demo2027');
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await expect(page.getByRole('alert')).toContainText('我已阅读并同意');

  await page.getByRole('checkbox').click();
  await password.press('Enter');
  await expect(page.getByText('账号或密码错误')).toBeVisible();
  // Both fields must survive the refusal, so that correcting the password alone is enough below.
  await expect(account).toHaveValue('principal');
  await expect(password).toHaveValue('Demo2027');

  await password.fill('Demo2026');
  await password.press('Enter');
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();
});

test('a weak password is changed before the first login', async ({ page }) => {
  await firstStart(page);
  await enterLogin(page, 'first', '502731');
  await page.getByRole('button', { name: '更改', exact: true }).click();
  const [typed, repeated] = [page.getByPlaceholder('新密码', { exact: true }), page.getByPlaceholder('确认新密码')];
  // Has the same eight characters as the second attempt except for the capital letter, and that
  // makes the difference between refused and accepted.
  await typed.fill('abcdefg1');
  await repeated.fill('abcdefg1');
  await repeated.press('Enter');
  await expect(page.getByText('密码长度需在8位以上')).toBeVisible();

  await typed.fill('Abcdefg1');
  await repeated.fill('Abcdefg1');
  await repeated.press('Enter');
  await expect(page.getByText('更改密码成功，请重新登录系统')).toBeVisible();
  // The form for the new password must be gone before the login screen beneath it is filled in
  // again.
  await expect(typed).toBeHidden();
  await enterLogin(page, 'first', 'Abcdefg1');
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();
});

test('who works in two schools says first where to work', async ({ page }) => {
  await firstStart(page);
  // logInAs wouldn't do here, because it waits for Home, and this account has to choose a school
  // first.
  await enterLogin(page, 'choose');
  await expect(page.getByText('轻触头像选择平台进入')).toBeVisible();
  await page.getByRole('button', { name: /锦官/ }).click();
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();
});

test('another organisation opens at Home; a refused switch says why', async ({ page }) => {
  await logInAs(page, 'hq');
  await page.getByRole('tab', { name: '我' }).click();
  await page.getByRole('button', { name: '切换平台' }).click();
  await serverRule({ path: 'user/OrganizationSwitchByUser', refuse: '该平台正在维护', times: 1 });
  await page.getByRole('button', { name: /锦官/ }).click();
  await expect(page.getByText('该平台正在维护')).toBeVisible();
  // Pressed again without reopening anything, so the refusal must leave the list of organisations
  // open.
  await page.getByRole('button', { name: /锦官/ }).click();
  // The list has to close before the tab is pressed, and the name shown there then belongs to the
  // new organisation.
  await expect(page.getByText('轻触头像选择平台进入')).toBeHidden();
  await page.getByRole('tab', { name: '我' }).click();
  await expect(page.getByText(/锦官/).first()).toBeVisible();
});

test('who may enter no organisation is told so and can log out', async ({ page }) => {
  await firstStart(page);
  await enterLogin(page, 'closed');
  await expect(page.getByText('盟校功能暂未开放!')).toBeVisible();
  await page.getByRole('button', { name: '退出登录' }).click();
  // Logging out keeps the account name in the field.
  await expect(page.getByPlaceholder('请输入账号')).toHaveValue('closed');
});

test('the back button closes the top screen, and leaves the app only when pressed twice', async ({ page }) => {
  // Gives the browser's history an entry before the app, so that leaving the app can be recognised
  // by the address.
  await page.goto('about:blank');
  await logInAs(page, 'principal');
  await page.getByRole('tab', { name: '我' }).click();
  await page.getByText('设置', { exact: true }).click();
  await expect(page.getByText('服务协议')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('服务协议')).toBeHidden();
  await expect(page.getByRole('tab', { name: '我' })).toBeVisible();

  await page.getByText('设置', { exact: true }).click();
  await expect(page.getByText('服务协议')).toBeVisible();
  // Reloads while a screen is open. Afterwards one step back must still close one screen, without
  // extra steps for history entries from before the reload.
  await page.reload();
  await page.getByRole('tab', { name: '我' }).click();
  await page.getByText('设置', { exact: true }).click();
  await expect(page.getByText('服务协议')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('服务协议')).toBeHidden();
  // Nothing is left to close now, so this step shows the hint, and the next one leaves.
  await page.goBack();
  await expect(page.getByText('再按一次返回键将退出应用')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('a logout in one tab ends the login in the other, and closes what lay over it', async ({ page, context }) => {
  await logInAs(page, 'principal');
  await openTile(page, '学期管理');
  await press(page, '新增');
  await page.getByPlaceholder('请输入学期名称').fill('寒假');
  // Leaves the question about unsaved input open over the form, so that the logout finds two
  // layers to clear away.
  await press(page, '取消');
  await expect(page.getByText('内容尚未保存，离开后将丢失')).toBeVisible();

  const other = await context.newPage();
  await other.goto('/');
  // The consent and the login are shared with the first tab, so only the guide has to be skipped.
  await other.getByRole('button', { name: '跳过' }).click();
  await logOut(other);
  // The first tab gets no input after the question appeared, so it must notice the logout by
  // itself.
  await expect(page.getByPlaceholder('请输入账号')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a switch of organisation in one tab is followed by the other, and both survive a reload', async ({
  page,
  context,
}) => {
  await logInAs(page, 'hq');
  const other = await context.newPage();
  await other.goto('/');
  await other.getByRole('button', { name: '跳过' }).click();
  await other.getByRole('tab', { name: '我' }).click();
  await press(other, '切换平台');
  await other.getByRole('button', { name: /锦官/ }).click();
  // Waits for Home of the new organisation, so that the reload doesn't interrupt the switch.
  await expect(other.getByRole('heading', { name: '视频' })).toBeVisible();
  await other.reload();
  // The other tab has been reloaded, while the first has had no input since its login and must
  // have followed by itself.
  for (const tab of [other, page]) {
    await tab.getByRole('tab', { name: '我' }).click();
    await expect(tab.getByText(/锦官/).first()).toBeVisible();
  }
});

test('a screen that could not be fetched opens at the second try', async ({ page }) => {
  // Matches built files such as screens-a1B2.js. They are blocked before the login, so none can be
  // loaded early, and the app must get to Home without them.
  const later = /(screens|__common)-\w+\.js$/;
  await page.route(later, (route) => route.abort());
  await logInAs(page, 'principal');
  await openTile(page, '班级管理');
  await expect(page.getByText('页面加载失败')).toBeVisible();
  // Takes the same pattern as the route above, to lift exactly that block before the retry.
  await page.unroute(later);
  await press(page, '重试');
  await expect(page.getByRole('heading', { name: '班级管理' })).toBeVisible();
});

test('a page whose version was replaced on the server loads anew when it misses a screen', async ({ page }) => {
  // The server answers here, but the file is gone, unlike the dropped connection in the journey
  // above.
  await page.route(/screens-\w+\.js$/, (route) => route.fulfill({ status: 404 }));
  await logInAs(page, 'principal');
  // Replaced only after the login, because logInAs opens this address itself and needs the real
  // app.
  await page.route('/', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<script src="/new.js"></script>new' }),
  );
  await openTile(page, '班级管理');
  await expect(page.getByText('new', { exact: true })).toBeVisible();
});
