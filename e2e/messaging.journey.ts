/*
 * Plays notices, chats, mails and a weekly plan through the app, several of them with a second
 * user logged in on a page of their own, so that what one sends is looked for on the other's
 * screen. Formatted text lives in iframes, which the helpers at the top reach by their titles. The
 * order of steps matters: rules for the server and waits for requests are set up before the press
 * they concern, and a missing text is mostly checked once something else proves that the list has
 * loaded.
 */
import { type Browser, expect, type Page, test } from '@playwright/test';
import { addPhoto, freshServer, logInAs, openTile, press, serverRule } from './steps';

test.beforeEach(freshServer);
// Most of these journeys log in two users.
test.describe.configure({ timeout: 120_000 });

/**
 * Hidden matches don't count, so a count of 0 means that the text isn't shown, though it may still
 * be in the page.
 */
const seen = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
const editor = (page: Page, title: string) => page.frameLocator(`iframe[title="${title}"]`).getByRole('textbox');
/** Puts the cursor into the editor. A click in a frame isn't repeated by itself while a new screen takes no taps. */
const clickInto = (page: Page, title: string) =>
  expect(async () => {
    // Without a position the click would go to the middle of the element, which in a long text
    // lies somewhere among its lines.
    await editor(page, title).click({ position: { x: 20, y: 20 } });
    // The short limit makes a lost click cost half a second before toPass clicks again.
    await expect(editor(page, title)).toBeFocused({ timeout: 500 });
  }).toPass();
const article = (page: Page) => page.frameLocator('iframe[title="HTML"]').locator('body');

/** A second device. */
async function phoneOf(browser: Browser, account: string) {
  // A page made by the browser itself gets its own context with separate storage, so both accounts
  // stay logged in side by side. The caller closes it.
  const page = await browser.newPage();
  await logInAs(page, account);
  return page;
}

async function addPicture(page: Page) {
  await addPhoto(page, 'assets/app/icon.png');
  // Waiting for the name keeps the caller from sending the form before the picture is in it.
  await expect(seen(page, 'icon.png')).toBeVisible();
}

/**
 * Drags a row 180 pixels to the left, from x = 330 to x = 150, which suits a screen as wide as a
 * phone's. The hover comes first because it scrolls the row into view, and the box measured after
 * it is then the right one.
 */
async function swipeLeft(page: Page, text: string) {
  await seen(page, text).hover();
  const { y } = (await seen(page, text).boundingBox()) ?? { y: 0 };
  await page.mouse.move(330, y + 8);
  await page.mouse.down();
  // The steps produce moves in between, so the app sees a drag and not a single leap.
  await page.mouse.move(150, y + 8, { steps: 8 });
  await page.mouse.up();
}

