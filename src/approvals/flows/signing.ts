import { split } from '@/core/utils/values';
import type { ApproveUser, FlowSign, InitFlow, NextStepInfo } from './types';

/** The approver who has to decide or who returned the flow; otherwise the last one. */
export const currentApprover = ({ listSignObj = [] }: InitFlow) =>
  (listSignObj.find(({ IsAgree }) => IsAgree === 0 || IsAgree === -1) ?? listSignObj.at(-1))?.Approver ?? '';

export const approveUserOf = (entry: FlowSign): ApproveUser => ({
  label: entry.ControlName ?? '',
  type: entry.ControlType,
  index: entry.ApproveId,
  ApproveId: entry.ApproveId,
  ControlId: entry.ControlId,
  defaultValue: entry.ValueID ? split(entry.ValueID) : (entry.ValueIDs ?? []),
  FlowSignUserId: entry.FlowSignUserId,
  IsAgree: entry.IsAgree,
  FlowSingID: entry.FlowSingID,
});

/** The entry that waits for this user's decision. */
export const waitingEntry = <Entry extends Pick<FlowSign, 'FlowSignUserId' | 'IsAgree'>>(
  entries: Entry[],
  uid?: string,
) => entries.find(({ FlowSignUserId, IsAgree }) => !!uid && FlowSignUserId === uid && !IsAgree);

/** Requests a step and its candidates; undefined if the request failed. */
type AskStep = (controlId: string) => Promise<NextStepInfo | undefined>;

/** How many steps after the server's next one are searched. */
const LOOK_AHEAD = 3;

/** The step after the current one. If undefined, it is unknown and nobody can approve. */
export async function nextStepOf(trail: FlowSign[], ask: AskStep): Promise<NextStepInfo | undefined> {
  const at = trail.findIndex(({ IsSigner }) => IsSigner);
  // Skips the other approvers of the current step.
  const next = trail.slice(at + 1).find(({ ApproveId }) => ApproveId !== trail[at]?.ApproveId);
  if (!next?.ControlId) return { isLastStep: true, Approve: trail.map(approveUserOf).at(-1) };

  const answer = await ask(next.ControlId);
  const named = answer?.Approve?.ApproveId;
  if (named === undefined) return answer;
  for (let step = named; step <= named + LOOK_AHEAD; step += 1) {
    const entry = trail.find(({ ApproveId }) => ApproveId === step);
    if (entry) return step === named ? answer : ask(entry.ControlId);
  }
  return answer;
}

/** The position in the flow of the user who decides. */
export interface Turn {
  approveUsers: ApproveUser[];
  nextStepInfo?: NextStepInfo;
  /** The index and the id of the user's pending entry. */
  currStep: number;
  flowSignId?: string;
  /** The last pending approver of a step chooses who comes next; the others only sign. */
  isNeedNextStepApprover: boolean;
}

/** Undefined if the flow doesn't wait for this user. */
export function turnOf(approveUsers: ApproveUser[], uid?: string, nextStepInfo?: NextStepInfo): Turn | undefined {
  const mine = waitingEntry(approveUsers, uid);
  if (!mine) return undefined;
  const waiting = approveUsers.filter(({ ApproveId, IsAgree }) => ApproveId === mine.ApproveId && !IsAgree);
  return {
    approveUsers,
    nextStepInfo,
    currStep: mine.ApproveId,
    flowSignId: mine.FlowSingID,
    isNeedNextStepApprover: waiting.length <= 1,
  };
}

export interface NewSign {
  ApproveId: number;
  ControllID: string;
  userIds: string[];
}

const GUID_LENGTH = 36;

/** The approvers that an approval adds, or the reason why it can't be sent. `parallel`: they approve the same step. */
export function agreementOf(turn: Turn, userIds: string[], parallel: boolean): { problem?: string; newSign?: NewSign } {
  const { currStep, approveUsers, nextStepInfo: { Approve, isLastStep } = {} } = turn;
  if (!turn.isNeedNextStepApprover) return {};
  if (parallel && userIds.length === 0) return { problem: '请选择并行审批人员' };
  const atLastStep = currStep === approveUsers.at(-1)?.index;
  const ends = isLastStep || (atLastStep && Approve?.ApproveId === currStep);
  if (!parallel && !ends && userIds.length === 0) return { problem: '请选择审批人' };

  const { ApproveId, ControlId } = (parallel ? approveUsers.find(({ index }) => index === currStep) : Approve) ?? {};
  if (!ControlId) return { problem: '获取当前步骤名称失败，请联系管理员' };
  const newSign = ApproveId ? { ApproveId, ControllID: ControlId, userIds } : undefined;
  const atLastEntry = atLastStep && Approve?.index === currStep;
  if (newSign?.ControllID.length !== GUID_LENGTH && !atLastEntry)
    return { problem: '流程审批参数格式错误，请尝试回到列表页重新审批' };
  return { newSign };
}

/** The steps that a flow can be returned to, without duplicates. */
export const earlierSteps = ({ currStep, approveUsers }: Turn) => [
  ...new Map(
    approveUsers
      .filter(({ index }) => index < currStep)
      .map(({ label, ControlId }) => [ControlId, { label, value: ControlId }]),
  ).values(),
];

interface Person {
  value: string;
  label: string;
}

export interface StepPeople {
  type?: number;
  candidates?: { value: string }[];
  preset?: string[];
  applicantId?: string;
}

/** The possible approvers of a step. `fixed`: all of them are approvers, without a choice. */
export function approversOf({ type, candidates = [], preset = [], applicantId }: StepPeople, staff: Person[]) {
  const named = candidates.map(({ value }) => value);
  const ids = ({ 1: named, 2: named, 3: preset, 4: preset, 5: [applicantId] } as Record<number, unknown[]>)[type ?? 0];
  const people = new Map(staff.filter(({ value }) => ids?.includes(value)).map((person) => [person.value, person]));
  return { people: [...people.values()], fixed: type === 3 || type === 5 };
}
