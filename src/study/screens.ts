export { InformationSearch, PrincipalInformationSearch } from './ResourceSearch';
export { PrincipalStudyResource, TeacherStudyIndex } from './StudyIndex';
export { TeacherStudyDetail } from './TeacherStudyDetail';
