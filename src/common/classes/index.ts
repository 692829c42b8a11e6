export { type ClassChoice, ClassScheduleForm } from './ClassScheduleForm';
