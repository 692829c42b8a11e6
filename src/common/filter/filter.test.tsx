import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import type { Wire } from '@/core/types';
import { DialogHost, hideToast } from '../dialog';
import { awaitedList } from '../form';
import { NavigationProvider } from '../navigation';
import type { OptionItem } from './condition';
import { QKFilterLayer } from './QKFilterLayer';

const mockGet = jest.fn();
jest.mock('@/core/ajax', () => ({ jxcGet: (...request: unknown[]) => mockGet(...request) }));
// Its timer would outlive the tests.
afterEach(hideToast);
beforeEach(() => mockGet.mockReset());

const navigate = jest.fn();
const navigation = { navigate, addListener: () => ({ remove: () => {} }) };
const options = (...labels: string[]) => labels.map((label, at) => ({ label, value: at + 1 }));
const values = (list: { value?: unknown }[]) => list.map(({ value }) => value);

type Props = Partial<ComponentProps<typeof QKFilterLayer>>;
const drawer = (props: Props) => (
  <NavigationProvider frame={{ navigation, setHeader: () => {} } as Wire}>
    <QKFilterLayer onCallback={() => {}} {...props} />
    <DialogHost />
  </NavigationProvider>
);

async function open(props: Props) {
  const onCallback = jest.fn();
  await render(drawer({ ...props, onCallback }));
  return async () => {
    await tap('确定');
    return onCallback.mock.lastCall?.[0];
  };
}
const tap = (text: string) => fireEvent.press(screen.getByText(text));

test('groups depend on the areas, which stay chosen; the condition of the screen is not changed', async () => {
  const groups = [
    { label: '市场部', value: 'm', Region: 1 },
    { label: '财务部', value: 'f', Region: '2' },
  ];
  const condition = { selected_log_area: [{ label: '北京', value: '1' }], drGroup: [groups[0]] };
  const before = structuredClone(condition);
  const report = await open({
    is_zb_log_area: true,
    areas: options('北京', '临沂'),
    is_dr_group: true,
    groups,
    condition,
  });
  expect(screen.queryByText('财务部')).toBeNull();
  await tap('临沂');
  await tap('财务部');
  await fireEvent.press(screen.getByRole('checkbox', { name: '北京' }));
  expect(values((await report()).drGroup)).toEqual(['f']);
  expect(condition).toEqual(before);
});

test('choosing another course clears the level', async () => {
  const courses = options('珠心算', '数学').map((course) => ({ ...course, children: options('一级', '二级') }));
  const report = await open({ course_level_list: courses });
  await tap('珠心算');
  await tap('二级');
  expect(await report()).toMatchObject({ CourseSpecialty: 1, CourseLevel: 2 });
  await tap('数学');
  expect(await report()).toMatchObject({ CourseSpecialty: 2, CourseLevel: undefined });
});

test("another course in the inventory's filter clears the level", async () => {
  mockGet.mockImplementation((_path, _query, answer) =>
    answer({ code: 0, data: ['珠心算', '练字'].map((name) => ({ courseName: name, courseSpecialty: name })) }),
  );
  const report = await open({
    is_filter_jxc_io_course: true,
    condition: {
      jxcIOCourse: { label: '珠心算', value: '珠心算' },
      jxcIOCourseLevel: { label: '启蒙一级', value: '1' },
    },
  });
  await fireEvent.press(screen.getByLabelText(/^课程/));
  await fireEvent.press(screen.getByRole('radio', { name: '练字' }));
  expect(await report()).toMatchObject({ jxcIOCourse: { label: '练字' }, jxcIOCourseLevel: undefined });
});

test('campuses found among all others are offered too, also the next time', async () => {
  const school_list = options('百家湖校区');
  await open({ school_list });
  await tap('更多校区 >');
  const [route, { onMoreCallback }] = navigate.mock.lastCall;
  expect(route).toBe('moreSchool');
  await act(async () =>
    onMoreCallback(1, [
      { label: '鼓楼校区', value: 'x' },
      { label: '江宁校区', value: 'y' },
    ]),
  );
  await screen.unmount();
  const report = await open({ school_list });
  await tap('江宁校区');
  expect((await report()).SchoolIDs).toEqual(['y']);
  expect(school_list).toHaveLength(1);
});

