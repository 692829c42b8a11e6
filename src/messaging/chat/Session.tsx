/*
 * Draws one chat: its messages, the input bar below them, and rows for loading earlier messages at
 * the top and inside gaps. `useHistory` supplies two lists: `pagination` is what is drawn, while
 * voices and marking as read work on `messages`. The message list is steered through a ref, which
 * tells whether the newest message is visible and brings it back after sending. A tap on a message
 * plays a voice or opens the drawn pictures.
 */
import { useCallback, useRef, useState } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { Tap } from '@/common/controls';
import { SecondTapGuard } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useOnLeave } from '@/common/hooks';
import { LoadingFooter, NotLoaded } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { batchSetMessageRead } from '@/core/actions/chat';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { ChatMessage } from '@/core/store/im';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { ChatInputBar } from './ChatInputBar';
import { ChatMessageView } from './ChatMessageView';
import { MessageList, type MessageListHandle } from './MessageList';
import { CLASS_GROUP, isUnread, PICTURE, VOICE } from './messages';
import { sendAgain } from './sending';
import { useHistory } from './useHistory';
import { useVoices } from './useVoices';

/** One chat. New messages are loaded by the session list, which stays mounted below this screen. */
export function Session({ navigation, params: { sessionInfo } }: ScreenProps<'Session'>) {
  const { SessionID, SessionName, SessionType } = sessionInfo;
  const me = useSelector((state: RootState) => state.user.userInfo?.uid ?? '');
  const list = useRef<MessageListHandle>(null);
  // Passed as a function, so that the position is looked up when it matters. While no list is
  // mounted, the chat counts as being at its newest message.
  const { messages, pagination, first, ...history } = useHistory(SessionID, () => list.current?.isAtNewest() ?? true);
  const { playAudioHandler, stop } = useVoices(messages, me);
  const below = useSafeAreaInsets().bottom;

  // For a class group, the id of the session is also the id of the class.
  const showMembers = () => navigation.navigate('groupMemberList', { classId: SessionID });
  useHeader({
    title: SessionName,
    headerRight: () =>
      SessionType === CLASS_GROUP && (
        <BarButton title={QKI18n.get('Group_Members')} icon="teach.chat_address_list" onPress={showMembers} />
      ),
  });
  // After a failure they stay unread and are marked the next time the chat closes.
  useOnLeave(() => {
    // Filters `messages`, not `pagination`, so a message doesn't have to be drawn to be marked.
    const unread = messages.filter((message) => isUnread(message, me));
    if (unread.length > 0)
      call(
        batchSetMessageRead(
          unread.map(({ ID }) => ID),
          SessionID,
        ),
      );
  });

  // A stable callback for the rows, so that a new message doesn't render the others again.
  const newest = useRef(pagination);
  // Without this, `press` would search the list of the first render, and `indexOf` would give -1
  // for a picture that came later.
  newest.current = pagination;
  const press = useCallback(
    (message: ChatMessage) => {
      if (message.MessageType === VOICE) return playAudioHandler(message);
      // Drawn newest first, viewed oldest first: with p3, p2, p1 in the list, a tap on p2 opens
      // p1, p2, p3 at index 1. `filter` has made a new array, so `reverse` doesn't touch the
      // history.
      const pictures = newest.current.filter(({ MessageType }) => MessageType === PICTURE).reverse();
      navigation.navigate('ViewPictures', {
        lectures: pictures.map(({ Body }) => ({ detail_type: 1, lecture_info: { cut_image: Body } })),
        currentIndex: pictures.indexOf(message),
      });
    },
    [playAudioHandler, navigation],
  );
  const [retries, setRetries] = useState(0);
  const retry = useCallback(
    (message: ChatMessage) => {
      sendAgain(sessionInfo, message.ID);
      // The count is the key of the guard below, so each retry mounts a fresh one.
      setRetries((count) => count + 1);
      list.current?.showNewest();
    },
    [sessionInfo],
  );
  // With an id, this loads what is missing between that message and the newer one drawn below it;
  // without one, what comes before the oldest drawn message.
  const earlierRow = (above?: string) => (
    <Tap style={styles.earlier} onPress={() => history.loadEarlier(above)}>
      <Text style={look.action}>{QKI18n.get('load_old_msg')}</Text>
    </Tap>
  );
  // `missing` is keyed by the message on the older side of a gap, so the row stands exactly
  // between the two messages that don't adjoin.
  const draw = (message: ChatMessage, above?: ChatMessage) => (
    <>
      {above && history.missing.has(above.ID) && earlierRow(above.ID)}
      <ChatMessageView currentMessage={message} previousMessage={above} me={me} onPress={press} onRetry={retry} />
    </>
  );
  // While a page is loading, the footer takes the place of the row, which therefore can't be
  // tapped again.
  const earlier = history.isLoadingEarlier ? <LoadingFooter /> : history.hasEarlier ? earlierRow() : null;

  // The chat is called empty only after a first load that succeeded; until then it is waiting or
  // has failed.
  const nothing =
    first === 'loaded' ? (
      <Text style={look.hint}>{QKI18n.get('No_news')}</Text>
    ) : (
      <NotLoaded failed={first === 'failed'} onRetry={history.loadNewest} />
    );

  return (
    <KeyboardAvoidingView
      style={styles.page}
      behavior={Platform.OS === 'ios' ? 'padding' : undefined}
      // The keyboard covers the space that the input bar leaves for the home indicator.
      keyboardVerticalOffset={Math.min(0, space.s - below)}
    >
      {pagination.length === 0 ? (
        <View style={look.fills}>{nothing}</View>
      ) : (
        <MessageList ref={list} messages={pagination} draw={draw} top={earlier} />
      )}
      <ChatInputBar session={sessionInfo} me={me} onSend={() => list.current?.showNewest()} onRecord={stop} />
      {/* The message moves to the end, and another failed one may take its place under the finger. */}
      {retries > 0 && <SecondTapGuard key={retries} />}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  // Between messages, a browser would make it only as wide as its text.
  earlier: { width: '100%', height: 44, alignItems: 'center', justifyContent: 'center' },
});
