/*
 * Shows three lists of search results, page by page: the lessons of one teacher, the lessons
 * behind a timetable entry, and the classes that a student has signed up for. Both lesson screens
 * only build a condition and hand it to one shared component, which loads and renders the rows.
 * The student screen asks another endpoint and so sets up its own list.
 */
import { Page } from '@/common/controls';
import { PagedListView, SearchResultBar, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { ClassCard } from '@/common/school';
import { apply_StudentApplyClassList, type StudentApplyClass } from '@/core/actions/userApi';
import { call } from '@/core/operation';
import { BY_COURSE } from '../week/grid';
import { ScheduleCard } from './ScheduleCard';
import { lessonId, type ScheduleRow, useScheduleSource } from './scheduleRows';

interface LessonsProps {
  /**
   * Merged over the default query, so a key given here replaces the default of the same name.
   */
  condition: object;
  /** Describes the search. */
  note?: string;
  /**
   * Without it the cards get no press handler at all, instead of one that does nothing.
   */
  onPress?: (row: ScheduleRow) => void;
}

function Lessons({ condition, note, onPress }: LessonsProps) {
  const { load, studentsOf } = useScheduleSource();
  const lessons = usePagedList<ScheduleRow>({
    // The condition is spread last so that it wins over the defaults. It must not contain
    // pageIndex, or each page would ask for the same rows.
    load: (pageIndex) => load({ pageIndex, pageSize: 15, CourseLevel: '', ...condition }),
    keyOf: lessonId,
    readOnly: true,
  });
  return (
    <Page>
      {!!note && <SearchResultBar of={lessons} note={note} />}
      <PagedListView list={lessons} emptyTips="该教师排课结果为空" refreshableTitleRefreshEnd="数据已更新">
        {(row) => <ScheduleCard row={row} classNum={studentsOf(row)} onPress={onPress && (() => onPress(row))} />}
      </PagedListView>
    </Page>
  );
}

/** All lessons of one teacher. */
export const ClassTeacherSearchResult = ({ params }: ScreenProps<'ClassTeacherSearchResult'>) => (
  <Lessons condition={{ TeacherID: params.TeacherID }} note={`搜索教师：${params.teacherName}`} />
);

/** The lessons behind an entry of the weekly timetable: its class with the same teacher, or in the same classroom. */
export function ClassTimeDetailList({ navigation, params }: ScreenProps<'ClassTimeDetailList'>) {
  const { class_id, class_schedule, room_id } = params.recordItem;
  // With activeTag 0, an entry of teacher t9 asks for its class plus TeacherIDs t9; with 1 or 2 it
  // asks for its class plus its room_id. Without a class_schedule, TeacherIDs is undefined.
  const alike =
    params.activeTag === BY_COURSE ? { TeacherIDs: class_schedule?.TeacherID } : { TeachClassRoomID: room_id };
  return (
    <Lessons
      condition={{ TeachClassID: class_id, ...alike }}
      onPress={(dataModel) => navigation.navigate('ClassTimeDetail', { dataModel })}
    />
  );
}

const signedUp = { pageSize: 15, keyword: '', Status: 1, PayStatus: -1, StudentNo: '', CourseLevel: '' };

/** The classes that a student has signed up for. */
export function ApplyStudentSearchResult({ params: { StudentName } }: ScreenProps<'ApplyStudentSearchResult'>) {
  const classes = usePagedList<StudentApplyClass>({
    load: (pageIndex) => call(apply_StudentApplyClassList({ ...signedUp, RealName: StudentName, pageIndex }), 'err'),
    readOnly: true,
  });
  return (
    <Page>
      <SearchResultBar of={classes} note={`搜索学员：${StudentName}`} />
      <PagedListView list={classes} emptyTips="该学员尚未报名任何课程" refreshableTitleRefreshEnd="数据已更新">
        {(info) => <ClassCard info={info} />}
      </PagedListView>
    </Page>
  );
}
