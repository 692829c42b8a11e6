/*
 * Registers the screens for video, embedded web pages and the longer school and teacher pickers,
 * together with the parameters each one takes. The screen functions import their modules on
 * demand.
 */
import { routes } from '@/common/navigation/types';
import type { MoreSchoolParams, MoreTeacherParams } from '../pickers/moreScreens';

interface ScreensRoutes {
  QKFullVideo: { url: string };
  QKIFrame: { iframeInfo: { url: string; title: string; showHeader: boolean } };
  moreSchool: MoreSchoolParams;
  moreTeacher: MoreTeacherParams;
}

declare module '@/common/navigation/types' {
  // Merges these routes into the app-wide route type, so their names and parameters are
  // type-checked with the others.
  interface AppRoutes extends ScreensRoutes {}
}

export const screensRoutes = routes<ScreensRoutes>({
  QKFullVideo: { header: 'none', screen: () => import('../media/players').then((m) => m.QKFullVideo) },
  QKIFrame: {
    header: 'standard',
    swipe: true,
    screen: () => import('../web/QKIFrame').then((m) => m.QKIFrame),
  },
  moreSchool: { header: 'none', screen: () => import('../pickers/moreScreens').then((m) => m.MoreSchool) },
  moreTeacher: { header: 'none', screen: () => import('../pickers/moreScreens').then((m) => m.MoreTeacher) },
});
