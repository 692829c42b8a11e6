import { PRESENT, type ScheduleStudent, statusOf, UNMARKED } from './lesson';

export interface RollRow extends ScheduleStudent {
  StudentStatus: number;
  /** Already saved as present: the class hour is used up, so the status can't be changed any more. */
  isEdit: boolean;
  /** Another student of the lesson has the same name. */
  is_Repeat: boolean;
}

export interface Roll {
  rows: RollRow[];
  /** At least one student had a status when the roll was loaded. */
  recorded: boolean;
  /** The user has changed something. */
  touched: boolean;
}

const byCharacterCode = ({ RealName: a = '' }: ScheduleStudent, { RealName: b = '' }: ScheduleStudent) =>
  Number(a > b) - Number(a < b);

export const rollOf = (students: ScheduleStudent[]): Roll => ({
  rows: [...students].sort(byCharacterCode).map((student) => ({
    ...student,
    StudentStatus: statusOf(student),
    isEdit: statusOf(student) === PRESENT,
    is_Repeat: students.some((other) => other.RealName === student.RealName && other.StudentID !== student.StudentID),
  })),
  recorded: students.some((student) => statusOf(student) !== UNMARKED),
  touched: false,
});

/** A newly loaded roll with the user's marks. Who is saved as present by now stays present. */
export const withMarks = (loaded: Roll, { rows, touched }: Roll): Roll => ({
  ...loaded,
  touched,
  rows: loaded.rows.map((row) => {
    const mark = rows.find(({ StudentID }) => StudentID === row.StudentID);
    return mark && !row.isEdit ? { ...row, StudentStatus: mark.StudentStatus } : row;
  }),
});

const marked = (roll: Roll, StudentStatus: number, only?: RollRow): Roll => ({
  ...roll,
  touched: true,
  rows: roll.rows.map((row) => (only && row !== only ? row : { ...row, StudentStatus })),
});

/** Whether the box for the whole class is ticked. */
export const isAll = ({ rows, touched }: Roll, status: number) =>
  touched && rows.length > 0 && rows.every((row) => row.StudentStatus === status);

/** The roll after a press on a student's checkbox, or the message why it can't change. */
export function markOne(roll: Roll, row: RollRow, status: number): Roll | string {
  if (row.isEdit) return status === PRESENT ? roll : '已记上课学生不可以再更改状态';
  return marked(roll, row.StudentStatus === status ? UNMARKED : status, row);
}

/** The same for the checkbox of the whole class. */
export function markAll(roll: Roll, status: number, editable: boolean): Roll | string {
  if (roll.recorded) return '不可以再批量记上课';
  return editable ? marked(roll, isAll(roll, status) ? UNMARKED : status) : roll;
}

export const isComplete = ({ rows }: Roll) => rows.length > 0 && rows.every((row) => row.StudentStatus !== UNMARKED);

export const rollBody = ({ rows }: Roll, TeachScheduleID: string) => ({
  StudentRecordList: rows.map((row) => ({ ...row, Status: row.StudentStatus, TeachScheduleID })),
  TeachScheduleID,
});
