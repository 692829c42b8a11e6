/*
 * Registers the seven sales screens with the app's navigation. The screens' module is imported
 * within a function, so loading the routes doesn't load it yet.
 */
import { routes, screensOf } from '@/common/navigation/types';

/**
 * `undefined` means that a screen takes no parameters.
 */
export interface SalesRoutes {
  SchoolOrder: undefined;
  ByProduct: undefined;
  ByProvince: undefined;
  ByArea: undefined;
  BySaleCompany: undefined;
  ByCourse: undefined;
  TrendAnalysis: undefined;
}

/**
 * Merges these routes into the app-wide interface, so that the names and parameters are known to
 * code that uses `AppRoutes`.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends SalesRoutes {}
}

const of = screensOf(() => import('./screens'));

export const salesRoutes = routes<SalesRoutes>({
  SchoolOrder: { header: 'none', swipe: false, screen: of('SchoolOrder') },
  ByProduct: { header: 'none', swipe: false, screen: of('ByProduct') },
  ByProvince: { header: 'none', swipe: false, screen: of('ByProvince') },
  ByArea: { header: 'none', swipe: false, screen: of('ByArea') },
  BySaleCompany: { header: 'none', swipe: false, screen: of('BySaleCompany') },
  ByCourse: { header: 'none', swipe: false, screen: of('ByCourse') },
  TrendAnalysis: { header: 'none', swipe: false, screen: of('TrendAnalysis') },
});
