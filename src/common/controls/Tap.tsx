import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { tone } from '@/common/theme';
import { useFreshPress } from './StaleGuard';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** A row or a card darkens under the finger; anything else fades. */
  row?: boolean;
}

/** A press that shows. A button, unless `role` says something else. In an outdated list it waits for the reload. */
export function Tap({ style, row, onPress, ...rest }: Props) {
  const [press, waiting] = useFreshPress(onPress);
  return (
    <Pressable
      role="button"
      aria-busy={waiting || undefined}
      {...rest}
      onPress={press}
      style={({ pressed }) => [style, (pressed || waiting) && (row ? styles.dark : styles.faded)]}
    />
  );
}

const styles = StyleSheet.create({
  dark: { backgroundColor: tone.pressed },
  faded: { opacity: 0.5 },
});
