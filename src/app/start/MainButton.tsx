import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native';
import { QKColors, radius } from '@/common/theme';

interface Props {
  title: string;
  onPress: () => void;
  /** Its work is under way. */
  busy?: boolean;
}

export const MainButton = ({ title, onPress, busy }: Props) => (
  <Pressable
    role="button"
    aria-label={title}
    aria-busy={busy}
    style={({ pressed }) => [styles.button, (pressed || busy) && styles.pressed]}
    onPress={onPress}
  >
    {busy ? <ActivityIndicator color={QKColors.lightText} /> : <Text style={styles.text}>{title}</Text>}
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: QKColors.AppMainColor,
  },
  pressed: { opacity: 0.85 },
  text: { color: QKColors.lightText, fontSize: 17, fontWeight: '500' },
});
