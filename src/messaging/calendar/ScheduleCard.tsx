/*
 * Draws one schedule as a tappable card, with a stripe in the colour of its type, the type and
 * time, and one line of content. The caller decides what a tap opens.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { radius, scheduleColors, space } from '@/common/theme';
import { labelOfCode, scheduleType } from '@/core/utils/codes';
import { look } from '../parts/look';
import { type Schedule, timeText } from './schedules';

/**
 * The label falls back to empty text, since the template would otherwise print "undefined" for an
 * unknown type.
 */
export const ScheduleCard = ({ schedule, onPress }: { schedule: Schedule; onPress: () => void }) => (
  <Tap row style={[look.card, styles.card]} onPress={onPress}>
    <View style={[styles.stripe, { backgroundColor: scheduleColors[schedule.DateType ?? ''] }]} />
    <View style={look.fills}>
      <Text style={look.quiet}>{`${labelOfCode(scheduleType, schedule.DateType) ?? ''}  ${timeText(schedule)}`}</Text>
      <Text style={look.text} numberOfLines={1}>
        {schedule.Info_Content}
      </Text>
    </View>
  </Tap>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: space.m, padding: space.m },
  stripe: { width: 4, borderRadius: radius.round },
});
