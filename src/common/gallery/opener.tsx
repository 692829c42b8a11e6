/*
 * Turns a function call into a gallery entry: `opener` returns an entry whose render draws an
 * `Opener` button, and nothing runs until that button is pressed.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';
import type { GalleryEntry } from './types';

export function Opener({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.opener}>
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  );
}

export const opener = (name: string, onPress: () => void): GalleryEntry => ({
  name,
  // The entry's name doubles as the button's text, so the two can't drift apart.
  render: () => <Opener text={name} onPress={onPress} />,
});

const styles = StyleSheet.create({
  opener: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    backgroundColor: QKColors.whiteBackground,
  },
  text: { color: tone.brand, fontSize: 15 },
});
