import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { space } from '@/common/theme';
import type { ChatMessage } from '@/core/store/im';

export interface MessageListHandle {
  showNewest: () => void;
}

export interface MessageListProps {
  ref: Ref<MessageListHandle>;
  /** Newest first; at least one. */
  messages: ChatMessage[];
  /** `above` is the message before it in time, if one shows. */
  draw: (message: ChatMessage, above?: ChatMessage) => ReactElement;
  /** Stands above the oldest message. */
  top: ReactElement | null;
}

/** Upside down, the list begins at the input, and earlier messages are added at its end: nothing jumps. */
export function MessageList({ ref, messages, draw, top }: MessageListProps) {
  const list = useRef<FlatList>(null);
  useImperativeHandle(ref, () => ({ showNewest: () => list.current?.scrollToOffset({ offset: 0, animated: false }) }));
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
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 80 }}
    />
  );
}

// A few messages stand at the top.
const styles = StyleSheet.create({ messages: { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: space.s } });
