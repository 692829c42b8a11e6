// What it costs to have been logged in for a year.
import type { Browser, BrowserContext } from '@playwright/test';
import { logIn, PHONE, slowDown, withTools } from './phone';
import { many } from './replies';
import { SAVED_MS, startIn } from './start';

const id = (kind: string, at: number) => `${kind}-00ef-4a00-8000-${String(at).padStart(12, '0')}`;

const person = (at: number) => ({
  uid: id('a1b2c3d4', at),
  chinese_name: `同学${at}`,
  icon: `https://files.example/people/${id('a1b2c3d4', at)}.png`,
});

const picture = (at: number) => ({
  detail_id: id('0f0f0f0f', at),
  detail_type: 1,
  lecture_info: { id: id('0f0f0f0f', at), cut_image: `https://files.example/lessons/${id('0f0f0f0f', at)}.jpg` },
});

/** A lesson with 20 students, each with a comment and two pictures. */
const lesson = (at: number) => ({
  schedule_info: { teach_schedule_id: id('1e550000', at), teach_name: '珠心算周末提高班' },
  student_teach_records: many(20, (student) => ({
    teach_record_id: id('c0ffee00', at * 20 + student),
    teach_schedule_id: id('1e550000', at),
    status: 2,
    student_info: person(student),
    teacher_khdp_status: 1,
    teacher_evaluate_content: '今天的练习又快又准，回家请再练两遍。'.repeat(3),
    attachments_khdp: many(2, picture),
  })),
});

/** A message in one of 20 chats. */
const message = (at: number) => ({
  ID: id('deadbeef', at),
  SessionID: id('5e550000', at % 20),
  MessageType: 1,
  Body: '收到，谢谢老师！今天的练习已经完成了。',
  Sender: person(at % 30).uid,
  SenderInfo: person(at % 30),
  SenderStatus: 1,
  ReceiverStatus: 2,
  SendDateOrder: 1_780_000_000 + at * 100,
  DataVersionNo: at + 1,
});

/** A device on which a teacher has opened that many lessons and received that many messages. */
async function device(browser: Browser, address: string, lessons: number, messages: number) {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await logIn(page, address, 'teacher');
  const actions = [
    ...many(lessons, (at) => ({ type: 'LOADED_TEACHER_TEACHOVERVIEW', data: lesson(at) })),
    { type: 'LOADED_USER_NEW_MESSAGES', data: { data_list: many(messages, message), data_version: messages } },
  ];
  await page.evaluate((text) => dev.dispatch(JSON.parse(text)), JSON.stringify(actions));
  await page.waitForTimeout(2 * SAVED_MS);
  await page.close();
  return context;
}

const newMessage = { ...message(16_000), ID: 'new' };
const actions = {
  message: { type: 'LOADED_USER_NEW_MESSAGES', data: { data_list: [newMessage], data_version: 16_001 } },
  comment: {
    type: 'POST_TEACHER_EVAL_CONTENT',
    data: { teachScheduleID: id('1e550000', 999), teachRecordId: id('c0ffee00', 999 * 20), evalContent: '很好' },
  },
};

/** The longest time for which the app stands still after an action, in milliseconds. */
async function stillAfter(context: BrowserContext, address: string, action: object) {
  const page = await context.newPage();
  await withTools(page, address);
  await page.getByText('工作台').first().waitFor();
  await page.waitForTimeout(SAVED_MS);
  await slowDown(page);
  const longest = await page.evaluate(async (it) => {
    dev.dispatch(it);
    let [most, before] = [0, performance.now()];
    for (const end = before + 5000; before < end; ) {
      await new Promise((resolve) => setTimeout(resolve));
      const now = performance.now();
      [most, before] = [Math.max(most, now - before), now];
    }
    return most;
  }, action);
  await page.close();
  return longest;
}

/** A device as the first day leaves it, and one after a year. */
export async function firstDayAndYear(browser: Browser, address: string) {
  // On the first day, the latest 20 messages of each chat come at once.
  const [day, year] = [await device(browser, address, 5, 400), await device(browser, address, 1000, 16_000)];
  const starting = (context: BrowserContext) => () => startIn(context, address, '工作台');
  return {
    startOnFirstDay: starting(day),
    startAfterYear: starting(year),
    message: () => stillAfter(year, address, actions.message),
    comment: () => stillAfter(year, address, actions.comment),
  };
}
