/*
 * Checks the rules for marking a roll by replaying presses written as short strings and comparing
 * the resulting statuses. The last test covers the request body built from a roll. Nothing is
 * rendered or sent.
 */
import { isAll, isComplete, markAll, markOne, type Roll, rollBody, rollOf } from './roll';

/**
 * One digit per student: "413" gives a status 4, b status 1 and c status 3. The names come from
 * "abc", so a roll can have three named students at most.
 */
const loaded = (statuses: string) =>
  rollOf([...statuses].map((status, at) => ({ StudentID: `s${at}`, RealName: 'abc'[at], StudentStatus: +status })));

/** Each tap is a student's name, or "*" for the whole class, followed by the status that was pressed. */
function after(statuses: string, taps: string, editable = true) {
  let roll: Roll = loaded(statuses);
  // Destructuring splits "b2" into its two characters, so a name and a status must be one
  // character each.
  for (const [who, status] of taps.split(' ')) {
    // No student is called "*", so it finds no row and leads to markAll.
    const row = roll.rows.find(({ RealName }) => RealName === who);
    const next = row ? markOne(roll, row, Number(status)) : markAll(roll, Number(status), editable);
    // A refusal ends the sequence, and its message becomes the result.
    if (typeof next === 'string') return next;
    roll = next;
  }
  // MADE_UP is left out, as it has no batch box.
  const all = [1, 2, 3].filter((status) => isAll(roll, status)).map((status) => ` all ${status}`);
  return `${roll.rows.map((row) => row.StudentStatus).join('')}${all}${isComplete(roll) ? ' complete' : ''}`;
}

// In '*2 b2' on 000, all become 2 and the second press on b takes it back to the 0 it came with,
// giving 202. An empty roll is neither complete nor all of one status.
test.each([
  ['000', 'a1 *2', '222 all 2 complete'],
  ['000', '*2 *2', '000'],
  ['000', '*2 b2', '202'],
  ['000', '*2 b2 b2', '222 all 2 complete'],
  ['000', '*2 b3', '232 complete'],
  ['000', 'a1 b1 c1', '111 all 1 complete'],
  ['200', 'a2', '200'],
  ['200', 'a1', '已记上课学生不可以再更改状态'],
  ['100', '*2', '不可以再批量记上课'],
  ['413', 'b3', '433 complete'],
  ['413', 'a2', '213 complete'],
  ['', '*2', ''],
])('a roll that came as %j reads, after %j, %j', (statuses, taps, result) => {
  expect(after(statuses, taps)).toBe(result);
});

// The refusal takes precedence: a read-only roll still answers with the message if a student came
// as on leave.
test('a roll that can only be looked at stays as it is', () => {
  expect(after('000', '*2', false)).toBe('000');
  expect(after('100', '*2', false)).toBe('不可以再批量记上课');
});

// 王 has a lower character code than 陈, so both 王二 come first and keep their order. They share a
// name, hence is_Repeat; isEdit is true for the student who came as present.
test('rows go out by character code, with what they came with and their flags', () => {
  const roll = rollOf([
    { StudentID: '1', RealName: '陈一', StudentStatus: 2, TeachRecordID: 'r1' },
    { StudentID: '2', RealName: '王二', StudentStatus: 1 },
    { StudentID: '3', RealName: '王二', StudentStatus: 3 },
  ]);
  expect(rollBody(roll, 'lesson').StudentRecordList).toMatchObject([
    { StudentID: '2', Status: 1, isEdit: false, is_Repeat: true, TeachScheduleID: 'lesson' },
    { StudentID: '3', Status: 3, isEdit: false, is_Repeat: true },
    { StudentID: '1', Status: 2, isEdit: true, is_Repeat: false, TeachRecordID: 'r1' },
  ]);
});
