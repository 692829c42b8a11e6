export { type ClassChoice, ClassScheduleForm, ClassSchedulePage } from './ClassScheduleForm';
