import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { space } from '@/common/theme';
import type { ChatMessage } from '@/core/store/im';

export interface MessageListHandle {
  showNewest: () => void;
  /** Whether the newest message is on the screen. */
  isAtNewest: () => boolean;
}

/** Scrolled by less than this, the newest message is still on the screen. */
const NEAR = 80;

export interface MessageListProps {
  ref: Ref<MessageListHandle>;
  /** Newest first; at least one. */
  messages: ChatMessage[];
  /** `above` is the previous visible message. */
  draw: (message: ChatMessage, above?: ChatMessage) => ReactElement;
  /** Shown above the oldest message. */
  top: ReactElement | null;
}

/** An inverted list: it starts at the newest message, and loading older ones doesn't move what the user is reading. */
export function MessageList({ ref, messages, draw, top }: MessageListProps) {
  const list = useRef<FlatList>(null);
  const offset = useRef(0);
  useImperativeHandle(ref, () => ({
    showNewest: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
    isAtNewest: () => offset.current < NEAR,
  }));
  return (
    <FlatList
      ref={list}
      inverted
      testID="messages"
      contentContainerStyle={styles.messages}
      data={messages}
      keyExtractor={(message) => message.ID}
      renderItem={({ item, index }) => draw(item, messages[index + 1])}
      ListFooterComponent={top}
      initialNumToRender={12}
      windowSize={7}
      keyboardShouldPersistTaps="handled"
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: NEAR }}
    />
  );
}

// When there are only a few messages, they are at the top.
const styles = StyleSheet.create({ messages: { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: space.s } });
