export { NoticeAudit } from './NoticeAudit';
export { NoticeReadStatus } from './NoticeReadStatus';
export { ReceivedNoticeDetail } from './ReceivedNoticeDetail';
export { ReceivedNoticeSearch } from './ReceivedNoticeSearch';
export { ReceivedNotices } from './ReceivedNotices';
export { SentNoticeDetail } from './SentNoticeDetail';
export { SentNoticeSearch } from './SentNoticeSearch';
export { SentNotices } from './SentNotices';
