export { type Namesake, NamesakeQuestion } from './NamesakeQuestion';
export { type PayRecord, PayRecordLines } from './PayRecordLines';
export { nameOf, type StoredStudent } from './studentValues';
export { StudentForm } from './StudentForm';
