/*
 * Shows what parents wrote about a lesson and reports on leaving how far the teacher has seen it.
 * The evaluations come from the stored overview; this screen doesn't request them. `order_no_eval`
 * has two uses: it gives the time shown on the card, and compared with `lastViewTime` it decides
 * whether the evaluation is marked as new.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { Avatar, Card, Page, StatusTag } from '@/common/controls';
import { useOnLeave } from '@/common/hooks';
import { EmptyView } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { tone } from '@/common/theme';
import { postTeacherViewParentEval } from '@/core/actions/teach';
import { QKI18n } from '@/core/text';
import { writtenAt } from '../lessonTime';
import { Evaluation } from '../parts/Evaluation';
import { layout, text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { byEvaluation, nameOf } from '../rules';
import { useStoredOverview } from '../stored';

/** The parents' evaluations of a lesson. New ones since the teacher's last visit are marked. */
export function TeacherParentEvalConentList({ params }: ScreenProps<'TeacherParentEvalConentList'>) {
  const id = params.teachRecordInfo.schedule_info.teach_schedule_id;
  const overview = useStoredOverview(id);
  const students = byEvaluation(overview?.student_teach_records);
  // Fixed at the first render, so an evaluation that arrives while the screen is open isn't
  // reported as seen. Order numbers of 100, 250 and none give 250; a list without evaluations
  // gives 0.
  const [newest] = useState(() => Math.max(0, ...students.map((student) => student.order_no_eval ?? 0)));
  const dispatch = useDispatch();
  // With 0 there is no evaluation to report, so nothing is sent.
  useOnLeave(() => newest > 0 && dispatch(postTeacherViewParentEval(id, newest)));
  useHeader({ title: QKI18n.get('Parental_advice') });
  if (!overview) return <Waiting />;
  if (students.length === 0) return <EmptyView inList first_title={QKI18n.get('no_suggestion')} />;

  // Without a `lastViewTime` no evaluation is marked, as no number exceeds infinity. With a time
  // of 100, an evaluation at 250 is marked, but one at exactly 100 isn't.
  const { lastViewTime = Number.POSITIVE_INFINITY } = overview.schedule_info;
  return (
    <Page scroll>
      {students.map((student) => {
        // The default of 0 keeps a missing number from being marked as new, since the limit it has
        // to exceed is at least 0.
        const { order_no_eval = 0, student_info } = student;
        // Parents who haven't written anything come first, but take only one line each.
        const isSilent = !order_no_eval && !student.parent_evaluate_content && !student.parent_evaluate_teacherScore;
        return (
          <Card key={student.teach_record_id}>
            <View style={layout.row}>
              <Avatar name={nameOf(student)} picture={student_info?.icon} size={40} color={tone.person} />
              <View style={layout.rest}>
                <Text style={text.name}>{nameOf(student)}</Text>
                {!!student_info?.name && <Text style={text.faint}>{student_info.name}</Text>}
              </View>
              <Text style={text.faint}>{isSilent ? QKI18n.get('no_suggestion') : writtenAt(order_no_eval)}</Text>
              {order_no_eval > Math.max(0, lastViewTime) && <StatusTag text="新" look="danger" />}
            </View>
            {!isSilent && <Evaluation of={student} label={QKI18n.get('Score')} />}
          </Card>
        );
      })}
    </Page>
  );
}
