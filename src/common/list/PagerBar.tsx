/*
 * Draws a button on either side of the current page number, with the number of pages and the total
 * of rows in the middle. It holds no page of its own: a press only reports the wanted page, and
 * the bar changes once the parent passes a new `pageIndex`. Pages count from 1.
 */
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { isIPhoneX, QKColors, tone } from '@/common/theme';
import { fillText, QKI18n } from '@/core/text';

interface Props {
  pageIndex: number;
  pageSize: number;
  /**
   * The rows of all pages together, not those of the current one.
   */
  data_list_total: number;
  onPageIndexChange: (page: number, size: number) => void;
  selfStyle?: StyleProp<ViewStyle>;
}

/** The bar below a list that shows one page at a time. */
export function PagerBar({ pageIndex, pageSize, data_list_total, onPageIndexChange, selfStyle }: Props) {
  // A partly filled last page counts too: 31 rows at 15 per page make 3 pages. No rows make 0
  // pages, which disables both buttons on page 1.
  const pages = Math.ceil(data_list_total / pageSize);
  const turn = (key: string, disabled: boolean, page: number) => (
    <Pressable
      role="button"
      disabled={disabled}
      style={({ pressed }) => [styles.button, disabled && styles.disabled, pressed && styles.pressed]}
      onPress={() => onPageIndexChange(page, pageSize)}
    >
      <Text style={styles.buttonText}>{QKI18n.get(key)}</Text>
    </Pressable>
  );
  // The target pages are kept in range as well: on page 3 of 3, "Next" is disabled because 3 >= 3,
  // and "Pre" leads to page 2.
  return (
    <View style={[styles.bar, selfStyle]}>
      {turn('Pre', pageIndex <= 1, Math.max(1, pageIndex - 1))}
      <View style={styles.middle}>
        <Text style={styles.page}>
          {pageIndex}
          <Text style={styles.pages}>/{pages}</Text>
        </Text>
        <Text style={styles.total}>{fillText('Total', { total: data_list_total })}</Text>
      </View>
      {turn('Next', pageIndex >= pages, Math.min(pages, pageIndex + 1))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: isIPhoneX ? 82 : 49,
    paddingBottom: isIPhoneX ? 30 : 0,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: QKColors.whiteBackground,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  button: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 9,
    borderColor: QKColors.AppMainColor,
  },
  disabled: { opacity: 0.35 },
  pressed: { backgroundColor: tone.brandSoft },
  buttonText: { fontSize: 13, color: QKColors.AppMainColor },
  middle: { alignItems: 'center' },
  page: { fontSize: 14, color: QKColors.default_color },
  pages: { color: tone.placeholder },
  total: { fontSize: 12, color: tone.placeholder },
});
