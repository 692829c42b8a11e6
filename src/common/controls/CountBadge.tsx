import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { grown, QKColors, radius, tone } from '@/common/theme';

interface Props {
  /** Nothing is shown for 0, and "99+" from 100 on. */
  count?: number;
  /** Shows only a dot, without the number. */
  dot?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A red badge with the number of unread items. */
export function CountBadge({ count = 0, dot, style }: Props) {
  if (count <= 0) return null;
  if (dot) return <View style={[styles.dot, style]} role="img" aria-label="有未读" />;
  return (
    <View style={[styles.bubble, style]}>
      <Text style={styles.text}>{count > 99 ? '99+' : count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: radius.round, backgroundColor: tone.unread },
  bubble: {
    minWidth: grown(16),
    height: grown(16),
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.unread,
  },
  text: { fontSize: 10, lineHeight: 16, fontWeight: '600', color: QKColors.lightText, includeFontPadding: false },
});
