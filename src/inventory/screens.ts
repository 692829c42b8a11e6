export { IssueManagement, ReturnManagement } from './issues/DocumentLists';
export { IssueManagementAddSelect, IssueManagementEdit } from './issues/IssueForm';
export { IssueManagementAdd } from './issues/IssueManagementAdd';
export { ReturnManagementAdd } from './issues/ReturnManagementAdd';
export { ReturnManagementAddSelect } from './issues/ReturnManagementAddSelect';
export { OtherReturn } from './outbound/OtherReturn';
export { OtherReturnManagementAdd, OtherReturnManagementEdit } from './outbound/OutboundForm';
export { RealTimeInventory } from './RealTimeInventory';
