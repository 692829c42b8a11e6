import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface StartRoutes {
  Service: Wire;
  changeUser: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends StartRoutes {}
}

export const startRoutes = routes<StartRoutes>({
  Service: { header: 'padded', swipe: true, title: { key: '服务协议' } },
  changeUser: { header: 'borderless', swipe: true, title: '' },
});
