/*
 * Describes the server requests for approval flows: each operation pairs a path with a function
 * that builds the request body from the caller's arguments. The list operations also store their
 * result, while the operations that start, change, delete or sign a flow are marked with `writes`.
 * Property names go into the body as they stand, so their differing spellings, such as
 * `ControllId` here and `ControlId` on a step, must be kept.
 */
import { saveExList, saveFlowList } from '@/core/actions/approvals';
import { operation } from '@/core/operation';
import type { DepartmentInfo } from './formItems';
import type { NewSign } from './signing';
import type { FlowSign, FlowStep, NextStepInfo } from './types';

export interface FlowSearch {
  pageSize: number;
  /** '' before the first choice, then 0 for all types. */
  FlowType: string | number;
  KeyWords: string;
  approvalStatus?: number;
}

const flowList = (path: string, keep: typeof saveFlowList) =>
  operation({
    path,
    body: (search: FlowSearch & { pageIndex: number }) => search,
    // Only page 1 yields a store action, so later pages don't replace the stored start of the
    // list. A reply without a list stores an empty one.
    action: (data, { pageIndex }) => (pageIndex === 1 ? keep(data?.data_list ?? []) : undefined),
  });

export const myFlows = flowList('Flow/GetUserFlowInit', saveFlowList);
export const flowsToApprove = flowList('Flow/GetUserApproveInit', saveExList);

/** The same request with two spellings of the path: one for the lists, one for choosing a flow. */
export const flowTypesToFilter = operation({ path: 'Flow/GetFlowTypeAll', body: () => ({}) });
export const flowTypes = operation({ path: '/Flow/GetFlowTypeAll', body: () => ({}) });

/**
 * The reply decides in `openItems` whether the form gets a company field: only if `IsOnlyComp` is
 * 0.
 */
export const departmentInfo = operation<[], DepartmentInfo>({
  path: '/SSO/UserDepartMentList',
  mustExist: true,
  body: () => ({}),
});

export const flowSteps = operation<[flowId: string], { Approve?: FlowStep; data_list?: FlowStep[] }>({
  path: '/Flow/GetApprolInfo',
  mustExist: true,
  body: (flowId) => ({ flowId }),
});

/** The response has the positions in `message`, joined with ",". */
export const positionsOf = operation({
  path: 'user/GetEmlpoyerPosition',
  mustExist: true,
  body: (userid: string) => ({ userid }),
});

/** `ApproveID` is the step's `ControlId`. */
export const stepCandidates = operation<[body: { ApproveID: string; flowInitID?: string }], NextStepInfo>({
  path: '/Flow/GetUsersByControllID',
  mustExist: true,
  body: (body) => body,
});

interface Filled {
  FlowJson: string;
  isUrgent?: string;
}

export const startFlow = operation({
  path: '/Flow/InitFlow',
  writes: true,
  // The caller supplies the `entity` wrapper itself here, unlike in `updateFlow`. `UserIds` is a
  // single text, not an array.
  body: (flow: {
    entity: Filled & { FlowId: string };
    signList: { ApproveId: number; ControllId: string; UserIds: string }[];
    OldInitiatedId?: string;
  }) => flow,
});

export const updateFlow = operation({
  path: '/Flow/UpdateInitFlow',
  writes: true,
  // Adds the `entity` wrapper, so callers pass the bare form. No sign list goes along with an
  // update.
  body: (entity: Filled & { InitFlowID?: string }) => ({ entity }),
});

/**
 * Every field may be absent. The detail screen then falls back to the row's form text, treats
 * missing steps as an empty list and a missing `BeEdit` as not editable.
 */
export interface FlowProgress {
  listSignObj?: FlowSign[];
  /** The applicant's positions, joined with ",". */
  postionName?: string;
  BeEdit?: boolean;
  FlowJson?: string;
}

export const flowProgress = operation<[initFlowId: string], FlowProgress>({
  path: '/Flow/GetInitFlowInfo',
  mustExist: true,
  body: (initFlowId) => ({ initFlowId }),
});

export const deleteFlow = operation({
  path: 'Flow/DeleteInitFlow',
  writes: true,
  body: (initFlowId: string) => ({ initFlowId }),
});

type Attachment = { RelativeUrl: string; FileName: string }[];

/** `state`: 1 approves, -1 returns the flow to its applicant. */
export const signFlow = operation({
  path: '/Process/ApproveInitFlow',
  writes: true,
  // `state` uses the same 1 and -1 that the detail screen reads from a step's `IsAgree`.
  body: (sign: { signId?: string; state: 1 | -1; signContent: string; newSign?: NewSign; Attachment: Attachment }) =>
    sign,
});

export const returnToStep = operation({
  path: '/Process/ReturnFlowSign',
  writes: true,
  // The target step is named by `ControllId` together with the flow, so no `signId` is needed.
  body: (back: { InitFlowID: string; ControllId: string; SignContent: string; Attachment: Attachment }) => back,
});
