/*
 * Tests the picker through its visible roles and labels, with a fixed store and a mocked request
 * in place of the server. `open` renders it and returns the callback together with a reader for
 * the names it last received; `tap`, `tick` and `search` then act as the user does. The three
 * people are spread over one department and one group so that the sources overlap only in part.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import type { Wire } from '@/core/types';
import { hideToast } from '../dialog';
import { NavigationProvider } from '../navigation';
import { ContactPicker } from './ContactPicker';

/**
 * Jest lifts `jest.mock` above this declaration and accepts outside variables in the factory only
 * if their names start with "mock". The arrow function around it delays the access until a request
 * is made, when the variable exists.
 */
const mockPost = jest.fn();
jest.mock('@/core/ajax', () => ({ postJsonAsync: (...request: unknown[]) => mockPost(...request) }));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

const person = (value: string, label: string) => ({ value, label, key: value });
const [zhang, li, wang] = [person('z', '张明'), person('l', '李娟'), person('w', '王磊')];
/**
 * 李娟 is in both the department and the group, 王磊 only in the group. He reaches the list of people
 * through the mocked request.
 */
const departments = [{ value: 'd1', label: '市场部', depth: 0, users: [zhang, li] }];
const groups = [{ value: 'g1', key: 'g1', label: '周例会成员', children: [li, wang] }];

/**
 * User type 3 gives the view of headquarters with departments, type 5 that of a school.
 */
async function open(props: Partial<ComponentProps<typeof ContactPicker>> = {}, user_type = 3) {
  const state: Wire = {
    user: { userInfo: { user_type } },
    dic: { departmentDicFull: departments, groupDicFull: groups },
  };
  // The state is fixed: nothing is dispatched or announced, so departments and groups have to be
  // there from the start.
  const store: Wire = { getState: () => state, subscribe: () => () => {}, dispatch: () => {} };
  const done = jest.fn();
  await render(
    <Provider store={store}>
      <NavigationProvider frame={{ navigation: {}, setHeader: () => {} } as Wire}>
        <ContactPicker title="添加收件人" checkedUsers={[]} viewEditCallback={done} {...props} />
      </NavigationProvider>
    </Provider>,
  );
  return { done, names: () => done.mock.lastCall?.[0]?.map(({ label }: Wire) => label) };
}
const tap = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Waits for the checkbox, since rows may appear only after a deferred search; `tap` expects its
 * button at once.
 */
const tick = async (name: string) => fireEvent.press(await screen.findByRole('checkbox', { name }));
/**
 * The focus event comes first because it is what switches the picker to searching. Text alone
 * would leave the tabs on the screen.
 */
const search = async (typed: string) => {
  await fireEvent(screen.getByLabelText('搜索'), 'focus');
  await fireEvent.changeText(screen.getByLabelText('搜索'), typed);
};

// Its timer would outlive the tests.
afterEach(hideToast);
beforeEach(() => {
  const users = [zhang, li, wang].map(({ value, label }) => ({ uid: value, realname: label }));
  mockPost.mockResolvedValue({ result: true, data: { result: true, data_list: [{ users }] } });
});

test('one choice across departments, groups and searches', async () => {
  const { names } = await open();
  await tick('市场部');
  await search('wl');
  await tick('王磊');
  await search('');
  await tap(/完成/);
  expect(names()).toEqual(['张明', '李娟', '王磊']);
});

// 全选 is not ticked because 王磊, who comes from the request, isn't chosen. The department has to be
// opened before 李娟 has a row to press.
test('a department is ticked as long as all its people are chosen, also when the picker opens again', async () => {
  await open({ checkedUsers: ['z', 'l'] });
  const box = (name: string) => screen.getByRole('checkbox', { name });
  expect(box('市场部')).toBeChecked();
  expect(box('全选')).not.toBeChecked();
  await tap(/市场部/);
  await tick('李娟');
  expect(box('市场部')).not.toBeChecked();
});

// The bare id 'z' gets its name from the department, which needs no request. The other two are
// returned as they were given.
test('people who are in no list stay chosen, even if the list never loads', async () => {
  mockPost.mockResolvedValue({ result: false, message: '网络连接失败' });
  const { done } = await open({ checkedUsers: ['z', { value: 'gone', label: '已离职' }, 'unknown'] });
  await tap(/完成/);
  expect(done).toHaveBeenCalledWith([
    expect.objectContaining({ value: 'z', label: '张明' }),
    { value: 'gone', label: '已离职' },
    { value: 'unknown' },
  ]);
});

// The first press on 全选 adds 王磊, the second clears everything. The exact name 完成 then matches
// because the button shows no count for an empty choice.
test('"取消" returns nothing, "完成" needs somebody', async () => {
  const { done } = await open({ checkedUsers: ['z'] });
  await tick('市场部');
  await fireEvent.press(screen.getAllByRole('button', { name: '取消' })[0]!);
  expect(done).toHaveBeenCalledWith();
  done.mockClear();
  await tick('全选');
  await tick('全选');
  await tap('完成');
  expect(done).not.toHaveBeenCalled();
});

test('within a page, every change is reported; a school has a plain list of people', async () => {
  const onRecipientChange = jest.fn();
  await open({ hideTitle: true, onRecipientChange }, 5);
  expect(mockPost).toHaveBeenLastCalledWith('/notice/SchoolUserList', { PageIndex: 1, PageSize: 9999 });
  await tick('王磊');
  await tick('张明');
  await tick('王磊');
  expect(onRecipientChange.mock.calls.map(([people]) => people.length)).toEqual([1, 2, 1]);
});
