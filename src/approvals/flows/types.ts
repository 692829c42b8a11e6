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

/** The condition of a step. Each `checked` switches the rule of its number on; "1" asks for more, "2" for at least. */
export interface Restrictions {
  checked?: boolean;
  field?: string;
  value?: number | string;
  calcRule?: string;
  checked1?: boolean;
  pointPosition1?: string[];
  checked2?: boolean;
  field2?: string;
  value2?: number | string;
  calcRule2?: string;
  pointPosition2?: string[];
  checked3?: boolean;
  field3?: string;
  value3?: number | string;
  calcRule3?: string;
  pointPosition3?: string[];
  /** Rule 4 is about the total of a travel-expense page. */
  checked4?: boolean;
  value4?: number | string;
  calcRule4?: string;
  pointPosition4?: string[];
  /** Holds when the field `specialItem` has none of these values. */
  isSpecialItem?: boolean;
  specialItem?: string;
  specialItemValue?: unknown[];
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
  /** JSON text of its `Restrictions`. */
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