test('a notice from its writing to its reader, and back to who has read it', async ({ page, browser }) => {
  await logInAs(page, 'principal');
  await openTile(page, '通知消息管理');
  await press(page, '新增');
  await page.getByPlaceholder('请输入标题').fill('周六停课一天');
  await editor(page, '通知内容').click();
  await press(page, '提交');
  await expect(seen(page, '请录入通知内容').first()).toBeVisible();
  await editor(page, '通知内容').fill('请通知家长');
  // The whole text has to be selected for the bold button to act on all of it.
  await editor(page, '通知内容').press('ControlOrMeta+A');
  await press(page, '加粗');
  await expect(editor(page, '通知内容').locator('b')).toHaveText('请通知家长');
  // This gives up the selection and puts the cursor behind the text; otherwise the words inserted
  // below would replace it.
  await editor(page, '通知内容').press('End');
  await press(page, '项目符号');
  // The text goes to whatever has the focus, so it also proves that the toolbar button left the
  // cursor in the editor.
  await page.keyboard.insertText('和学员');
  await expect(editor(page, '通知内容').locator('li')).toHaveText('请通知家长和学员');
  await addPicture(page);
  await press(page, '添加接收人');
  await page.getByRole('tab', { name: '联系人' }).click();
  await page.getByRole('checkbox', { name: '陈思涵' }).click();
  await press(page, '保存');

  await serverRule({ path: 'Notice/SaveNoticeInfo', refuse: '系统繁忙', times: 1 });
  await press(page, '提交');
  await expect(seen(page, '系统繁忙')).toBeVisible();
  await press(page, '提交');
  // A single entry shows that the refused attempt left no notice behind. 0/1 stands for none of
  // the one receiver chosen above.
  await expect(seen(page, '阅读：0/1')).toHaveCount(1);

  const reader = await phoneOf(browser, 'teacher');
  await reader.getByRole('tab', { name: '工作台' }).click();
  await reader
    .getByRole('button', { name: /通知消息$/ })
    .last()
    .click();
  const row = reader.getByRole('button', { name: /周六停课一天/ });
  await expect(row.getByLabel('有未读')).toBeVisible();
  await row.click();
  // The words added after the bullet continue the bold text, so the reader finds the whole
  // sentence in one bold element.
  await expect(article(reader).locator('b')).toHaveText('请通知家长和学员');
  await expect(seen(reader, '附件')).toBeVisible();
  await press(reader, '返回');
  await expect(row).toBeVisible();
  await expect(row.getByLabel('有未读')).toBeHidden();
  await reader.close();

  await seen(page, '周六停课一天').click();
  // The writer's list said 0/1 before; the reader has opened the notice since, which makes it 1/1.
  await press(page, '阅读:1/1');
  await page.getByRole('tab', { name: '已阅读' }).click();
  await expect(page.getByText('陈思涵', { exact: true })).toBeVisible();
});

test('two people chat; a refused message says so and never arrives', async ({ page, browser }) => {
  // The row is found by its latest message, so this works until somebody writes: afterwards the
  // same row reads 周明远:辛苦了, as at the end of this test. Both phones therefore open the chat before
  // the first message.
  const openChat = async (phone: Page) => {
    await phone.getByRole('tab', { name: '我' }).click();
    await press(phone, '消息会话');
    await seen(phone, '周明远:语音').click();
  };
  const say = async (phone: Page, text: string) => {
    await phone.getByPlaceholder('请输入内容').fill(text);
    await press(phone, '发送');
  };
  // The search is limited to the list of messages, so the same words in a row of the conversations
  // or in the input don't count.
  const bubble = (phone: Page, text: string) => phone.getByTestId('messages').getByText(text);

  await logInAs(page, 'teacher');
  await openChat(page);
  const principal = await phoneOf(browser, 'principal');
  await openChat(principal);

  await serverRule({ path: 'xuetang/SendMessage', refuse: '发送过于频繁', times: 1 });
  await say(page, '在吗');
  await expect(seen(page, '发送过于频繁')).toBeVisible();
  await say(page, '节目单已交');
  await expect(bubble(principal, '节目单已交')).toBeVisible();
  // The later message has already arrived, so the refused one isn't merely late.
  await expect(bubble(principal, '在吗')).toHaveCount(0);
  await say(principal, '辛苦了');
  await expect(bubble(page, '辛苦了')).toBeVisible();
  // The sender's own message must not appear a second time when the chat is refreshed with the
  // answer.
  await expect(bubble(page, '节目单已交')).toHaveCount(1);
  await expect(bubble(page, '发送失败')).toHaveCount(1);
  await principal.close();

  await press(page, '返回');
  const row = page.getByRole('button', { name: /周明远:辛苦了/ });
  await expect(row).toBeVisible();
  // The reply came in while the chat was open, so it counts as read.
  await expect(row.getByLabel('有未读')).toBeHidden();
});

