/*
 * Seeds the demo applications for leave, loans and other requests, each with the trail of people
 * who handled it. The compact `demo` list is expanded into full records: logins become user ids,
 * day counts become dates, and the overall status is derived from the last step. Building the
 * table also sends notices through `notify`, so seeding it affects the messages too.
 */
import type { Wire } from '@/core/types';
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { notify } from './messages';
import { type User, userByLogin, users } from './people';

/**
 * A person's step in an application. `Status`: 1 submitted, 2 pending, 3 passed on, 4 returned, 5 approved, 6 rejected.
 */
export interface Handling {
  TransferID: string;
  OperationUserID: string;
  Status: number;
  OperationInfo?: string;
  OperationDate: string;
  files: string[];
}

/** An application for a leave, a loan or something else. */
export interface Filed {
  ApplyID: string;
  ApplyNo: string;
  ApplyType: number;
  ApplyStatus: number;
  CreatedDate: string;
  applicant: string;
  Leave?: Wire;
  Loan?: Wire;
  Other?: Wire;
  files: string[];
  trail: Handling[];
}

/**
 * Finds the step that waits for this user, or undefined if the application isn't theirs to handle
 * now. Passed-on steps have another status and don't match.
 */
export const pendingOf = ({ trail }: Filed, me: User) =>
  trail.find(({ Status, OperationUserID }) => Status === 2 && OperationUserID === me.uid);

/**
 * `from` counts days from today, so 4 is a leave in four days and -8 one that was eight days ago.
 */
const leave = (LeaveType: number, from: number, ReasonInfo: string) => ({
  ApplyType: 1,
  Leave: { LeaveType, StartDate: day(from, '09:00'), EndDate: day(from, '18:00'), Duration: '1', Unit: 1, ReasonInfo },
});
const loan = (Purpose: string, Amount: string, DetailInfo: string) => ({
  ApplyType: 2,
  Loan: { Purpose, DetailInfo, Amount },
});
const other = (DetailInfo: string) => ({ ApplyType: 3, Other: { DetailInfo } });

type Step = [login: string, Status: number, remark?: string];
/**
 * Newest first. The steps listed here leave out the submission itself, which is added when the
 * table is built.
 */
const demo: [daysAgo: number, applicant: string, part: Partial<Filed> & { ApplyType: number }, ...trail: Step[]][] = [
  [1, 'teacher', leave(2, 4, '参加孩子的家长会，下午的课已与吴老师调换。'), ['principal', 2]],
  [
    1,
    'consultant',
    loan('招生活动物料', '1860.50', '周末商场体验课的展架、气球和小礼品，活动后凭发票核销。'),
    ['principal', 2],
  ],
  [
    2,
    'xixi.wu',
    other('申请借用 203 教室，周六上午给参赛学员加练。'),
    ['principal', 3, '203 教室由陈老师安排'],
    ['teacher', 2],
  ],
  [3, 'principal', loan('教室空调维修', '900', '蒋村校区两台空调不制热，需先付维修费。'), ['store', 2]],
  [4, 'store', other('申请报废 12 把损坏的算盘，照片附后。'), ['principal', 2]],
  [
    6,
    'teacher',
    loan('比赛报名费', '1200', '代 8 名学员垫付省珠心算比赛的报名费。'),
    ['store', 3, '金额超过一千元，请校长审批'],
    ['principal', 5, '同意，赛后一周内核销'],
  ],
  [12, 'teacher', leave(1, -8, '回老家探亲。'), ['principal', 6, '这一周有期末汇报课，请改期']],
  [15, 'xixi.zheng', leave(3, -14, '感冒发烧，医生建议休息一天。'), ['teacher', 5, '好好休息，课我来代']],
  [30, 'teacher', other('申请更换教室的投影仪灯泡。'), ['principal', 5]],
];

/**
 * Maps the status of the last step to that of the application: approved gives 2, rejected gives 3,
 * and a step that is still pending falls back to 1.
 */
const statusAfter: Record<number, number> = { 5: 2, 6: 3 };

/**
 * The number joins the date and a counter that falls down the list, so with nine entries the first
 * ends in 0009 and the oldest in 0001.
 */
export const applications = table<Filed>('ApplyID', () =>
  demo.map(([daysAgo, login, part, ...steps], at) => {
    const ApplyID = guid(`application/${at + 1}`);
    const applicant = userByLogin(login).uid;
    // The applicant's own submission goes in front as status 1. Steps are two hours apart on the
    // same day, so a trail of three has 10:15, 12:15 and 14:15.
    const trail = [[login, 1] as Step, ...steps].map(([who, Status, OperationInfo], place) => ({
      TransferID: guid(`application/${at + 1}/${place}`),
      OperationUserID: userByLogin(who).uid,
      Status,
      OperationInfo,
      OperationDate: day(-daysAgo, `${10 + place * 2}:15:00`),
      files: [],
    }));
    const last = trail[trail.length - 1];
    // A pending application notifies the person who must act. A finished one notifies the
    // applicant only if it is under seven days old, so the one from 6 days ago does and the one
    // from 12 doesn't.
    if (last.Status === 2) notify([last.OperationUserID], 6, ApplyID);
    else if (daysAgo < 7) notify([applicant], 5, ApplyID);
    return {
      ApplyID,
      ApplyNo: `${day(-daysAgo).replaceAll('-', '')}${String(demo.length - at).padStart(4, '0')}`,
      ApplyStatus: statusAfter[last.Status] ?? 1,
      CreatedDate: trail[0].OperationDate,
      applicant,
      files: login === 'store' ? [picture('abacus', 'broken/1'), picture('abacus', 'broken/2')] : [],
      trail,
      ...part,
    };
  }),
);

applications.refersTo({ applicant: users });
