/*
 * Describes the calendar's screens for the navigation: their parameters, headers and titles. The
 * screens' module is passed as an import function and not imported directly.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { Schedule } from './schedules';

export interface CalendarRoutes {
  MyCalendar: { hideCalendar?: boolean } | undefined;
  CalendarDetail: { item: Schedule; reload?: () => void };
  CalendarItems: { items: Schedule[]; title: string; reload?: () => void };
}

/**
 * Merges these routes into the app's route type, so that their names and parameters are
 * type-checked.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends CalendarRoutes {}
}

const of = screensOf(() => import('./screens'));

export const calendarRoutes = routes<CalendarRoutes>({
  MyCalendar: { header: 'standard', swipe: true, title: { key: '日程' }, screen: of('MyCalendar') },
  CalendarDetail: { header: 'standard', swipe: true, title: { key: '查看' }, screen: of('CalendarDetail') },
  CalendarItems: { header: 'standard', screen: of('CalendarItems') },
});
