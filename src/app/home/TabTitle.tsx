/*
 * Shows one line of centred title text with a hairline below it, as the top of a tab that has no
 * other header.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { QKColors } from '@/common/theme';

/** The header of a tab. */
export function TabTitle({ title }: { title: string }) {
  // The inset becomes padding of the bar itself, so its background also fills the area behind the
  // status bar.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <Text role="heading" style={styles.title} numberOfLines={1}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: QKColors.whiteBackground,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  title: { lineHeight: 48, fontSize: 17, fontWeight: '600', color: QKColors.darkText, textAlign: 'center' },
});
