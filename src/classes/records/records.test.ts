import { sentBy } from '@/common/record/testing';
import { courseAuth } from './courseAuth';
import { course } from './courses';
import { courseTeam } from './courseTeams';
import { refusalOf } from './skippedDays';
import { type QuarterRow, term } from './terms';

jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn() }));

describe('days without lessons', () => {
  const listed = [{ s: '2025-04-04', e: '2025-04-06' }];
  const tooLong = '跳过日期时间段最多7天';
  const crossing = '跳过日期时间段有交叉';

  test.each([
    ['one day', '2025-05-01', '2025-05-01', undefined],
    ['Monday to Monday, over a clock change', '2025-03-24', '2025-03-31', undefined],
    ['Monday to the Tuesday after the next', '2025-03-24', '2025-04-01', tooLong],
    ['the same again', '2025-04-04', '2025-04-06', crossing],
    ['ends where another begins', '2025-04-01', '2025-04-04', crossing],
    ['begins where another ends', '2025-04-06', '2025-04-08', crossing],
    ['around another', '2025-04-03', '2025-04-07', crossing],
    ['the day after another', '2025-04-07', '2025-04-08', undefined],
  ])('%s', (_what, start, end, refusal) => {
    expect(refusalOf({ start, end }, listed)).toBe(refusal);
  });
});

describe('terms', () => {
  const row: QuarterRow = {
    quarter: { QuarterID: 'q1', QuarterName: '春季学期', YearText: 2025, YearOrder: 1 },
    StartDateStr: '2025-02-17',
    EndDateStr: '2025-06-30',
    isSkip: true,
    skipList: [
      { s: '2025-05-01', e: '2025-05-05' },
      { s: '2025-04-04', e: '2025-04-06' },
    ],
  };

  test('ranges go as they were added, also when none is to be skipped any more', () => {
    expect(sentBy(term, row, { isSkip: '0', YearOrder: '2' }).body.info).toEqual({
      QuarterID: 'q1',
      YearText: '2025',
      YearOrder: 2,
      QuarterName: '春季学期',
      StartDate: '2025-02-17',
      EndDate: '2025-06-30',
      SignupStartDate: '2025-02-17',
      SignupEndDate: '2025-06-30',
      isCopyCourseHour: false,
      isSkip: false,
      skipList: '2025-05-01_2025-05-05,2025-04-04_2025-04-06',
    });
  });

  test('a new one has neither id nor order', () => {
    const { info } = sentBy(term, {}, { isCopyCourseHour: '1' }).body;
    expect(info).toMatchObject({ YearText: String(new Date().getFullYear()), isCopyCourseHour: true, skipList: '' });
    expect(Object.keys(info)).not.toEqual(expect.arrayContaining(['QuarterID']));
    expect(info).not.toHaveProperty('YearOrder');
  });
});

test('a new course has an empty id, a listed one keeps its own and its code', () => {
  expect(sentBy(course, {}, { courseSpecialty: 'C08', courseName: '围棋' }).body).toEqual({
    CourseID: '',
    CourseSpecialty: 'C08',
    CourseName: '围棋',
    ShortName: '',
    CourseType: '1',
    Status: '1',
  });
  const row = { courseId: 'c1', courseSpecialty: 'C01', courseName: '珠心算', courseType: 2, status: 0 };
  expect(sentBy(course, row).body).toMatchObject({
    CourseID: 'c1',
    CourseSpecialty: 'C01',
    CourseType: '2',
    Status: '0',
  });
});

test('a course team goes with all its members, each followed by a comma; a new one has no id', () => {
  const teachers = ['u1', 'u2'].map((value) => ({ value, label: value }));
  expect(sentBy(courseTeam, { CourseTeamID: 't1', teachers }).body.team).toMatchObject({
    CourseTeamID: 't1',
    strTeacherIds: 'u1,u2,',
    isChangeTeacher: true,
  });
  const { team } = sentBy(courseTeam, {}).body;
  expect(team.strTeacherIds).toBe('');
  expect(team).not.toHaveProperty('CourseTeamID');
});

test('a school is authorised for the courses that the list still has, in its order', () => {
  const all_course_list = ['C1', 'C2', 'C3'].map((value) => ({ value, label: value }));
  const organization = { org: { OrganizationID: 'o1', OrganizationName: '西溪' } };
  const auth_courses = ['C3', 'C9', 'C1'].map((CourseSpecialty) => ({ CourseSpecialty }));
  const row = { organization, auth_count: 3, auth_courses };
  expect(sentBy(courseAuth, row, {}, { all_course_list }).body).toEqual({
    organizationId: 'o1',
    courseSpecialtys: 'C1,C3,',
  });
});
