import { checkLeave, checkLoan, checkOther, twoDecimals } from './checks';

const start = '2026-03-02 09:00';
const leave = { LeaveType: 1, StartDate: start, EndDate: start, Duration: '0.5', Unit: 2, ReasonInfo: '看病' };

test.each<readonly [object, string | undefined]>([
  [{}, undefined],
  [{ LeaveType: 0, StartDate: '' }, '请选择请假类型'],
  [{ StartDate: '', EndDate: '' }, '请选择开始日期'],
  [{ StartDate: '2026-03-02 09:01' }, '开始日期不能大于结束日期'],
  ...['', '0', '0.0', ' '].map((Duration) => [{ Duration }, '请录入请假时长'] as const),
  ...['01', '1.', '.5', '-1', '1e3'].map((Duration) => [{ Duration }, '请假时长输入不正确，请重新输入'] as const),
  [{ ReasonInfo: '' }, '请录入请假原因'],
])('a leave with %j: %s', (changes, said) => expect(checkLeave({ ...leave, ...changes })?.[1]).toBe(said));

test.each<readonly [object, string | undefined]>([
  [{}, undefined],
  [{ Purpose: '0' }, '请录入借款事由'],
  ...['', ' ', '-1'].map((Amount) => [{ Amount }, '请录入申请金额'] as const),
  ...['一百', '1,000', '1e5'].map((Amount) => [{ Amount }, '申请金额只能填写数字和小数点'] as const),
])('a loan with %j: %s', (changes, said) =>
  expect(checkLoan({ Purpose: '备用金', DetailInfo: '0', Amount: '0', ...changes })?.[1]).toBe(said),
);

test('blanks are no matter', () => expect(checkOther({ DetailInfo: '  ' })?.[1]).toBe('请录入申请事项'));

test('an amount has two decimals at most', () =>
  expect(['12.345', '12.3', '12345'].map(twoDecimals)).toEqual(['12.34', '12.3', '12345']));
