/*
 * Checks the body that the form of a staff member sends, for a new record and for an edit.
 */
import { sentBy } from '@/common/record/testing';
import { teacherKind } from './teachers';

jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn() }));

const teacher = teacherKind(undefined);

test('a new staff member sends what was filled in and nothing else', () => {
  // Month 4 is May. At half past midnight, zones east of Greenwich still have 6 May in UTC, so a
  // date made from UTC would fail there.
  jest.useFakeTimers({ now: new Date(2026, 4, 7, 0, 30) });
  const { path, body } = sentBy(teacher, {}, { RealName: '陈思涵', roles: ['r1', 'r2'], DefaultSchoolID: 's1' });
  jest.useRealTimers();
  expect(path).toBe('sso/saveTeacher');
  expect(body.teacher).toEqual({
    RealName: '陈思涵',
    Sex: 1,
    Status: 1,
    IsTeacher: 1,
    Password: '***',
    EntryDate: '2026-05-07',
    DefaultSchoolID: 's1',
    SchoolID: '',
    roleIds: 'r1,r2,',
    pic_files: '',
    video_files: '',
    certificate_files: '',
  });
});

test('an edit hands back the campuses, the photo and the files of the record', () => {
  const file = (name: string) => ({ full_url: `https://files.example/${name}`, relative_url: `/${name}` });
  const row = {
    teacher: { TeacherID: 't1', Status: 0, IsTeacher: 0, EntryDate: '2020-3-1', IDCard: '1' },
    user: {
      uid: 'u1',
      realname: '陈',
      username: 'chen01',
      gender: 2,
      icon: 'https://files.example/me',
      biz_icon: '/me',
    },
    schoolList: [{ value: 's1' }, { value: 's2' }],
    pic_files: [file('a.png'), file('b.png')],
  };
  // The form gives IsTeacher as text, and it has to leave as a number. The date gains its zeros,
  // and SchoolID comes from schoolList, which no field changes.
  expect(sentBy(teacher, row, { IsTeacher: '1' }).body.teacher).toMatchObject({
    TeacherID: 't1',
    Sex: 2,
    Status: 0,
    IsTeacher: 1,
    EntryDate: '2020-03-01',
    Photo: '/me',
    SchoolID: 's1,s2,',
    pic_files: '/a.png,/b.png,',
  });
});
