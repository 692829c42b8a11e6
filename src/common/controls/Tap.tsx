import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { tone } from '@/common/theme';
import { useFreshPress } from './StaleGuard';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** For a row or card, which gets darker while pressed. Anything else fades. */
  row?: boolean;
  /**
   * Other buttons are inside. Browsers allow no button within a button, and an iPhone's screen reader doesn't find it:
   * both get the `TapTitle` inside instead of the row.
   */
  holdsButtons?: boolean;
}

/**
 * A `Pressable` with visible feedback; a button unless `role` says otherwise. With outdated data, a press waits for the
 * reload: see `StaleGuard`.
 */
export function Tap({ style, row, holdsButtons, onPress, ...rest }: Props) {
  const [press, waiting] = useFreshPress(onPress);
  return (
    <Pressable
      {...(holdsButtons ? { accessible: false, tabIndex: -1 } : { role: 'button' })}
      aria-busy={waiting || undefined}
      {...rest}
      onPress={press}
      style={({ pressed }) => [style, (pressed || waiting) && (row ? styles.dark : styles.faded)]}
    />
  );
}

interface TitleProps extends ViewProps {
  /** False if the row holds no buttons this time. */
  isButton?: boolean;
}

/** The title of a `Tap` that `holdsButtons`. A press on it is one on the row around it. */
export const TapTitle = ({ isButton = true, style, 'aria-label': label, ...rest }: TitleProps) => (
  <View
    {...(isButton && { accessible: true, role: 'button', 'aria-label': label })}
    style={[styles.title, isButton && styles.pointer, style]}
    {...rest}
  />
);

const styles = StyleSheet.create({
  dark: { backgroundColor: tone.pressed },
  faded: { opacity: 0.5 },
  title: { flexDirection: 'row', flexShrink: 1 },
  pointer: { cursor: 'pointer' },
});
