export { ClassCard } from './ClassCard';
export { CourseLevels, type CourseLevelsProps, type LevelChoice, LevelSwitch } from './CourseLevels';
export { CourseOverview } from './CourseOverview';
export { LevelChooser } from './LevelChooser';
export { PersonSearchPanel } from './PersonSearchPanel';
export { QrCard, showQrCode, showServerQrCode } from './QrCard';
export { type TermOption, useTerms, useTimeSlots } from './termsAndSlots';
export { type SchoolOptions, useGivenOptions, useSchoolOptions } from './useSchoolOptions';
