import { routes } from '@/common/navigation/types';

export interface SalesRoutes {
  SchoolOrder: undefined;
  ByProduct: undefined;
  ByProvince: undefined;
  ByArea: undefined;
  BySaleCompany: undefined;
  ByCourse: undefined;
  TrendAnalysis: undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends SalesRoutes {}
}

export const salesRoutes = routes<SalesRoutes>({
  SchoolOrder: { header: 'none', swipe: false },
  ByProduct: { header: 'none', swipe: false },
  ByProvince: { header: 'none', swipe: false },
  ByArea: { header: 'none', swipe: false },
  BySaleCompany: { header: 'none', swipe: false },
  ByCourse: { header: 'none', swipe: false },
  TrendAnalysis: { header: 'none', swipe: false },
});
