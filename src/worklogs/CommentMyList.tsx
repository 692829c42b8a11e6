/*
 * Shows a paged list of comments and, once on mount, marks the matching system messages as read.
 * The two jobs run independently: the list loads pages of 15 through usePagedList, while
 * markCommentsRead fetches the messages, reports them as read and later refreshes the unread
 * state. That state lives in the store and links both halves, because a comment gets its red dot
 * when an unread entry has the comment's id as SourceID. Pressing the log summary inside a card
 * opens the detail screen of that log.
 */
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { Card, Tap } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { getSystemMsgByType, reduceSystemMsgUnRead } from '@/core/actions/other';
import { logMyLogEvaluationList } from '@/core/actions/worklogs';
import { rememberLogin } from '@/core/config';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { COUNTED_AFTER_MS, refreshUnread } from '@/core/unread';
import { convertJSONDateToJSDateObject, showTimeAgo } from '@/core/utils/dates';
import { joinIds } from '@/core/utils/values';
import { LogSummary } from './LogSummary';
import { COMMENT_MESSAGES, type LogTexts } from './records';
import { Writer } from './Writer';

interface Comment extends LogTexts {
  id: string;
  UserLogID: string;
  userInfo?: { realname?: string; icon?: string };
  Content?: string;
  CreatedDate?: string;
}

/** Comments stay unread after a failure and are marked on the next visit. */
async function markCommentsRead() {
  // Taken before the first await, so that the check below compares with the login under which the
  // messages were requested.
  const isSameLogin = rememberLogin();
  const { rows } = await call(getSystemMsgByType(COMMENT_MESSAGES));
  // With nothing unread, neither the marking request nor the delayed refresh is needed.
  if (rows.length === 0) return;
  // Both arrays come from the same rows, so an index refers to the same message in each.
  const [msgIds, sources] = [rows.map(({ id }) => id), rows.map(({ SourceID }) => SourceID)];
  const { ok } = await call(reduceSystemMsgUnRead(COMMENT_MESSAGES, joinIds(msgIds, { trailing: true }), sources));
  // The login is checked when the timer fires, not when it is set, so a user change during the
  // delay suppresses the refresh.
  if (ok) setTimeout(() => isSameLogin() && refreshUnread(), COUNTED_AFTER_MS);
}

/** Comments by others on the user's logs. */
export function CommentMyList({ navigation }: ScreenProps<'commentMyList'>) {
  // May be undefined, hence the optional call below, which then shows no dots.
  const unread = useSelector((state: RootState) => state.other.unread_list[COMMENT_MESSAGES]);
  const comments = usePagedList<Comment>({
    load: (pageIndex) => call(logMyLogEvaluationList({ pageIndex, pageSize: 15 }), '【评论我的日志】取数据失败'),
    keyOf: (comment) => comment.id,
    readOnly: true,
  });
  // The void operator discards the promise, since an effect may return only a cleanup function or
  // undefined.
  useEffect(() => void markCommentsRead(), []);
  return (
    <PagedListView list={comments} emptyTips="暂无待处理" emptyPicture="icons.big_check_null">
      {(comment) => (
        <Card inList style={styles.card}>
          <Writer
            name={comment.userInfo?.realname}
            picture={comment.userInfo?.icon}
            size={36}
            unread={unread?.some(({ SourceID }) => SourceID === comment.id)}
          />
          <Text style={styles.content} selectable>
            {comment.Content}
          </Text>
          <Text style={styles.time}>{showTimeAgo(convertJSONDateToJSDateObject(comment.CreatedDate))}</Text>
          <Tap
            row
            style={styles.log}
            onPress={() => navigation.navigate('userLogDetail', { UserLogID: comment.UserLogID })}
          >
            <LogSummary log={comment} />
          </Tap>
        </Card>
      )}
    </PagedListView>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s },
  content: { fontSize: 15, lineHeight: 23, color: QKColors.default_color },
  time: { fontSize: 12, color: tone.placeholder },
  log: { paddingHorizontal: space.m, paddingVertical: space.s, borderRadius: radius.m, backgroundColor: tone.field },
});
