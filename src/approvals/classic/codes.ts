import type { Status } from '@/common/record';
import type { Application } from '@/core/store/ex';

const numbered = (labels: string[], first: number) => labels.map((label, at) => ({ label, value: first + at }));

const TYPES = ['请假', '借款', '其他'];
export const typeName = (type?: number) => TYPES[Number(type) - 1] ?? '';
export const typeFilter = numbered(['全部类型', ...TYPES], 0);

export const leaveTypes = numbered(['年假', '事假', '病假', '调休', '产假', '陪产假', '婚假', '丧假', '哺乳假'], 1);
export const leaveName = ({ Leave }: Application) => leaveTypes[Number(Leave?.LeaveType) - 1]?.label ?? '';

const underWay: Status = { text: '审批中', look: 'warning' };
const agreed: Status = { text: '已同意', look: 'success' };
const refused: Status = { text: '已拒绝', look: 'danger' };

export const applyStatus: Record<number, Status | undefined> = { 1: underWay, 2: agreed, 3: refused };
export const statusFilter = numbered(['全部状态', underWay.text, agreed.text, refused.text], 0);

/** The `Status` of a trail entry whose handler hasn't decided yet. */
export const PENDING = 2;
export const trailStatus: Record<number, Status | undefined> = {
  1: { text: '发起申请' },
  [PENDING]: underWay,
  3: { text: '已转审' },
  4: { text: '已退回' },
  5: agreed,
  6: refused,
};
