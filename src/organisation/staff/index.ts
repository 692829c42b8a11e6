export { TeacherDetail } from './TeacherDetail';
export { TeacherIndex } from './teachers';
