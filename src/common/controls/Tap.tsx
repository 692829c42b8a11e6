import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { tone } from '@/common/theme';
import { useFreshPress } from './StaleGuard';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** For a row or card, which gets darker while pressed. Anything else fades. */
  row?: boolean;
}

/**
 * A `Pressable` with visible feedback; a button unless `role` says otherwise. With outdated data, a press waits for the
 * reload: see `StaleGuard`.
 */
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
