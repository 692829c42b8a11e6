/*
 * Draws the sections of a student's archive: timelines for classes, payments, class hours and
 * changes, a table for attendance, and pressable cards for communications. The components hold no
 * state and expect their rows to be loaded already. The timelines share timeLine, which wraps
 * whatever a section draws for a row and marks the last entry. Attendance needs rows that
 * attendanceRows has flattened beforehand. Communications hands a pressed row to its caller, which
 * decides what opens.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FactLine, StatusTag, Tap, TimeLineEntry } from '@/common/controls';
import { PayRecordLines } from '@/common/students';
import { type Column, DataTable } from '@/common/table';
import { QKColors, radius, space } from '@/common/theme';
import type { StudentArchives } from '@/core/actions/people';
import { sameValue } from '@/core/utils/values';
import type { StudentClassHour } from '../operations';

/**
 * The type of one row in a list of the archives. Extract first drops the members that are not
 * arrays, so a field typed A[] | undefined gives A; indexing the union directly would not compile.
 */
type RowOf<List extends keyof StudentArchives> = Extract<StudentArchives[List], unknown[]>[number];

const NONE = '(暂无)';
const LEFT = 3;

/**
 * Draws one entry for each row and tells the final one that it is last: with three rows that is
 * index 2. An empty list gives an empty array, so nothing is drawn.
 */
const timeLine = <Row,>(rows: readonly Row[], draw: (row: Row) => ReactNode) =>
  rows.map((row, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the entries have no ids, and are replaced together
    <TimeLineEntry key={index} last={index === rows.length - 1}>
      {draw(row)}
    </TimeLineEntry>
  ));

/**
 * A record without teachClassInfo still gets an entry: info becomes an empty object, the joined
 * line is empty, and course and teacher read (暂无).
 */
export const Classes = ({ rows }: { rows: RowOf<'teachclassList'>[] }) =>
  timeLine(rows, ({ JoinDate, memberInfo, teachClassInfo: info = {} }) => {
    // Status 3 means that the student has left the class. A status that does not match it is shown
    // as 报班.
    const left = sameValue(memberInfo?.Status, LEFT);
    return (
      <>
        <View style={styles.head}>
          <Text style={styles.title}>{JoinDate}</Text>
          <StatusTag text={left ? '退班' : '报班'} look={left ? 'quiet' : 'success'} />
        </View>
        <FactLine label="" value={[info.school_name, info.quarter_name, info.class_name].filter(Boolean).join('/')} />
        <FactLine label="所学课程：" value={info.CourseLevelName || NONE} />
        <FactLine label="带课老师：" value={info.teacher_name || NONE} />
      </>
    );
  });

/**
 * The date is passed on its own because in this list it comes from SignupPayDate.
 */
export const Payments = ({ rows }: { rows: RowOf<'payList'>[] }) =>
  timeLine(rows, (payment) => <PayRecordLines record={payment} date={payment.SignupPayDate} />);

export const ClassHours = ({ rows }: { rows: StudentClassHour[] }) =>
  timeLine(rows, (hours) => (
    <>
      <Text style={styles.title}>{hours.CourseName}</Text>
      <FactLine label="历史购买总课时：" value={hours.BuyCourseNum} />
      <FactLine label="已消耗课时：" value={hours.RecordCourseNum} />
      <FactLine label="剩余总课时：" value={hours.SurplusCourseNum} />
    </>
  ));

export const Changes = ({ rows }: { rows: RowOf<'ChangedList'>[] }) =>
  timeLine(rows, (change) => (
    <>
      <FactLine label="异动类型：" value={change.ApplyTypeName} />
      <FactLine label="异动时间：" value={change.ApplyDateStr} />
      <FactLine label="课程：" value={change.CourseName} />
    </>
  ));

/** One row for each class of each term. */
export const attendanceRows = (terms: RowOf<'RecordList'>[] = []) =>
  terms.flatMap(({ quarterName, listClass = [] }) => listClass.map((row) => ({ ...row, quarterName })));

/**
 * Derived from attendanceRows, so the table's row type follows any change there. Two terms with 2
 * and 3 classes give 5 rows, and a term without listClass gives none. The term's quarterName is
 * set after the class's own fields, so it wins over a field of the same name.
 */
type AttendanceRow = ReturnType<typeof attendanceRows>[number];

/**
 * Attendance passes fixed={1} for the first column, the one that says which class a row is about,
 * so that column must stay first.
 */
const columns: Column<AttendanceRow>[] = [
  {
    title: '学期/ 课程/ 班级',
    width: 190,
    // Empty parts are dropped before joining, so a row without a course reads "term/ class" and
    // has no doubled separator.
    cell: (row) => [row.quarterName, row.courseLevelName, row.teachClassName].filter(Boolean).join('/ '),
  },
  { title: '已消课时', width: 62, cell: (row) => row.hasInClass },
  { title: '请假课时', width: 62, cell: (row) => row.leaveClass },
  { title: '缺勤课时', width: 62, cell: (row) => row.absenceClass },
  { title: '代课老师', width: 62, cell: (row) => row.teacherName },
];

export const Attendance = ({ rows }: { rows: AttendanceRow[] }) => (
  <View style={styles.wide}>
    <DataTable columns={columns} rows={rows} fixed={1} />
  </View>
);

/**
 * One talk about the student. RecordID may be absent, in which case the row's index serves as its
 * key.
 */
export interface Communication {
  RecordID?: string;
  StudentID?: string;
  StudentName?: string;
  RecordDateStr?: string;
  Teacher?: string;
  InfoContent?: string;
  /** 1: the user may edit and delete it. */
  IsEditor?: number;
}

/**
 * The content is cut to one line here, so onOpen receives the whole row for showing the rest.
 */
export const Communications = ({ rows, onOpen }: { rows: Communication[]; onOpen: (row: Communication) => void }) => (
  <View style={styles.talks}>
    {rows.map((row, index) => (
      <Tap key={row.RecordID ?? index} row style={styles.talk} onPress={() => onOpen(row)}>
        <FactLine label="沟通时间：" value={row.RecordDateStr} />
        <FactLine label="沟通人：" value={row.Teacher} />
        <FactLine label="沟通内容：" value={row.InfoContent} lines={1} />
      </Tap>
    ))}
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  wide: { margin: -space.l },
  talks: { gap: space.m },
  talk: { gap: 2, padding: space.m, borderWidth: 1, borderRadius: radius.m, borderColor: QKColors.splitlineColor },
});
