import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FactLine, Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import type { ScreenProps } from '@/common/navigation';
import { space } from '@/common/theme';
import { CommentList } from './CommentList';
import { CommentWindow } from './CommentWindow';
import { PRESENT, statusOf } from './lesson';
import { LessonBlock, StudentChips } from './lessonParts';
import { type CommentRow, useLessonComments } from './useLessonStudents';

/** After a lesson its teacher comments on each student. */
export function TeacherComment({ params: { TeachClassInfo: lesson } }: ScreenProps<'teacherComment'>) {
  const comments = useLessonComments(lesson);
  const { rows } = comments;
  const [current, setCurrent] = useState<CommentRow>();

  // A comment that hasn't come would open empty, and be written over.
  const showCommentModal = (row: CommentRow) => {
    if (comments.failed) comments.reload();
    if (comments.failed || comments.loading) toastShort('请稍等...');
    else setCurrent(row);
  };

  return (
    <Page scroll>
      <LessonBlock title="点评情况" lesson={lesson}>
        <View style={styles.counts}>
          <FactLine label="班级人数：" value={rows.length || ''} />
          <FactLine label="出勤人数：" value={rows.filter((row) => statusOf(row) === PRESENT).length} />
          <FactLine label="待点评人数：" value={rows.filter(({ comment }) => !comment).length} />
        </View>
        <StudentChips
          chips={rows.map((row) => ({
            key: row.StudentID,
            text: `${row.RealName ?? ''}${row.comment ? '(已点评)' : ''}`,
            highlighted: !row.comment,
            onPress: () => showCommentModal(row),
          }))}
        />
      </LessonBlock>
      <CommentList comments={comments} onEdit={showCommentModal} />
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
