import type { Wire } from '@/core/types';

/** One field of a flow's form. Fields that this client doesn't know are sent back unchanged. */
export interface FlowFormItem {
  field: string;
  type: string;
  label?: string;
  placeholder?: string;
  validation?: { required?: boolean; message?: string };
  items?: { label: string; value: string | number }[];
  value?: Wire;
}

/** The values of a form, by field. */
export type FlowValues = Record<string, Wire>;

/** A type of flow, as defined by the server. */
export interface Flow {
  FlowId: string;
  FlowName: string;
  /** `{ items }` as JSON. */
  FlowJsonColumn?: string;
}

export interface FlowTypeGroup {
  FlowTypeId: string | number;
  FlowTypeName: string;
  Flowlist?: Flow[];
}

/** The conditions of a step. `checked2` enables rule 2. `calcRule`: "1" more than the value, "2" at least the value. */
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
  /** Rule 4 compares the total of a travel-expense page. */
  checked4?: boolean;
  value4?: number | string;
  calcRule4?: string;
  pointPosition4?: string[];
  /** True if the field `specialItem` has none of these values. */
  isSpecialItem?: boolean;
  specialItem?: string;
  specialItemValue?: unknown[];
}

/** One approval step of a type of flow. */
export interface FlowStep {
  /** The order of the steps. */
  ApproveId: number;
  ControlId: string;
  ControlName?: string;
  /**
   * The approvers: 1 and 2 are chosen from the server's candidates, 3 are all preset people, 4 are chosen from those, 5
   * is the applicant.
   */
  ControlType?: number;
  ValueIDs?: string[];
  /** The step's `Restrictions` as JSON. */
  Restrictions?: string;
}

/** One approver of one step of a running flow. */
export interface FlowSign extends FlowStep {
  FlowSingID?: string;
  FlowSignUserId?: string;
  /** The preset people, joined with ",". Takes precedence over `ValueIDs`. */
  ValueID?: string;
  /** 1 approved, 0 pending, -1 returned. */
  IsAgree?: number;
  IsSigner?: boolean | number;
  ApproveStatus?: string;
  Approver?: string;
  ApproveDate?: string;
  SignContent?: string;
  Attachment?: { Value: string }[];
}

/** A running flow. */
export interface InitFlow {
  InitFlowID: string;
  FlowId: string;
  FlowName?: string;
  /** The completed fields as JSON; a web page for travel-expense flows created on a computer. */
  FlowJson?: string;
  /** The field with the summary of the flow. */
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

/** A flow with its state from the user's point of view. */
export interface FlowRow {
  flowInfo: InitFlow;
  ApproveStatus?: string;
  ApplyDate?: string;
  icon?: string;
}

/** An approver's entry in the format of the decision form. */
export interface ApproveUser
  extends Pick<FlowSign, 'ApproveId' | 'ControlId' | 'FlowSignUserId' | 'IsAgree' | 'FlowSingID'> {
  label: string;
  type?: number;
  index: number;
  defaultValue: string[];
}

export interface NextStepInfo {
  Approve?: { ApproveId?: number; ControlId?: string; index?: number };
  /** The step's candidates. */
  data_list?: { value: string }[];
  isLastStep?: boolean;
}
