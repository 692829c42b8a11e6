/*
 * Plays approvals through the screens as the people involved: someone applies, someone else
 * decides, and the applicant sees the result. The second person gets a page from browser.newPage,
 * which has its own session, so both stay logged in while sharing one server. The steps of a test
 * build on each other, and each expectation also waits until the page has caught up. Counts in tab
 * names, such as 4 and then 3, depend on the data the server starts with, which is why freshServer
 * runs before each test.
 */
import { expect, type Page, test } from '@playwright/test';
import { freshServer, logInAs, loseReply, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);

const openApprovals = (page: Page) => openTile(page, /审批$/);
/**
 * Finds a card by any part of its text, be it the reason or a status such as 已退回. 机房续租 would
 * therefore also match the later 机房续租两年.
 */
const card = (page: Page, words: string) => page.getByRole('button').filter({ hasText: words });
/**
 * Exact, so a count belongs to the name: 我的审批 doesn't match a tab that reads 我的审批(3).
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

async function chooseApprover(page: Page, name: string) {
  await page.getByRole('button', { name: /请选择审批人/ }).click();
  await page.getByRole('checkbox', { name }).click();
  // Matches the beginning only, so the button may show more after the word.
  await page.getByRole('button', { name: /^确定/ }).click();
}

test('a flow is started, returned, sent again and agreed to its end', async ({ page: applicant, browser }) => {
  // Triples the time limit, as two people take many steps here.
  test.slow();
  const signer = await browser.newPage();
  await logInAs(applicant, 'hq.qin');
  await openApprovals(applicant);
  await press(applicant, '写流程');
  await press(applicant, '用章申请');
  await applicant.getByPlaceholder('请输入文件名称').fill('机房租赁合同');
  await applicant.getByRole('button', { name: /印章种类/ }).click();
  await applicant.getByRole('checkbox', { name: '合同专用章' }).click();
  await applicant.getByRole('button', { name: /^确定/ }).click();
  await applicant.getByPlaceholder('请输入用章事由').fill('机房续租');
  await press(applicant, '发送');
  await chooseApprover(applicant, '林知远');
  // Refuses a single request. The next press has to succeed with the form as it was, since nothing
  // is filled in again.
  await serverRule({ path: 'Flow/InitFlow', refuse: '系统维护中', times: 1 });
  await press(applicant, '发送');
  await expect(applicant.getByText('系统维护中')).toBeVisible();
  await press(applicant, '发送');
  await tab(applicant, '我的流程').click();
  await expect(card(applicant, '机房续租')).toContainText('审批人：林知远');

  await logInAs(signer, 'admin');
  await openApprovals(signer);
  await expect(tab(signer, '我的审批(4)')).toBeVisible();
  await card(signer, '机房续租').click();
  await press(signer, '退回');
  await signer.getByPlaceholder('请输入审批意见…').fill('请写明租期');
  await signer.getByRole('radio', { name: '申请人' }).click();
  await press(signer, '提交');
  // The returned flow has left the signer's list, so the count falls from 4 to 3.
  await expect(tab(signer, '我的审批(3)')).toBeVisible();

  // The applicant's page was open while the signer decided. Switching tabs away and back is how
  // the test gets to the new state.
  await tab(applicant, '我的审批').click();
  await tab(applicant, '我的流程').click();
  await card(applicant, '已退回').click();
  await expect(applicant.getByText('请写明租期')).toBeVisible();
  await press(applicant, '重新发起');
  // The form must come back with the earlier choice; the test changes just the reason before
  // sending it again.
  await expect(applicant.getByRole('button', { name: '印章种类 合同专用章' })).toBeVisible();
  await applicant.getByPlaceholder('请输入用章事由').fill('机房续租两年');
  await press(applicant, '发送');
  await chooseApprover(applicant, '林知远');
  await press(applicant, '发送');
  await expect(card(applicant, '机房续租两年')).toContainText('审批中');

  // The approver selects themselves for the next step, and so signs both.
  await tab(signer, '我的流程').click();
  // A pattern instead of the exact helper, because this tab's name can end in a count.
  await signer.getByRole('tab', { name: /^我的审批/ }).click();
  // Each entry is a phrase and the next approver. The second has none, so next is undefined, no
  // approver is chosen and the flow ends.
  for (const [phrase, next] of [['已审核', '林知远'], ['已登记']]) {
    await card(signer, '机房续租两年').click();
    await press(signer, '同意');
    await signer.getByRole('radio', { name: phrase }).click();
    if (next) await chooseApprover(signer, next);
    await press(signer, '提交');
  }
  // The finished flow reads 已审批 for the signer but 已完成 for the applicant.
  await expect(card(signer, '机房续租两年')).toContainText('已审批');

  await tab(applicant, '我的审批').click();
  await tab(applicant, '我的流程').click();
  await expect(card(applicant, '机房续租两年')).toContainText('已完成');
  await signer.close();
});

test('an application reaches its approver, whose decision is sent once', async ({ page: teacher, browser }) => {
  test.slow();
  await logInAs(teacher, 'teacher');
  await openApprovals(teacher);
  await press(teacher, '其他');
  await teacher.getByPlaceholder('请输入申请事项…').fill('添置二十把算盘');
  await teacher.getByRole('button', { name: /请选择审批人/ }).click();
  await teacher.getByRole('dialog').getByText('周明远').click();
  await press(teacher, '提交');
  await expect(teacher.getByText('我的其他申请')).toBeVisible();
  // Going back skips the submitted form.
  await teacher.goBack();
  await expect(teacher.getByRole('button', { name: '我发起的' })).toBeVisible();

  const principal = await browser.newPage();
  // Collects the POST requests that carry a decision. Listening starts before the login, so none
  // is missed.
  const decisions: string[] = [];
  principal.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('EX/SaveTransfer')) decisions.push(request.url());
  });
  await logInAs(principal, 'principal');
  await openApprovals(principal);
  await press(principal, '我审批的');
  await expect(tab(principal, '待处理(4)')).toBeVisible();
  await card(principal, '添置二十把算盘').click();
  await press(principal, '同意');
  await principal.getByPlaceholder('请输入通过备注…').fill('下周到货');
  // The double click imitates an impatient user; the second click must not send the decision
  // again.
  await principal.getByRole('button', { name: '提交' }).dblclick();
  // Waiting for the count to fall comes first, because the check of the list below looks once and
  // doesn't wait.
  await expect(tab(principal, '待处理(3)')).toBeVisible();
  expect(decisions).toHaveLength(1);
  await principal.close();

  await press(teacher, '我发起的');
  // The card must also carry the unread mark, which shows that the decision was announced to the
  // applicant.
  await card(teacher, '添置二十把算盘')
    .filter({ has: teacher.getByLabel('有未读') })
    .click();
  await expect(teacher.getByText('下周到货')).toBeVisible();
});

test('after a lost reply the details show what the server has', async ({ page, browser }) => {
  test.slow();
  // The loss is arranged before the press, so that it hits this request. The user is told that the
  // action may have worked, then leaves by the given button and confirms with 离开.
  const leaveAfterLoss = async (user: Page, path: string, action: string, leave: string) => {
    await loseReply(user, path);
    await press(user, action);
    await expect(user.getByText('操作可能已经生效')).toBeVisible();
    await press(user, leave);
    await press(user, '离开');
  };
  await logInAs(page, 'admin');
  await openApprovals(page);
  await tab(page, '我的流程').click();
  await card(page, '陪父母体检').click();
  await press(page, '编辑');
  await page.getByRole('button', { name: /所属公司/ }).click();
  await press(page, '确定');
  await page.getByPlaceholder('请输入请假事由').fill('陪父母复查');
  await leaveAfterLoss(page, 'UpdateInitFlow', '更新', '取消');
  await expect(page.getByPlaceholder('请输入请假事由')).toBeHidden();
  // Otherwise a second edit would undo the first.
  await expect(page.getByText('陪父母复查', { exact: true }).filter({ visible: true })).toBeVisible();

  const principal = await browser.newPage();
  await logInAs(principal, 'principal');
  await openApprovals(principal);
  await press(principal, '我审批的');
  await card(principal, '招生活动物料').click();
  await press(principal, '拒绝');
  await principal.getByPlaceholder('请输入拒绝原因…').fill('预算不足');
  await leaveAfterLoss(principal, 'SaveTransfer', '提交', '返回');
  // The refusal counts although its reply was lost, so the details must show it as decided.
  await expect(principal.getByText('我 已拒绝')).toBeVisible();
  await principal.close();
});
