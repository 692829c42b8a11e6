import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface ApprovalsRoutes {
  ApproveCreate: Wire;
  LeaveCreate: Wire;
  OtherCreate: Wire;
  TransferCreate: Wire;
  RefuseCreate: Wire;
  AgreeCreate: Wire;
  CreateApprove: Wire;
  ReturnCreate: Wire;
  Launchindex: Wire;
  MyapplyTabbar: Wire;
  MyapplyDetail: Wire;
  CreateFlow: Wire;
  MyExDetail: Wire;
  MyexamineDetail: Wire;
  MyapplyHome: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends ApprovalsRoutes {}
}

export const approvalsRoutes = routes<ApprovalsRoutes>({
  ApproveCreate: { header: 'standard', swipe: true, title: { key: '借款' } },
  LeaveCreate: { header: 'standard', swipe: true, title: { key: '请假' } },
  OtherCreate: { header: 'standard', swipe: true, title: { key: '其他' } },
  TransferCreate: { header: 'standard', swipe: true, title: { key: '转审' } },
  RefuseCreate: { header: 'standard', swipe: true, title: { key: '拒绝' } },
  AgreeCreate: { header: 'standard', swipe: true, title: { key: '同意' } },
  CreateApprove: { header: 'none' },
  ReturnCreate: { header: 'standard', swipe: true, title: { key: '退回' } },
  Launchindex: { header: 'standard', swipe: false, title: { key: '我发起的' } },
  MyapplyTabbar: { header: 'standard', swipe: false, title: { key: '我审批的' } },
  MyapplyDetail: { header: 'none', swipe: false },
  CreateFlow: { header: 'standard', swipe: false },
  MyExDetail: { header: 'none', swipe: false },
  MyexamineDetail: { header: 'none' },
  MyapplyHome: { header: 'none' },
});
