import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CountBadge, StatusTag, Tap } from '@/common/controls';
import { BarButton } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKColors } from '@/common/theme';
import { my_InsertNotiecRead, my_NoticeInfo, my_WaitAuditedNoticeInfo } from '@/core/actions/notice';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { refreshUnread } from '@/core/unread';
import { plainText } from '@/core/utils/html';
import { sameValue } from '@/core/utils/values';
import { push } from '@/platform/push';
import { look } from '../parts/look';
import { type Notice, noticeQuery, PAGE_SIZE, RECEIVED, TO_AUDIT } from './notice';

const isPinned = (notice: Notice) => sameValue(notice.IsTop, 1);

async function loadPage(page: number) {
  const reply = await call(my_NoticeInfo(noticeQuery(page, PAGE_SIZE)));
  return { ...reply, rows: [...reply.rows.filter(isPinned), ...reply.rows.filter((notice) => !isPinned(notice))] };
}

const loadWaiting = () => call(my_WaitAuditedNoticeInfo(noticeQuery(1, PAGE_SIZE)));

export function ReceivedNotices({ navigation }: ScreenProps<'my_notice'>) {
  const needAudit = useSelector((state: RootState) => Boolean(state.notice.My_NoticeInfo.needAudit));
  const unread = useSelector((state: RootState) => state.other.unread_list[RECEIVED]);
  const list = usePagedList<Notice>({ load: loadPage, keyOf: (notice) => notice.NoticeID, readOnly: true });
  useEffect(() => {
    loadWaiting();
    refreshUnread(RECEIVED, TO_AUDIT);
  }, []);

  const open = async ({ NoticeID: noticeID }: Notice) => {
    const recorded = call(my_InsertNotiecRead({ noticeID }));
    navigation.navigate('myNoticeDetail', { noticeID });
    if (!(await recorded).ok) return;
    refreshUnread(RECEIVED, TO_AUDIT);
    list.reloadPage();
  };
  const openFound = (mode: 'Detail' | 'Audit', { NoticeID: noticeID, IsRead }: Notice) => {
    if (mode === 'Audit') return navigation.navigate('myNoticeAudit', { noticeID });
    if (!Number(IsRead)) {
      call(my_InsertNotiecRead({ noticeID }));
      push.lowerBadge().catch((error) => console.warn('The badge stays as it was', error));
    }
    navigation.navigate('myNoticeDetail', { noticeID });
  };
  // The search has replaced the list's rows in the store, so they are loaded again.
  const viewCallback = () => {
    list.reloadPage();
    loadWaiting();
  };
  const search = () => navigation.navigate('my_notice_search', { viewCallback, onLookView: openFound, needAudit });
  useHeader({ headerRight: () => <BarButton title="搜索" icon="icons.search" onPress={search} /> });

  return (
    <PagedListView
      list={list}
      pager={(list.total ?? 0) > PAGE_SIZE}
      emptyTips="暂无通知消息"
      contentContainerStyle={look.cards}
    >
      {(notice) => (
        <Tap row style={look.card} onPress={() => open(notice)}>
          <View style={look.line}>
            <CountBadge dot count={Number(unread.some(({ SourceID }) => sameValue(SourceID, notice.NoticeID)))} />
            <Text style={[look.title, look.fills, isPinned(notice) && styles.pinned]} numberOfLines={1}>
              {notice.Title}
            </Text>
            {isPinned(notice) && <StatusTag text="置顶" look="brand" />}
          </View>
          <View style={look.line}>
            <Text style={[look.quiet, look.fills]} numberOfLines={1}>
              {notice.CreateRealName} {notice.CreareDepartment}
            </Text>
            <Text style={look.quiet}>{notice.PublishDate}</Text>
          </View>
          <Text style={look.beside} numberOfLines={1}>
            {plainText(notice.Content)}
          </Text>
        </Tap>
      )}
    </PagedListView>
  );
}

const styles = StyleSheet.create({ pinned: { fontSize: 17, fontWeight: '600', color: QKColors.darkText } });
