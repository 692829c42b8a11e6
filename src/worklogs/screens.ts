export { CommentMyList } from './CommentMyList';
export { DrPrevImage } from './editor/DrPrevImage';
export { UserLogEditSchool, UserLogEditZB } from './editor/WorkLogEditor';
export { UserLogCourseGroupQuery, UserLogDepartmentQuery, UserLogQuery, UserLogSchoolQuery } from './list/TeamLogs';
export { UserLogIndex } from './list/UserLogIndex';
export { UserLogDetail } from './UserLogDetail';
export { UserLogSearch } from './UserLogSearch';
export { UserLogStatistics } from './UserLogStatistics';
