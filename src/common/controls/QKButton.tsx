import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { QKColors, QKWHs } from '@/common/theme';

interface Props {
  caption: string;
  onPress: () => void;
  disable?: boolean;
  /** A spinner before the caption; presses do nothing meanwhile. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  text_style?: StyleProp<TextStyle>;
}

/** The full-width button in the main colour. */
export const QKButton = ({ caption, onPress, disable = false, loading = false, style, text_style }: Props) => (
  <Pressable
    role="button"
    aria-busy={loading}
    disabled={disable || loading}
    onPress={onPress}
    style={({ pressed }) => [styles.button, disable && styles.disabled, pressed && styles.pressed, style]}
  >
    {loading && <ActivityIndicator size="small" color={QKColors.lightText} />}
    <Text style={[styles.caption, text_style]} numberOfLines={1}>
      {caption.toUpperCase()}
    </Text>
  </Pressable>
);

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
  disabled: { backgroundColor: QKColors.disableButton },
  pressed: { opacity: 0.85 },
  caption: { fontSize: 16 * QKWHs.scale_rx, color: QKColors.lightText },
});
