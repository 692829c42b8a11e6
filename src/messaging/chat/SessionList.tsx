/*
 * Lists the chats of the user and opens one on a tap. The rows are computed from the store: each
 * session is joined with the messages held for it, so a new message changes the preview and the
 * badge without the list being requested again. While mounted, the screen also polls for new
 * messages through `useNewMessages`, which gets the function that reloads the sessions.
 */
import { useMemo } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Avatar, CountBadge, Page, Tap } from '@/common/controls';
import { useLoaded } from '@/common/hooks';
import { EmptyPicture, NotLoaded } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { pictureOf, QKColors, space, tone } from '@/common/theme';
import { getUserSessionList } from '@/core/actions/chat';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { ChatMessage } from '@/core/store/im';
import { QKI18n } from '@/core/text';
import { showTimeAgo } from '@/core/utils/dates';
import { look } from '../parts/look';
import { type ChatSession, heldOf, isUnsent, listedSessions, PICTURE, TEXT, VOICE } from './messages';
import { useNewMessages } from './useNewMessages';

/**
 * The result is empty without a message and for a type that is neither voice, picture nor text.
 * The row then shows its `No_news` text and no time.
 */
function previewOf(message?: ChatMessage) {
  if (message?.MessageType === VOICE) return QKI18n.get('Voice');
  if (message?.MessageType === PICTURE) return QKI18n.get('Picture');
  return message?.MessageType === TEXT ? message.Body : '';
}

export function SessionList({ navigation }: ScreenProps<'SessionList'>) {
  // The whole `im` part is selected, because a message in any session can change a row.
  const im = useSelector((state: RootState) => state.im);
  const me = useSelector((state: RootState) => state.user.userInfo?.uid ?? '');
  const loaded = useLoaded(() => call(getUserSessionList()));
  useNewMessages(loaded.reload);
  // Joined anew only when the store or the user changes. Other renders, such as those for the
  // progress of the request, pass `FlatList` the same array.
  const sessions = useMemo(() => listedSessions(im.AllSessionList.data_list, (id) => heldOf(im, id), me), [im, me]);

  // Stored sessions show at once and stay when the request fails. Waiting or failure fills the
  // screen only while there is neither a stored version nor a reply.
  if (!im.AllSessionList.data_version && !loaded.reply)
    return <NotLoaded failed={loaded.failed} onRetry={loaded.reload} />;
  return (
    <Page white>
      <FlatList
        data={sessions}
        keyExtractor={(session) => session.SessionID}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={sessions.length === 0 && styles.empty}
        ListEmptyComponent={
          <EmptyPicture source={pictureOf('icons.empty_huihua')}>
            <Text style={look.beside}>{QKI18n.get('No_news')}</Text>
          </EmptyPicture>
        }
        renderItem={({ item }) => (
          <SessionRow session={item} onPress={() => navigation.navigate('Session', { sessionInfo: item })} />
        )}
      />
    </Page>
  );
}

function SessionRow({ session, onPress }: { session: ChatSession; onPress: () => void }) {
  // `SessionOrder` stands in as the time, in seconds, when the last message has none; the
  // multiplication by 1000 below makes milliseconds of either.
  const { LastMessage: last, SessionName, SessionOrder = 0 } = session;
  const preview = previewOf(last);
  // With a name, the line reads like `Li:hello`; without one, the colon goes as well.
  const sender = last?.SenderInfo?.chinese_name;
  return (
    <Tap row style={styles.row} onPress={onPress}>
      <View>
        <Avatar name={SessionName} picture={session.Cover} size={54} color={tone.person} />
        <CountBadge dot count={session.unreadCount} style={styles.dot} />
      </View>
      <View style={styles.words}>
        <View style={look.line}>
          <Text style={[look.title, look.fills]} numberOfLines={1}>
            {SessionName}
          </Text>
          {!!preview && <Text style={look.quiet}>{showTimeAgo((last?.SendDateOrder || SessionOrder) * 1000)}</Text>}
        </View>
        <View style={look.line}>
          {last && isUnsent(last) && <Text style={styles.unsent}>[发送失败]</Text>}
          <Text style={[look.beside, look.fills]} numberOfLines={1}>
            {(sender ? `${sender}:` : '') + (preview || QKI18n.get('No_news'))}
          </Text>
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingLeft: space.l },
  dot: { position: 'absolute', top: 1, right: 1 },
  words: {
    flex: 1,
    minHeight: 76,
    justifyContent: 'center',
    gap: space.xs,
    paddingRight: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  unsent: { fontSize: 14, color: tone.danger },
});
