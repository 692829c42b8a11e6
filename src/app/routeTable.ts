import { approvalsRoutes } from '@/approvals/routes';
import { classesRoutes } from '@/classes/routes';
import type { AppRoutes, RouteRow } from '@/common/navigation';
import { screensRoutes } from '@/common/screens/routes';
import { pagesRoutes } from '@/dashboards/pages/routes';
import { salesRoutes } from '@/dashboards/sales/routes';
import { directoryRoutes } from '@/directory/routes';
import { schoolFilesRoutes } from '@/directory/schoolFiles/routes';
import { filesRoutes } from '@/files/routes';
import { inventoryRoutes } from '@/inventory/routes';
import { messagingRoutes } from '@/messaging/routes';
import { newsRoutes } from '@/news/routes';
import { organisationRoutes } from '@/organisation/routes';
import { recruitmentRoutes } from '@/recruitment/routes';
import { signupRoutes } from '@/signup/routes';
import { studentsRoutes } from '@/students/routes';
import { studyRoutes } from '@/study/routes';
import { teachRoutes } from '@/teach/routes';
import { timetableRoutes } from '@/timetable/routes';
import { worklogsRoutes } from '@/worklogs/routes';
import { homeRoutes } from './home/routes';
import { startRoutes } from './start/routes';

/** Every route of the app. */
export const routeTable: Record<keyof AppRoutes, RouteRow> = {
  ...homeRoutes,
  ...startRoutes,
  ...screensRoutes,
  ...organisationRoutes,
  ...classesRoutes,
  ...timetableRoutes,
  ...studentsRoutes,
  ...signupRoutes,
  ...recruitmentRoutes,
  ...approvalsRoutes,
  ...messagingRoutes,
  ...worklogsRoutes,
  ...newsRoutes,
  ...teachRoutes,
  ...studyRoutes,
  ...filesRoutes,
  ...directoryRoutes,
  ...pagesRoutes,
  ...salesRoutes,
  ...schoolFilesRoutes,
  ...inventoryRoutes,
  // Shows the common components in all their states: `dev.gallery()`.
  ...(__DEV__ && {
    gallery: { header: 'standard', screen: () => import('@/common/gallery/Gallery').then((m) => m.Gallery) },
  }),
  ...(process.env.EXPO_PUBLIC_BENCH && {
    manyRows: { header: 'standard', screen: () => import('@/common/gallery/ManyRows').then((m) => m.ManyRows) },
  }),
};
