import { routes, screensOf } from '@/common/navigation/types';
import type { MailParams } from './mail';

export interface MailRoutes {
  emailIndex: undefined;
  EmailEdit: MailParams;
  EmailView: MailParams;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends MailRoutes {}
}

const of = screensOf(() => import('./screens'));

export const mailRoutes = routes<MailRoutes>({
  emailIndex: { header: 'none', screen: of('EmailIndex') },
  EmailEdit: { header: 'none', screen: of('EmailEdit') },
  EmailView: { header: 'none', screen: of('EmailView') },
});
