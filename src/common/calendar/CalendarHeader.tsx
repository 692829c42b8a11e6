/*
 * Draws the top of a month without holding any state: an optional bar with a today button, arrows
 * around the month name and a close button, then the row of weekday names. The caller owns the
 * month; a tap only calls back, and the name changes once a new `month` comes in. `isDayView` and
 * `hideDayNames` work independently, so setting both leaves nothing to draw.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { brandBand, Picture, QKColors, radius, space, tone } from '@/common/theme';
import { format } from '@/core/utils/dates';
import { dateOf, WEEKDAYS } from './month';

interface Props {
  /** Any day of the month shown. */
  month: string;
  /**
   * Given to `format` for the name in the bar; by default "2026-05-06" shows as "2026年05月".
   */
  monthFormat?: string;
  /**
   * Gets -1 or 1 from the arrows, a step and not a target month; the caller works out the new
   * month from its own.
   */
  addMonth: (months: number) => void;
  onToday?: () => void;
  onPressClose?: () => void;
  /**
   * Removes the button but not the cell around it: both side cells have `flex: 1`, so the month
   * name isn't pushed to one side. `hideRightBtn` works the same way.
   */
  hideLeftBtn?: boolean;
  hideRightBtn?: boolean;
  hideArrows?: boolean;
  hideDayNames?: boolean;
  /** Shows a spinner: the data of the month is loading. */
  showIndicator?: boolean;
  /** Only the names of the weekdays, without the bar above them. */
  isDayView?: boolean;
}

/** The header of a month: buttons for today and for other months, and the names of the weekdays. */
export const CalendarHeader = ({
  month,
  monthFormat = 'yyyy年MM月',
  addMonth,
  onToday,
  onPressClose,
  hideLeftBtn,
  hideRightBtn,
  hideArrows,
  hideDayNames,
  showIndicator,
  isDayView,
}: Props) => (
  <>
    {!isDayView && (
      <View style={styles.band}>
        <View style={styles.side}>
          {!hideLeftBtn && (
            <Pressable role="button" style={styles.today} hitSlop={8} onPress={onToday}>
              <Text style={styles.todayText}>今天</Text>
            </Pressable>
          )}
        </View>
        {!hideArrows && <Arrow label="上个月" onPress={() => addMonth(-1)} />}
        <Text role="heading" style={styles.month}>
          {format(dateOf(month), monthFormat)}
        </Text>
        {showIndicator && <ActivityIndicator size="small" color={QKColors.lightText} />}
        {!hideArrows && <Arrow label="下个月" isNext onPress={() => addMonth(1)} />}
        <View style={[styles.side, styles.end]}>
          {!hideRightBtn && (
            <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onPressClose}>
              <Picture name="icons.close" size={20} style={styles.white} />
            </Pressable>
          )}
        </View>
      </View>
    )}
    {!hideDayNames && (
      <View style={styles.names}>
        {WEEKDAYS.map((name) => (
          <Text key={name} style={styles.name}>
            {name}
          </Text>
        ))}
      </View>
    )}
  </>
);

/**
 * `label` is what a screen reader announces, since the button holds only a picture; without
 * `isNext` the arrow points left.
 */
const Arrow = ({ label, isNext, onPress }: { label: string; isNext?: boolean; onPress: () => void }) => (
  <Pressable role="button" aria-label={label} style={styles.arrow} hitSlop={8} onPress={onPress}>
    <Picture name={isNext ? 'icons.arrowRight' : 'icons.arrowLeft'} size={18} style={styles.white} />
  </Pressable>
);

/**
 * `end` follows `side` in the style array and overrides only its `alignItems`, so the right cell
 * keeps `flex: 1`.
 */
const styles = StyleSheet.create({
  band: { ...brandBand, height: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m },
  side: { flex: 1, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
  today: {
    paddingHorizontal: space.m,
    height: 28,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: QKColors.lightText,
    borderRadius: radius.round,
  },
  todayText: { fontSize: 13, color: QKColors.lightText },
  arrow: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: 18, color: QKColors.lightText },
  close: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  white: { tintColor: QKColors.lightText },
  names: { flexDirection: 'row', paddingHorizontal: space.s, paddingVertical: space.s },
  name: { flex: 1, fontSize: 13, color: tone.placeholder, textAlign: 'center' },
});
