/*
 * Checks how form values are laid over a registered student's stored ones. Each case gives the
 * form's opening values, the user's changes and the fields expected to differ from the stored
 * record, and runs through both asKnown and asNamesake.
 */
import type { Student } from '@/core/actions/people';
import { asKnown, asNamesake, valuesOf } from './studentValues';

const stored = {
  student: {
    StudentID: 's7',
    RealName: '周沐瑶',
    ContactTelephone: '138',
    EmergencyTelephone: '137',
    Grade: 'g3',
    ContactAddress: '文三路',
    Remark: '对花生过敏',
  },
  user: { realName: '周沐瑶', gender: 2, birthday: '2016-03-01' },
};
const known = { userId: 's7', realName: '周沐瑶', phone: '138', stored };
const unchanged = { ...valuesOf(stored), Sex: 2, Birthday: '2016-03-01' };
const create = valuesOf();

// The form opens with the number 1 as Sex: untouched, it leaves the stored 2, but a chosen '1'
// replaces it.
test.each<[string, Student, Partial<Student>, Partial<Student>]>([
  ['untouched defaults change nothing', create, {}, {}],
  ['what was typed and emptied again neither', create, { Remark: '', SchoolName: '' }, {}],
  [
    'what was entered is taken',
    create,
    { Grade: 'g4', SchoolName: '西湖小学' },
    { Grade: 'g4', SchoolName: '西湖小学' },
  ],
  ['a remark is added to the stored one', create, { Remark: '周末上课' }, { Remark: '对花生过敏\n周末上课' }],
  ['or replaces it where it was shown', { ...create, Remark: '对花生过敏' }, { Remark: '好动' }, { Remark: '好动' }],
  ['so is a sex that was chosen, even if it is the default', create, { Sex: '1' }, { Sex: '1' }],
])('%s', (_, start, changes, laidOver) => {
  const typed = { ...start, RealName: '周沐瑶', ContactTelephone: '139', ...changes };
  expect(asKnown(typed, start, known)).toEqual({ ...unchanged, ContactTelephone: '139', ...laidOver });
  // Here the stored 138 stays the contact number, and the typed 139 replaces 137 as the emergency
  // number.
  expect(asNamesake(typed, start, known)).toEqual({ ...unchanged, EmergencyTelephone: '139', ...laidOver });
});
