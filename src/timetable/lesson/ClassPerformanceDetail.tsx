/*
 * Shows one lesson from the navigation parameter alone: nothing here changes data. The students
 * and their comments come from useLessonComments and feed both the attendance chips and the
 * comment list, while the pictures are parsed from the lesson's own Description, so they need no
 * separate request here.
 */
import { Card, Page } from '@/common/controls';
import { PhotoGrid, previewPhoto } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { jsonList } from '@/core/utils/values';
import { CommentList } from './CommentList';
import { type ClassPhoto, statusNames, statusOf } from './lesson';
import { LessonBlock, Nothing, StudentChips } from './lessonParts';
import { type CommentRow, useLessonComments } from './useLessonStudents';

/**
 * A comment takes precedence over the attendance status. A student with status 2 reads 上课 until a
 * comment exists, then 已点评; status 0 has no entry in statusNames, so it reads 未点名.
 */
const chipOf = (row: CommentRow) => ({
  key: row.StudentID,
  text: `${row.RealName ?? ''}(${row.comment ? '已点评' : (statusNames[statusOf(row)] ?? '未点名')})`,
});

/** Everything that a teacher recorded about one lesson, read-only. */
export function ClassPerformanceDetail({ params: { TeachClassInfo: lesson } }: ScreenProps<'classPerformanceDetail'>) {
  const comments = useLessonComments(lesson);
  const photos = jsonList<ClassPhoto>(lesson.Description);
  return (
    <Page scroll>
      <LessonBlock title="班级考勤情况" lesson={lesson}>
        <StudentChips chips={comments.rows.map(chipOf)} />
      </LessonBlock>
      <Card title="课堂表现">
        {photos.length > 0 ? (
          <PhotoGrid photos={photos} picture={({ fullUrl }) => fullUrl} onPress={(photo) => previewPhoto(photo)} />
        ) : (
          <Nothing text="还没有课堂表现记录" />
        )}
      </Card>
      <CommentList comments={comments} />
    </Page>
  );
}
