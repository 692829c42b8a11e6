import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { stage } from '@/common/testing';
import { InfoNewMessges } from './InfoNewMessges';
import { NewsDetail } from './NewsDetail';
import { useChannel } from './useChannel';
import { useInformation } from './useInformation';

afterEach(() => {
  Toast.hide();
  jest.useRealTimers();
});

describe('a channel', () => {
  const page = (name: string) => ({
    data_list: Array.from({ length: 15 }, (_, at) => ({ id: `${name}${at}` })),
    data_list_total: 60,
  });
  async function open() {
    const on = stage();
    const { result } = await renderHook(() => useChannel(7, 1, true), { wrapper: on.wrapper });
    await on.grant(0, page('a'));
    const press = (what: 'more' | 'retry' | 'reload') => act(async () => void result.current[what]());
    return { ...on, result, press, pages: () => on.sent.map(({ body }) => body.pageIndex) };
  }

  test('asks for one next page at a time, and for a failed one again', async () => {
    const { result, press, pages, grant, refuse } = await open();
    await press('more');
    await press('more');
    await refuse(1, '繁忙');
    await press('retry');
    await grant(2, page('b'));
    expect(pages()).toEqual([1, 2, 2]);
    expect(result.current.rows).toHaveLength(30);
  });

  test('drops a later page that a refresh has overtaken', async () => {
    const { result, press, grant } = await open();
    await press('more');
    await grant(1, page('b'));
    await press('more');
    await press('reload');
    await grant(3, page('new'));
    await grant(2, page('c'));
    expect(result.current.rows).toEqual(page('new').data_list);
  });

  test('shows the items of the last visit until the newer ones that it asks for, but not those of the other feed', async () => {
    const { wrapper, sent, grant } = await open();
    const again = await renderHook(({ isShown }: { isShown: boolean }) => useChannel('7', 1, isShown), {
      wrapper,
      initialProps: { isShown: false },
    });
    expect(sent).toHaveLength(1);
    await again.rerender({ isShown: true });
    expect(again.result.current).toMatchObject({ refreshing: false, rows: page('a').data_list });
    await again.rerender({ isShown: false });
    await again.rerender({ isShown: true });
    await grant(2, page('new'));
    await grant(1, page('late'));
    expect(again.result.current.rows).toEqual(page('new').data_list);

    const school = await renderHook(() => useChannel(7, 0, true), { wrapper });
    expect([school.result.current.state, sent.length]).toEqual(['loading', 4]);
  });

  test('what comes while the user reads further down is shown once they are back at the top', async () => {
    const { wrapper, grant } = await open();
    const { result } = await renderHook(() => useChannel(7, 1, true), { wrapper });
    const scrollTo = (y: number) =>
      act(async () => result.current.onScroll({ nativeEvent: { contentOffset: { x: 0, y } } } as never));
    await scrollTo(900);
    await act(async () => void result.current.more());
    await grant(1, page('new'));
    await grant(2, page('b'));
    expect(result.current.rows).toEqual([...page('a').data_list, ...page('b').data_list]);
    await scrollTo(0);
    expect(result.current.rows).toEqual(page('new').data_list);
  });
});

test.each([
  ['that came are marked read after three seconds, also when the user has left', true],
  ['that never came stay unread', false],
])('notifications %s', async (_name, came) => {
  jest.useFakeTimers();
  const { wrapper, navigation, sent, grant, refuse } = stage();
  await render(<InfoNewMessges navigation={navigation} params={undefined} />, { wrapper });
  await (came ? grant(0, { data_list: [] }) : refuse(0, '繁忙'));
  await screen.unmount();
  await jest.advanceTimersByTimeAsync(2900);
  expect(sent).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(200);
  expect(sent.slice(1).map(({ body }) => body)).toEqual(came ? [{ msgType: 8910, msgIds: '', sourceIds: '' }] : []);
});

test('notifications that are left open overnight are not loaded again: the server only lists unread ones', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-01T20:00') });
  const { wrapper, navigation, sent, grant } = stage();
  await render(<InfoNewMessges navigation={navigation} params={undefined} />, { wrapper });
  await grant(0, { data_list: [{ id: 'm1', createdUserName: '白露' }] });
  await act(() => jest.advanceTimersByTimeAsync(24 * 60 * 60_000));
  expect(sent.filter(({ address }) => address.endsWith('MyUnreadMsgByType'))).toHaveLength(1);
});

test('a record that was read before a favourite was set does not take it away', async () => {
  const { wrapper, grant } = stage();
  const { result } = await renderHook(() => useInformation('n1', { id: 'n1', isCollect: 0 }), { wrapper });
  await act(async () => result.current.change({ isCollect: 1 }));
  await grant(0, { data: { id: 'n1', isCollect: 0 } });
  expect(result.current.item?.isCollect).toBe(1);
  await grant(1, { data: { id: 'n1', isCollect: 1, content: '全文' } });
  expect(result.current.item?.content).toBe('全文');
});

describe('a post', () => {
  async function open(data: object) {
    const on = stage();
    await render(<NewsDetail navigation={on.navigation} params={{ id: 'p1' }} />, { wrapper: on.wrapper });
    await on.grant(0, { data });
    await on.grant(1, { data_list: [{ InfoEvaluationID: 'c1', RealName: '白露', Content: '真好' }] });
    return on;
  }

  test('of somebody else can be neither deleted nor answered', async () => {
    await open({ id: 'p1', infoAuthorId: 'other' });
    expect(screen.queryByText('删除')).toBeNull();
    await fireEvent.press(screen.getByText('真好'));
    expect(shownToast()?.content).toBe('必须是资讯作者本人才可回复');
  });

  test('that was deleted closes its screen', async () => {
    const { navigation } = await open({});
    expect(shownToast()?.content).toBe('此资讯已删除了');
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  });
});
