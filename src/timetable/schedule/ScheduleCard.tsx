/*
 * Draws one lesson as a card: day and time with the number of students on top, then class, course
 * and address, then the teacher. It holds no state and gets the student count from outside, since
 * the row doesn't contain it. Missing date parts become empty text, so the word "undefined"
 * doesn't appear in the line.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, FactLine } from '@/common/controls';
import { Picture, QKColors, space, tone } from '@/common/theme';
import type { ScheduleRow } from './scheduleRows';

interface Props {
  row: ScheduleRow;
  /** How many students the class has. */
  classNum?: number;
  /** Default: the lesson's own level. */
  course?: string;
  onPress?: () => void;
}

/**
 * The default for `course` applies only when the caller passes undefined. Without a `classNum`,
 * React renders nothing after the label 学生.
 */
export const ScheduleCard = ({ row, classNum, course = row.level_name, onPress }: Props) => (
  <Card inList onPress={onPress}>
    <View style={styles.head}>
      <Text style={styles.time} numberOfLines={1}>
        {`${row.BeginDateStr ?? ''}  ${row.weekStr ?? ''}  ${row.BeginTimeStr ?? ''}-${row.EndTimeStr ?? ''}`}
      </Text>
      <Text style={styles.students}>学生:{classNum}</Text>
    </View>
    <View style={styles.body}>
      {!!row.is_schedule_finish && (
        <Picture name="icons.img_schedule_finish" alt="已上课" size={STAMP} style={styles.stamp} />
      )}
      <View style={!!row.is_schedule_finish && styles.besideStamp}>
        <Text style={styles.name} numberOfLines={1}>
          {row.class_name}
        </Text>
        <FactLine label="课程：" value={course} />
      </View>
      <FactLine label="地址：" value={(row.school_name ?? '') + (row.room_name ?? '')} />
    </View>
    <View style={styles.teacher}>
      <Avatar name={row.teacher_name} picture={row.teacher_icon} size={24} color={tone.person} />
      <FactLine label="" value={row.teacher_name || '暂无'} lines={1} />
    </View>
  </Card>
);

/**
 * Size of the picture and, plus a small gap, the right margin of the text beside it. The picture
 * is positioned absolutely and takes up no room, so without that margin a long class name would
 * run beneath it. It has to stand before `styles`, which reads it while the module loads.
 */
const STAMP = 48;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  time: { flex: 1, fontSize: 14, lineHeight: 20, color: QKColors.default_color },
  students: { fontSize: 13, color: tone.placeholder },
  body: { paddingTop: space.m, borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  name: { marginBottom: space.xs, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  stamp: { position: 'absolute', top: space.s, right: 0 },
  besideStamp: { marginRight: STAMP + space.xs },
  teacher: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
