/*
 * Draws the standard button and derives its whole look from a few states: filled or outlined,
 * disabled, busy, and alone or in a row. Presses go through `useFreshPress`, so one made with
 * outdated data shows the spinner until it runs or is dropped. `InFoot` lets a `Page` tell its
 * buttons to share the width without a prop on each.
 */
import { createContext, use } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { QKColors, QKWHs, tone } from '@/common/theme';
import { useFreshPress } from './StaleGuard';

interface Props {
  caption: string;
  onPress: () => void;
  disable?: boolean;
  /** Shows a spinner and ignores presses. */
  loading?: boolean;
  /** 'outlined': a secondary action. 'danger': the same for deleting. */
  look?: 'filled' | 'outlined' | 'danger';
  style?: StyleProp<ViewStyle>;
  text_style?: StyleProp<TextStyle>;
}

/** True at the bottom of a `Page`, where buttons are side by side and share the width. */
export const InFoot = createContext(false);

/** A full-width button in the main colour. */
export function QKButton({ caption, disable = false, look = 'filled', ...own }: Props) {
  const [onPress, waiting] = useFreshPress(own.onPress);
  // A waiting press also disables the button, so it can't be pressed twice. The waiting one still
  // runs, since the hook calls it and not the `Pressable`.
  const loading = own.loading || waiting;
  // Either a colour or false. A disabled button gets no outline whatever its `look`, so it turns
  // into the filled grey one.
  const outline = look !== 'filled' && !disable && (look === 'danger' ? tone.danger : tone.brand);
  // One colour for caption and spinner: that of the outline, or light text on a filled button.
  const color = outline || QKColors.lightText;
  const inFoot = use(InFoot);
  return (
    <Pressable
      role="button"
      aria-busy={loading}
      disabled={disable || loading}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        inFoot && styles.sharing,
        outline && [styles.outlined, { borderColor: outline }],
        disable && styles.disabled,
        pressed && styles.pressed,
        own.style,
      ]}
    >
      {loading && <ActivityIndicator size="small" color={color} />}
      <Text style={[styles.caption, { color }, own.text_style]} numberOfLines={1}>
        {caption.toUpperCase()}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    gap: 8,
    height: QKWHs.buttonHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9 * QKWHs.scale_rx,
    backgroundColor: QKColors.AppMainColor,
  },
  sharing: { flexGrow: 1, flexShrink: 1, minWidth: 0, paddingHorizontal: 8 },
  outlined: { borderWidth: 1, backgroundColor: QKColors.whiteBackground },
  disabled: { backgroundColor: QKColors.disableButton },
  pressed: { opacity: 0.85 },
  caption: { fontSize: 16 * QKWHs.scale_rx },
});
