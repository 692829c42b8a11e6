export { OrganizationAccountDetail, OrganizationAccountIndex } from './accounts';
export { OrganizationAccountBindDetail, OrganizationAccountBindIndex } from './bindings';
export { OrganizationAuthIndex } from './platform';
export { RoleDetail } from './RoleDetail';
export { RoleManageList } from './roles';
