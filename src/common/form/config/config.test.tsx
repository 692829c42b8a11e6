import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { ConfigForm } from './ConfigForm';
import { type ConfigFieldItem, checkItems, fieldValues, openItems } from './items';
import { relationRows } from './relationRows';

jest.mock('@/common/media', () => ({ MediaUploadField: () => null, AttachmentList: () => null }));
jest.mock('@/common/header', () => {
  const { Text } = jest.requireActual('react-native');
  return {
    ScreenBar: ({ title, left, right }: Record<string, React.ReactNode>) => (
      <>
        <Text>{title}</Text>
        {left}
        {right}
      </>
    ),
    BarButton: ({ title, onPress }: { title: string; onPress: () => void }) => <Text onPress={onPress}>{title}</Text>,
  };
});

const required = { required: true };
const items: ConfigFieldItem[] = [
  {
    field: 'Target',
    type: 'radio',
    label: '对象',
    placeholder: '请选择对象',
    validation: required,
    items: [{ label: '盟校', value: '盟校' }],
  },
  {
    field: 'School',
    type: 'input',
    label: '盟校名称',
    placeholder: '请输入盟校名称',
    validation: required,
    hide: true,
  },
  { field: 'Creater', type: 'input', label: '回访人', validation: required, isHideInForm: true },
];

it.each([
  [{}, '请选择对象'],
  [{ Target: '盟校' }, '回访人'],
  [{ Target: '盟校', Creater: '李' }, ''],
  [{ Target: [], Creater: '李' }, '请选择对象'],
])('what is missing in %j', (values, errorMessage) =>
  expect(checkItems(openItems(items, values))).toEqual({ isValid: !errorMessage, errorMessage }),
);

it.each([['[]'], ['null'], ['not JSON'], [undefined]])('a family of %j can be filled in', (text) =>
  expect(relationRows(text)).toEqual([{ id: expect.any(String) }]),
);

it('relatives who come without an id get one each', () => {
  const rows = relationRows('[{"Name":"甲"},null,{"Name":"乙"},{"id":"3"}]');
  expect(new Set(rows.map(({ id }) => id)).size).toBe(3);
  expect(rows[2]).toEqual({ id: '3' });
});

it('an empty text is no file', () =>
  expect(openItems([{ field: 'Files', type: 'file', label: '附件' }], { Files: '' })[0]?.value).toBeUndefined());

it('shows fields that a choice brings out, saves once until the screen allows it again, and leaves the list alone', async () => {
  const onSubmit = jest.fn();
  const [target, ...others] = items;
  const formItems: ConfigFieldItem[] = [
    { ...target!, onChange: (_, all) => Object.assign(all[1]!, { hide: false }) },
    ...others,
  ];
  await render(
    <>
      <ConfigForm formItems={formItems} values={{ Creater: '李' }} onSubmit={onSubmit} closeForm={() => {}} />
      <DialogHost />
    </>,
  );
  await fireEvent.press(screen.getByText('保存'));
  expect(screen.getByText('请选择对象')).toBeTruthy();

  await fireEvent.press(screen.getByText('盟校'));
  await fireEvent.changeText(screen.getByLabelText('盟校名称'), '第一盟校');
  await fireEvent.press(screen.getByText('保存'));
  await fireEvent.press(screen.getByText('保存'));
  // A refused check in between must not open the way for a second record.
  await fireEvent.changeText(screen.getByLabelText('盟校名称'), '');
  await fireEvent.press(screen.getByText('保存'));
  await fireEvent.changeText(screen.getByLabelText('盟校名称'), '第一盟校');
  await fireEvent.press(screen.getByText('保存'));
  expect(onSubmit).toHaveBeenCalledTimes(1);
  const [saved, , reEnable] = onSubmit.mock.calls[0];
  expect(fieldValues(saved)).toEqual({ Target: '盟校', School: '第一盟校', Creater: '李' });

  await act(async () => reEnable());
  await fireEvent.press(screen.getByText('保存'));
  expect(onSubmit).toHaveBeenCalledTimes(2);
  expect(formItems[1]).toMatchObject({ hide: true });
  expect(formItems[1]).not.toHaveProperty('value');
});
