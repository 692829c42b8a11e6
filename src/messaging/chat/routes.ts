import { routes, screensOf } from '@/common/navigation/types';
import type { ChatSession } from './messages';

export interface ChatRoutes {
  SessionList: undefined;
  Session: { sessionInfo: ChatSession };
  groupMemberList: { classId: string };
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends ChatRoutes {}
}

const of = screensOf(() => import('./screens'));

export const chatRoutes = routes<ChatRoutes>({
  SessionList: { header: 'standard', swipe: true, title: { key: 'Message_session' }, screen: of('SessionList') },
  Session: { header: 'standard', swipe: true, screen: of('Session') },
  groupMemberList: { header: 'standard', swipe: true, screen: of('GroupMemberList') },
});
