/*
 * Tests the form from its item helpers up to saving. The first tests call the helpers directly or
 * draw a single view. The later ones open the whole form with `open`, press its buttons, and
 * decide with `answer` when and how the pending save ends. Leaving the app is played by calling
 * the listener that the mocked app state has caught.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { NavigationProvider } from '@/common/navigation';
import { press } from '@/common/testing';
import type { Wire } from '@/core/types';
import { ConfigForm } from './ConfigForm';
import { ItemEditor } from './ItemEditor';
import { ItemView } from './ItemView';
import { type ConfigFieldItem, fieldValues, missingItem, openItems, whatIsMissing } from './items';
import { relationRows } from './relationRows';

/**
 * Jest lifts `jest.mock` above the other code and lets its factory use an outer variable only if
 * the name starts with "mock".
 */
let mockLeaveApp: () => void;
// Photo fields and attachment lists draw nothing here, so no test depends on media.
jest.mock('@/common/media', () => ({ PhotoField: () => null, AttachmentList: () => null }));
jest.mock('@/platform/appState', () => ({
  ...jest.requireActual('@/platform/appState'),
  // Keeps the listener registered last, for a test to call as if the user left the app.
  onBackground: (left: () => void) => {
    mockLeaveApp = left;
    return () => {};
  },
}));

const required = { required: true };
/**
 * Shared by several tests, which must not change it: one visible choice, one hidden field, and one
 * that is required though the form does not show it.
 */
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

// In the second case the hidden school is skipped, and the next item has no placeholder, so its
// label is given. In the last case an empty list counts as no value.
it.each([
  [{}, '请选择对象'],
  [{ Target: '盟校' }, '回访人'],
  [{ Target: '盟校', Creater: '李' }, ''],
  [{ Target: [], Creater: '李' }, '请选择对象'],
])('the missing field of %j', (values, said) => {
  const missing = missingItem(openItems(items, values));
  expect(missing ? whatIsMissing(missing) : '').toBe(said);
});

it.each([['[]'], ['null'], ['not JSON'], [undefined]])('a family of %j can be filled in', (text) =>
  expect(relationRows(text)).toEqual([{ id: expect.any(String) }]),
);

// Fails if the table keeps the rows it read on its first mount.
it('a shown family is that of the record, also after a save', async () => {
  const family = (Name: string) => (
    <ItemView
      item={{ field: 'f', type: 'select-relation', label: '家庭情况', value: JSON.stringify([{ id: '1', Name }]) }}
    />
  );
  const { rerender } = await render(family('许静'));
  await rerender(family('许小静'));
  expect(screen.getByText('许小静')).toBeTruthy();
});

// The null entry is dropped, which leaves three rows: two with new ids and the one that keeps '3'.
it('relatives without an id get one each', () => {
  const rows = relationRows('[{"Name":"甲"},null,{"Name":"乙"},{"id":"3"}]');
  expect(new Set(rows.map(({ id }) => id)).size).toBe(3);
  expect(rows[2]).toEqual({ id: '3' });
});

it('an empty text is no file', () =>
  expect(openItems([{ field: 'Files', type: 'file', label: '附件' }], { Files: '' })[0]?.value).toBeUndefined());

/**
 * Ends the latest save. Until a test calls it, `onSubmit` stays pending, as during a slow request.
 */
let answer: (outcome: object) => void;
const onSubmit = jest.fn((_items: ConfigFieldItem[]) => new Promise<Wire>((resolve) => (answer = resolve)));
const onChanged = jest.fn();
const goBack = jest.fn();
/**
 * The dialog host stands beside the form because questions and messages are looked for on the same
 * screen.
 */
const open = (formItems: ConfigFieldItem[], values: object, more?: { savesInBackground: true; closeForm(): void }) =>
  render(
    <NavigationProvider frame={{ navigation: { goBack } as Wire, setHeader: () => {} }}>
      <ConfigForm formItems={formItems} values={values} onSubmit={onSubmit} onChanged={onChanged} {...more} />
      <DialogHost />
    </NavigationProvider>,
  );
