import type { ExApply } from '@/core/actions/approvals';
import { isPlainDecimal } from '@/core/utils/money';

export type Leave = NonNullable<ExApply['ExLeave']>;
export type Loan = NonNullable<ExApply['ExLoan']>;
export type Other = NonNullable<ExApply['ExOther']>;

/** The first invalid field of an application, with its message. */
export type Check<Part> = (part: Part) => readonly [field: keyof Part & string, text: string] | undefined;

/** True for an empty or blank text, too. */
const isZero = (text: string) => Number(text) === 0;

export const checkLeave: Check<Leave> = ({ LeaveType, StartDate, EndDate, Duration, ReasonInfo }) => {
  if (!LeaveType) return ['LeaveType', '请选择请假类型'];
  if (!StartDate) return ['StartDate', '请选择开始日期'];
  if (!EndDate) return ['EndDate', '请选择结束日期'];
  if (StartDate > EndDate) return ['EndDate', '开始日期不能大于结束日期'];
  if (isZero(Duration)) return ['Duration', '请录入请假时长'];
  if (!isPlainDecimal(Duration)) return ['Duration', '请假时长输入不正确，请重新输入'];
  if (!ReasonInfo) return ['ReasonInfo', '请录入请假原因'];
};

export const checkLoan: Check<Loan> = ({ Purpose, DetailInfo, Amount }) => {
  if (isZero(Purpose)) return ['Purpose', '请录入借款事由'];
  if (!DetailInfo) return ['DetailInfo', '请录入申请详情'];
  if (!Amount.trim() || Number(Amount) < 0) return ['Amount', '请录入申请金额'];
  if (!isPlainDecimal(Amount)) return ['Amount', '申请金额只能填写数字和小数点'];
};

export const checkOther: Check<Other> = ({ DetailInfo }) =>
  isZero(DetailInfo) ? ['DetailInfo', '请录入申请事项'] : undefined;

/** Removes everything after the second decimal. */
export const twoDecimals = (typed: string) => typed.replace(/(\..{2}).+/, '$1');
