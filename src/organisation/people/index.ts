export { OrganizationAccountDetail, OrganizationAccountIndex } from './accounts';
export { OrganizationAccountBindDetail, OrganizationAccountBindIndex } from './bindings';
export { OrganizationAuthIndex } from './platform';
