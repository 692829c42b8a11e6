import { act, render, screen } from '@testing-library/react-native';
import { Toast } from '@/common/dialog';
import { NavigationProvider } from '@/common/navigation';
import { press } from '@/common/testing';
import type { Wire } from '@/core/types';
import { IssueManagementEdit } from './IssueForm';

const mockAsked: { path: string; sent: Wire; answer: (reply: Wire) => void }[] = [];
jest.mock('@/core/ajax', () => {
  const ask = (path: string, sent: Wire, answer: (reply: Wire) => void) => mockAsked.push({ path, sent, answer });
  return { jxcGet: ask, jxcPost: ask };
});

const student = (studentName: string, more = {}) => ({ studentId: studentName, studentName, ...more });
const dataSource = {
  id: 9,
  classId: 'c',
  coursePackageId: 'own',
  whId: 'w',
  whName: '总仓',
  packageVos: ['own', 'books', 'tools'].map((id) => ({ coursePackageId: id, coursePackageName: id })),
  studentList: [student('王', { isChecked: 1 }), student('李', { isChecked: 0 })],
};
const navigation = { goBack: jest.fn() } as Wire;
const callback = jest.fn();

const studentsOf = (id: string, data: object[]) =>
  act(async () => mockAsked.find(({ sent }) => sent.coursePackageId === id)!.answer({ code: 0, data }));
const saves = () => mockAsked.filter(({ path }) => path.endsWith('class_take_modify'));

beforeEach(async () => {
  mockAsked.length = 0;
  jest.clearAllMocks();
  await render(
    <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
      <IssueManagementEdit navigation={navigation} params={{ dataSource, callback }} />
    </NavigationProvider>,
  );
});
afterEach(() => Toast.hide());

test('the late students of another package are neither shown nor saved', async () => {
  await press('books');
  await press('tools');
  await studentsOf('tools', [student('张', { coursePackageId: 'tools' })]);
  await studentsOf('books', [student('刘', { coursePackageId: 'books' })]);
  expect(screen.queryByText('刘')).toBeNull();
  await press('张');
  await press('确定');
  expect(saves()[0]?.sent).toMatchObject({ id: 9, whId: 'w', packageRoList: [{ coursePackageId: 'tools' }] });
});

test("the document's own package brings its ticks back; it is written once, and again only after a refusal", async () => {
  await press('李');
  await press('books');
  await press('own');
  await press('确定');
  await press('确定');
  expect(saves().map(({ sent }) => sent.packageRoList)).toEqual([[dataSource.studentList[0]]]);
  await act(async () => saves()[0]!.answer({ code: 1, msg: '库存不足' }));
  await press('确定');
  await act(async () => saves()[1]!.answer({ code: 0 }));
  await press('确定');
  expect(saves()).toHaveLength(2);
  expect(callback).toHaveBeenCalledTimes(1);
});
