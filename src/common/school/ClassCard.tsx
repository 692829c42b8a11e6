/*
 * Draws one class as a card in a list. All of it comes from `info` and a few overriding props; the
 * component keeps no state and hands taps to `onPress`. Missing data gets a fallback text, which
 * stays in the paler colour of `styles.fact`, while real values are darkened by `styles.value`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, StatusTag } from '@/common/controls';
import { Picture, QKColors, space, tone } from '@/common/theme';
import type { StudentApplyClass } from '@/core/actions/userApi';

interface Props {
  info: StudentApplyClass;
  /** By default the course level of the class. */
  course?: string;
  /** Shows "停用" instead of the number of students. */
  stopped?: boolean;
  /** Marks a class that has scheduled lessons. */
  stamp?: boolean;
  /**
   * Replaces the default text for a class without `time_desc`.
   */
  noTime?: string;
  noTeacher?: string;
  onPress?: () => void;
}

/** A class, with what matters to new students: free places, time, course, place and teacher. */
export function ClassCard(props: Props) {
  const { info, stopped, onPress, noTime = '暂无排课时间', noTeacher = '暂无排课老师' } = props;
  // The default applies when `course` is undefined, so an empty string from the caller is kept and
  // leaves the course blank.
  const { course = info.teach_class?.CourseLevelName } = props;
  // `maxStudents` of the class wins over the limit in `teach_class`. With `classNum` 3, no
  // `maxStudents` and `MaxStudents` 20 this gives "3/20人". A `maxStudents` of 0 is kept, since
  // `??` skips just null and undefined.
  const places = `${info.classNum ?? 0}/${info.maxStudents ?? info.teach_class?.MaxStudents ?? 0}人`;
  // Finished and scheduled lessons, such as " （2/10次）". It is appended to the time text, even
  // where that is the `noTime` fallback.
  const held = info.is_contain_schedule ? ` （${info.schedule_finish_num ?? 0}/${info.schedule_num ?? 0}次）` : '';
  return (
    <Card inList style={styles.card} onPress={onPress}>
      <View style={styles.head}>
        <Text style={styles.name} numberOfLines={2}>
          {info.class_name || '暂无班级名称'}
        </Text>
        <StatusTag look={stopped ? 'quiet' : 'brand'} text={stopped ? '停用' : places} />
      </View>
      <View style={styles.facts}>
        {props.stamp && info.is_contain_schedule && (
          <Picture name="icons.img_class_schedule_finish" size={56} style={styles.stamp} />
        )}
        <Text style={[styles.fact, !!info.time_desc && styles.value]}>{(info.time_desc || noTime) + held}</Text>
        <Text style={styles.fact}>
          课程：<Text style={styles.value}>{course}</Text>
        </Text>
        <Text style={styles.fact} numberOfLines={2}>
          地址：<Text style={styles.value}>{(info.school_name ?? '') + (info.room_name ?? '')}</Text>
        </Text>
      </View>
      <View style={styles.teacher}>
        <Avatar name={info.teacher_name} picture={info.teacher_icon} size={24} color={tone.person} />
        <Text style={[styles.fact, styles.teacherName, !!info.teacher_name && styles.value]} numberOfLines={1}>
          {info.teacher_name || noTeacher}
        </Text>
      </View>
    </Card>
  );
}

/**
 * `stamp` lies over the facts without taking up room, and ignores touches so that a tap on it
 * still reaches the card.
 */
const styles = StyleSheet.create({
  card: { gap: space.m },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  facts: {
    gap: space.xs,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  fact: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
  value: { color: QKColors.default_color },
  stamp: { position: 'absolute', top: space.s, right: 0, pointerEvents: 'none' },
  teacher: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  teacherName: { flex: 1 },
});
