/*
 * Checks when the class picked earlier survives a change in the sign-up form: it stays while
 * campus, term and course keep their values and the class hasn't ended.
 */
import { paymentOf, type SignupPayment, withPickedClass } from './requests';

const [east, west, winter, abacus] = ['east', 'west', 'winter', 'C1'].map((value) => ({ value, label: value }));
const chosen = { campus: east, term: winter, course: abacus };

// Values decide, not labels: `winter` with another label is still the same term.
test.each<[string, Partial<SignupPayment>, number, boolean]>([
  ['another day', { date: '2020-01-02', hours: '' }, 1, true],
  ['the same term again', { term: { value: 'winter', label: '冬季' } }, 1, true],
  ['another campus', { campus: west }, 1, false],
  ['a day in no term', { term: undefined }, 1, false],
  ['another course', { course: { value: 'C2' } }, 1, false],
  ['the same course, after the class has ended', { course: abacus }, 3, false],
])('%s (%j) with a class of status %d keeps it: %s', (_, changes, status, stays) => {
  const now = { ...paymentOf({}, 'signup'), ...chosen, pickedClass: { value: 'class', status } };
  // `toEqual` ignores undefined properties, so a dropped class may be undefined or absent.
  expect(withPickedClass(now, changes)).toEqual({ ...changes, pickedClass: stays ? now.pickedClass : undefined });
});
