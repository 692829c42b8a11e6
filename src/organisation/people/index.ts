export { OrganizationAccountDetail, OrganizationAccountIndex } from './accounts';
export { OrganizationAccountBindDetail, OrganizationAccountBindIndex } from './bindings';
export { EmployeeDetail, EmployeeIndex } from './employees';
export { OrganizationAuthIndex } from './platform';
export { RoleDetail } from './RoleDetail';
export { RoleManageList } from './roles';