test('earlier messages come without a jump, and sending leads back to the newest', async ({ page }) => {
  await logInAs(page, 'teacher');
  await page.getByRole('tab', { name: '我' }).click();
  await press(page, '消息会话');
  await seen(page, '珠心算周末提高班').click();
  const earlier = page.getByRole('button', { name: '加载更早的消息' });
  const rows = page.locator('[data-message]');

  // Two taps bring all of the history, after which the button is gone.
  for (let taps = 0; taps < 2; taps++) {
    await expect(async () => {
      await earlier.scrollIntoViewIfNeeded();
      await expect(rows.first()).toBeInViewport({ timeout: 500 });
    }).toPass();
    const oldest = await rows.first().getAttribute('data-message');
    // The element after the oldest row is the fixed point. It is found through that row's id, so
    // it stays the same one when older rows are put above it.
    const below = page.locator(`[data-message="${oldest}"] + div`);
    const place = await below.boundingBox();
    // A real click would first scroll the button into view and could shift the list after its
    // place was measured; a dispatched event leaves the scrolling alone.
    await earlier.dispatchEvent('click');
    await expect(rows.first()).not.toHaveAttribute('data-message', oldest ?? '');
    // The older rows are there by now, so the place is compared once and exactly. A retrying check
    // would let a jump pass that is corrected later.
    expect(await below.boundingBox()).toEqual(place);
  }
  await expect(earlier).toHaveCount(0);

  await page.getByPlaceholder('请输入内容').fill('明天见');
  await press(page, '发送');
  // The list was scrolled to its oldest messages, so the new one is in view only if sending moved
  // it to the end.
  await expect(rows.getByText('明天见')).toBeInViewport();
});

async function openMail(page: Page) {
  await page.getByRole('tab', { name: '消息' }).click();
  await seen(page, '未读邮件：').click();
}

test('a mail with a picture, its reply, and a recall', async ({ page, browser }) => {
  await logInAs(page, 'admin');
  await openMail(page);
  await press(page, '写邮件');
  await press(page, '添加收件人');
  await page.getByPlaceholder('搜索').fill('秦书砚');
  await page.getByRole('checkbox', { name: '秦书砚' }).click();
  await press(page, '完成(1)');
  await page.getByPlaceholder('请录入主题').fill('新图标');
  await editor(page, '正文').fill('请看附件');
  await addPicture(page);

  // A draft that failed to save loses nothing, and the next version is sent.
  await serverRule({ path: 'VNMail/AddMail', refuse: '邮箱已满', times: 1 });
  await press(page, '取消');
  await press(page, '保存草稿');
  await expect(seen(page, '邮箱已满')).toBeVisible();
  // The rule is used up by now. Leaving by the browser's back button asks about the draft again,
  // and this time saving it works.
  await page.goBack();
  await press(page, '保存');
  await page.getByRole('tab', { name: '草稿箱' }).click();
  await seen(page, '主题：新图标').click();
  await expect(editor(page, '正文')).toHaveText('请看附件');
  await press(page, '发送');
  // This other mail shows that the list has loaded, so the count of 0 on the next line isn't that
  // of an empty screen.
  await expect(seen(page, '主题：年度信息化工作总结')).toBeVisible();
  await expect(seen(page, '主题：新图标')).toHaveCount(0);

  const colleague = await phoneOf(browser, 'hq.qin');
  await openMail(colleague);
  // The wait starts before the mail is opened, as the response could otherwise be over before
  // anyone listens.
  const marked = colleague.waitForResponse(/UpdateReader/);
  await seen(colleague, '主题：新图标').click();
  await expect(article(colleague)).toHaveText('请看附件');
  await expect(seen(colleague, 'icon.png')).toBeVisible();
  await marked;
  await press(colleague, '更多');
  await press(colleague, '回复');
  await clickInto(colleague, '正文');
  await colleague.keyboard.insertText('很好看');
  await expect(editor(colleague, '正文')).toContainText('很好看');
  await press(colleague, '发送');
  await expect(seen(colleague, '发送成功')).toBeVisible();

  await page.getByRole('tab', { name: '收件箱' }).click();
  await seen(page, '主题：Re：新图标').click();
  // The flag s lets the dots match line breaks too. The order matters: the reply first, then the
  // heading of the quote, then the quoted text.
  await expect(article(page)).toContainText(/很好看.*回复邮件信息.*请看附件/s);
  await press(page, '返回');

  await page.getByRole('tab', { name: '发件箱' }).click();
  // The one button belongs to 升级窗口确认, which is recalled below. 新图标 has been opened by its reader
  // and offers none.
  await expect(page.getByRole('button', { name: '撤回' })).toHaveCount(1);
  await swipeLeft(page, '主题：升级窗口确认');
  await press(page, /^撤回/);
  await expect(seen(page, '撤回成功')).toBeVisible();
  await press(colleague, '返回');
  await colleague.getByRole('tab', { name: '收件箱' }).click();
  await expect(seen(colleague, '主题：新图标')).toBeVisible();
  await expect(seen(colleague, '主题：升级窗口确认')).toHaveCount(0);
  await colleague.close();
});

