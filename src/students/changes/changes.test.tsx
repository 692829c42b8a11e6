import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { DialogHost } from '@/common/dialog';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { press, stage } from '@/common/testing';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { ChangeClass } from './ChangeClass';
import { ChangeSchool } from './ChangeSchool';
import { ChangesStudentView } from './ChangesStudentView';
import { DropoutStudentView } from './DropoutStudentView';
import { OffClass, RetreatClass } from './LeaveClass';
import { ChangesSearchResult } from './SearchResult';

const entry = {
  Student: { student: { StudentID: 's1', SchoolID: 'east' }, schoolName: '东校区' },
  CourseList: [{ courseName: '珠心算', teachClassID: 'a', teachClassName: 'A班', total: 48, studyed: 12 }],
};
const navigation = { navigate: jest.fn(), goBack: jest.fn() } as Wire;
const viewCallback = jest.fn();
let server: ReturnType<typeof fakeServer>;

const open = (Screen: ComponentType<Wire>) =>
  render(
    <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
      <Screen navigation={navigation} params={{ studentDetail: entry, currentDataModel: entry, viewCallback }} />
      <DialogHost />
    </NavigationProvider>,
  );

beforeEach(() => {
  jest.clearAllMocks();
  memoryStore();
  server = fakeServer();
  server.answers({ result: true, data: { result: true } });
});
afterEach(() => act(async () => Toast.hide()));

const leave = { studentId: 's1', schoolId: 'east', classId: 'a', filePath: '' };

test.each([
  ['leaving a class', RetreatClass, '提交', { ...leave, type: 1 }],
  ['a suspension', OffClass, '提交', { ...leave, type: 2 }],
  ['a drop-out', DropoutStudentView, '退学', { studentID: 's1', filePath: '' }],
])('%s is sent after the question, and the results are told', async (_name, Screen, action, body) => {
  await open(Screen);
  await press(action);
  expect(server.sent).toEqual([]);
  await press('确定');
  expect(server.sent.map((request) => request.body)).toEqual([body]);
  expect(viewCallback.mock.calls).toEqual([['Manage', {}, true]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('the own campus is not on offer, and the question names both', async () => {
  const data_list = [
    { value: 'east', label: '东校区' },
    { value: 'west', label: '西校区' },
  ];
  server.answers({ result: true, data: { result: true, data_list } });
  await open(ChangeSchool);
  await press('请选择转入校区');
  expect(screen.queryByRole('radio', { name: '东校区' })).toBeNull();
  await press('西校区');
  await press('提交');
  expect(screen.getByText('校区由 东校区 转为 西校区')).toBeTruthy();
  await press('确定');
  expect(server.sent.at(-1)?.body).toEqual({ studentID: 's1', nowSchoolID: 'east', newSchoolID: 'west', filePath: '' });
});

test('nobody moves from a class into itself, whichever is chosen last', async () => {
  await open(ChangeClass);
  const choose = async (field: string, value: string) => {
    await fireEvent.press(screen.getByLabelText(new RegExp(`^${field}`)));
    await act(async () => navigation.navigate.mock.lastCall[1].callback({ value, label: value }));
  };
  await choose('转班为', 'a');
  expect(screen.getByText('请选择转入班级')).toBeTruthy();
  await choose('转班为', 'b');
  await choose('当前班级', 'b');
  await act(async () => Toast.hide());
  await press('提交');
  expect(shownToast()?.content).toBe('转入班和当前班不能一样！');
  expect(screen.queryByText('确定')).toBeNull();
});

test('after a change, the next one waits for the stored student and starts from it', async () => {
  const { navigation, wrapper, grant } = stage();
  const moved = { ...entry, Student: { student: { StudentID: 's1', SchoolID: 'west' }, schoolName: '西校区' } };
  const search = { studentno: '', realname: '', mobilePhone: '' };
  await render(<ChangesSearchResult navigation={navigation as Wire} params={search} />, { wrapper });
  // The first request is for the grades.
  await grant(1, { data_list: [entry] });
  await press('东校区');
  const [, params] = navigation.navigate.mock.lastCall;
  await render(<ChangesStudentView navigation={navigation as Wire} params={params} />, { wrapper });

  await act(async () => params.viewCallback('Manage', {}, true));
  await press('休学');
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
  await grant(2, { data_list: [moved] });
  expect(navigation.navigate.mock.lastCall).toEqual(['offClass', expect.objectContaining({ studentDetail: moved })]);

  await act(async () => params.viewCallback('Manage', {}, true));
  await grant(3, { data_list: [] });
  expect(screen.queryByText('休学')).toBeNull();
  expect(screen.getByText(/^搜索结果中已没有该学员/)).toBeTruthy();
});
