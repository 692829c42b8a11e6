/*
 * Registers the inventory screens with the app's navigation and fixes the parameters each one
 * takes. InventoryRoutes is the single list: it is merged into the app-wide route type, it limits
 * the names row accepts, and it types the table built at the end.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { InventoryClass, IssueToEdit, ReturnableIssue, WarehouseOrder } from './operations';

interface Saves {
  /** Called after the document was saved. */
  callback: () => void;
}

interface Outbound extends Saves {
  /** Called when the user leaves the form after a save whose response was lost. */
  unsure?: () => void;
}

export interface InventoryRoutes {
  RealTimeInventory: undefined;
  OtherReturn: undefined;
  OtherReturnManagementAdd: Outbound;
  OtherReturnManagementEdit: Outbound & { dataSource: WarehouseOrder };
  ReturnManagement: undefined;
  ReturnManagementAdd: Saves;
  ReturnManagementAddSelect: Saves & { dataSource: ReturnableIssue };
  IssueManagement: undefined;
  IssueManagementAdd: Saves;
  IssueManagementAddSelect: Saves & { dataSource: InventoryClass };
  IssueManagementEdit: Saves & { dataSource: IssueToEdit };
}

/**
 * Merging into AppRoutes lets code elsewhere use these names and parameters without importing this
 * module.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends InventoryRoutes {}
}

/**
 * The import sits inside a function, so loading the route table does not load the screens by
 * itself.
 */
const of = screensOf(() => import('./screens'));
/**
 * Typing name as a key of InventoryRoutes turns a misspelt screen into a compile error.
 */
const row = <Name extends keyof InventoryRoutes>(name: Name) =>
  ({ header: 'none', swipe: false, screen: of(name) }) as const;

export const inventoryRoutes = routes<InventoryRoutes>({
  RealTimeInventory: row('RealTimeInventory'),
  OtherReturn: row('OtherReturn'),
  OtherReturnManagementAdd: row('OtherReturnManagementAdd'),
  OtherReturnManagementEdit: row('OtherReturnManagementEdit'),
  ReturnManagement: row('ReturnManagement'),
  ReturnManagementAdd: row('ReturnManagementAdd'),
  ReturnManagementAddSelect: row('ReturnManagementAddSelect'),
  IssueManagement: row('IssueManagement'),
  IssueManagementAdd: row('IssueManagementAdd'),
  IssueManagementAddSelect: row('IssueManagementAddSelect'),
  IssueManagementEdit: row('IssueManagementEdit'),
});
