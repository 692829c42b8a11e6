import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface MessagingRoutes {
  SessionList: Wire;
  Session: Wire;
  groupMemberList: Wire;
  noticeManage_index: Wire;
  my_notice_search: Wire;
  notice_search: Wire;
  noticeManage_read: Wire;
  my_notice: Wire;
  my_noticeSearch: Wire;
  myNoticeDetail: Wire;
  myNoticeAudit: Wire;
  noticeManage_detail: Wire;
  my_memo: Wire;
  edit_memo: Wire;
  memoDetail: Wire;
  emailIndex: Wire;
  EmailEdit: Wire;
  EmailView: Wire;
  MyCalendar: Wire;
  CalendarDetail: Wire;
  CalendarItems: Wire;
  InfoShare: Wire;
  InfoShareDetail: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends MessagingRoutes {}
}

export const messagingRoutes = routes<MessagingRoutes>({
  SessionList: { header: 'defaultWeight', swipe: true, title: { key: 'Message_session' } },
  Session: { header: 'greyLine', swipe: true },
  groupMemberList: { header: 'defaultWeight', swipe: true },
  noticeManage_index: { header: 'standard', swipe: true, title: { key: '消息管理' } },
  my_notice_search: { header: 'none' },
  notice_search: { header: 'none' },
  noticeManage_read: { header: 'standard', swipe: true, title: { key: '阅读情况' } },
  my_notice: { header: 'standard', swipe: true, title: { key: '通知消息' } },
  my_noticeSearch: { header: 'none' },
  myNoticeDetail: { header: 'standard', swipe: true, title: { key: '通知详情' } },
  myNoticeAudit: { header: 'standard', swipe: true, title: { key: '审核通知' } },
  noticeManage_detail: { header: 'standard', swipe: true, title: { key: '详情' } },
  my_memo: { header: 'none' },
  edit_memo: { header: 'none' },
  memoDetail: { header: 'standard', swipe: false, title: { key: '详情' } },
  emailIndex: { header: 'none' },
  EmailEdit: { header: 'none' },
  EmailView: { header: 'none' },
  MyCalendar: { header: 'standard', swipe: true, title: { key: '日程' } },
  CalendarDetail: { header: 'standard', swipe: true, title: { key: '查看' } },
  CalendarItems: { header: 'own' },
  InfoShare: { header: 'standard', swipe: true, title: { key: '信息共享' } },
  InfoShareDetail: { header: 'standard', swipe: true, title: { key: '信息共享' } },
});