test('a long mail shows the line that is typed, and its draft waits for the photo on its way', async ({ page }) => {
  await logInAs(page, 'admin');
  await openMail(page);
  await press(page, '写邮件');
  await clickInto(page, '正文');
  // Forty lines and a closing one are more than the screen holds, so the last is in view only if
  // the editor follows the cursor.
  await page.keyboard.insertText(`${'一行\n'.repeat(40)}此致`);
  await expect(editor(page, '正文').getByText('此致')).toBeInViewport();

  // The upload takes three seconds, long enough for the draft to be saved while the photo is still
  // on its way.
  await serverRule({ path: 'Admin/UploadFile', delay: 3000, times: 1 });
  await addPhoto(page);
  // The sheet for choosing a photo has to be closed first, so that 取消 is pressed on the mail.
  await expect(seen(page, '从手机相册选择')).toHaveCount(0);
  const kept = page.waitForRequest((request) => request.method() === 'POST' && /AddMail/.test(request.url()));
  await press(page, '取消');
  await press(page, '保存草稿');
  // The request carries the one attachment, so it was held until the upload had ended.
  // toMatchObject ignores other fields, but an array must have the same length.
  expect((await kept).postDataJSON()).toMatchObject({ Status: 0, AttachList: [{ FileName: 'App_Logo.png' }] });
});

test('a quoted mail keeps its table, and none of its scripts runs or travels on', async ({ page }) => {
  // Each way of running leaves the word "ran" somewhere: in a request, in a message to the top
  // window or in the text of the page.
  const run = "fetch('/ran');top.postMessage('ran','*');document.body.append('ran')";
  // The markup tries several ways to run a script: a click handler, a script element after a stray
  // closing tag, a failing image, a link whose scheme is split by a line break that browsers
  // ignore, and a refresh behind a ">" in an attribute. The inputs named attributes and matches
  // hide the form's own properties of those names from code that cleans it.
  const BoxContent = `<table><tr><td onclick="${run}">华东</td></tr></table></script><script>${run}</script>
    <form onclick="${run}"><input hidden name="attributes"><input hidden name="matches"></form>
    <img src="x" onerror="${run}"><a href=" java\nscript:${run}">链接</a><meta title=">" http-equiv="refresh" content="0;url=/ran">`;
  const mail = { ID: '1', SendUser: 'x', senderUser: '某人', BoxTitle: '数据', BoxContent };
  await page.route(/GetReceiveMailList/, (route) =>
    route.fulfill({
      json: { result: true, data: { data_list: [mail] } },
      headers: { 'Access-Control-Allow-Origin': '*' },
    }),
  );
  await logInAs(page, 'admin');
  await openMail(page);
  await seen(page, '主题：数据').click();
  // The click gives the cell's handler its chance before the text is compared.
  await article(page).getByText('华东').click();
  // The pattern is anchored at both ends, so any text added by a script fails it. innerText leaves
  // out what isn't rendered.
  await expect(article(page)).toHaveText(/^华东\s*链接$/, { useInnerText: true });
  await press(page, '更多');
  await press(page, '回复');
  await editor(page, '正文').getByText('华东').click();
  const sent = page.waitForRequest((request) => request.method() === 'POST' && /AddMail/.test(request.url()));
  await press(page, '发送');
  const body: string = (await sent).postDataJSON().BoxContent;
  expect(body).toContain('<td>华东</td>');
  // The word is part of the script and of the refresh address, so this one check covers all the
  // handlers, elements and links above.
  expect(body).not.toContain('ran');
});

