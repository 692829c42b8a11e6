export { CourseSearchDetail, CourseSearchIndex } from './addressBooks/courses';
export { EmployeeSearchDetail, EmployeeSearchIndex } from './addressBooks/employees';
export { SchoolSearchIndex } from './addressBooks/SchoolSearchIndex';
export { DepartmentBrowser } from './departments/DepartmentBrowser';
export { DepartmentOther } from './departments/DepartmentOther';
export { DepartmentConsultant } from './departments/MemberCards';
export { PersonnelChart } from './departments/PersonnelChart';
export { TalkRecords } from './talks/TalkRecords';
