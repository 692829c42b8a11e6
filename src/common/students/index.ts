export { type Namesake, NamesakeQuestion } from './NamesakeQuestion';
export { type PayRecord, PayRecordLines } from './PayRecordLines';
export { StudentForm } from './StudentForm';
export { nameOf, type StoredStudent } from './studentValues';
