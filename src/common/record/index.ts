export { Facts } from './Facts';
export {
  anyOf,
  anyStatus,
  type Choice,
  enabledOrNot,
  type FormState,
  type Lists,
  menOrWomen,
  type TextField,
  yesOrNo,
} from './fields';
export {
  type Fact,
  type Report,
  recordKind,
  type SearchKind,
  type Status,
  stamp,
  statusOf,
} from './kind';
export { RecordDetail, type RecordParams, useOpenedRecord } from './RecordDetail';
export { RecordForm } from './RecordForm';
export { RecordIndex } from './RecordIndex';
export { RecordSearch } from './RecordSearch';
