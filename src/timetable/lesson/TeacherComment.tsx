/*
 * Shows which students still lack a comment and opens the form for the one that is pressed, from a
 * chip or from an existing comment. All parts read the same rows, so once a saved comment is put
 * into them through keep, the counts, chips and list follow together. If the result of a save is
 * unknown, the rows are loaded again instead.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FactLine, Page, StaleGuard } from '@/common/controls';
import type { ScreenProps } from '@/common/navigation';
import { space } from '@/common/theme';
import { CommentList } from './CommentList';
import { CommentWindow } from './CommentWindow';
import { PRESENT, statusOf } from './lesson';
import { LessonBlock, StudentChips } from './lessonParts';
import { type CommentRow, useLessonComments } from './useLessonStudents';

/** The screen on which the teacher comments on each student after a lesson. */
export function TeacherComment({ params: { TeachClassInfo: lesson } }: ScreenProps<'teacherComment'>) {
  // Held here and not in the list, because the form has to update it as well.
  const comments = useLessonComments(lesson);
  const { rows } = comments;
  // The student whose form is open, or undefined when it is closed. The StudentID as key gives
  // another student a fresh form instead of the previous one's values.
  const [current, setCurrent] = useState<CommentRow>();

  return (
    <Page scroll>
      <LessonBlock title="点评情况" lesson={lesson}>
        <View style={styles.counts}>
          <FactLine label="班级人数：" value={rows.length || ''} />
          <FactLine label="出勤人数：" value={rows.filter((row) => statusOf(row) === PRESENT).length} />
          <FactLine label="待点评人数：" value={rows.filter(({ comment }) => !comment).length} />
        </View>
        <StaleGuard of={comments}>
          <StudentChips
            chips={rows.map((row) => ({
              key: row.StudentID,
              text: `${row.RealName ?? ''}${row.comment ? '(已点评)' : ''}`,
              highlighted: !row.comment,
              // Works for students with a comment too, whose form then opens with the existing
              // values.
              onPress: () => setCurrent(row),
            }))}
          />
        </StaleGuard>
      </LessonBlock>
      <CommentList comments={comments} onEdit={setCurrent} />
      {current && (
        <CommentWindow
          key={current.StudentID}
          row={current}
          onSaved={(comment) => comments.keep(current, comment)}
          onUnsure={comments.reload}
          onClose={() => setCurrent(undefined)}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m } });
