/*
 * Seeds approval flows in various states from a compact list of applicants, form values and
 * signatures. Each entry names its kind, whose fields are combined with the values to form the
 * stored FlowJson, and its last signature decides the status. `awaits` then tells whether a given
 * user still has to sign.
 */
import type { FlowValues } from '@/approvals/flows/types';
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { type FlowKind, flowKinds, hqUser, travelPage } from './flowKinds';
import type { User } from './people';
import { users } from './people';

/** One person's decision in one step. `IsAgree`: 1 approved, 0 pending, -1 returned to the applicant. */
export interface Signature {
  FlowSingID: string;
  /**
   * The number of the step, counted from 1 as in the flow's kind. Several signatures can share it
   * when a step has more than one approver.
   */
  ApproveId: number;
  FlowSignUserId: string;
  IsAgree: number;
  SignContent?: string;
  /**
   * Absent while the decision is pending.
   */
  ApproveDate?: string;
  pictures?: string[];
}

/** A running flow. Steps that it hasn't reached have no signatures yet. */
export interface Started {
  InitFlowID: string;
  FlowId: string;
  /**
   * Either a JSON list of the form's fields with their values, or an HTML page for travel
   * expenses.
   */
  FlowJson: string;
  UserId: string;
  ApplyDate: string;
  IsUrgent: number;
  ApprovalStatus: '审批中' | '已完成' | '已退回';
  signatures: Signature[];
}

/**
 * Expects the id of an entry in `flowKinds`: for any other, `find` gives undefined, which the cast
 * keeps out of the type.
 */
export const kindOf = (FlowId: string) => flowKinds.find((kind) => kind.FlowId === FlowId) as FlowKind;

/**
 * Returns the user's own pending signature, not just a yes or no. Once a flow is completed or
 * returned the answer is undefined, even if a signature was left pending.
 */
export const awaits = (flow: Started, me: User) =>
  flow.ApprovalStatus === '审批中'
    ? flow.signatures.find(({ IsAgree, FlowSignUserId }) => IsAgree === 0 && FlowSignUserId === me.uid)
    : undefined;

/**
 * The first and last day both count: 2 days run from day 5 to day 6.
 */
const leave = (LeaveType: string, Days: number, Reason: string) => ({
  LeaveType,
  Start: day(5, '09:00'),
  End: day(4 + Days, '18:00'),
  Days: String(Days),
  Reason,
});
const invoice = { RelativeUrl: '', DocType: 'png', FileName: '发票.png', fullUrl: picture('books', 'invoice') };
const expense = { Department: '教研小组', Amount: '6800', AmountWords: '陆仟捌佰元整', Files: [invoice] };

/**
 * Entries must be in the order of signing, because the last one sets the status.
 */
type Signed = [step: number, login: string, IsAgree: number, opinion?: string];
const demo: [daysAgo: number, applicant: string, kind: string, values: FlowValues | string, ...Signed[]][] = [
  [1, 'hq', '费用报销', { ...expense, Reason: '珠心算新版教具打样三套' }, [1, 'admin', 0]],
  [1, 'admin', '请假申请', leave('年假', 2, '陪父母体检'), [1, 'hq', 0]],
  [2, 'hq.jiang', '差旅费报销审批单', travelPage(), [1, 'admin', 0]],
  [
    3,
    'hq.bai',
    '用章申请',
    { Title: '练字教材印刷合同', Seals: ['公章', '合同专用章'], Reason: '春季教材加印两万册' },
    [1, 'hq.xu', 1, '已审核'],
    [2, 'admin', 0],
    [2, 'hq.aliya', 0],
  ],
  [
    5,
    'admin',
    '物品采购',
    { Title: '机房备用硬盘', Amount: '1600', Reason: '备份空间只剩两成' },
    [2, 'hq.aliya', -1, '请附上两家供应商的报价'],
  ],
  [
    9,
    'hq.aliya',
    '请假申请',
    leave('婚假', 10, '回乌鲁木齐举办婚礼'),
    [1, 'admin', 1, '同意，新婚快乐'],
    [2, 'hq.gu', 0],
  ],
  [
    14,
    'admin',
    '用章申请',
    { Title: '云服务续费合同', Seals: ['合同专用章'], Reason: '管理平台服务器续费一年' },
    [1, 'hq.song', 1, '同意'],
    [2, 'hq.aliya', 1, '已登记'],
  ],
];

export const flows = table<Started>('InitFlowID', () =>
  demo.map(([daysAgo, applicant, name, values, ...signed], at) => {
    // The name must match a kind exactly, or there is nothing to take the fields from.
    const { FlowId, items } = kindOf(guid(`flow/${name}`));
    // 0 leaves the flow at 审批中, 1 makes it 已完成 and -1 已退回. In the seal request by hq.bai, step 1
    // is approved but the last signature is 0, so it is still running.
    const last = signed[signed.length - 1][2];
    // A field without a value, such as Files in a leave request, loses its `value` key in the
    // JSON. Decisions are dated on the day of application, at 11:05 for the first signature and
    // 14:05 for the second.
    return {
      InitFlowID: guid(`started/${at + 1}`),
      FlowId,
      FlowJson:
        typeof values === 'string'
          ? values
          : JSON.stringify(items.map((item) => ({ ...item, value: values[item.field] }))),
      UserId: hqUser(applicant),
      ApplyDate: day(-daysAgo, '09:40:00'),
      IsUrgent: 0,
      ApprovalStatus: last === 0 ? '审批中' : last === 1 ? '已完成' : '已退回',
      signatures: signed.map(([ApproveId, login, IsAgree, SignContent], place) => ({
        FlowSingID: guid(`started/${at + 1}/${place}`),
        ApproveId,
        FlowSignUserId: hqUser(login),
        IsAgree,
        SignContent,
        ApproveDate: IsAgree ? day(-daysAgo, `${11 + place * 3}:05`) : undefined,
      })),
    };
  }),
);

// Covers the applicant only; the signers' ids are nested in `signatures`.
flows.refersTo({ UserId: users });