test('a weekly plan is entered once and ended from one of its days on', async ({ page }) => {
  const month = new Date();
  // Setting the day together with the month avoids an overflow: on 31 January, the month alone
  // would give 31 February, which becomes a day in March. In December, month 12 rolls over to
  // January of the next year.
  month.setMonth(month.getMonth() + 1, 1);
  const dayOf = (date: number) =>
    `${month.getFullYear()}-${String(month.getMonth() + 1).padStart(2, '0')}-${String(date).padStart(2, '0')}`;
  // getDay counts from Sunday as 0, which picks 日. The days 1, 8, 15 and 22 are a week apart, so
  // the weekday of the first holds for all of them.
  const weekday = `周${'日一二三四五六'[month.getDay()]}`;
  async function chooseDay(field: string, date: number) {
    await page.getByRole('button', { name: new RegExp(`^${field}`) }).click();
    const wheels = page.getByRole('spinbutton');
    const wanted = [month.getFullYear(), month.getMonth() + 1, date];
    for (const [at, value] of wanted.entries()) {
      const wheel = wheels.nth(at);
      // Each try moves the wheel by one step at most and fails unless the value read before it was
      // right. From 20 to 22 that is two presses, and the third try passes.
      await expect(async () => {
        const shown = Number.parseInt((await wheel.getAttribute('aria-valuetext')) ?? '', 10);
        if (shown !== value) await wheel.press(shown < value ? 'ArrowDown' : 'ArrowUp');
        expect(shown).toBe(value);
      }).toPass({ intervals: [50] });
    }
    await press(page, '确定');
    await expect(page.getByRole('button', { name: `${field} ${dayOf(date)}` })).toBeVisible();
  }

  await logInAs(page, 'consultant');
  await openTile(page, '日程管理');
  await press(page, '新增');
  for (const name of ['会议', '按周循环', '是']) await page.getByRole('radio', { name, exact: true }).click();
  await chooseDay('开始时间', 1);
  await chooseDay('结束时间', 22);
  await press(page, '保存');
  await expect(page.getByRole('alert').filter({ hasText: '请选择星期' }).first()).toBeVisible();
  await page.getByRole('button', { name: /^星期/ }).click();
  await page.getByRole('checkbox', { name: weekday }).click();
  await press(page, '确定');
  await page.getByRole('checkbox', { name: '全天' }).click();
  await page.getByPlaceholder('请输入详情').fill('招生周会');
  await press(page, '保存');
  await expect(seen(page, '保存成功')).toBeVisible();

  // The plan starts next month, while the calendar opens on the current one.
  await press(page, '下个月');
  await press(page, new RegExp(dayOf(15)));
  await seen(page, '招生周会').click();
  await press(page, '删除');
  // Deleting from the 15th on must take that day and the 22nd, and leave the 1st and the 8th.
  await press(page, '后续日程');
  await expect(seen(page, '删除成功')).toBeVisible();
  // The expected count changes with each day, so a list still showing the previous day can't pass
  // for the new one.
  for (const [date, count] of [
    [8, 1],
    [22, 0],
    [1, 1],
    [15, 0],
  ]) {
    await press(page, new RegExp(dayOf(date)));
    await expect(seen(page, '招生周会')).toHaveCount(count);
  }
});
