/*
 * Lists a lesson's exercises in one card for each type, with a button that starts or repeats each
 * task. The lesson is read from the store by the ids in the route parameters; this screen sends no
 * request for it. If it isn't there, `Waiting` is shown without a request and so offers no retry.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Card, Page, PillButton } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { EmptyView } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { Picture } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { openExercise } from '../classroom';
import { layout, text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { exerciseGroups, isDone } from '../rules';
import { useStoredLesson } from '../stored';

/** The student's exercises for a lesson, grouped by type. */
export function StudentOnlineHomeworkList({ navigation, params }: ScreenProps<'StudentOnlineHomeworkList'>) {
  const lesson = useStoredLesson(params.teachRecordInfo);
  // A missing lesson and one without listed exercises both give no groups, so the check on
  // `lesson` below tells waiting from empty.
  const groups = exerciseGroups(lesson?.tasks);
  return (
    <Page scroll={groups.length > 0} bar={<ScreenBar title={QKI18n.get('Exercises')} />}>
      {groups.length === 0 && (lesson ? <EmptyView inList first_title={QKI18n.get('No_content')} /> : <Waiting />)}
      {groups.map(({ unitType, icon, tasks }) => (
        <Card key={unitType}>
          <View style={[layout.row, styles.group]}>
            <Picture name={icon} size={48} />
            <View style={layout.rest}>
              {tasks.map((task) => (
                <View key={task.taskId} style={[layout.row, styles.task]}>
                  <Text style={[text.name, layout.rest]}>{task.taskName}</Text>
                  <PillButton
                    title={QKI18n.get(isDone(task) ? 'Repractice' : 'StartLearn')}
                    onPress={() => openExercise(navigation, params.teachRecordInfo.teach_record_id, task)}
                  />
                </View>
              ))}
            </View>
          </View>
        </Card>
      ))}
    </Page>
  );
}

/**
 * `group` overrides the centring of `layout.row`, which keeps the picture at the top beside a long
 * list of tasks.
 */
const styles = StyleSheet.create({ group: { alignItems: 'flex-start' }, task: { minHeight: 48 } });
