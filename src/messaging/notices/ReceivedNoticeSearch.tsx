import { StyleSheet, Text, View } from 'react-native';
import { CountBadge, PillButton, Tap } from '@/common/controls';
import { actionSheet, toastShort } from '@/common/dialog';
import { useOnLeave, useSingleFlight } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { space } from '@/common/theme';
import { my_NoticeInfo, my_WaitAuditedNoticeInfo } from '@/core/actions/notice';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { plainText } from '@/core/utils/html';
import { look } from '../parts/look';
import { sendVerdict } from './audit';
import { type Found, NoticeSearchPage, useNoticeSearch } from './NoticeSearchPage';
import { type Notice, noticeQuery, PASSED, REFUSED } from './notice';

const NOTHING = '没有您要搜索的内容';

async function find(keyword: string, needAudit?: boolean) {
  const query = noticeQuery(1, 999, keyword);
  const [received, waiting] = await Promise.all([call(my_NoticeInfo(query)), call(my_WaitAuditedNoticeInfo(query))]);
  const rows: Found[] = [
    ...received.rows.map((notice) => ({ ...notice, section: 'Inbox' })),
    ...(needAudit ? waiting.rows : []).map((notice) => ({ ...notice, section: 'WaitAudit' })),
  ];
  const failure = (needAudit ? [received, waiting] : [received]).find(({ ok }) => !ok);
  if (failure && rows.length === 0) return { ok: false, message: failure.message };
  if (failure) toastShort(failure.message);
  return rows;
}

const senderOf = ({ CreareDepartment = '', CreateRealName = '' }: Notice) => `${CreareDepartment}(${CreateRealName})`;

export function ReceivedNoticeSearch({ navigation, params }: ScreenProps<'my_notice_search' | 'my_noticeSearch'>) {
  const { viewCallback, onLookView, needAudit } = params ?? {};
  const { list, search } = useNoticeSearch((keyword) => find(keyword, needAudit));
  useOnLeave(() => viewCallback?.({}));

  const [audit] = useSingleFlight(async ({ NoticeID: noticeID }: Notice) => {
    const chosen = await actionSheet({ options: ['Pass', 'NoPass', 'Cancel'].map((key) => QKI18n.get(key)) });
    const status = ([PASSED, REFUSED] as const)[chosen];
    if (!status) return;
    await sendVerdict(noticeID, status);
    await list.reload();
  });
  const openAudit = (notice: Notice) => {
    onLookView?.('Audit', notice);
    // The notice may have been approved or rejected on that screen.
    const back = navigation.addListener('didFocus', () => {
      back.remove();
      list.reload();
    });
  };

  const received = (notice: Notice) => (
    <Tap row style={look.card} onPress={() => onLookView?.('Detail', notice)}>
      <View style={look.line}>
        <CountBadge dot count={Number(notice.IsRead === 0)} />
        <Text style={[look.quiet, look.fills]} numberOfLines={1}>
          {senderOf(notice)}
        </Text>
        <Text style={look.quiet}>{notice.CreatedDate}</Text>
      </View>
      <Text style={look.title} numberOfLines={1}>
        {notice.Title}
      </Text>
      <Text style={look.beside} numberOfLines={1}>
        {plainText(notice.Content)}
      </Text>
    </Tap>
  );
  const waiting = (notice: Notice) => (
    <View style={styles.waiting}>
      <Tap row style={[look.card, styles.besideButton]} onPress={() => openAudit(notice)}>
        {!!notice.Title && (
          <Text style={look.title} numberOfLines={1}>
            {notice.Title}
          </Text>
        )}
        <Text style={look.beside} numberOfLines={1}>
          {senderOf(notice)}
        </Text>
        <Text style={look.quiet}>{`${QKI18n.get('creator')}:${notice.CreateRealName ?? ''}`}</Text>
        <Text style={look.quiet}>{notice.CreatedDate}</Text>
      </Tap>
      <View style={styles.button}>
        <PillButton title={QKI18n.get('Audit')} about={notice.Title} onPress={() => audit(notice)} />
      </View>
    </View>
  );
  const onlyWaiting = list.rows[0]?.section === 'WaitAudit';
  return (
    <NoticeSearchPage
      list={list}
      search={search}
      emptyTips={NOTHING}
      renderHeader={() => (onlyWaiting ? <Text style={look.hint}>{NOTHING}</Text> : null)}
    >
      {(found) => (found.section === 'Inbox' ? received(found) : waiting(found))}
    </NoticeSearchPage>
  );
}

const styles = StyleSheet.create({
  waiting: { justifyContent: 'center' },
  besideButton: { paddingRight: 80 },
  button: { position: 'absolute', right: space.m },
});
