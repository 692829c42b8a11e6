import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface InventoryRoutes {
  RealTimeInventory: Wire;
  OtherReturn: Wire;
  OtherReturnManagementAdd: Wire;
  OtherReturnManagementEdit: Wire;
  ReturnManagement: Wire;
  ReturnManagementAdd: Wire;
  ReturnManagementAddSelect: Wire;
  IssueManagement: Wire;
  IssueManagementAdd: Wire;
  IssueManagementAddSelect: Wire;
  IssueManagementEdit: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends InventoryRoutes {}
}

export const inventoryRoutes = routes<InventoryRoutes>({
  RealTimeInventory: { header: 'none' },
  OtherReturn: { header: 'none' },
  OtherReturnManagementAdd: { header: 'none' },
  OtherReturnManagementEdit: { header: 'none' },
  ReturnManagement: { header: 'none' },
  ReturnManagementAdd: { header: 'none' },
  ReturnManagementAddSelect: { header: 'none' },
  IssueManagement: { header: 'none' },
  IssueManagementAdd: { header: 'none' },
  IssueManagementAddSelect: { header: 'none' },
  IssueManagementEdit: { header: 'none' },
});
