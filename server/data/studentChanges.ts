import { day, guid, table } from '../kit';
import { students } from './students';

/** A change of class or campus, a leave, a suspension or a drop-out. */
export interface StudentChange {
  id: string;
  StudentID: string;
  ApplyTypeName: string;
  ApplyDateStr: string;
  CourseName: string;
  remark?: string;
  filePath?: string;
}

export const studentChanges = table<StudentChange>('id', () =>
  [0, 4, 7].map((index, at) => ({
    id: guid(`change/${index}`),
    StudentID: students.rows[index].StudentID,
    ApplyTypeName: at === 1 ? '转校区' : '转班',
    ApplyDateStr: day(-58 + at),
    CourseName: '珠心算',
  })),
);

studentChanges.refersTo({ StudentID: students });
