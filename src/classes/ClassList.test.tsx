import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { NavigationProvider } from '@/common/navigation';
import type { Wire } from '@/core/types';
import { ClassList } from './ClassList';

const mockAsked: Wire[] = [];
jest.mock('@/core/actions/teachClass', () => ({
  courseClassListQueryNew: async (condition: Wire) => {
    mockAsked.push(condition);
    const teach_class = { Status: 1, MaxStudents: 15 };
    return [{ class_id: 'c1', class_name: '启蒙一班', is_class_edit: true, classNum: 9, teach_class }];
  },
}));
jest.mock('@/common/school', () => ({ useSchoolOptions: () => ({ all_school_list: [] }) }));
const mockFilter: Wire = {};
jest.mock('@/common/filter/QKFilterLayer', () => ({
  QKFilterLayer: (props: Wire) => void Object.assign(mockFilter, props),
}));

const navigation = { navigate: jest.fn() } as Wire;
const show = (teacherId?: string) =>
  render(
    <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
      <ClassList title="班级" teacherId={teacherId} />
    </NavigationProvider>,
  );

const filterBy = async (choice: object) => {
  await fireEvent.press(screen.getByLabelText('筛选'));
  await act(async () => mockFilter.onCallback({ SchoolIDs: [], QuarterIDs: [], ...choice }));
};

beforeEach(() => {
  mockAsked.length = 0;
});

test('a filter adds to the search; a saved class starts it over', async () => {
  await show();
  expect(mockAsked[0]).toMatchObject({ pageIndex: 1, pageSize: 15, TeacherID: '', isQrCode: true });

  await filterBy({ SchoolIDs: ['s1', 's2'], FilterName: '启蒙' });
  expect(mockAsked[1]).toMatchObject({ SchoolIDs: 's1,s2', QuarterIDs: '', TeachClassName: '启蒙', isQrCode: true });

  await fireEvent.press(screen.getByText('编辑'));
  const [route, { viewCallback }] = navigation.navigate.mock.calls.at(-1);
  expect(route).toBe('courseClassEdit');
  await act(async () => viewCallback({ is_changed: true }));
  await act(async () => viewCallback({ is_changed: true }));
  expect(mockAsked.slice(2)).toEqual([
    { pageIndex: 1, pageSize: 15 },
    { pageIndex: 1, pageSize: 15 },
  ]);
});

test("a teacher's list asks for that teacher's classes alone, whatever was changed", async () => {
  await show('t1');
  await filterBy({});
  await fireEvent.press(screen.getByText('编辑'));
  const { viewCallback } = navigation.navigate.mock.calls.at(-1)[1];
  await act(async () => viewCallback({ is_changed: true }));
  expect(mockAsked.map(({ TeacherID }) => TeacherID)).toEqual(['t1', 't1', 't1']);
  expect(screen.queryByLabelText('新增')).toBeNull();
});

test('members that come and go in the detail show in the list without loading it', async () => {
  await show();
  await fireEvent.press(screen.getByText(/启蒙一班/));
  const { currentDataModel, onClassChange } = navigation.navigate.mock.calls.at(-1)[1];
  await act(async () => onClassChange({ ...currentDataModel, classNum: 10 }));
  expect(screen.getByText('10/15人')).toBeTruthy();
  expect(mockAsked).toHaveLength(1);
});
