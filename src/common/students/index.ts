export { loadArchive, loadStudent, mayEdit } from './loadStudent';
export { type Namesake, NamesakeQuestion } from './NamesakeQuestion';
export { PayRecordLines } from './PayRecordLines';
export { StudentForm } from './StudentForm';
export { nameOf, type StoredStudent } from './studentValues';
