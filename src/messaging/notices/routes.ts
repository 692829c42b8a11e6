/*
 * Declares the notice screens: which parameters each route takes, and which header, title and
 * component it has. `NoticesRoutes` types the table below and is also merged into the app's
 * routes, so that `ScreenProps` knows these names.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { Notice } from './notice';

interface SearchParams {
  /** Called when the search closes. */
  viewCallback?: (changed: object) => void;
  onLookView?: (mode: 'Detail' | 'Audit', notice: Notice) => void;
  needAudit?: boolean;
}

export interface NoticesRoutes {
  my_notice: undefined;
  my_notice_search: SearchParams;
  my_noticeSearch: SearchParams;
  myNoticeDetail: { noticeID: string };
  myNoticeAudit: { noticeID: string };
  noticeManage_index: undefined;
  notice_search: undefined;
  /**
   * Present when the list opens the notice, absent when the search does; the detail screen closes
   * after an edit only if it is there.
   */
  noticeManage_detail: { noticeID: string; reload?: () => void };
  noticeManage_read: { noticeID: string };
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends NoticesRoutes {}
}

/**
 * The import is wrapped in a function, which leaves it to `screensOf` when the screens are loaded.
 * The names passed to `of` are exports of `./screens`.
 */
const of = screensOf(() => import('./screens'));

/**
 * Two route names lead to the received notices' search, and both take the same parameters.
 */
export const noticesRoutes = routes<NoticesRoutes>({
  my_notice: { header: 'standard', swipe: true, title: { key: '通知消息' }, screen: of('ReceivedNotices') },
  my_notice_search: { header: 'none', screen: of('ReceivedNoticeSearch') },
  my_noticeSearch: { header: 'none', screen: of('ReceivedNoticeSearch') },
  myNoticeDetail: { header: 'standard', swipe: true, title: { key: '通知详情' }, screen: of('ReceivedNoticeDetail') },
  myNoticeAudit: { header: 'standard', swipe: true, title: { key: '审核通知' }, screen: of('NoticeAudit') },
  noticeManage_index: { header: 'standard', swipe: true, title: { key: '消息管理' }, screen: of('SentNotices') },
  notice_search: { header: 'none', screen: of('SentNoticeSearch') },
  noticeManage_detail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('SentNoticeDetail') },
  noticeManage_read: { header: 'standard', swipe: true, title: { key: '阅读情况' }, screen: of('NoticeReadStatus') },
});
