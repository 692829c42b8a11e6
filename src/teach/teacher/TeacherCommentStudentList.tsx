/*
 * Shows what the teacher has written about the students of a lesson, along with attachments and a
 * note on files still under way. The overview is loaded by the lesson's schedule id and sorted by
 * `byComment`. A student without a comment gets a button for writing one, the others a date and a
 * link for revising. Both lead to the same comment screen, which receives the student's record,
 * the whole list for sharing and the function that reloads this overview.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, Page, PillButton, StaleGuard, StatusTag } from '@/common/controls';
import { EmptyView } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { writtenAt } from '../lessonTime';
import { Attachments } from '../parts/Attachments';
import { CardLink, layout, text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { byComment, hasComment, nameOf } from '../rules';
import { useLessonOverview } from '../stored';
import { usePending } from './commentQueue';

/** Says that the student's comment will still get pictures or videos. */
function Coming({ to }: { to: string }) {
  // A file in progress counts in addition to the waiting ones: with 2 waiting and one in progress,
  // the tag says 3.
  const { waiting, progress, awaitsCopy } = usePending(to);
  const left = waiting + (progress ? 1 : 0);
  if (left > 0) return <StatusTag look="info" text={`还有${left}个文件待上传`} />;
  // Reached when no upload is left, so the two tags don't appear together.
  return awaitsCopy && <StatusTag look="info" text="图片和视频待同步" />;
}

/** The students of a lesson with the teacher's comments; those without one come first. */
export function TeacherCommentStudentList({ navigation, params }: ScreenProps<'TeacherCommentStudentList'>) {
  // The parameter is an overview and not a row of a lesson list, so the id is inside
  // `schedule_info`.
  const { overview, request } = useLessonOverview(params.teachRecordInfo.schedule_info.teach_schedule_id);
  useHeader({ title: QKI18n.get('Review_after_class') });
  if (!overview) return <Waiting request={request} />;
  // This sorted list is also passed on, which gives the other students on the comment screen the
  // same order as here.
  const allStudents = byComment(overview.student_teach_records, { withName: true });
  if (allStudents.length === 0) return <EmptyView inList first_title="这节课没有学生" />;
  const [write, revise] = [QKI18n.get('Comment_immediately'), QKI18n.get('Revised_comment')];
  return (
    <Page scroll>
      <StaleGuard of={request}>
        {allStudents.map((student) => {
          const name = nameOf(student);
          // Chooses between button and date and decides on the link for revising. The text further
          // down has a check of its own and appears whenever it isn't empty.
          const commented = hasComment(student);
          // The comment screen takes its starting text from this record, but looks up the
          // attachments in the store by the record's id.
          const open = () =>
            navigation.navigate('TeacherCommentStudent', {
              studentDetail: student,
              allStudents,
              reload: request.reload,
            });
          return (
            <Card key={student.teach_record_id}>
              <View style={layout.row}>
                <Avatar name={name} picture={student.student_info?.icon} size={40} color={tone.person} />
                <Text style={[text.name, layout.rest]}>{name}</Text>
                {commented ? (
                  <Text style={text.faint}>{writtenAt(student.order_no_khdp)}</Text>
                ) : (
                  <PillButton title={write} about={name} onPress={open} />
                )}
              </View>
              {!!student.teacher_evaluate_content && (
                <Text style={text.running}>{student.teacher_evaluate_content}</Text>
              )}
              <Attachments items={student.attachments_khdp} soloWide />
              <Coming to={student.teach_record_id} />
              {commented && (
                <View style={styles.end}>
                  <CardLink title={`${revise}>>`} label={`${revise} ${name}`} onPress={open} />
                </View>
              )}
            </Card>
          );
        })}
      </StaleGuard>
    </Page>
  );
}

const styles = StyleSheet.create({ end: { alignItems: 'flex-end' } });
