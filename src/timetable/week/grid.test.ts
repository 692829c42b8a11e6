/*
 * Checks how lessons are laid out in the week's grid, without rendering anything: which columns
 * and rows exist, which cell a lesson falls in and when it is left out. Small helpers build a
 * lesson or reduce a grid to the lesson ids of each column.
 */
import type { ScheduleRow } from '../schedule/scheduleRows';
import { BY_SCHOOL, BY_TEACHER, gridOf, levelName, roomsOf, schoolsOf } from './grid';

/**
 * Type 7 is neither campus nor kindergarten but is treated as kindergarten, so kind 2 gets rows b
 * and c.
 */
const slots = [
  { TimeId: 'a', TimeStart: '08:30', TimeEnd: '10:00', TimeType: 1 },
  { TimeId: 'b', TimeStart: '09:00', TimeEnd: '09:40', TimeType: 2 },
  { TimeId: 'c', TimeStart: '15:30', TimeEnd: '16:10', TimeType: 7 },
];
const lesson = (id: string, TeacherID: string, more?: ScheduleRow): ScheduleRow => ({
  class_schedule: { TeachScheduleID: id, TeacherID },
  ...{ weekStr: '周六', BeginTimeStr: '08:30', EndTimeStr: '10:00', room_id: 'r1', school_id: 's1' },
  ...more,
});
/**
 * Kind 1 has two weekdays and there is one place, so the result has two lists: Saturday's ids,
 * then Sunday's.
 */
const shown = (activeTag: number, place: string, lessons: ScheduleRow[]) =>
  gridOf({ kind: 1, activeTag, slots, places: [{ value: place }], lessons }).columns.map(({ cells }) =>
    cells.flat().map((row) => row.class_schedule?.TeachScheduleID),
  );

test.each([
  [1, ['周六', '周日'], 'a'],
  [2, ['周一', '周二', '周三', '周四', '周五'], 'b,c'],
  [undefined, [], ''],
])('a school of kind %p without classrooms has a blank column for %j', (kind, weekdays, rows) => {
  const grid = gridOf({ kind, activeTag: BY_SCHOOL, slots, places: [], lessons: [lesson('1', 't', { room_id: '' })] });
  expect(grid.columns.map(({ weekday }) => weekday)).toEqual(weekdays);
  expect(grid.slots.map(({ TimeId }) => TimeId).join()).toBe(rows);
  expect(grid.columns.flatMap(({ cells }) => cells.flat())).toEqual([]);
});

test("what comes back every week shows once: for each teacher, and in a teacher's view for each classroom", () => {
  // Lesson 2 repeats lesson 1 in both views. By school, 3 stays for its other teacher and 4 is in
  // another classroom; by teacher, 3 falls away for its repeated classroom and 4 stays.
  const lessons = [lesson('1', 't1'), lesson('2', 't1'), lesson('3', 't2'), lesson('4', 't1', { room_id: 'r2' })];
  expect(shown(BY_SCHOOL, 'r1', lessons)).toEqual([['1', '3'], []]);
  expect(shown(BY_TEACHER, 's1', lessons)).toEqual([['1', '4'], []]);
});

// Each case breaks one condition: the end time must match exactly, a campus has no Wednesday, and
// classroom ids are case-sensitive.
test.each([{ EndTimeStr: '10:05' }, { weekStr: '周三' }, { room_id: 'R1' }])('a lesson with %j is in no cell', (more) =>
  expect(shown(BY_SCHOOL, 'r1', [lesson('1', 't', more)])).toEqual([[], []]),
);

test('the columns are the classrooms of a school, or the schools of a teacher', () => {
  expect(roomsOf([{ schoolId: 'ab' }, { schoolId: 'cd' }], { value: 'ab' })).toEqual([{ schoolId: 'ab' }]);
  const schools = ['ab', 'cd', 'ef'].map((value, at) => ({ value, type: at < 2 ? 1 : 2 }));
  // The school cd is of the right kind but not named; ef is named but of the other kind.
  expect(schoolsOf(schools, 1, { school_ids: '(AB)(ef)' })).toEqual([schools[0]]);
});

test("a level's name is looked for in its own course only", () => {
  const level = { value: 'l', label: '', allLabel: '珠心算 一级' };
  const courses = [{ value: 'c', label: '', children: [{ value: 'g', label: '', children: [level] }] }];
  expect(levelName(courses, { course_id: 'c', level_value: 'l' })).toBe('珠心算 一级');
  expect(levelName(courses, { course_id: 'other', level_value: 'l' })).toBe('');
});
