/*
 * Shows one lesson as a card: times and status above, class and place in the middle, buttons
 * below. The card keeps no state and does not navigate. `roll` decides on the attendance button,
 * `scheduleStatus` on the tag and the two buttons for after class, and a press hands the name of a
 * screen to `onOpen`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { anytime, PillButton, StatusTag } from '@/common/controls';
import { QKColors, radius, space } from '@/common/theme';
import type { TeacherSchedule } from './rules';

/**
 * `TimetableTab` passes these on to the navigation as they are, so they must be names of routes.
 */
export type LessonScreen = 'RollCall' | 'classPerformance' | 'teacherComment';

interface Props {
  lesson: TeacherSchedule;
  /**
   * Both values lead to `RollCall`, under different buttons; undefined shows no attendance button.
   * The card does not work this out from `lesson.isEdit`, because that alone is not enough for
   * lessons to come: see `rollOf`.
   */
  roll?: 'edit' | 'view';
  onOpen: (screen: LessonScreen) => void;
}

/**
 * Values of `scheduleStatus`. With other values the card has neither a tag nor the buttons for
 * after class.
 */
const HELD = 2;
const MISSED = 3;

/**
 * The lesson number is compared with undefined, so 0 would still get its tag. A held lesson with a
 * roll has three buttons, while a missed one has at most the attendance button.
 */
export const LessonCard = ({ lesson, roll, onOpen }: Props) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.time}>
        上课时间 {lesson.BeginTimeStr} - {lesson.EndTimeStr}
      </Text>
      {lesson.scheduleStatus === HELD && <StatusTag text="已上课" look="warning" />}
      {lesson.scheduleStatus === MISSED && <StatusTag text="已过时" />}
    </View>
    <View style={styles.body}>
      <View style={styles.line}>
        {lesson.TeachScheduleNo !== undefined && <StatusTag text={`第${lesson.TeachScheduleNo}次上课`} look="brand" />}
        <Text style={styles.name}>{lesson.class_name}</Text>
      </View>
      <Text style={styles.quiet}>{lesson.level_name}</Text>
      <Text style={styles.quiet}>
        地址：{lesson.school_name} {lesson.room_name}
      </Text>
    </View>
    <View style={styles.foot}>
      {roll === 'edit' && <PillButton title="记上课" icon="icons.icoedit" onPress={() => onOpen('RollCall')} />}
      {roll === 'view' && <PillButton title="考勤情况" onPress={anytime(() => onOpen('RollCall'))} />}
      {lesson.scheduleStatus === HELD && (
        <>
          <PillButton title="课堂表现" icon="icons.view" onPress={() => onOpen('classPerformance')} />
          <PillButton title="课后点评" icon="icons.comment_small" onPress={() => onOpen('teacherComment')} />
        </>
      )}
    </View>
  </View>
);

/**
 * `foot` wraps, so buttons that don't fit continue on a second line. `name` takes the width that
 * the number tag leaves.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.m,
    marginTop: space.m,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  head: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  time: { fontSize: 16, fontWeight: '600', color: QKColors.default_color },
  body: { paddingHorizontal: space.l, paddingVertical: space.m, gap: 6 },
  line: { flexDirection: 'row', gap: space.s },
  name: { flex: 1, fontSize: 15, lineHeight: 20, fontWeight: '600', color: QKColors.default_color },
  quiet: { fontSize: 14, lineHeight: 20, color: QKColors.default },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: space.s,
    paddingHorizontal: space.l,
    paddingBottom: space.m,
  },
});
