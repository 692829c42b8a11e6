/*
 * Draws the input bar of a chat and sends its text. What the user types is kept twice: in the
 * state, which redraws the input, and in `typedTexts`, which outlives the component. `type` writes
 * both, so every change of the text has to go through it. Sending empties both before the message
 * is handed to `sendToChat`.
 */
import { useRef, useState } from 'react';
import { Platform, StyleSheet, Text, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls';
import { TypingInput } from '@/common/form';
import { QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { ChatInputActions } from './ChatInputActions';
import { type ChatSession, TEXT } from './messages';
import { sendToChat } from './sending';

/** Unsent text, by user and session, to restore it when the chat is opened again. */
const typedTexts = new Map<string, string>();

interface Props {
  session: ChatSession;
  me: string;
  onSend: () => void;
  onRecord: () => void;
}

export function ChatInputBar({ session, me, onSend, onRecord }: Props) {
  const key = `${me} ${session.SessionID}`;
  // The kept text is read only on mounting, so a bar for another session or user has to be mounted
  // anew.
  const [text, setText] = useState(typedTexts.get(key) ?? '');
  const input = useRef<TextInput>(null);
  const below = useSafeAreaInsets().bottom;
  const type = (typed: string) => {
    typedTexts.set(key, typed);
    setText(typed);
  };
  const send = () => {
    // Read from the map and not from the state, which isn't updated yet when the user taps twice quickly.
    const Body = typedTexts.get(key)?.trim();
    // Refuses blank text and also the second of two quick taps, for which the map is already
    // empty.
    if (!Body) return;
    // Has to stay in the same synchronous run as the reading above. After an `await`, a second tap
    // could still find the text and send it twice.
    type('');
    sendToChat(session, { MessageType: TEXT, Body });
    onSend();
    // Keeps the input ready for the next message after the button was pressed.
    input.current?.focus();
  };
  // The same test as in `send`, so text of spaces or line breaks alone disables the button.
  const isEmpty = !text.trim();
  return (
    <View style={[styles.bar, { paddingBottom: Math.max(space.s, below) }]}>
      {!session.OnlyTextInput && <ChatInputActions session={session} onSend={onSend} onRecord={onRecord} />}
      <TypingInput
        ref={input}
        style={styles.input}
        multiline
        numberOfLines={Platform.OS === 'web' ? 1 : undefined}
        maxLength={500}
        value={text}
        onChangeText={type}
        aria-label={QKI18n.get('tip_type_content')}
        placeholder={QKI18n.get('tip_type_content')}
        placeholderTextColor={tone.placeholder}
      />
      <Tap style={[styles.send, isEmpty && styles.idle]} hitSlop={4} disabled={isEmpty} onPress={send}>
        <Text style={styles.sendText}>发送</Text>
      </Tap>
    </View>
  );
}

/**
 * The sizes of the input depend on each other: one line of 22 with a padding of 7 above and below
 * gives the minimum of 36, which is also the button's height, and five lines give the maximum, 5 *
 * 22 + 14 = 124. On the web `fieldSizing` lets the input grow with its text; the cast is needed
 * because React Native's style types lack it.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: space.s,
    padding: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 36,
    maxHeight: 124,
    paddingHorizontal: space.m,
    paddingVertical: 7,
    borderRadius: 18,
    fontSize: 16,
    lineHeight: 22,
    backgroundColor: QKColors.bodybj,
    ...(Platform.OS === 'web' && ({ fieldSizing: 'content', resize: 'none', outlineStyle: 'none' } as object)),
  },
  send: {
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: radius.round,
    backgroundColor: tone.brand,
  },
  idle: { backgroundColor: QKColors.disableButton },
  sendText: { fontSize: 15, color: QKColors.lightText },
});
