import type { Wire } from '@/core/types';

/** One field of a flow's form. Keys that this client doesn't know travel with it. */
export interface FlowFormItem {
  field: string;
  type: string;
  label?: string;
  placeholder?: string;
  validation?: { required?: boolean; message?: string };
  items?: { label: string; value: string | number }[];
  value?: Wire;
}

/** The value of each field of a form. */
export type FlowValues = Record<string, Wire>;

/** A kind of flow, as the server defines it. */
export interface Flow {
  FlowId: string;
  FlowName: string;
  /** JSON text of `{ items }`. */
  FlowJsonColumn?: string;
}

export interface FlowTypeGroup {
  FlowTypeId: string | number;
  FlowTypeName: string;
  Flowlist?: Flow[];
}

/** One approval step of a kind of flow. */
export interface FlowStep {
  /** Orders the steps. */
  ApproveId: number;
  ControlId: string;
  ControlName?: string;
  /** Its approvers: 1 and 2 some of the server's candidates, 3 the preset people, 4 some of those, 5 the applicant. */
  ControlType?: number;
  ValueIDs?: string[];
  /** JSON text of the condition under which the step applies. */
  Restrictions?: string;
}

/** One signer of one step of a flow that is under way. */
export interface FlowSign extends FlowStep {
  FlowSingID?: string;
  FlowSignUserId?: string;
  /** The preset people, joined with ","; goes before `ValueIDs`. */
  ValueID?: string;
  /** 1 agreed, 0 waiting, -1 returned. */
  IsAgree?: number;
  IsSigner?: boolean | number;
  ApproveStatus?: string;
  Approver?: string;
  ApproveDate?: string;
  SignContent?: string;
  Attachment?: { Value: string }[];
}

/** A flow that somebody started. */
export interface InitFlow {
  InitFlowID: string;
  FlowId: string;
  FlowName?: string;
  /** JSON text of the filled items; a web page in travel-expense flows that were written at a desk. */
  FlowJson?: string;
  /** The field that sums the flow up. */
  FlowColumnContent?: string;
  ApprovalStatus?: string;
  applicant?: string;
  UserId?: string;
  icon?: string;
  ApplyDate?: string;
  DepartmentName?: string;
  CompanyInfo?: string;
  IsUrgent?: number;
  listSignObj?: FlowSign[];
}

/** A flow with its state for the one who looks at it. */
export interface FlowRow {
  flowInfo: InitFlow;
  ApproveStatus?: string;
  ApplyDate?: string;
  icon?: string;
}

/** A sign entry as the decision form takes it. */
export interface ApproveUser
  extends Pick<FlowSign, 'ApproveId' | 'ControlId' | 'FlowSignUserId' | 'IsAgree' | 'FlowSingID'> {
  label: string;
  type?: number;
  index: number;
  defaultValue: string[];
}

export interface NextStepInfo {
  Approve?: { ApproveId?: number; ControlId?: string; index?: number };
  /** Its candidates. */
  data_list?: { value: string }[];
  isLastStep?: boolean;
}
