/*
 * Draws one message of a chat as a picture, a voice message or text, with the time, the sender
 * and, after a failed sending, a way to retry. The user's own messages use the same layout with
 * the rows reversed. Presses are only reported through `onPress` and `onRetry`. Whether a voice
 * message is playing comes from the store, so its waves move without a change of the props.
 */
import { memo, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Avatar, CountBadge, PlainImage, Tap } from '@/common/controls';
import { flat, Picture, QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import type { ChatMessage } from '@/core/store/im';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { isOwn, isUnread, isUnsent, PICTURE, timeLine, VOICE, voiceLength } from './messages';

/**
 * The view is memoized and compares these props by identity. A changed message therefore has to be
 * a new object, or it isn't drawn again, and callbacks created anew on each render would make
 * every message draw again.
 */
interface Props {
  currentMessage: ChatMessage;
  /** The previous visible message. */
  previousMessage?: ChatMessage;
  me: string;
  /** Called when a voice message or a picture is pressed. */
  onPress: (message: ChatMessage) => void;
  /** Called to send a failed message again. */
  onRetry: (message: ChatMessage) => void;
}

/** One message of a chat, with its time above and its sender beside it. */
export const ChatMessageView = memo(({ currentMessage: message, previousMessage, me, onPress, onRetry }: Props) => {
  const { MessageType, Body, SenderInfo: sender } = message;
  const own = isOwn(message, me);
  // Kept as an array, so that the kinds of content can add styles after it; in React Native the
  // later style wins.
  const bubble = [styles.bubble, own ? styles.ownBubble : styles.otherBubble];
  const content = () => {
    // A picture's `Body` is used as its address, while for text it is the text itself.
    if (MessageType === PICTURE)
      return (
        <Tap aria-label={QKI18n.get('Picture')} style={[bubble, styles.framed]} onPress={() => onPress(message)}>
          <PlainImage uri={Body} style={picture} />
        </Tap>
      );
    if (MessageType === VOICE)
      return (
        <Tap style={[bubble, styles.voice, own && styles.mirrored]} onPress={() => onPress(message)}>
          <Voice message={message} own={own} />
        </Tap>
      );
    // Whatever is neither a picture nor a voice message ends here, so a new message type shows its
    // `Body` as text until it gets a branch above.
    return (
      <View style={bubble}>
        <Text selectable style={[look.title, styles.flat]}>
          {Body}
        </Text>
      </View>
    );
  };
  return (
    <View style={styles.message}>
      <ChatDaySeparator currentMessage={message} previousMessage={previousMessage} />
      <View style={[styles.row, own && styles.mirrored]}>
        <Avatar
          name={sender?.chinese_name}
          picture={sender?.icon}
          label={own ? '我' : undefined}
          size={AVATAR}
          color={tone.person}
        />
        <View style={[styles.column, own && styles.ownColumn]}>
          {!own && <Text style={[look.quiet, styles.flat]}>{sender?.chinese_name}</Text>}
          <View style={[styles.beside, own && styles.mirrored]}>
            {content()}
            {MessageType === VOICE && isUnread(message, me) && <CountBadge dot count={1} />}
            {isUnsent(message) && <Picture name="chat.failed" />}
          </View>
          {isUnsent(message) && (
            <Tap style={styles.retry} hitSlop={{ top: 4, bottom: 6 }} onPress={() => onRetry(message)}>
              <Text style={[look.quiet, styles.unsent]}>发送失败，点击重发</Text>
            </Tap>
          )}
        </View>
      </View>
    </View>
  );
});

function ChatDaySeparator({ currentMessage, previousMessage }: Pick<Props, 'currentMessage' | 'previousMessage'>) {
  const time = timeLine(currentMessage, previousMessage);
  // `!!` turns an empty time into false, because React Native doesn't accept a bare string outside
  // `Text`.
  return !!time && <Text style={[look.quiet, styles.time]}>{time}</Text>;
}

/**
 * The frames in the order in which they play. The last one also stands for a message at rest, so a
 * change in their number affects the fixed index 2 below.
 */
const waves = ['chat.voice0', 'chat.voice1', 'chat.voice2'] as const;

/**
 * The empty view between icon and length makes longer messages wider, up to 60 seconds: 10 seconds
 * add 20 to the basic width, while 60 and 90 both add 120. It may shrink where space is short. An
 * absent length counts as 0.
 */
function Voice({ message: { ID, BodyLength: seconds = 0 }, own }: { message: ChatMessage; own: boolean }) {
  // Selects a boolean and not the id, so that only the messages that start or stop playing are
  // drawn again when the id changes.
  const isPlaying = useSelector((state: RootState) => state.im.CurrentAudioPlayingMessageID === ID);
  const [step, setStep] = useState(0);
  useEffect(() => {
    if (!isPlaying) return;
    // The step is computed from the last one, so the effect needn't depend on `step` and the timer
    // isn't restarted at each frame. One round takes 3 * 350 = 1050 ms.
    const timer = setInterval(() => setStep((last) => (last + 1) % waves.length), 350);
    // Stops the timer when playing ends or the message is removed. `step` keeps its value, so the
    // next playing goes on from that frame.
    return () => clearInterval(timer);
  }, [isPlaying]);
  return (
    <>
      <Picture
        name={waves[isPlaying ? step : 2]}
        alt={QKI18n.get(isPlaying ? 'Playing' : 'Voice')}
        style={[own && styles.flipped, isPlaying && styles.playing]}
      />
      <View style={[styles.length, { width: space.s + 2 * Math.min(seconds, 60) }]} />
      <Text style={[look.text, styles.flat]}>{voiceLength(seconds)}</Text>
    </>
  );
}

/**
 * Also the padding on the side of the column away from the avatar, so that a long bubble stops
 * short of the opposite edge.
 */
const AVATAR = 38;
const CORNER = 15;

/**
 * A fixed size, so that the height of the row doesn't depend on the picture's own size or on
 * whether it has loaded.
 */
const picture = {
  width: 190 * QKWHs.scale_rx,
  height: 126 * QKWHs.scale_rx,
  borderRadius: radius.l - 2,
  backgroundColor: tone.field,
};

/**
 * Many of these are used in pairs where the second corrects the first, so their order in the style
 * arrays matters: `ownColumn` must follow `column` to move the padding to the left. `mirrored`
 * only reverses the order within a row, which is why the voice icon needs `flipped` as well. The
 * square corner of a bubble is on the avatar's side, top left for others and top right for the
 * user.
 */
const styles = StyleSheet.create({
  flat: { ...flat },
  message: { ...flat, paddingHorizontal: space.m, paddingVertical: 6 },
  time: { ...flat, marginBottom: space.s, textAlign: 'center' },
  row: { ...flat, flexDirection: 'row', gap: space.s },
  mirrored: { flexDirection: 'row-reverse' },
  column: { ...flat, flex: 1, gap: 2, paddingRight: AVATAR },
  ownColumn: { paddingRight: 0, paddingLeft: AVATAR },
  beside: { ...flat, flexDirection: 'row', alignItems: 'center', gap: 6 },
  bubble: {
    ...flat,
    flexShrink: 1,
    minHeight: 45,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: CORNER,
    backgroundColor: QKColors.whiteBackground,
  },
  otherBubble: { borderTopLeftRadius: 0, borderColor: QKColors.whiteBackground },
  ownBubble: { borderTopRightRadius: 0, borderColor: tone.brandTint, backgroundColor: tone.brandTint },
  framed: { paddingHorizontal: space.xs, paddingVertical: space.xs },
  voice: { flexDirection: 'row', alignItems: 'center' },
  length: { ...flat, flexShrink: 1 },
  flipped: { transform: [{ scaleX: -1 }] },
  playing: { tintColor: tone.brand },
  retry: { ...flat, alignSelf: 'flex-end', paddingVertical: 8 },
  unsent: { color: tone.danger },
});
