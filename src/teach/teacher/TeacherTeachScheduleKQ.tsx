/*
 * Shows the objectives and homework of a classroom lesson while it is being prepared. Unlike the
 * detail screen for a lesson already given, it passes the request on to both sections, along with
 * the overview loaded by the schedule id.
 */
import { Page } from '@/common/controls';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Waiting } from '../parts/Waiting';
import { useLessonOverview } from '../stored';
import { Homework, LessonLine, Objectives } from './sections';

/** The preparation of a classroom lesson. */
export function TeacherTeachScheduleKQ({ params: { teachRecordInfo } }: ScreenProps<'TeacherTeachScheduleKQ'>) {
  const { overview, request } = useLessonOverview(teachRecordInfo.teach_schedule_id);
  useHeader({ title: teachRecordInfo.teach_name });
  if (!overview) return <Waiting request={request} />;
  return (
    <Page scroll>
      <LessonLine overview={overview} />
      <Objectives overview={overview} request={request} />
      <Homework overview={overview} request={request} />
    </Page>
  );
}
