/*
 * Seeds the work logs of all staff and the comments on them. `logsOf` applies one shared schedule
 * of days, types and states to each person and varies the texts by the person's place in the staff
 * list. Recipients come from the same organisation: the next colleague, the leader and, for one
 * log, a few more. The comments find their logs by computing the same ids, so the order of the
 * schedule matters.
 */
import { day, guid, table, twoDigits } from '../kit';
import { picture } from '../pages/pictures';
import { HEADQUARTERS } from './organisations';
import { isStaff, staffOf, type User, users } from './people';

export interface WorkLog {
  UserLogID: string;
  UserID: string;
  LogType: number;
  /** 0 withdrawn, 1 submitted, 2 draft. */
  Status: number;
  IsRepair: boolean;
  LogContent: string;
  PlanLogContent: string;
  /** The day it is about, and the time when it was submitted: "yyyy-MM-dd hh:mm:ss". */
  LogDate: string;
  SubmitTime: string;
  /** The paths of its pictures. */
  files: string[];
  receivers: string[];
  groups: string[];
  readers: string[];
}

export interface LogComment {
  id: string;
  UserLogID: string;
  UserID: string;
  Content: string;
  CreatedDate: string;
}

/**
 * Pairs of the work done and the plan for the next day, kept apart for headquarters and schools.
 */
const texts: Record<'hq' | 'school', [done: string, plan: string][]> = {
  hq: [
    [
      '1. 完成寒假师训课程大纲第二稿\n2. 与西溪校区沟通新教材的使用情况\n3. 整理本月盟校反馈12条',
      '修订师训大纲，准备周例会材料',
    ],
    ['线上听课两节，记录了课堂节奏方面的三点建议，已反馈给授课老师。', '跟进锦官校区的整改情况'],
    ['核对各盟校本季度的订购数据，发现两处差异，已请财务复核。', '完成季度数据报告初稿'],
    ['参加新学期产品评审会，确定了三门课程的上线时间。', '向各盟校发布上线通知'],
  ],
  school: [
    [
      '1. 完成两个班的授课和课后点评\n2. 回访家长6位，其中2位有续报意向\n3. 整理教室教具',
      '准备周末公开课，继续回访家长',
    ],
    ['接待来访家长4组，安排试听课2节，家长对课堂氛围评价很好。', '跟进试听学员的报名情况'],
    ['参加校区教研活动，集体备课下一单元，并互相听课点评。', '按教研意见修改教案'],
    ['为缺课的3名学员安排了补课，已逐一通知家长。', '核对本周课时消耗'],
  ],
};

/** Days ago, type, status. */
const written: [number, number, number][] = [
  [1, 1, 1],
  [2, 1, 1],
  [3, 2, 1],
  [3, 1, 2],
  [4, 1, 0],
  [5, 1, 1],
  [6, 1, 1],
  [8, 6, 1],
  [10, 2, 1],
  [12, 1, 1],
  [15, 7, 1],
  [26, 3, 1],
  [33, 1, 1],
];

/** The first recipient of a person's logs: the next colleague in the list. */
function colleagueOf(user: User, step = 1) {
  // The remainder wraps around the end of the list, so the last person is followed by the first.
  // Someone alone in an organisation is their own colleague.
  const staff = staffOf(user.organization_id);
  return staff.at((staff.indexOf(user) + step) % staff.length) as User;
}

export const leaderOf = (user: User) =>
  staffOf(user.organization_id).find((each) => each.user_type === 5 || each.position === '总经理');

function logsOf(user: User, place: number): WorkLog[] {
  const atHeadquarters = user.organization_id === HEADQUARTERS;
  const pool = texts[atHeadquarters ? 'hq' : 'school'];
  const reader = colleagueOf(user);
  // The previous hour, so that today's log isn't dated in the future. The lower limit of 0 covers
  // the first hour after midnight.
  const lastHour = twoDigits(Math.max(0, new Date().getHours() - 1));
  // The principals and the administrator haven't written today's log yet; some of the others have.
  const today: typeof written = place % 3 === 2 ? [[0, 1, 1]] : [];
  return [...written, ...today].map(([ago, kind, Status], index) => {
    const [LogContent, PlanLogContent] = pool[(place + index) % pool.length];
    const others = index === 2 ? [2, 3, 4, 5].map((step) => colleagueOf(user, step)) : [];
    // The leader is often also the next colleague, and the set removes such duplicates. Without a
    // leader the reader stands in.
    const receivers = [...new Set([reader, leaderOf(user) ?? reader, ...others].map(({ uid }) => uid))];
    // Yesterday's log of headquarters staff is missing, so that submitting it late can be tried.
    const date = day(atHeadquarters && ago === 1 && place < 2 ? -7 : -ago);
    // The minutes lie between 10 and 59 and so need no padding. Place 2 and index 0 give 10 + 14 =
    // 24, hence 18:24.
    const time = `${date} ${ago ? '18' : lastHour}:${10 + ((place * 7 + index) % 50)}:00`;
    // The first log is identified by its recipient instead of its author, which makes it possible
    // to address the log waiting for a given person. Submission time is filled only for status 1.
    // The author is taken out of `receivers`, since a leader or a person without colleagues would
    // otherwise be sent their own log. The first log and today's have no readers yet.
    return {
      UserLogID: guid(index === 0 ? `log/for/${reader.uid}` : `log/${user.uid}/${index}`),
      UserID: user.uid,
      LogType: atHeadquarters && kind > 3 ? 1 : kind,
      Status,
      IsRepair: atHeadquarters && index === 5,
      LogContent,
      PlanLogContent,
      LogDate: time,
      SubmitTime: Status === 1 ? time : '',
      files: Array.from({ length: [0, 2, 1, 0, 0, 3][index] ?? 0 }, (_, at) =>
        picture((['stage', 'books', 'abacus'] as const)[at], `log${index}`),
      ),
      receivers: receivers.filter((uid) => uid !== user.uid),
      groups: index === 2 ? [guid(`group/${user.organization_id}/周例会成员`)] : [],
      readers: index === 0 || ago === 0 ? [] : receivers,
    };
  });
}

export const workLogs = table<WorkLog>('UserLogID', () => users.rows.filter(isStaff).flatMap(logsOf));

/**
 * The comments belong to the logs at index 1 and 2, as index 0 has a differently built id. They
 * are dated the day after those logs, and the second one comes from the colleague two steps on,
 * who is among the extra recipients of log 2.
 */
export const logComments = table<LogComment>('id', () =>
  users.rows.filter(isStaff).flatMap((user) =>
    [
      ['总结得很具体，明天的计划也很清楚，辛苦了！', day(-1, '09:20:00')],
      ['这周的做法很好，周例会上给大家分享一下吧。', day(-2, '20:05:00')],
    ].map(([Content, CreatedDate], index) => ({
      id: guid(`log-comment/${user.uid}/${index}`),
      UserLogID: guid(`log/${user.uid}/${index + 1}`),
      UserID: colleagueOf(user, index + 1).uid,
      Content,
      CreatedDate,
    })),
  ),
);

logComments.refersTo({ UserLogID: workLogs, UserID: users });
workLogs.refersTo({ UserID: users, receivers: users, readers: users });
