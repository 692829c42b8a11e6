/*
 * Checks the date and attendance rules of the timetable with fixed times, so nothing depends on
 * the real clock. Two small builders fill in just the fields that the rules read.
 */
import { currentTerm, isTooEarly, marksOf, rollOf, type TeacherSchedule, type Term, weekOf } from './rules';

const term = (value: string, is_current?: number, orgOrder?: number): Term => ({
  value,
  label: value,
  is_current,
  orgOrder,
});
/**
 * The day is the first ten characters of the start, so the two can't contradict each other.
 */
const lesson = (BeginTime: string, more: Partial<TeacherSchedule> = {}) =>
  ({ BeginTime, BeginDateStr: BeginTime.slice(0, 10), isEdit: 0, ...more }) as TeacherSchedule;

// b, c and d are current. c and d share order 1 and come before b with 2; sorting is stable, so c
// stays ahead of d.
test.each<[string, Term[], string | undefined]>([
  ['the first of the current ones', [term('a'), term('b', 1, 2), term('c', 1, 1), term('d', 1, 1)], 'c'],
  ['the first of all when none is current', [term('a'), term('b')], 'a'],
  ['none', [], undefined],
])('term to start with: %s', (_case, terms, expected) => expect(currentTerm(terms)?.value).toBe(expected));

test('a week begins with Sunday and may cross months', () => {
  // 1 March 2026 is a Sunday and so opens its own week, while 28 February is a Saturday and closes
  // the one before. 1 April is a Wednesday, so three days of March precede it.
  expect(weekOf('2026-03-01')[0]).toBe('2026-03-01');
  expect(weekOf('2026-02-28')[6]).toBe('2026-02-28');
  expect(weekOf('2026-04-01').map((day) => day.slice(5))).toEqual([
    '03-29',
    '03-30',
    '03-31',
    '04-01',
    '04-02',
    '04-03',
    '04-04',
  ]);
});

test('the chosen day is marked beside the lesson days', () => {
  const lessons = [lesson('2026-03-01 09:00:00'), lesson('2026-03-02 09:00:00')];
  expect(marksOf(lessons, '2026-03-02')).toEqual({
    '2026-03-01': { marked: true },
    '2026-03-02': { marked: true, selected: true },
  });
  expect(marksOf([], '2026-03-02')).toEqual({ '2026-03-02': { selected: true } });
});

// Fractions of a minute are cut off. At 09:29:00 there are 31 minutes left, which is too early; at
// 09:29:01 it is 30 minutes and 59 seconds, which counts as 30.
test.each([
  ['09:29:00', true],
  ['09:29:01', false],
  ['12:00:00', false],
])('at %s a lesson at 10:00 is too early: %s', (time, expected) => {
  const now = new Date(`2026-03-01T${time}`).getTime();
  expect(isTooEarly(lesson('2026-03-01 10:00:00'), now)).toBe(expected);
});

// The third column is the time of loading. At 08:00 the lesson is 120 minutes away, so it is
// editable despite `isEdit` 0; at 11:00 `isEdit` alone decides.
test.each<[string, TeacherSchedule['isEdit'] | undefined, string, string | undefined]>([
  ['a lesson to come', 0, '08:00:00', 'edit'],
  ['an open roll', 1, '11:00:00', 'edit'],
  ['a closed roll', 0, '11:00:00', 'view'],
  ['no roll', undefined, '11:00:00', undefined],
])('roll of %s', (_case, isEdit, loaded, expected) => {
  const loadedAt = new Date(`2026-03-01T${loaded}`).getTime();
  expect(rollOf(lesson('2026-03-01 10:00:00', { isEdit: isEdit as 0 }), loadedAt)).toBe(expected);
});
