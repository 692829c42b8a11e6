import { agreementOf, approversOf, approveUserOf, earlierSteps, nextStepOf, turnOf } from './signing';
import type { FlowSign, NextStepInfo } from './types';

const id = (step: number) => String(step).repeat(36);
const entry = (ApproveId: number, more: Partial<FlowSign> = {}): FlowSign => ({
  ApproveId,
  ControlId: id(ApproveId),
  IsAgree: 0,
  ...more,
});
const mine = (step: number) => entry(step, { IsSigner: true, FlowSignUserId: 'me' });
const signed = (step: number) => entry(step, { IsAgree: 1 });
const info = (step: number): NextStepInfo => ({ Approve: { ApproveId: step, ControlId: id(step) } });

test.each<[string, FlowSign[], (number | undefined)[], number[], number | undefined]>([
  ['the entry after mine', [mine(1), entry(2)], [2], [2], 2],
  ['not a fellow signer', [mine(1), signed(1), entry(2)], [2], [2], 2],
  ['a later one, when the server names one that is not passed', [mine(1), entry(4)], [2, 4], [4, 4], 4],
  ["the server's, when nothing is near", [mine(1), entry(6)], [2], [6], 2],
  ['unknown after a refusal', [mine(1), entry(2)], [undefined], [2], undefined],
  ['unknown, not the last, after a second refusal', [mine(1), entry(3), entry(4)], [2, undefined], [3, 3], undefined],
  ['my own at the end', [signed(1), mine(2)], [], [], 2],
])('the next step is %s', async (_, trail, answers, asked, next) => {
  const ask = jest.fn();
  for (const step of answers) ask.mockResolvedValueOnce(step && info(step));
  expect((await nextStepOf(trail, ask))?.Approve?.ApproveId).toBe(next);
  expect(ask.mock.calls.flat()).toEqual(asked.map(id));
});

const myTurn = async (entries: FlowSign[]) => {
  const nextStepInfo = await nextStepOf(entries, async (control) => info(Number(control[0])));
  return turnOf(entries.map(approveUserOf), 'me', nextStepInfo)!;
};
const sign = (step: number, userIds: string[]) => ({ newSign: { ApproveId: step, ControllID: id(step), userIds } });

test.each<[string, FlowSign[], string[], boolean, object]>([
  ['hands the flow on', [mine(1), entry(2)], ['a'], false, sign(2, ['a'])],
  ['needs somebody', [mine(1), entry(2)], [], false, { problem: '请选择审批人' }],
  ['needs somebody also behind skipped steps', [mine(3), entry(4)], [], false, { problem: '请选择审批人' }],
  ['ends the flow, however many signed before', [signed(1), signed(1), mine(2)], [], false, sign(2, [])],
  ['only signs while fellow signers wait', [mine(1), entry(1), entry(2)], [], false, {}],
  ['adds signers to its own step', [mine(1), entry(2)], ['a'], true, sign(1, ['a'])],
  ['needs the added signers', [mine(1)], [], true, { problem: '请选择并行审批人员' }],
])('an agreement %s', async (_, entries, userIds, parallel, expected) =>
  expect(agreementOf(await myTurn(entries), userIds, parallel)).toEqual(expected),
);

test('a flow returns to each earlier step once', async () =>
  expect(earlierSteps(await myTurn([signed(1), signed(1), mine(2), entry(3)]))).toEqual([{ label: '', value: id(1) }]));

test.each([
  [1, 'a', false],
  [2, 'a', false],
  [3, 'bc', true],
  [4, 'bc', false],
  [5, 'c', true],
  [6, '', false],
])('a step of type %i goes to "%s"', (type, ids, fixed) => {
  const staff = [...'abcb'].map((value) => ({ value, label: value }));
  const step = { type, candidates: [{ value: 'a' }], preset: ['c', 'b', 'gone'], applicantId: 'c' };
  const found = approversOf(step, staff);
  expect([found.people.map(({ value }) => value).join(''), found.fixed]).toEqual([ids, fixed]);
});
