export {
  anyStatus,
  type Card,
  type Choice,
  enabledOrNot,
  type Fact,
  type Field,
  type FormState,
  type Lists,
  type RecordKind,
  type Report,
  recordKind,
  type Status,
  statusOf,
  yesOrNo,
} from './kind';
export { RecordDetail, type RecordParams, useOpenedRecord } from './RecordDetail';
export { RecordForm } from './RecordForm';
export { RecordIndex } from './RecordIndex';
export { RecordSearch } from './RecordSearch';
