export { ConfigForm } from './ConfigForm';
export { type ConfigFieldItem, fieldValues } from './items';
