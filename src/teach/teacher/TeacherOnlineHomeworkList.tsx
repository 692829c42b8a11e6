/*
 * Shows the exercises of a lesson, with a card for each group from `exerciseGroups`, and names
 * under each exercise the students that `whoDid` finds. It works from the overview in the route
 * parameters and loads nothing itself. A button beside the exercise opens it through
 * `openExercise`.
 */
import { Text, View } from 'react-native';
import { Card, Page, PillButton } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { EmptyView } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKI18n } from '@/core/text';
import { openExercise } from '../classroom';
import { layout, text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { exerciseGroups, whoDid } from '../rules';
import { Students } from './sections';

/** The exercises of a lesson, each with the students who have done it. */
export function TeacherOnlineHomeworkList({ navigation, params }: ScreenProps<'TeacherOnlineHomeworkList'>) {
  // `schedule_info` is allowed to be missing, which the two checks below rely on. The
  // `teach_record_id` is needed for opening an exercise.
  const { schedule_info, student_teach_records, teach_record_id } = params.teachRecordInfo;
  // Empty in two cases: with a `schedule_info` the lesson has no exercises and the empty view says
  // so; without one the waiting view is shown.
  const groups = exerciseGroups(schedule_info?.tasks);
  return (
    <Page scroll={groups.length > 0} bar={<ScreenBar title={QKI18n.get('Exercises')} />}>
      {groups.length === 0 &&
        (schedule_info ? <EmptyView inList first_title={QKI18n.get('No_content')} /> : <Waiting />)}
      {groups.map(({ unitType, tasks }) => (
        <Card key={unitType}>
          {tasks.map((task) => {
            // Matches the exercise against all the student records of the lesson; if none fits, a
            // line of text replaces the students.
            const students = whoDid(task, student_teach_records);
            return (
              <View key={task.taskId}>
                <View style={layout.row}>
                  <Text style={[text.name, layout.rest]}>{task.taskName}</Text>
                  <PillButton
                    title={QKI18n.get('View')}
                    onPress={() => openExercise(navigation, teach_record_id, task)}
                  />
                </View>
                {students.length > 0 ? (
                  <Students students={students} />
                ) : (
                  <Text style={text.faint}>{QKI18n.get('Exercises_NoStudents')}</Text>
                )}
              </View>
            );
          })}
        </Card>
      ))}
    </Page>
  );
}
