/*
 * Declares the two start screens for the navigation. Merging `StartRoutes` into `AppRoutes` makes
 * their names known to the app's types, and their code is imported when `screen` is called.
 */
import { routes } from '@/common/navigation/types';

export interface StartRoutes {
  Service: undefined;
  changeUser: undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends StartRoutes {}
}

export const startRoutes = routes<StartRoutes>({
  Service: {
    header: 'standard',
    swipe: true,
    title: { key: '服务协议' },
    screen: () => import('./ServiceAgreementPage').then((m) => m.ServiceAgreementPage),
  },
  changeUser: {
    header: 'borderless',
    swipe: true,
    title: '',
    screen: () => import('./ChangeUser').then((m) => m.ChangeUser),
  },
});