beforeEach(() => {
  // Clears the recorded calls only: `onSubmit` keeps its implementation.
  jest.clearAllMocks();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

it('shows fields that depend on a choice, saves once, stays after a refusal, and leaves the given items unchanged', async () => {
  const [target, ...others] = items;
  // Choosing a target reveals the school, the second item of the list that the form passes in.
  const formItems: ConfigFieldItem[] = [
    { ...target!, onChange: (_, all) => Object.assign(all[1]!, { hide: false }) },
    ...others,
  ];
  await open(formItems, { Creater: '李' });
  await press('保存');
  expect(screen.getAllByText('请选择对象')).toHaveLength(2);

  await press('盟校');
  await fireEvent.changeText(screen.getByLabelText('盟校名称'), '第一盟校');
  await press('保存');
  // The first save is still pending, so this second press must not send another.
  await press('保存');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  expect(fieldValues(onSubmit.mock.calls[0]![0])).toEqual({ Target: '盟校', School: '第一盟校', Creater: '李' });

  await act(async () => answer({ ok: false, message: '没有权限' }));
  expect(screen.getByText('没有权限')).toBeTruthy();
  expect(goBack).not.toHaveBeenCalled();
  await press('保存');
  await act(async () => answer({ ok: true }));
  // Two saves were sent, but only the accepted one reports a change and goes back.
  expect([onChanged.mock.calls.length, goBack.mock.calls.length]).toEqual([1, 1]);
  // The form works on copies, so the given item is still hidden and has no value.
  expect(formItems[1]).toMatchObject({ hide: true });
  expect(formItems[1]).not.toHaveProperty('value');
});

it('saves when the app goes to the background, but not under an open dialog', async () => {
  const closeForm = jest.fn();
  const talk: ConfigFieldItem = { field: 'Talk', type: 'textarea', label: '沟通记录' };
  await open([talk], {}, { savesInBackground: true, closeForm });
  await fireEvent.changeText(screen.getByLabelText('沟通记录'), '聊了续报');
  // With an unsaved text this opens a question. Leaving the app while it is open must not save,
  // but after "继续编辑" it does.
  await press('取消');
  await act(async () => mockLeaveApp());
  expect(onSubmit).not.toHaveBeenCalled();
  await press('继续编辑');
  await act(async () => mockLeaveApp());
  await act(async () => answer({ ok: true }));
  expect([onSubmit.mock.calls.length, closeForm.mock.calls.length]).toEqual([1, 1]);
});

it('saves again in the background after a lost response, without a question', async () => {
  const talk: ConfigFieldItem = { field: 'Talk', type: 'textarea', label: '沟通记录' };
  await open([talk], { Talk: '聊了续报' }, { savesInBackground: true, closeForm: jest.fn() });
  await act(async () => mockLeaveApp());
  // The outcome is unknown but a repeat is allowed, so the next departure sends the same text
  // again without asking.
  await act(async () => answer({ ok: false, message: '没有网络', unanswered: true, repeatable: true }));
  await act(async () => mockLeaveApp());
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

it('keeps a stored text that is longer than the limit', async () => {
  await open([{ field: 'Talk', type: 'textarea', label: '沟通记录' }], { Talk: '话'.repeat(350) });
  // The new text has 1 + 349 = 350 characters, above the default limit of 200, and must not be
  // cut.
  await fireEvent.changeText(screen.getByLabelText('沟通记录'), `改${'话'.repeat(349)}`);
  expect(screen.getByLabelText('沟通记录').props.value).toBe(`改${'话'.repeat(349)}`);
});

it('a date field opens at its own date, which "确定" alone leaves as it is', async () => {
  const item: ConfigFieldItem = { field: 'Birthday', type: 'date', label: '生日', value: '1982-05-17' };
  const props = { item, items: [item], fileSchema: '', hold: () => undefined, onChange: jest.fn() };
  await render(
    <>
      <ItemEditor {...props} />
      <DialogHost />
    </>,
  );
  await press('1982-05-17');
  await press('确定');
  // Shows that the date was really written again, so the next check is not met merely because
  // nothing happened.
  expect(props.onChange).toHaveBeenCalled();
  expect(item.value).toBe('1982-05-17');
});
