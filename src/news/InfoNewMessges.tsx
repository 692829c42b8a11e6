import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MARGIN } from '@/common/articles';
import { Avatar, Page, Tap } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import { ServerPicture } from '@/common/media/ServerPicture';
import type { ScreenProps } from '@/common/navigation';
import { grown, Picture, QKColors, radius, space, tone } from '@/common/theme';
import { getSystemMsgByType, NEWS_FEED } from '@/core/actions/other';
import { rememberLogin } from '@/core/config';
import { call } from '@/core/operation';
import { markRead } from '@/core/unread';
import { formatMsgTime } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';

interface Notification {
  id: string;
  infoId: string;
  MessageType?: number;
  Title?: string;
  createdUserName?: string;
  createdUserIcon?: string;
  createdDate?: string;
  cover?: string;
  content?: string;
}

const PRAISE = 10;
const READ_AFTER_MS = 3000;

/**
 * The server only lists unread notifications, so they are marked as read after they are loaded, and not before a short
 * delay has passed. This also happens if the user leaves earlier.
 */
function readMarker() {
  const due = Date.now() + READ_AFTER_MS;
  const isSameLogin = rememberLogin();
  let planned = false;
  return () => {
    if (planned) return;
    planned = true;
    setTimeout(() => isSameLogin() && markRead(NEWS_FEED), Math.max(0, due - Date.now()));
  };
}

/** Lists who liked or commented on the user's posts. */
export function InfoNewMessges({ navigation }: ScreenProps<'InfoNewMessges'>) {
  const [markSeen] = useState(readMarker);
  const list = usePagedList<Notification>({
    load: async () => {
      const reply = await call(getSystemMsgByType(NEWS_FEED), '出错');
      if (reply.ok) markSeen();
      return reply;
    },
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: (row) => row.id,
    readOnly: true,
    onlyUnread: true,
  });
  return (
    <Page white>
      <PagedListView list={list} wideRows emptyTips="暂无消息">
        {(row) => (
          <Tap row style={styles.row} onPress={() => navigation.navigate('NewsDetail', { id: row.infoId })}>
            <Avatar name={row.createdUserName} picture={row.createdUserIcon} size={40} color={tone.person} />
            <View style={styles.words}>
              <Text style={styles.name} numberOfLines={1}>
                {row.createdUserName}
              </Text>
              {sameValue(row.MessageType, PRAISE) ? (
                <Picture name="icons.love_active" size={18} alt="赞" />
              ) : (
                <Text style={styles.title}>{row.Title}</Text>
              )}
              <Text style={styles.quiet}>{formatMsgTime(row.createdDate)}</Text>
            </View>
            <View style={styles.square}>
              {row.cover ? (
                <ServerPicture uri={row.cover} />
              ) : (
                <Text style={styles.quiet} numberOfLines={3}>
                  {row.content}
                </Text>
              )}
            </View>
          </Tap>
        )}
      </PagedListView>
    </Page>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: space.m,
    padding: MARGIN,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  words: { flex: 1, gap: space.xs },
  name: { fontSize: 14, color: QKColors.default },
  title: { fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  quiet: { fontSize: 12, lineHeight: 17, color: tone.placeholder },
  square: {
    width: grown(60),
    height: grown(60),
    padding: space.xs,
    overflow: 'hidden',
    borderRadius: radius.s,
    backgroundColor: tone.field,
  },
});
