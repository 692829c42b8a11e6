import type { FollowedRows } from '@/common/list';
import { routes, screensOf } from '@/common/navigation/types';
import type { Application } from '@/core/store/ex';
import type { ApproveUser, FlowRow, FlowValues, InitFlow, NextStepInfo } from './flows/types';

/** Either the whole application or the id to load it by. */
export interface OpenedApplication {
  dataModel?: Application;
  ApplyID?: string;
  /** The list that the application is from. It may be a stored copy until the list is loaded. */
  list?: FollowedRows<Application>;
}

export interface DecisionParams {
  dataModel: Application;
  /** The key of the detail screen, which closes together with the form. */
  go_back_key: string;
  /** Reloads the list of pending applications. */
  onTouchCallBack?: () => void;
  reduceMsgUnRead?: () => void;
  /** Reloads the detail's application, because a decision whose response was lost may have been saved. */
  reload?: () => void;
}

export interface CreateFlowParams {
  /** Reloads the previous screen, after a new flow or when the response to a save was lost. */
  reload?: () => void;
  /** The form of `flowId` opens immediately, with the `values` of the flow `initFlowID`. */
  isReSubmit?: boolean;
  /** With `isReSubmit`: that flow is updated instead of submitted again. */
  isEdit?: boolean;
  flowId?: string;
  values?: FlowValues;
  initFlowID?: string;
  /** The key of the detail screen, which closes together with the form. */
  pageKey?: string;
  IsUrgent?: '1';
}

export interface ApprovalsRoutes {
  MyapplyHome: undefined;
  LeaveCreate: undefined;
  ApproveCreate: undefined;
  OtherCreate: undefined;
  Launchindex: undefined;
  MyapplyTabbar: undefined;
  MyapplyDetail: OpenedApplication & { go_back_key?: string };
  MyexamineDetail: OpenedApplication & { onTouchCallBack?: () => void };
  AgreeCreate: DecisionParams;
  RefuseCreate: DecisionParams;
  TransferCreate: DecisionParams;
  ReturnCreate: DecisionParams;
  CreateFlow: CreateFlowParams;
  MyExDetail: {
    dataModel: FlowRow;
    /** The user's own flows, if it is one of them. It may be a stored copy until the list is loaded. */
    list?: FollowedRows<InitFlow>;
    isView?: boolean;
    isHtmlContent?: boolean;
    reload?: () => void;
    go_back_key?: string;
  };
  CreateApprove: {
    dataModel: FlowRow;
    approveUsers: ApproveUser[];
    isApprove: boolean;
    nextStepInfo?: NextStepInfo;
    /** Reloads the detail's approval steps; with true it closes the detail. */
    loadSteps: (closing?: boolean) => void;
  };
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends ApprovalsRoutes {}
}

const of = screensOf(() => import('./screens'));

export const approvalsRoutes = routes<ApprovalsRoutes>({
  MyapplyHome: { header: 'none', screen: of('MyapplyHome') },
  LeaveCreate: { header: 'standard', swipe: true, title: { key: '请假' }, screen: of('LeaveCreate') },
  ApproveCreate: { header: 'standard', swipe: true, title: { key: '借款' }, screen: of('ApproveCreate') },
  OtherCreate: { header: 'standard', swipe: true, title: { key: '其他' }, screen: of('OtherCreate') },
  Launchindex: { header: 'standard', swipe: false, title: { key: '我发起的' }, screen: of('Launchindex') },
  MyapplyTabbar: { header: 'standard', swipe: false, title: { key: '我审批的' }, screen: of('MyapplyTabbar') },
  MyapplyDetail: { header: 'none', swipe: false, screen: of('MyapplyDetail') },
  MyexamineDetail: { header: 'none', screen: of('MyexamineDetail') },
  AgreeCreate: { header: 'standard', swipe: true, title: { key: '同意' }, screen: of('AgreeCreate') },
  RefuseCreate: { header: 'standard', swipe: true, title: { key: '拒绝' }, screen: of('RefuseCreate') },
  TransferCreate: { header: 'standard', swipe: true, title: { key: '转审' }, screen: of('TransferCreate') },
  ReturnCreate: { header: 'standard', swipe: true, title: { key: '退回' }, screen: of('ReturnCreate') },
  CreateFlow: { header: 'standard', swipe: false, screen: of('CreateFlow') },
  MyExDetail: { header: 'none', swipe: false, screen: of('MyExDetail') },
  CreateApprove: { header: 'none', screen: of('CreateApprove') },
});
