/*
 * Lists lessons page by page and opens the detail screen for the one that is pressed. The filter's
 * values pass through searchOf, which copies them to the request's field names, and load adds the
 * paging before the call. Of the chosen schools and quarters, the first one goes out as SchoolID
 * and QuarterID, or an empty string if none is chosen. A pressed row is handed on whole as
 * TeachClassInfo, so the detail screen works from the data that this list received.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Card, FactLine } from '@/common/controls';
import { type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import type { ScreenProps } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { QKColors, space, tone } from '@/common/theme';
import { call } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import { lessonRecordList } from '../operations';
import { PRESENT, placeOf, type TeacherScheduleLesson, timeOf } from './lesson';

/**
 * A lesson plus the figures on its card. Because it extends TeacherScheduleLesson, a row can be
 * passed to placeOf and timeOf and to the detail screen without conversion.
 */
interface PerformanceLessonRow extends TeacherScheduleLesson {
  /** 1: the roll was called. */
  TeachStatus?: number;
  /** How many students were expected. */
  studentNum?: number;
  /**
   * One entry for each student with a record; the card counts those whose Status is PRESENT.
   */
  study_list?: { Status?: number }[];
  /** How many pictures it has. */
  optionsCount?: number;
  /**
   * How many comments were written; the card shows 0 when it is absent.
   */
  CommentCount?: number;
}

/** The request body: the filter's values, and those that the server searches by under the names it expects. */
const searchOf = (report: FilterCondition) => ({
  ...report,
  CourseSpecialty: report.CourseSpecialty ?? '',
  StudentName: report.realname,
  BeginTimeStart: report.BeginDate,
  BeginTimeEnd: report.EndDate,
  SchoolID: report.SchoolIDs[0] ?? '',
  QuarterID: report.QuarterIDs[0] ?? '',
  TeachClassName: report.FilterContent,
  TeachName: report.TeacherName,
  Telephone: report.mobile,
});

/** The school's lessons, with what the teachers recorded about them. */
export function ClassPerformanceRecords({ navigation }: ScreenProps<'classPerformanceRecords'>) {
  // Supplies the choices for the quarter, course and school filters below.
  const options = useSchoolOptions();
  const lessons = useFilteredList<PerformanceLessonRow, object>({
    first: {},
    // The paging fields come after the spread, so they win over fields of the same name in the
    // search. A page has 15 lessons.
    load: (search, pageIndex) => call(lessonRecordList({ ...search, pageIndex, pageSize: 15 }), '调用失败'),
    // The schedule id identifies a row, so it has to be unique within the list.
    keyOf: ({ schedule_id }) => schedule_id,
    readOnly: true,
  });
  return (
    <FilteredList
      list={lessons}
      title="课堂表现"
      filter={{
        is_realname: true,
        is_teacher_name: true,
        TeacherName: '代课老师',
        is_time: '上课时间',
        noTagTime: true,
        quarter_list: options.all_quarter_list,
        QuarterName: '学期',
        is_mobile: true,
        mobileTitle: '学生电话',
        is_filter_content: '班级',
        course_level_list: options.all_course_list,
        CourseName: '课程',
        school_list: options.school_list,
        SchoolName: '校区',
        isSingleSelectSchool: true,
      }}
      searchOf={searchOf}
      emptyTips="没有搜索到符合条件的数据"
      refreshableTitleRefreshEnd="数据已更新"
    >
      {(row) => (
        <RecordCard row={row} onPress={() => navigation.navigate('classPerformanceDetail', { TeachClassInfo: row })} />
      )}
    </FilteredList>
  );
}

/**
 * Absent figures fall back to 0 or 否, so a lesson without any records still gets a complete card.
 */
function RecordCard({ row, onPress }: { row: PerformanceLessonRow; onPress: () => void }) {
  // The attendance is counted here from the students' statuses. With studentNum 3 and statuses 2,
  // 1 and 2, two match PRESENT and the card reads 3/2; without a study_list the count is 0.
  const attended = (row.study_list ?? []).filter(({ Status }) => sameValue(Status, PRESENT)).length;
  return (
    <Card inList title={row.class_name ?? ''} style={styles.card} onPress={onPress}>
      <Text style={styles.quiet} numberOfLines={1}>
        {placeOf(row)}
      </Text>
      <View style={styles.line}>
        <Text style={[styles.quiet, styles.name]} numberOfLines={1}>
          {row.teacher_name}
        </Text>
        <Text style={styles.quiet}>{timeOf(row)}</Text>
      </View>
      <View style={styles.figures}>
        <View style={styles.line}>
          <FactLine label="是否点名：" value={sameValue(row.TeachStatus, 1) ? '是' : '否'} />
          <FactLine label="应到/实到：" value={`${row.studentNum ?? 0}/${attended}`} />
        </View>
        <View style={styles.line}>
          <FactLine label="上传课堂图片：" value={Number(row.optionsCount) > 0 ? '是' : '否'} />
          <FactLine label="已课后点评：" value={row.CommentCount ?? 0} />
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.xs },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: space.s },
  quiet: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
  name: { flexShrink: 1 },
  figures: {
    marginTop: space.s,
    paddingTop: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
});
