export { ClassCard, type StudentApplyClass } from './ClassCard';
export { CourseOverview, type LevelChoice } from './CourseOverview';
export { LevelChooser } from './LevelChooser';
export { QrCard, showQrCode, showServerQrCode } from './QrCard';
export { type TermOption, useTerms, useTimeSlots } from './useLoadedRows';
export { type ClassOptions, type SchoolOptions, useSchoolOptions } from './useSchoolOptions';
