import { routes, screensOf } from '@/common/navigation/types';
import type { Wire } from '@/core/types';
import type { LogPicture } from './records';

/** The previous screen reloads its list if `UserLog` is set or `is_changed` is true. */
export interface LogReport {
  UserLog?: Wire;
  is_changed?: boolean;
}

export interface EditorParams {
  /** Absent for a new log. */
  UserLogID?: string | null;
  /** Shown until the log is loaded. */
  LogContent?: string | null;
  PlanLogContent?: string | null;
  viewCallback?: (report: LogReport, from?: 'Manage') => void;
  /** Deletes the log on the server, and calls `done` after it succeeded. */
  onDelete?: (log: { UserLogID?: string }, done?: () => void) => void;
}

export interface HeadquartersParams extends EditorParams {
  LogType?: number | null;
  isNew?: boolean;
  /** Yesterday's daily log, submitted late. */
  isWriteUp?: boolean;
}

export interface WorklogsRoutes {
  userLogQuery: undefined;
  userLogSchoolQuery: undefined;
  userLogCourseGroupQuery: undefined;
  userLogDepartmentQuery: undefined;
  userLogStatistics: undefined;
  userLogIndex: undefined;
  userLogEditZB: HeadquartersParams;
  userLogEditSchool: EditorParams;
  /** Both callbacks are called when the log is withdrawn. */
  userLogDetail: { UserLogID: string; callback?: () => void; viewCallback?: (report: LogReport) => void };
  /** `callback` gets the keyword, or an empty text for "取消". Both texts are used as placeholders. */
  userLogSearch: { callback?: (keyword: string) => void; inputPlaceholder?: string; defaultText?: string } | undefined;
  drPrevImage: { image: LogPicture; viewCallback?: () => void; deleteCallback?: (image: LogPicture) => void };
  commentMyList: undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends WorklogsRoutes {}
}

const of = screensOf(() => import('./screens'));

export const worklogsRoutes = routes<WorklogsRoutes>({
  userLogQuery: { header: 'none', screen: of('UserLogQuery') },
  userLogSchoolQuery: { header: 'none', screen: of('UserLogSchoolQuery') },
  userLogCourseGroupQuery: { header: 'none', screen: of('UserLogCourseGroupQuery') },
  userLogDepartmentQuery: { header: 'none', screen: of('UserLogDepartmentQuery') },
  userLogStatistics: { header: 'none', screen: of('UserLogStatistics') },
  userLogIndex: { header: 'none', screen: of('UserLogIndex') },
  userLogEditZB: { header: 'none', screen: of('UserLogEditZB') },
  userLogEditSchool: { header: 'none', screen: of('UserLogEditSchool') },
  userLogDetail: { header: 'none', screen: of('UserLogDetail') },
  userLogSearch: { header: 'none', screen: of('UserLogSearch') },
  drPrevImage: { header: 'none', screen: of('DrPrevImage') },
  commentMyList: { header: 'standard', swipe: true, title: { key: '评论我的' }, screen: of('CommentMyList') },
});
