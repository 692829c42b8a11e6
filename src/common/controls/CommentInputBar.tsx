import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import { Overlay } from '@/common/dialog';
import { isIPhoneX, QKColors, tone } from '@/common/theme';
import { onKeyboardHidden } from '@/platform/keyboard';
import { TypingInput } from '../form/TypingInput';

export interface CommentInputHandle {
  showInputComment: () => void;
  hideInputComment: () => void;
}

interface Props {
  /** The screen must call `done` once the comment is saved. Until then, the text stays for another try. */
  onCommentCallback: (text: string, done: () => void) => void;
  /** The placeholder, such as the name of the person who gets the reply. */
  tips?: string;
  /** Hides the bar: the screen opens the input through the ref. */
  isHideInput?: boolean;
  /** Buttons at the end of the bar. */
  children?: ReactNode;
  ref?: Ref<CommentInputHandle>;
}

const MOST = 200;

/** The bar at the bottom of a page that opens an input for a comment. */
export function CommentInputBar({ onCommentCallback, tips, isHideInput, children, ref }: Props) {
  const [open, setOpen] = useState(false);
  const [text, setText] = useState('');
  const hint = tips || '写评论…';
  const sent = useRef(false);

  const show = () => {
    sent.current = false;
    setOpen(true);
  };
  useImperativeHandle(ref, () => ({ showInputComment: show, hideInputComment: () => setOpen(false) }));

  const send = () => {
    setOpen(false);
    // Only once per opening: the keyboard is also hidden after "发送", or when another field loses the focus.
    if (sent.current || text.trim() === '') return;
    sent.current = true;
    onCommentCallback(text, () => setText(''));
  };
  const keyboardGone = useEffectEvent(send);
  useEffect(() => {
    // Hiding the keyboard sends the comment, but not in browsers, where there is none to hide.
    if (open && Platform.OS !== 'web') return onKeyboardHidden(() => keyboardGone());
  }, [open]);

  return (
    <>
      {!isHideInput && (
        <View style={styles.bar}>
          <Pressable role="button" aria-label={hint} style={styles.field} onPress={show}>
            <Text style={styles.fieldText} numberOfLines={1}>
              {text || '写评论…'}
            </Text>
          </Pressable>
          {children ? <View style={styles.buttons}>{children}</View> : <Text style={styles.idle}>发送</Text>}
        </View>
      )}
      {open && (
        <Overlay from="bottom" tapOutside={Platform.OS === 'web'} onClose={() => setOpen(false)} label={hint}>
          <View style={styles.sheet}>
            <View style={styles.box}>
              <TypingInput
                autoFocus
                multiline
                style={styles.input}
                value={text}
                onChangeText={setText}
                maxLength={MOST}
                placeholder={hint}
                placeholderTextColor={tone.placeholder}
                aria-label={hint}
              />
            </View>
            <Pressable role="button" style={styles.send} onPress={send}>
              <Text style={[styles.sendText, text === '' && styles.idleText]}>发送</Text>
            </Pressable>
          </View>
        </Overlay>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    height: isIPhoneX ? 82 : 56,
    paddingBottom: isIPhoneX ? 30 : 0,
    paddingHorizontal: 13,
    borderTopWidth: 1,
    borderTopColor: QKColors.splitlineColor,
    backgroundColor: '#FAFAFA',
  },
  field: {
    flex: 1,
    height: 44,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.bodybj,
  },
  buttons: { flexDirection: 'row', marginHorizontal: -8 },
  fieldText: { fontSize: 14, color: QKColors.default },
  idle: { fontSize: 15, color: tone.placeholder },
  sheet: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: 10,
    paddingRight: 0,
    backgroundColor: QKColors.whiteBackground,
  },
  box: {
    flex: 1,
    minHeight: 44,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 0.7,
    borderColor: QKColors.splitlineColor,
  },
  input: {
    maxHeight: 120,
    paddingVertical: 10,
    // Below 16 points, browsers on phones zoom in on the field.
    fontSize: 16,
    lineHeight: 22,
    ...(Platform.OS === 'web' && ({ fieldSizing: 'content', resize: 'none', outlineStyle: 'none' } as object)),
  },
  send: { minWidth: 64, height: 44, alignItems: 'center', justifyContent: 'center' },
  sendText: { fontSize: 16, fontWeight: '600', color: tone.brand },
  idleText: { color: tone.placeholder, fontWeight: '400' },
});
