export { ConfigForm } from './ConfigForm';
export { type ConfigFieldItem, fieldValues } from './items';
export { RelationTableField } from './RelationTableField';
export { searchStudents } from './studentSearch';
