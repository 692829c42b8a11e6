import { Pressable, StyleSheet, Text, View } from 'react-native';
import { StatusTag } from '@/common/controls';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import type { TeacherSchedule } from './rules';

export type LessonScreen = 'RollCall' | 'classPerformance' | 'teacherComment';

interface Props {
  lesson: TeacherSchedule;
  roll?: 'edit' | 'view';
  onOpen: (screen: LessonScreen) => void;
}

const HELD = 2;
const MISSED = 3;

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
      {roll === 'edit' && <Action title="记上课" icon="icons.icoedit" onPress={() => onOpen('RollCall')} />}
      {roll === 'view' && <Action title="考勤情况" onPress={() => onOpen('RollCall')} />}
      {lesson.scheduleStatus === HELD && (
        <>
          <Action title="课堂表现" icon="icons.view" onPress={() => onOpen('classPerformance')} />
          <Action title="课后点评" icon="icons.comment_small" onPress={() => onOpen('teacherComment')} />
        </>
      )}
    </View>
  </View>
);

const Action = ({ title, icon, onPress }: { title: string; icon?: PictureName; onPress: () => void }) => (
  <Pressable
    role="button"
    hitSlop={6}
    style={({ pressed }) => [styles.action, pressed && styles.pressed]}
    onPress={onPress}
  >
    {icon && <Picture name={icon} size={14} style={styles.icon} />}
    <Text style={styles.actionText}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.m,
    marginTop: space.m,
    borderRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
  },
  head: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: space.m,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  time: { fontSize: 15, fontWeight: '600', color: QKColors.default_color },
  body: { padding: space.m, gap: 6 },
  line: { flexDirection: 'row', gap: space.s },
  name: { flex: 1, fontSize: 15, lineHeight: 20, color: QKColors.default_color },
  quiet: { fontSize: 13, lineHeight: 18, color: QKColors.default },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: space.s,
    padding: space.m,
    paddingTop: 0,
  },
  action: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: tone.brand,
    borderRadius: radius.round,
  },
  icon: { tintColor: tone.brand },
  actionText: { fontSize: 13, color: tone.brand },
  pressed: { backgroundColor: tone.brandSoft },
});
