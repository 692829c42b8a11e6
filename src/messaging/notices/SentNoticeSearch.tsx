/*
 * Searches the sent notices by title and shows the hits in two sections, those already sent and
 * those still waiting. `find` makes the request and labels each row with its section,
 * `useNoticeSearch` runs it for the page, and the row's tag takes its colour from that label. A
 * tap opens the detail screen without a `reload` callback, so an edit there doesn't refresh these
 * results.
 */
import { Text, View } from 'react-native';
import { StatusTag, Tap } from '@/common/controls';
import type { ScreenProps } from '@/common/navigation';
import { notice_list } from '@/core/actions/notice';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { NoticeSearchPage, useNoticeSearch } from './NoticeSearchPage';
import { type Notice, PASSED, REFUSED } from './notice';

/** Rejected notices are in neither section. */
async function find(Title: string) {
  // Everything is asked for in one page, so at most 999 hits are requested and no further page
  // follows.
  const { ok, message, rows } = await call(notice_list({ pageIndex: 1, pageSize: 999, Title, Status: 0 }));
  // `Number` lets a status that arrives as text match the numeric constants. Of rows with the
  // statuses 2, 3 and 4, the second goes to 'Send', the first to 'WaitSend' and the last is
  // dropped.
  const section = (name: string, holds: (status: number) => boolean) =>
    rows.filter((notice: Notice) => holds(Number(notice.Status))).map((notice) => ({ ...notice, section: name }));
  const sent = section('Send', (status) => status === PASSED);
  return { ok, message, rows: [...sent, ...section('WaitSend', (status) => status !== PASSED && status !== REFUSED)] };
}

export function SentNoticeSearch({ navigation }: ScreenProps<'notice_search'>) {
  return (
    <NoticeSearchPage {...useNoticeSearch(find)} emptyTips="没有搜索到你想要的数据！">
      {(notice) => (
        <Tap
          row
          style={look.card}
          onPress={() => navigation.navigate('noticeManage_detail', { noticeID: notice.NoticeID })}
        >
          <View style={look.line}>
            <Text style={[look.title, look.fills]} numberOfLines={1}>
              {notice.Title}
            </Text>
            {!!notice.StatusText && (
              <StatusTag text={notice.StatusText} look={notice.section === 'Send' ? 'success' : 'warning'} />
            )}
          </View>
          <View style={look.line}>
            <Text
              style={[look.quiet, look.fills]}
              numberOfLines={1}
            >{`${QKI18n.get('creator')}：${notice.CreateRealName ?? ''}`}</Text>
            <Text style={look.quiet}>{notice.CreatedDate}</Text>
          </View>
        </Tap>
      )}
    </NoticeSearchPage>
  );
}
