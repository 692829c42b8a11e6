/*
 * Shows a text for a limited time, but leaves its removal to the parent: when the time is up or
 * the button is pressed it calls `onClose`, and the parent must stop rendering it. To show the
 * same notice for its full time again, the parent gives it a new key.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { announce } from '@/platform/announce';

interface Props {
  text: string;
  /** How long it is shown. */
  seconds: number;
  /** Adds a close button. */
  closable?: boolean;
  onClose: () => void;
}

/** A notice at the bottom that doesn't block the screen. */
export function BottomNotice({ text, seconds, closable, onClose }: Props) {
  // Lets the timer call the latest `onClose` without depending on it. Otherwise a parent passing a
  // new function in each render would restart the countdown.
  const close = useEffectEvent(onClose);
  useEffect(() => announce(text), [text]);
  useEffect(() => {
    // 0.9 seconds become a timeout of 900 ms.
    const timer = setTimeout(() => close(), seconds * 1000);
    // Keeps a notice that was removed early from calling `onClose` later.
    return () => clearTimeout(timer);
  }, [seconds]);
  // The outer view spans the width but lets touches through beside the box. The box itself takes
  // touches only if it has a button to press.
  return (
    <View style={styles.place} pointerEvents="box-none">
      <View style={styles.box} role="alert" pointerEvents={closable ? 'auto' : 'none'}>
        <Text style={styles.text}>{text}</Text>
        {closable && (
          <Tap aria-label="关闭" style={styles.close} onPress={onClose}>
            <Picture name="icons.close" size={14} style={styles.cross} />
          </Tap>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 72, alignItems: 'center', paddingHorizontal: space.xl },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: space.l,
    borderRadius: radius.round,
    backgroundColor: tone.notice,
  },
  text: { flexShrink: 1, color: QKColors.lightText, fontSize: 14 },
  close: { width: 44, height: 44, marginRight: -space.m, alignItems: 'center', justifyContent: 'center' },
  cross: { tintColor: QKColors.lightText },
});
