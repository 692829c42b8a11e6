import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { tone } from '@/common/theme';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** A row or a card darkens under the finger; anything else fades. */
  row?: boolean;
}

/** A press that shows. A button, unless `role` says something else. */
export const Tap = ({ style, row, ...rest }: Props) => (
  <Pressable role="button" {...rest} style={({ pressed }) => [style, pressed && (row ? styles.dark : styles.faded)]} />
);

const styles = StyleSheet.create({
  dark: { backgroundColor: tone.pressed },
  faded: { opacity: 0.5 },
});
