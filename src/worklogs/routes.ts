import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface WorklogsRoutes {
  userLogQuery: Wire;
  userLogSchoolQuery: Wire;
  userLogCourseGroupQuery: Wire;
  userLogDepartmentQuery: Wire;
  userLogStatistics: Wire;
  userLogIndex: Wire;
  userLogEditZB: Wire;
  userLogEditSchool: Wire;
  userLogDetail: Wire;
  /** `callback` hears the keyword, and the empty text for "取消". Both texts are placeholders. */
  userLogSearch: { callback?: (keyword: string) => void; inputPlaceholder?: string; defaultText?: string } | undefined;
  drPrevImage: Wire;
  commentMyList: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends WorklogsRoutes {}
}

const screens = () => import('./screens');

export const worklogsRoutes = routes<WorklogsRoutes>({
  userLogQuery: { header: 'none' },
  userLogSchoolQuery: { header: 'none' },
  userLogCourseGroupQuery: { header: 'none' },
  userLogDepartmentQuery: { header: 'none' },
  userLogStatistics: { header: 'none' },
  userLogIndex: { header: 'none' },
  userLogEditZB: { header: 'none' },
  userLogEditSchool: { header: 'none' },
  userLogDetail: { header: 'none' },
  userLogSearch: { header: 'none', screen: () => screens().then((s) => s.UserLogSearch) },
  drPrevImage: { header: 'none' },
  commentMyList: { header: 'standard', swipe: true, title: { key: '评论我的' } },
});
