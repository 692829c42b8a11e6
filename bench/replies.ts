// Mock responses with more data than the development back end has.
import type { Page } from '@playwright/test';

/**
 * Calls item with the indexes 0 to length - 1; a length of 0 gives an empty list.
 */
export const many = <Item>(length: number, item: (at: number) => Item) => Array.from({ length }, (_, at) => item(at));

/**
 * Answers matching requests in the browser's place, so they don't reach the server. It has to be
 * set up before the page sends them. The header lets the page read a reply from another origin.
 */
const answer = <Body>(page: Page, path: RegExp, data: (body: Body, address: string) => object) =>
  page.route(path, (route) =>
    route.fulfill({
      headers: { 'Access-Control-Allow-Origin': '*' },
      json: { result: true, data: data(route.request().postDataJSON(), route.request().url()) },
    }),
  );

/** A campus of 60 rooms and 60 teachers with 2,000 lessons on a weekend: two or three in every cell. */
export async function fullWeek(page: Page) {
  const slots = many(8, (at) => ({
    TimeId: `${at}`,
    TimeStart: `${10 + at}:00`,
    TimeEnd: `${10 + at}:45`,
    TimeType: 1,
  }));
  // The ids s, r0 to r59 and t0 to t59 have to match those in the lessons below.
  const choices = {
    all_school_list: [{ school: { SchoolID: 's', SchoolName: '文三路', Type: 1 } }],
    all_room_list: many(60, (at) => ({ value: `r${at}`, label: `教室${at}`, schoolId: 's' })),
    all_teacher_list: many(60, (at) => ({ value: `t${at}`, label: `老师${at}`, school_ids: 's' })),
    all_quarter_list: [{ value: 'q', label: '冬季' }],
  };
  // One pass over 60 rooms, 2 days and 8 slots takes 960 lessons, so 2,000 make two passes and 80
  // lessons of a third. The teacher moves on by one per pass: lessons 40 and 1000 share room 40,
  // Saturday and 10:00, but have teachers 40 and 41.
  const lessons = many(2000, (at) => {
    const slot = slots[Math.floor(at / 120) % 8];
    const teacher = (at + Math.floor(at / 960)) % 60;
    return {
      class_schedule: { TeachScheduleID: `l${at}`, TeacherID: `t${teacher}` },
      teacher_name: `老师${teacher}`,
      room_id: `r${at % 60}`,
      room_name: `教室${at % 60}`,
      weekStr: at % 120 < 60 ? '周六' : '周日',
      BeginTime: '2026-12-26 10:00:00',
      BeginTimeStr: slot?.TimeStart,
      EndTimeStr: slot?.TimeEnd,
      course_id: 'C01',
      level_value: 'C0101',
      level_name: '珠心算 启蒙一级',
      class_name: '珠心算周末提高班',
      school_id: 's',
      school_name: '文三路校区',
    };
  });
  await answer(page, /TimeDurationList/, () => ({ data_list: slots }));
  // One path serves both the filter choices and the lessons; the request body tells which is
  // wanted.
  await answer<{ condition: { isOnlyConditionList: number } }>(page, /teachClassScheduleList$/, ({ condition }) =>
    condition.isOnlyConditionList === 1 ? choices : { data_list: lessons },
  );
}

/** Every chat gets 5,000 messages from seven people: texts of one to three lines, pictures and voice messages. */
export const longChat = (page: Page) =>
  answer<{ sessionID: string; dataVersionNo: number }>(page, /GetUserHistorySession/, (asked, address) => ({
    data_list: many(asked.dataVersionNo ? 0 : 5000, (at) => {
      const sender = at % 7;
      const icon = new URL(`/pictures/girl/${sender}.png`, address).href;
      // The later spreads win: message 41 comes from sender 6, which makes it a picture, but 41 %
      // 9 is 5, so its type ends up as voice. Index 0 is the newest message; times and versions
      // fall from there.
      return {
        ID: `m${at}`,
        SessionID: asked.sessionID,
        Sender: `u${sender}`,
        SenderInfo: { uid: `u${sender}`, chinese_name: `同学${sender}`, icon },
        SenderStatus: 1,
        ReceiverStatus: 2,
        SendDateOrder: Math.floor(Date.now() / 1000) - 100 - at * 200,
        DataVersionNo: 9000 - at,
        MessageType: 1,
        Body: '练习打卡，用时三分钟。'.repeat(1 + (sender % 3)),
        ...(sender === 6 && { MessageType: 3, Body: new URL('/pictures/abacus/a.png', address).href }),
        ...(at % 9 === 5 && { MessageType: 2, BodyLength: at % 70 }),
      };
    }),
  }));
