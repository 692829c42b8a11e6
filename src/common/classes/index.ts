export { type ClassChoice, ClassScheduleForm, ClassSchedulePage } from './ClassScheduleForm';
export { type ClassOptions, useClassOptions } from './useClassOptions';
