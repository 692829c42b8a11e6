/*
 * Puts a header of fixed height above the given content. It holds no state: a press on the back
 * button only calls `onClose`, and the page stays until the parent stops rendering it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls/Tap';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';

interface Props {
  /**
   * Without a title the empty text still fills the middle, so the back button keeps its place.
   */
  title?: string;
  /** Shows an arrow instead of "取消". */
  arrow?: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** A page outside of the navigator: a header with a back button, and the content. */
export function PageFrame({ title, arrow, onClose, children }: Props) {
  // Only the top inset is applied here. The content has to keep clear of the bottom edge itself.
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: insets.top }]}>
      <View style={styles.bar}>
        <Tap aria-label={QKI18n.get(arrow ? '返回' : 'Cancel')} style={styles.back} onPress={onClose}>
          {arrow ? (
            <Picture name="icons.android_return" size={24} style={styles.arrow} />
          ) : (
            <Text style={styles.cancel}>{QKI18n.get('Cancel')}</Text>
          )}
        </Tap>
        <Text style={styles.title} numberOfLines={1} role="heading">
          {title}
        </Text>
        <View style={styles.balance} />
      </View>
      {children}
    </View>
  );
}

/**
 * `balance` is as wide as the minimum of `back`, which centres the title. A back button of 80
 * would move the title 8 to the right.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: QKColors.splitlineColor,
  },
  back: { minWidth: 64, height: 44, paddingHorizontal: space.l, justifyContent: 'center' },
  arrow: { tintColor: tone.brand },
  cancel: { fontSize: 16, color: tone.brand },
  title: { flex: 1, fontSize: 17, color: QKColors.darkText, textAlign: 'center' },
  balance: { width: 64 },
});
