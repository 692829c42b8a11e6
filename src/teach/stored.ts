import { useSelector } from 'react-redux';
import { useLoaded } from '@/common/hooks';
import { getTeacherTeachOverview } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { TeachRecord } from '@/core/store/teachRecords';
import { sameValue } from '@/core/utils/values';

/** The teacher's lesson as the store holds it, with every change made on other screens. */
export const useStoredOverview = (teachScheduleID: string) =>
  useSelector((state: RootState) =>
    state.teach.teacherTeachRecordDetails.data_list.find(({ schedule_info }) =>
      sameValue(schedule_info.teach_schedule_id, teachScheduleID),
    ),
  );

/** The same, asked for anew; that of an earlier visit shows meanwhile. */
export function useLessonOverview(teachScheduleID: string) {
  const request = useLoaded((id: string) => call(getTeacherTeachOverview(id)), teachScheduleID);
  return { overview: useStoredOverview(teachScheduleID), request };
}

export type LessonRequest = ReturnType<typeof useLessonOverview>['request'];

/** After a change whose reply was lost. The stored lesson stays when this fails too. */
export const refreshOverview = (teachScheduleID: string) => void call(getTeacherTeachOverview(teachScheduleID));

/** The student's lesson as the store holds it. */
export const useStoredLesson = ({ teach_record_id, teach_schedule_id }: TeachRecord) =>
  useSelector((state: RootState) =>
    state.teach.studentTeachRecordDetails.data_list.find(
      (lesson) =>
        sameValue(lesson.teach_record_id, teach_record_id) || sameValue(lesson.teach_schedule_id, teach_schedule_id),
    ),
  );
