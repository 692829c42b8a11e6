/*
 * Runs the multiple-choice department picker through two openings, the first cancelled and the
 * second confirmed. Options and dialogs meet on screen only because `DialogHost` is rendered
 * beside the picker. The `value` prop is the same in both openings, so what the final result adds
 * or lacks comes from the taps.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { DepartmentTreePicker } from './DepartmentTreePicker';
import type { DepartmentChoice } from './useDepartmentTree';

jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn() }));

const department = (label: string, level: number, children?: DepartmentChoice[]): DepartmentChoice => ({
  value: label,
  key: label,
  label,
  level,
  children,
});
/**
 * Labels double as values and keys here, so the lists below can be compared by label alone. The
 * levels run from 1 to 3 along 运营, 督导, 华南.
 */
const tree = [department('运营', 1, [department('督导', 2, [department('华南', 3)])]), department('财务', 1)];

const press = (role: string, name: string) => fireEvent.press(screen.getByRole(role, { name }));

test('several departments: ticks wait for "确定" and keep their order', async () => {
  const onChange = jest.fn();
  const field = (departmentItems: DepartmentChoice[]) => (
    <>
      <DepartmentTreePicker
        mode="MULTI"
        formLabel="兼职部门"
        value={[
          { value: '财务', label: '财务' },
          { value: '运营', label: '运营' },
        ]}
        departmentItems={departmentItems}
        onChange={onChange}
      />
      <DialogHost />
    </>
  );
  await render(field([]));
  await press('button', '兼职部门 财务、运营');
  // The tree is loaded while its picker is open.
  await screen.rerender(field(tree));
  await press('checkbox', '华南');
  await press('checkbox', '财务');
  await press('button', '取消');
  expect(onChange).not.toHaveBeenCalled();

  // The picker is opened again without new props. The list expected at the end contains 华南 and
  // lacks 财务, though both were tapped before "取消", so those ticks outlast the cancelled opening.
  await press('button', '兼职部门 财务、运营');
  await fireEvent.changeText(screen.getByLabelText('搜索...'), '督');
  expect(screen.getAllByRole('checkbox')).toHaveLength(1);
  await press('checkbox', '督导');
  await press('button', '确定');
  expect(onChange.mock.calls.map(([chosen]) => chosen.map((one: DepartmentChoice) => one.label))).toEqual([
    ['运营', '华南', '督导'],
  ]);
});
