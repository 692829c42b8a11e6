export { type ClassChoice, ClassScheduleForm } from './ClassScheduleForm';
export { slotLabels } from './lessonTimes';
