import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost, Toast } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import type { Wire } from '@/core/types';
import { today } from '@/core/utils/dates';
import { ClassPayIndex, MakeupLesson, OnSitePaymentList, StudentSignupManage } from './screens';

let app: ReturnType<typeof stage>;
const open = (Screen: (props: Wire) => Wire, params?: object) =>
  render(
    <>
      <Screen navigation={app.navigation} params={params} />
      <DialogHost />
    </>,
    { wrapper: app.wrapper },
  );
const asked = (path: string) => app.sent.filter((request) => request.address.endsWith(path));
const answer = (path: string, data: object) => app.grant(app.sent.indexOf(asked(path).at(-1)!), data);
const tap = async (name: string | RegExp, role = 'button') => {
  await act(async () => void fireEvent.press(screen.getAllByRole(role, { name }).at(-1)!));
  await act(async () => void jest.advanceTimersByTime(500));
};

beforeEach(() => {
  jest.useFakeTimers();
  app = stage();
});
afterEach(async () => {
  await act(async () => Toast.hide());
  jest.useRealTimers();
});

test.each([
  [[{ value: 'winter' }, { value: 'spring' }], ['winter']],
  [[], []],
])("of today's terms %j the classes of %j are asked for", async (data_list, terms) => {
  await open(ClassPayIndex);
  await answer('SimpleQuarterList', { data_list });
  expect(asked('SearchTeachClassPayList').map(({ body }) => body.QuarterIDs)).toEqual(terms);
});

test('a missed lesson is made up with the chosen teacher and day, and the list loads anew', async () => {
  await open(MakeupLesson);
  await answer('allOrgUserQuery', { data_list: [{ value: 't1', label: '陈思涵' }] });
  const lesson = { TeachRecordID: 'r1', studentInfo: { id: 's1' }, TeachClassScheduleInfo: { TeachScheduleID: 'l1' } };
  await answer('MakeUpLessonsList', { data_list: [{ ...lesson, Status: 3 }] });
  await tap(/^完成补课/);
  await tap(/^补课老师/);
  await tap('陈思涵', 'radio');
  await tap('保存');
  expect(asked('SetLessonsStudent')).toEqual([]);
  await tap(/^补课时间/);
  await tap('确定');
  await tap('保存');
  expect(asked('SetLessonsStudent').map(({ body }) => body)).toEqual([
    { TeachRecordID: 'r1', StudentId: 's1', SchedulId: 'l1', TeacherID: 't1', date: today() },
  ]);
  await answer('SetLessonsStudent', { result: true });
  expect(asked('MakeUpLessonsList')).toHaveLength(2);
});

/** Presses "交费" on the spot list, and returns the parameters of the payment form. */
const openPayment = async () => {
  await tap(/^交费/);
  return jest.mocked(app.navigation.navigate).mock.lastCall?.[1] as Wire;
};

test('after a payment on the spot whose response was lost, the next one of that person asks first', async () => {
  await open(OnSitePaymentList);
  await answer('SpotStudentList', { data_list: [{ spotId: '1', StudentName: '林沐阳' }] });
  const { mayBeSavedAlready, viewCallback } = await openPayment();
  expect(mayBeSavedAlready).toBe(false);
  await act(async () => viewCallback({ mayBeSaved: true }));
  await answer('SpotStudentList', { data_list: [{ spotId: '1', StudentName: '林沐阳' }] });
  expect(await openPayment()).toMatchObject({ mayBeSavedAlready: true });
});

test('an entry that could not be deleted after its payment says that it is paid, and the next payment asks first', async () => {
  const data_list = [{ spotId: '2', StudentName: '许知夏' }];
  await open(OnSitePaymentList);
  await answer('SpotStudentList', { data_list });
  const { viewCallback } = await openPayment();
  await act(async () => void viewCallback({ is_changed: true }));
  await app.refuse(app.sent.indexOf(asked('DeleteSpotStudent')[0]!), '服务繁忙');
  await answer('SpotStudentList', { data_list });
  expect(screen.getByText('已交费')).toBeOnTheScreen();
  expect(await openPayment()).toMatchObject({ mayBeSavedAlready: true });
});

test('a time slot is searched for by its times, stays when the level changes, and is cleared to nothing', async () => {
  const children = ['一级', '二级'].map((label) => ({ value: label, label }));
  const level_1 = { value: 'g', label: '启蒙', children };
  await open(StudentSignupManage, { currLevels: [level_1], level_1, level_2: children[0] });
  await answer('TimeDurationList', { data_list: [{ TimeId: '7', TimeStart: '08:30', TimeEnd: '10:00', TimeType: 1 }] });
  await tap('所有时间');
  await tap('确定');
  await tap('切换层级');
  await tap(/^二级/);
  expect(asked('StudentApplyClassList').at(-1)?.body).toMatchObject({ CourseLevel: '二级', TimeSolt: '08:30 ~ 10:00' });
  await answer('StudentApplyClassList', { data_list: [], data_list_total: 0 });
  await press('清除结果');
  expect(asked('StudentApplyClassList').at(-1)?.body).toMatchObject({ CourseLevel: '二级', TimeSolt: '' });
});
