/*
 * Lists the lessons that the teacher can still prepare and marks whether that has been done. The
 * request fills the store and the rows are read from there, so lessons stored earlier show while
 * it is still running. A tap opens the preparation screen for a classroom lesson or the detail
 * screen for an online one.
 */
import { useSelector } from 'react-redux';
import { Page, StatusTag } from '@/common/controls';
import { useLoaded } from '@/common/hooks';
import { EmptyView } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { getTeacherTeachRecords } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { today } from '@/core/utils/dates';
import { isOffline } from '../lessonTime';
import { Waiting } from '../parts/Waiting';
import { LessonRow } from './LessonRow';

/** The teacher's lessons from tomorrow on, with the state of their preparation. */
export function TeacherTeachScheduleKQList({ navigation }: ScreenProps<'TeacherTeachScheduleKQList'>) {
  // Its reply isn't read for lessons; it just tells an empty list from one that hasn't been
  // loaded.
  const request = useLoaded(() => call(getTeacherTeachRecords(false)));
  const stored = useSelector((state: RootState) => state.teach.lastedTeacherTeachRecords.data_list);
  // Strictly later than today, so today's lessons are left out.
  const coming = stored.filter((lesson) => lesson.date_group > today());
  // Online lessons need no preparation screen of their own, because their detail screen adapts to
  // the time.
  const doKQ = (lesson: TeachRecord) =>
    navigation.navigate(isOffline(lesson) ? 'TeacherTeachScheduleKQ' : 'teacherTeachScheduleDetailOnline', {
      teachRecordInfo: lesson,
    });
  // Without a reply an empty list proves nothing, so the waiting view is shown instead.
  if (coming.length === 0)
    return request.reply ? <EmptyView inList first_title="暂无需要准备的课程" /> : <Waiting request={request} />;
  return (
    <Page scroll>
      {coming.map((lesson) => (
        <LessonRow
          key={lesson.teach_schedule_id}
          lesson={lesson}
          figure={lesson.plan_begin_time_short}
          caption={QKI18n.get('Class_time')}
          state={
            <StatusTag
              text={QKI18n.get(lesson.is_beike ? 'Preparing_lessons' : 'Not_prepare_lessons')}
              look={lesson.is_beike ? 'success' : 'warning'}
            />
          }
          onPress={() => doKQ(lesson)}
        />
      ))}
    </Page>
  );
}
