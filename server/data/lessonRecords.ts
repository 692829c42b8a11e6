/*
 * Derives what is left behind by past lessons: pictures for each lesson that was held, and
 * comments for a part of the attendance records. Both tables reuse the id of the record they
 * belong to, and both store their pictures as JSON text.
 */
import { table } from '../kit';
import { picture } from '../pages/pictures';
import { attendance, lessons } from './classes';

/**
 * Gives at most three pictures, and "[]" for a count of 0. Only the first one carries `essence`.
 */
const photos = (key: string, count: number) =>
  JSON.stringify(
    (['abacus', 'books', 'stage'] as const).slice(0, count).map((drawing, index) => {
      const address = picture(drawing, `${key}/${index}`);
      return { fullUrl: address, thumb: address, ...(index === 0 && { essence: true }) };
    }),
  );

/** The pictures of a past lesson, as JSON. */
export const lessonPhotos = table<{ TeachScheduleID: string; Description: string }>('TeachScheduleID', () =>
  lessons.rows
    .filter((lesson) => lesson.held)
    .map(({ TeachScheduleID }, index) => ({ TeachScheduleID, Description: photos(TeachScheduleID, (index + 2) % 4) })),
);

/** The teacher's comment on one student after one lesson. */
export interface LessonComment {
  /** The id of the attendance record. */
  id: string;
  teacher_evaluate_content: string;
  parent_evaluate_teacherScore: number;
  parent_evaluate_networkScore: number;
  parent_evaluate_coursewareScore: number;
  /** Pictures as JSON. */
  parent_evaluate_options: string;
}

const COMMENTS = [
  '今天听讲很专注，新内容一学就会，还主动帮助了同桌。回家请继续保持每天的练习。',
  '课堂上积极举手发言，作业书写比上周工整了许多，速度还可以再快一些。',
  '前半节课有些走神，提醒后能很快跟上。建议课前先复习上一次的内容。',
];

/**
 * The filter counts all attendance records, so it looks at 0, 3, 6 and so on and keeps those with
 * status 2. The later index counts only the kept ones: the third gets the third text and the
 * scores 3, 5 and 4.
 */
export const lessonComments = table<LessonComment>('id', () =>
  attendance.rows
    .filter(({ StudentStatus }, index) => StudentStatus === 2 && index % 3 === 0)
    .map(({ id }, index) => ({
      id,
      teacher_evaluate_content: COMMENTS[index % 3],
      parent_evaluate_teacherScore: 5 - (index % 3),
      parent_evaluate_networkScore: 5 - (index % 2),
      parent_evaluate_coursewareScore: 4 + (index % 2),
      parent_evaluate_options: photos(id, index % 3),
    })),
);
