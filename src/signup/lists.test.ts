import { faceOf, placeOptions } from './classFilters';
import { badgeOf, keyOfSignup, payTextOf } from './signupRows';

test.each([
  [{ PayType: 6, IsRePayCompleted: 0 }, '交费'],
  [{ PayInfoID: 'p', PayType: '4', IsRePayCompleted: false }, '欠费'],
  [{ PayInfoID: 'p', PayType: 6, IsRePayCompleted: 0 }, '补课时'],
  [{ PayInfoID: 'p', PayType: 7, IsRePayCompleted: 0 }, undefined],
  [{ PayInfoID: 'p', PayType: 4, IsRePayCompleted: 1 }, undefined],
  [{ PayInfoID: 'p', PayType: 6 }, undefined],
])('the badge of %j is %s', (row, badge) => expect(badgeOf(row)).toBe(badge));

test('a pay type that the list lacks has no text', () => {
  expect([3, '6', 11, 0].map((PayType) => payTextOf({ PayType, PayNum: 2 }))).toEqual([
    '连报、2期',
    '正常',
    undefined,
    undefined,
  ]);
});

test("sign-ups without a payment don't share a key", () => {
  const rows = [
    { StudentID: 'a', TeachClassID: 'x' },
    { StudentID: 'a', TeachClassID: 'y' },
    { StudentID: 'b', TeachClassID: 'x' },
  ];
  expect(new Set(rows.map(keyOfSignup)).size).toBe(3);
});

test('every campus is offered, a kindergarten only with the course', () => {
  const place = (SchoolName: string, Type: number, CourseSpecialty: string) => ({
    school: { SchoolID: SchoolName, SchoolName, Type },
    school_course_list: [{ CourseSpecialty }],
  });
  const options = placeOptions([place('东', 1, 'C2'), place('西', 2, 'C2'), place('南', 2, 'C1')], 'C1');
  expect(options.map(({ label }) => label)).toEqual(['东(校区)', '南(幼儿园)']);
});

test.each([
  [[], '所有教师'],
  [['欧阳娜娜老师'], '欧阳娜娜...'],
  [['甲', '乙'], '2个教师'],
])('%j shows as %s', (names, face) => {
  expect(
    faceOf(
      names.map((label) => ({ label })),
      '教师',
      5,
    ),
  ).toBe(face);
});