test('telephone numbers that are pasted with blanks are searched for without them', async () => {
  const report = await open({ is_mobile: true, is_filter_jxc_io_student_mobile: true });
  for (const field of ['联系电话', '学生电话'])
    await fireEvent.changeText(screen.getByLabelText(field), '138 0000 0033');
  expect(await report()).toMatchObject({ mobile: '13800000033', jxcIOStudentMobile: '13800000033' });
});

test('a pasted name is searched for as lists have it, any other text as it was entered', async () => {
  const report = await open({
    is_realname: true,
    is_teacher_name: true,
    TeacherName: '沟通内容',
    is_filter_name: '家长姓名',
    isPerson: { TeacherName: false, FilterName: true },
  });
  for (const field of ['学生姓名', '沟通内容', '家长姓名'])
    await fireEvent.changeText(screen.getByLabelText(field), '王　芳');
  expect(await report()).toMatchObject({ realname: '王芳', TeacherName: '王　芳', FilterName: '王芳' });
});

test('a custom period needs both dates', async () => {
  const report = await open({ is_time: '时间段', condition: { timeIndex: 2, BeginDate: '2024-03-01' } });
  expect(await report()).toBeUndefined();
  expect(screen.getByText('请选择开始和截止时间')).toBeTruthy();
});

test('inventory categories are loaded level by level, users once for both fields', async () => {
  const category = (value: string) => ({ label: `类${value}`, value });
  const report = await open({
    is_filter_jxc_category: true,
    is_filter_jxc_or_userid: true,
    is_filter_jxc_or_teacherid: true,
    condition: { jxcCategory1: category('7'), jxcCategory2: category('8') },
  });
  const asked = mockGet.mock.calls.map(([path, query]) => [path.split('/').pop(), query.parentId, query.level]);
  expect(asked).toEqual([
    ['get_yy_classify_list', '0', '1'],
    ['get_yy_classify_list', '7', '2'],
    ['get_yy_classify_list', '8', '3'],
    ['get_teacher', undefined, undefined],
  ]);
  expect(await report()).toMatchObject({ jxcCategory2: category('8') });
});

test('a category field without its parent category says so', async () => {
  await open({ is_filter_jxc_category: true });
  await tap('请选择物品二级分类');
  expect(screen.getByText('请先选择物品一级分类')).toBeTruthy();
});

test('campuses and teachers that are loaded after the drawer has opened are offered', async () => {
  await open({ school_list: [], teacher_list: [] });
  await screen.rerender(drawer({ school_list: options('百家湖校区'), teacher_list: options('陈老师') }));
  expect(screen.getByText('百家湖校区')).toBeTruthy();
  expect(screen.getByText('陈老师')).toBeTruthy();
});

test('an open picker whose list failed can retry, and shows the list', async () => {
  const answer = (reply: object) => act(async () => mockGet.mock.lastCall[2](reply));
  const report = await open({ is_filter_jxc_io_course: true });
  await answer({ code: 1 });
  await tap('请选择课程');
  await tap('重新加载');
  await answer({ code: 0, data: [{ courseName: '珠心算', courseSpecialty: 'C01' }] });
  await tap('珠心算');
  expect((await report()).jxcIOCourse.value).toBe('C01');
});

test('options that failed to load can be asked for again in the drawer', async () => {
  const retry = jest.fn();
  const failed = awaitedList<OptionItem>(retry);
  await open({ quarter_list: failed, teacher_list: failed.slice(0, 5), QuarterName: '学期' });
  expect(screen.getByText('负责老师')).toBeTruthy();
  await fireEvent.press(screen.getAllByText('重新加载')[1]!);
  expect(retry).toHaveBeenCalledTimes(1);
});
