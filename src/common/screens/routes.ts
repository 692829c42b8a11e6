import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface ScreensRoutes {
  QKFullVideo: Wire;
  QKIFrame: Wire;
  moreSchool: Wire;
  moreTeacher: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends ScreensRoutes {}
}

export const screensRoutes = routes<ScreensRoutes>({
  QKFullVideo: { header: 'none' },
  QKIFrame: { header: 'defaultWeight', swipe: true },
  moreSchool: { header: 'none' },
  moreTeacher: { header: 'none' },
});
