import { useEffect } from 'react';
import type { ScreenProps } from '@/common/navigation';
import { markRead } from '@/core/unread';
import { NoticeView, useNotice } from './NoticeView';
import { RECEIVED } from './notice';

export function ReceivedNoticeDetail({ params: { noticeID } }: ScreenProps<'myNoticeDetail'>) {
  const loaded = useNotice(noticeID);
  useEffect(() => void markRead(RECEIVED, noticeID), [noticeID]);
  return <NoticeView loaded={loaded} />;
}
