/*
 * Shows one class as a card with its campus, term, course and teacher, and on request its lesson
 * counts. The class list uses the card as a pressable row, and the page of a class uses it as the
 * header. The calculation of the remaining lessons is exported, because the payment step compares
 * the same figure with a member's own balance.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, FactLine, StatusTag } from '@/common/controls';
import { QKColors, space, tone } from '@/common/theme';
import type { ClassPayItem } from '@/core/actions/payment';
import { accAdd } from '@/core/utils/money';
import { LinedCard } from './cardParts';

/**
 * With 20 lessons and 6 held, 20 + (-6) gives 14. More lessons held than planned gives a negative
 * number. An undefined count is taken as 0, so a caller that must tell "unknown" from 0 has to
 * check the fields itself.
 */
export const remainingHours = ({ classHourCourseNum = 0, consumClassHour = 0 }: ClassPayItem) =>
  Number(accAdd(classHourCourseNum, -consumClassHour));

interface Props {
  item: ClassPayItem;
  /**
   * Adds the line with total, held and remaining lessons.
   */
  hours?: boolean;
  onPress?: () => void;
}

/** A class, with the number of lessons held so far. */
export function ClassHoursCard({ item, hours, onPress }: Props) {
  // Without a status name the card has no tag.
  const status = item.class_status_name;
  return (
    <LinedCard
      inList
      title={item.TeachClassName || '暂无班级名称'}
      beside={`学员(${item.TeachClassStudentNum ?? 0}人)`}
      right={!!status && <StatusTag text={status} style={styles.status} />}
      onPress={onPress}
    >
      <FactLine label="校区：" value={item.SchoolName} />
      <FactLine label="学期：" value={item.QuarterName} />
      <FactLine label="课程：" value={item.CourseLevelName} />
      <View style={styles.teacher}>
        <Avatar name={item.TeacherName} picture={item.TeacherIcon} size={24} color={tone.person} />
        <Text style={styles.name} numberOfLines={1}>
          {item.TeacherName || '暂无'}
          <Text style={styles.role}> · 带课老师</Text>
        </Text>
      </View>
      {hours && (
        <View style={styles.hours}>
          <FactLine label="总课时：" value={item.classHourCourseNum ?? 0} />
          <FactLine label="已消课时：" value={item.consumClassHour ?? 0} />
          <FactLine label="剩余课时：" value={remainingHours(item)} />
        </View>
      )}
    </LinedCard>
  );
}

/**
 * The lesson counts wrap onto a second line when they don't fit.
 */
const styles = StyleSheet.create({
  status: { alignSelf: 'center' },
  teacher: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginTop: space.s },
  name: { flex: 1, fontSize: 14, color: QKColors.default_color },
  role: { color: tone.placeholder },
  hours: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginTop: space.m,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
});
