import { useSelector } from 'react-redux';
import { useLoaded } from '@/common/hooks';
import { getTeacherTeachOverview } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { TeachRecord } from '@/core/store/teachRecords';
import { sameValue } from '@/core/utils/values';

/** The teacher's lesson from the store, which includes changes made on other screens. */
export const useStoredOverview = (teachScheduleID: string) =>
  useSelector((state: RootState) =>
    state.teach.teacherTeachRecordDetails.data_list.find(({ schedule_info }) =>
      sameValue(schedule_info.teach_schedule_id, teachScheduleID),
    ),
  );

/** Also loads the lesson. Until then, the one from an earlier visit is returned. */
export function useLessonOverview(teachScheduleID: string) {
  const request = useLoaded((id: string) => call(getTeacherTeachOverview(id)), teachScheduleID);
  return { overview: useStoredOverview(teachScheduleID), request };
}

export type LessonRequest = ReturnType<typeof useLessonOverview>['request'];

/** Reloads the lesson after a change whose response was lost. If this fails too, the stored lesson stays. */
export const refreshOverview = (teachScheduleID: string) => call(getTeacherTeachOverview(teachScheduleID));

/** The student's lesson from the store. */
export const useStoredLesson = ({ teach_record_id, teach_schedule_id }: TeachRecord) =>
  useSelector((state: RootState) =>
    state.teach.studentTeachRecordDetails.data_list.find(
      (lesson) =>
        sameValue(lesson.teach_record_id, teach_record_id) || sameValue(lesson.teach_schedule_id, teach_schedule_id),
    ),
  );
