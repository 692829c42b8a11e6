/*
 * Lists the feedback in pages, newest state of the unread marks included, and opens the detail
 * screen on a tap. The items come from `usePagedList`, while the marks come from the store, and
 * the two meet in the row by comparing ids. Because the marks are not part of the items, a row can
 * lose its dot without the list being loaded again.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Avatar, CountBadge, FactLine, ItemCard } from '@/common/controls';
import { BarButton } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { getFeedbackList } from '@/core/actions/other';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { refreshUnread } from '@/core/unread';
import { formatMsgTime } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { FEEDBACK_MESSAGES, type FeedbackInfo } from './feedback';

/**
 * Used both for the request and for the list's own paging, which have to agree on it.
 */
const PAGE_SIZE = 15;

/** The feedback sent to the decision committee. */
export function CommitteeFeedbackList({ navigation }: ScreenProps<'committeeFeedbackList'>) {
  // Read without a fallback and searched with `some` below, so the store has to hold an array
  // under this key from the start.
  const unread = useSelector((state: RootState) => state.other.unread_list[FEEDBACK_MESSAGES]);
  const list = usePagedList<FeedbackInfo>({
    load: (page) => {
      // Page 1 is requested when the list starts afresh, so the marks are renewed along with it.
      // Scrolling on to page 2 or 3 does not repeat this request.
      if (page === 1) refreshUnread(FEEDBACK_MESSAGES);
      return getFeedbackList({ pageIndex: page, pageSize: PAGE_SIZE, IsCommittee: 1 });
    },
    pageSize: PAGE_SIZE,
    keyOf: ({ id }) => id,
    readOnly: true,
  });
  useHeader({
    headerRight: () => (
      <BarButton title="成员设置" onPress={() => navigation.navigate('committeeList')}>
        <Picture name="icons.nav_member_set" size={22} style={styles.icon} />
      </BarButton>
    ),
  });
  // `unread` is given as `extraData` because the dots depend on it although the items do not
  // contain it. Without it, rows could keep an old dot.
  return (
    <PagedListView
      list={list}
      extraData={unread}
      emptyTips="你尚未收到任何反馈"
      allLoadedText={QKI18n.get('LoadEnd')}
      refreshableTitleRefreshEnd="数据已更新"
    >
      {(feedback) => (
        <FeedbackCard
          feedback={feedback}
          unread={unread.some(({ SourceID }) => sameValue(SourceID, feedback.id))}
          onPress={() => navigation.navigate('feedbackDetail', { feedbackId: feedback.id })}
        />
      )}
    </PagedListView>
  );
}

interface CardProps {
  feedback: FeedbackInfo;
  /**
   * Worked out by the list from the store, since the feedback itself does not say whether it was
   * read.
   */
  unread: boolean;
  onPress: () => void;
}

/**
 * The dot is a badge with a fixed count of 1, as a card stands for one message. Line breaks are
 * taken out of the content so that the two preview lines are filled with text: 'a', a line break
 * and 'b' become 'ab'. Missing content is passed on as undefined.
 */
const FeedbackCard = ({ feedback, unread, onPress }: CardProps) => (
  <ItemCard
    onTouch={onPress}
    renderHeader={() => (
      <View style={styles.head}>
        <View>
          <Avatar name={feedback.createdRealName} picture={feedback.createdUserIcon} size={40} color={tone.person} />
          {unread && <CountBadge count={1} dot style={styles.dot} />}
        </View>
        <Text style={styles.name} numberOfLines={1}>
          {feedback.createdRealName}
        </Text>
        <Text style={styles.time}>{formatMsgTime(feedback.createdDateStr)}</Text>
      </View>
    )}
    renderBody={() => (
      <>
        <FactLine label="反馈类型：" value={feedback.feedbackTypeName} lines={1} />
        <FactLine label="反馈详情：" value={feedback.feedbackContent?.replace(/[\r\n]/g, '')} lines={2} />
      </>
    )}
  />
);

const styles = StyleSheet.create({
  icon: { tintColor: tone.brand },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
  },
  name: { flex: 1, fontSize: 16, fontWeight: '600', color: QKColors.default_color },
  time: { fontSize: 12, color: QKColors.textColor99 },
});
