/*
 * Shows the teacher's past lessons on a timeline by month and loads them page by page. The list
 * starts with the lessons already in the store, and the summary above it uses the totals from
 * there. A tap opens one of two detail screens, depending on whether the lesson is offline.
 */
import { useSelector } from 'react-redux';
import { usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { getTeacherTeachRecords } from '@/core/actions/teach';
import type { RootState } from '@/core/store';
import type { TeachRecord } from '@/core/store/teachRecords';
import { fillText, QKI18n } from '@/core/text';
import { isOffline, monthText } from '../lessonTime';
import { MonthTimeline } from '../parts/MonthTimeline';
import { LessonRow } from './LessonRow';

/**
 * Goes both into the request and to the list, which have to agree on the size of a page.
 */
const PAGE_SIZE = 8;

/**
 * Shows "100%" for a progress of 100, be it a number or a text, and otherwise the counts, such as
 * "3/5". Missing counts show as 0.
 */
const progressOf = ({ khdpProgress, commentStudents = 0, classStudents = 0 }: TeachRecord) =>
  Number(khdpProgress) === 100 ? '100%' : `${commentStudents}/${classStudents}`;

/** The teacher's past lessons, with the number of comments written. */
export function TeacherTeachRecords({ navigation }: ScreenProps<'TeacherTeachRecords'>) {
  const { data_list, sumInfo } = useSelector((state: RootState) => state.teach.allTeacherTeachRecords);
  const lessons = usePagedList<TeachRecord>({
    // `true` asks for the past lessons; the list of coming ones passes `false`.
    load: (page) => getTeacherTeachRecords(true, page, PAGE_SIZE),
    pageSize: PAGE_SIZE,
    keyOf: (lesson) => lesson.teach_schedule_id,
    initial: data_list,
    readOnly: true,
  });
  // The summary is held back as long as there are no rows and the page is still 0.
  return (
    <MonthTimeline
      list={lessons}
      summary={(lessons.rows.length > 0 || lessons.page > 0) && fillText('TeacherStatInfo', sumInfo)}
      monthOf={(lesson) => monthText(lesson.date_group, '/')}
      emptyTips="还没有上过课"
    >
      {(lesson) => (
        <LessonRow
          lesson={lesson}
          figure={progressOf(lesson)}
          caption={QKI18n.get('Comment_progress')}
          onPress={() =>
            navigation.navigate(isOffline(lesson) ? 'TeacherTeachScheduleDetail' : 'teacherTeachScheduleDetailOnline', {
              teachRecordInfo: lesson,
            })
          }
        />
      )}
    </MonthTimeline>
  );
}
