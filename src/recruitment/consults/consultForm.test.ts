/*
 * Checks the pure functions behind the consult form, without rendering it. Most tests take form
 * values through a lookup with `withFound`, sometimes back out with `withPerson`, and then look at
 * `bodyOf`, so a merge is judged by what would be sent. `stored` plays the record on the server
 * and `typed` the user's input. They share campus, name and phone number but differ in sex and
 * consult type, which shows whose value won.
 */
import { dateCalc } from '@/core/utils/dates';
import { bodyOf, type ConsultValues, missing, replacedIn, valuesOf, withFound, withPerson } from './consultForm';

/**
 * Codes are strings here while the form's own defaults are numbers, so the tests also cover
 * comparing '4' with 4.
 */
const stored = {
  id: 'c1',
  RealName: '李明',
  Telephone: '139',
  Sex: '2',
  Remark: '姐姐',
  SchoolID: 'east',
  PurposeSource: '4',
  PurposeCourseList: [{ PurposeCourse: 'C01', CourseName: '珠心算' }],
};
const typed: ConsultValues = {
  ...valuesOf({}),
  schoolInfo: { value: 'east', label: '东校区' },
  StudentName: '李明',
  Telephone: '139',
  purposeSourceInfo: { value: 1, label: '介绍' },
};

test('a new consult goes with today as its birthday and without an id', () => {
  // `toEqual` ignores undefined properties, so the absent `id`, `Remark` and contact fields need
  // no mention.
  expect(bodyOf(typed, 'me')).toEqual({
    ...{ FromH5: 2, ShareUserID: 'me', SchoolID: 'east', _SchoolName: '东校区', StudentName: '李明', Telephone: '139' },
    ...{ Sex: 1, SexName: '男', BirthDay: dateCalc(0), PurposeSource: 1, PurposeSourceName: '介绍' },
    ...{ PurposeCourse: '', PurposeCourseList: [] },
  });
});

test('a stored consult gets no birthday that nobody entered', () => {
  const body = bodyOf(valuesOf(stored), 'me');
  expect(body).toMatchObject({ id: 'c1', Sex: 2, BirthDay: undefined, PurposeCourse: 'C01' });
  expect(body.PurposeCourseList).toEqual([{ value: 'C01', label: '珠心算' }]);
});

// Each row changes `typed` and names the expected message, or undefined if the form may be saved.
// The first failing check wins: the first row lacks a name too, but only the campus is reported.
// The long remark passes because no lookup has set `before`, so there is no stored text to add it
// to.
test.each<[Partial<ConsultValues>, string | undefined]>([
  [{ schoolInfo: { value: '00000000-0000-0000-0000-000000000000' }, StudentName: '' }, '请选择校区'],
  [{ StudentName: ' ', Telephone: '' }, '请输入联系电话'],
  [{ dataModel: stored }, '已是活动的咨询类型不允许修改'],
  [{ dataModel: stored, purposeSourceInfo: { value: 4 } }, undefined],
  [{ Remark: '备'.repeat(250) }, undefined],
])('%j: %s', (changes, text) => expect(missing({ ...typed, ...changes })?.[1]).toBe(text));

test('a remark must fit below the stored one', () => {
  const problem = (length: number) => missing(withFound({ ...typed, Remark: '备'.repeat(length) }, stored));
  // The stored remark has 2 characters and the line break takes 1, so 197 more make exactly 200.
  // With 200 the total is 203, which is 3 too many.
  expect(problem(197)).toBeUndefined();
  expect(problem(200)).toEqual(['Remark', '与原有备注合计超过200个字符，请删减3个字符']);
});

const drawing = { value: 'C02', label: '绘画' };

test('a stored consult that is found while the user types keeps its courses and remark, and gets those that were entered', () => {
  const entered = { ...typed, Remark: '弟弟', courseInfo: [drawing], ContactPerson: '王女士' };
  // `typed` still has the default sex, which does not count as entered, so the stored 2 replaces
  // it. The contact person was entered and wins, and the untouched emergency number is filled in.
  const found = withFound(entered, { ...stored, ContactPerson: '李女士', EmergencyTelephone: '110' });
  expect(bodyOf(found, 'me')).toMatchObject({
    id: 'c1',
    Remark: '姐姐\n弟弟',
    PurposeCourse: 'C01,C02',
    // 活动 can't be changed.
    PurposeSource: '4',
    Sex: 2,
    ContactPerson: '王女士',
    EmergencyTelephone: '110',
  });
  // What the form replaces is shown.
  expect(replacedIn(found, 'ContactPerson')).toBe('李女士');
  expect(replacedIn(found, 'EmergencyTelephone')).toBeUndefined();
  // The reply to a save was lost, and the family is entered once more.
  const again = withFound(entered, { ...stored, Remark: '姐姐\n弟弟', PurposeCourseList: [drawing] });
  // Neither the remark line nor the course is added a second time, so repeating a save leaves the
  // record as it is.
  expect(bodyOf(again, 'me')).toMatchObject({ Remark: '姐姐\n弟弟', PurposeCourse: 'C02' });
});

test('a name that passes the name of a sibling leaves that record alone and keeps what the user entered', () => {
  const found = withFound({ ...typed, ContactPerson: '李女士', courseInfo: [drawing] }, stored);
  expect(bodyOf(found, 'me')).toMatchObject({ id: 'c1', Remark: '姐姐', Sex: 2 });

  // The emergency number was typed after the lookup. It differs from what the lookup had filled
  // in, so `withPerson` keeps it, while sex and consult type return to their values from before.
  const body = bodyOf(withPerson({ ...found, EmergencyTelephone: '110' }, { StudentName: '李明明' }), 'me');
  expect(body).toMatchObject({
    StudentName: '李明明',
    Sex: 1,
    PurposeSource: 1,
    PurposeCourse: 'C02',
    ContactPerson: '李女士',
    EmergencyTelephone: '110',
  });
  expect([body.id, body.Remark]).toEqual([undefined, undefined]);
});

test('an edit whose number belongs to another consult takes only its changes there', () => {
  // Only the phone number and the contact person differ from record c2. Its remark 弟弟 is
  // unchanged, so it does not count as entered and is not carried over to c1.
  const edited = { ...valuesOf({ ...stored, id: 'c2', Remark: '弟弟' }), Telephone: '138', ContactPerson: '王女士' };
  const body = bodyOf(withFound({ ...edited, dataModel: { ...stored, id: 'c2', Remark: '弟弟' } }, stored), 'me');
  expect(body).toMatchObject({
    id: 'c1',
    Telephone: '138',
    ContactPerson: '王女士',
    Remark: '姐姐',
    PurposeCourse: 'C01',
  });
});

test('an edit that finds its own record loses nothing', () => {
  const edited = { ...valuesOf(stored), Remark: '改过' };
  // The ids match, so `before` stays unset. The edited remark therefore replaces the old one on
  // saving instead of being appended to it.
  expect(withFound(edited, stored)).toEqual(edited);
});
