/*
 * Shows a month with a bar for moving between months and a legend below. It keeps no state:
 * arrows, days and the today button only report a date, and the view changes when the caller
 * passes new `current` and `markData`. The today button reports through `onDayPress`, as if today
 * had been tapped, and not through `onMonthChange`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';
import { addMonths, today } from '@/core/utils/dates';
import { CalendarHeader } from './CalendarHeader';
import { type DayMarks, MonthCalendar } from './MonthCalendar';

type OnDay = (day: { dateString: string }) => void;

interface Props {
  current: string;
  /**
   * Keyed by "yyyy-MM-dd". The selected day must be marked here as well, since `current` only
   * decides which month is drawn.
   */
  markData: DayMarks;
  onDayPress: OnDay;
  /** Called with the same day of another month: pass it back as `current`. */
  onMonthChange: OnDay;
  onPressClose: () => void;
}

/** A month with its lesson days marked; a tap on a day selects it. */
export const LessonCalendar = ({ current, markData, onDayPress, onMonthChange, onPressClose }: Props) => (
  <View style={styles.calendar}>
    <MonthCalendar
      current={current}
      marks={markData}
      onDayPress={onDayPress}
      header={
        <CalendarHeader
          month={current}
          addMonth={(months) => onMonthChange({ dateString: addMonths(current, months) })}
          onToday={() => onDayPress({ dateString: today() })}
          onPressClose={onPressClose}
        />
      }
    />
    <View style={styles.legend}>
      <View style={[styles.dot, styles.chosen]} />
      <Text style={styles.text}>选中日期</Text>
      <View style={[styles.dot, styles.marked]} />
      <Text style={styles.text}>上课日期</Text>
    </View>
  </View>
);

/**
 * `chosen` and `marked` repeat the colours that `MonthCalendar` gives a selected day and its dot;
 * the legend holds only while they agree.
 */
const styles = StyleSheet.create({
  calendar: { backgroundColor: QKColors.whiteBackground },
  legend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    paddingHorizontal: space.l,
    paddingBottom: space.m,
  },
  dot: { width: 8, height: 8, marginLeft: space.m, borderRadius: radius.round },
  chosen: { backgroundColor: tone.brand },
  marked: { backgroundColor: tone.gold },
  text: { fontSize: 12, color: QKColors.default },
});
