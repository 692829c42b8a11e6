/*
 * Checks what the record kinds of member schools, campuses, kindergartens and classrooms send when
 * their forms are saved. Each test hands sentBy a kind and a row, with changed fields and choice
 * lists where they matter, and compares the path or body that comes back. An empty row stands for
 * a new record. The clock is frozen around each test, because some defaults are made from the
 * current day.
 */
import { sentBy } from '@/common/record/testing';
import { campus } from './campuses';
import { classRoom } from './classRooms';
import { kindergarten } from './kindergartens';
import { memberSchool } from './memberSchools';

// Jest lifts this call above the imports, so the kinds load with a mock in place of the network
// call.
jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn() }));

// The same day all over the world.
const NOW = new Date('2026-05-07T11:00Z');
// Fake timers replace Date too, so a default made from the current time is built from NOW.
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

describe('member schools', () => {
  // The record names its country by label: 中国 finds this entry, and the edit sends 86 although org
  // holds no code.
  const lists = { Countrys: [{ value: '1', label: '中国', code: '86' }], DicLevel: [] };
  const org = {
    OrganizationID: 'o1',
    OrganizationName: '西溪',
    Country: '中国',
    Status: 1,
    Level: 3,
    AuthArea: '杭州',
  };

  test('an edit keeps what the form does not show, the code of its country included', () => {
    const row = { org, joinDateStr: '2024-03-01', masterList: [{ realName: '周明远' }], user: { icon: 'a.png' } };
    const { info } = sentBy(memberSchool, row, { OrganizationShortName: '西溪' }, lists).body;
    expect(info).toMatchObject({
      ...org,
      Status: '1',
      Level: '3',
      CountryCode: '86',
      Photo: 'a.png',
      JoinDate: '2024-03-01',
    });
    expect(info.MasterList).toEqual([{ realName: '周明远', OrderNo: 1 }]);
  });

  test('the code of its country goes back as it was while the countries have not come', () => {
    const row = { org: { ...org, CountryCode: '86' } };
    expect(sentBy(memberSchool, row, {}, { ...lists, Countrys: [] }).body.info.CountryCode).toBe('86');
    // With neither a list nor a stored code the key itself is left out, whereas a new record with
    // the list at hand sends an empty code.
    expect(sentBy(memberSchool, { org }, {}, { ...lists, Countrys: [] }).body.info).not.toHaveProperty('CountryCode');
  });

  test('a new one joins today, has one principal and no id', () => {
    const { info } = sentBy(memberSchool, {}, {}, lists).body;
    expect(info).toMatchObject({ JoinDate: '2026-05-07', CountryCode: '', Status: '1', MasterList: [{ OrderNo: 1 }] });
    expect(info).not.toHaveProperty('OrganizationID');
  });
});

describe('campuses', () => {
  const school = { SchoolID: 's1', SchoolName: '文三路', Type: 1 as const, Status: 0, UserID: 'u1' };

  test.each([
    ['stays as it came', { SchoolCreateDateStr: '2020/9/1' }, {}, '2020/9/1'],
    ['was chosen', { SchoolCreateDateStr: '2020/9/1' }, { SchoolCreateDate: '2021-03-04' }, '2021-03-03T16:00:00.000Z'],
    [
      'is to be today',
      { SchoolCreateDateStr: '2020/9/1' },
      { SchoolCreateDate: '2026-05-07' },
      '2026-05-06T16:00:00.000Z',
    ],
    ['was never given', {}, {}, NOW.getTime()],
  ])('the founding day %s', (_what, stored, changes, sent) => {
    // The stored day lies beside the school, not in it, and goes back as the same text if
    // untouched. A chosen day is sent as its midnight at UTC+8, so 2021-03-04 becomes 16:00Z on 3
    // March. Without any day the current instant is sent in milliseconds.
    const { path, body } = sentBy(campus, { school, ...stored }, changes);
    expect(path).toBe('sso/saveSchool_1');
    expect(body.info).toMatchObject({ ...school, Status: '0', SchoolCreateDate: sent });
  });

  test('a new one has neither id nor head', () => {
    const { info } = sentBy(campus, {}).body;
    expect(info).not.toHaveProperty('SchoolID');
    expect(info).not.toHaveProperty('UserID');
  });
});

describe('kindergartens', () => {
  const lists = {
    all_course_list: ['C1', 'C2', 'C3'].map((value) => ({ value, label: value })),
    allSchoolList: [{ value: 's1', label: '文三路' }],
    allTeacherList: [],
  };
  // Spreading false adds nothing, so a share that isn't known has no courseInfo at all.
  const shares = (code: string, known = true) => ({
    CourseSpecialty: code,
    ...(known && { courseInfo: { courseSpecialty: code } }),
  });

  test('courses go in the order of the list, each with a comma; what the lists lack stays out', () => {
    const school = { SchoolID: 'k1', SchoolName: '翠苑', Type: 2 as const, Status: 1, ManageSchoolID: 's1' };
    // C9 is not in the course list and C2 has no courseInfo, so both drop out; C3 and C1 are sent
    // in list order as "C1,C3,".
    const school_course_list = [shares('C3'), shares('C9'), shares('C2', false), shares('C1')];
    const row = { school: { ...school, ManageTeacherID: 't9' }, school_course_list };
    const { path, body } = sentBy(kindergarten, row, {}, lists);
    expect(path).toBe('sso/saveSchool_2');
    expect(body.info).toMatchObject({ courseSpecialtys: 'C1,C3,', ManageSchoolID: 's1', SchoolID: 'k1', Password: '' });
    // The teacher list is empty, so t9 is dropped, while s1 is in the school list and stays.
    expect(body.info).not.toHaveProperty('ManageTeacherID');
  });

  test('a new one cooperates and has an empty id', () => {
    const { info } = sentBy(kindergarten, {}, { SchoolName: '翠苑' }, lists).body;
    // toEqual also fails on an extra key with a value, so this is the whole body of a new
    // kindergarten.
    expect(info).toEqual({
      SchoolName: '翠苑',
      SchoolID: '',
      Type: 2,
      Status: '1',
      IsCooperate: '1',
      Password: '',
      courseSpecialtys: '',
    });
  });
});

test.each([
  ['08:30:00', '08:30'],
  ['8', ''],
  [undefined, ''],
])('a classroom that opens at %j sends %j', (StartHour, sent) => {
  const class_room = { TeachClassRoomID: 'r1', ClassRoomName: '101', ClassRoomSize: 0, Status: 0, StartHour };
  // The seconds are cut off, and an hour that isn't in the full form is sent as empty text. A size
  // of 0 must survive as "0", while Status stays a number.
  const { classRoomInfo } = sentBy(classRoom, { class_room, school: { SchoolID: 's1', SchoolName: '', Type: 1 } }).body;
  expect(classRoomInfo).toMatchObject({ StartHour: sent, ClassRoomSize: '0', Status: 0, SchoolID: 's1' });
});
