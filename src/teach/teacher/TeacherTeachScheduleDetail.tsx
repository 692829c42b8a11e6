/*
 * Shows a classroom lesson with its attendance, objectives, comments and homework. All of these
 * are drawn from one overview, loaded by the schedule id in the route parameters; until it is
 * there, the waiting view stands in.
 */
import { Card, Page } from '@/common/controls';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { CardLink } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { byComment } from '../rules';
import { useLessonOverview } from '../stored';
import { Homework, LessonLine, Objectives, Students } from './sections';

/**
 * The `status` that counts a student as present.
 */
const PRESENT = 2;

/** A classroom lesson: who attended, and who has a comment. */
export function TeacherTeachScheduleDetail({ navigation, params }: ScreenProps<'TeacherTeachScheduleDetail'>) {
  const { overview, request } = useLessonOverview(params.teachRecordInfo.teach_schedule_id);
  useHeader({ title: params.teachRecordInfo.teach_name });
  if (!overview) return <Waiting request={request} />;
  const { student_teach_records: students = [] } = overview;
  // Of five students, three with this status give "3/5". The link beside it opens the list of all
  // five, not just those present.
  const present = students.filter(({ status }) => sameValue(status, PRESENT));
  // Passes the overview instead of the lesson from the parameters, because the comment list reads
  // the id from `schedule_info`.
  const comment = () => navigation.navigate('TeacherCommentStudentList', { teachRecordInfo: overview });
  return (
    <Page scroll>
      <LessonLine overview={overview} label={`${QKI18n.get('Class_time')}:`}>
        <CardLink
          title={`上课学生:${present.length}/${students.length}`}
          onPress={() => navigation.navigate('DemoStudentList', { stu_list: students })}
        />
      </LessonLine>
      <Objectives overview={overview} />
      <Card
        title={QKI18n.get('Review_after_class')}
        icon="teach.class_comment"
        right={<CardLink title="全部" onPress={comment} />}
      >
        <Students students={byComment(students)} ticked />
      </Card>
      <Homework overview={overview} />
    </Page>
  );
}
