export { type Namesake, NamesakeQuestion } from './NamesakeQuestion';
export { type PayRecord, PayRecordLines } from './PayRecordLines';
export type { StoredStudent } from './studentValues';
