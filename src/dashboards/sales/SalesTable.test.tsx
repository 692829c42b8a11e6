/*
 * Tests the sales report by province from the screen down to the requests it sends. A fake server
 * gives the same answer until a test sets another, and the recorded request bodies show which
 * dates, filter and page were asked for. The total in each answer tells which reply the screen is
 * showing. Scroll events carry made-up measurements, since nothing is laid out here, and the faked
 * clock keeps them at one moment.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { pickDate } from '@/common/form';
import { NavigationProvider } from '@/common/navigation';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { lastDays } from './dateBars';
import { ByProvince } from './screens';

jest.mock('@/common/form/pickers');
jest.mock('@/common/chart', () => ({}));

let server: ReturnType<typeof fakeServer>;
/**
 * Offers only what the screen needs; navigating anywhere would throw.
 */
const navigation = { addListener: () => ({ remove() {} }) } as Wire;
const open = () =>
  render(
    <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
      <ByProvince />
      <DialogHost />
    </NavigationProvider>,
  );
/**
 * Ten rows fill a page and the total is 30, so pages 2 and 3 can still be asked for.
 */
const answer = (saleAmtCount: number) => {
  const data_list = Array.from({ length: 10 }, () => ({ provinceName: '浙江省', orderCount: 5 }));
  server.answers({
    result: true,
    data: { result: true, data_list, data_list_total: 30, data_sumInfo: { saleAmtCount } },
  });
};
/**
 * 1400 + 600 = 2000, which is exactly the end. As 1400 is also more than one screen of 600, the
 * header with the dates appears too.
 */
const end = { contentOffset: { y: 1400 }, layoutMeasurement: { height: 600 }, contentSize: { height: 2000 } };
const scrollView = () => screen.container.queryAll(({ type }) => type === 'RCTScrollView')[0];
const scrollToEnd = () => fireEvent.scroll(scrollView(), { nativeEvent: end });
/**
 * Leaves out the first request, which is for the menu and not for figures.
 */
const asked = () => server.sent.slice(1).map(({ body }) => body);

beforeEach(() => {
  // On a slow machine two events would be two scrolls, and the second would ask for the failed page again.
  jest.useFakeTimers();
  memoryStore();
  server = fakeServer();
  answer(1200.5);
});
afterEach(async () => {
  // The toast outlives the rendered tree, so the next test could otherwise find this one's
  // message.
  await act(async () => Toast.hide());
  jest.useRealTimers();
});

test('further pages belong to the search that began them, one at a time, under the totals of the first', async () => {
  await open();
  expect(server.sent[0]).toMatchObject({ address: expect.stringMatching(/GetMenuSearchInfo$/), body: undefined });
  expect(screen.getAllByLabelText(/^支付\/订单数 \/5，/)).toHaveLength(10);

  await fireEvent.press(screen.getByLabelText('筛选'));
  // Typed but not confirmed, so pages 2 and 3 must still go out without it.
  await fireEvent.changeText(screen.getByPlaceholderText('请输入省份'), '浙');
  answer(7);
  await scrollToEnd();
  // Page 2 came with a total of 7, but only page 1 sets the totals.
  expect(screen.getByText('1200.5元')).toBeTruthy();
  // Page 3 stays pending, so the second scroll must not ask for anything.
  server.neverAnswers();
  await scrollToEnd();
  await scrollToEnd();
  answer(7);
  await fireEvent.press(screen.getByText('确定'));

  const query = { PageSize: 10, ...lastDays(1) };
  // The new search starts at page 1 without waiting for the unanswered page 3.
  expect(asked()).toEqual([
    ...[1, 2, 3].map((PageIndex) => ({ ...query, PageIndex })),
    { ...query, PageIndex: 1, proviceName: '浙' },
  ]);
  // Ten and not thirty: the rows of the former search are gone.
  expect(screen.getAllByText('浙江省')).toHaveLength(10);
  expect(screen.getByText('7元')).toBeTruthy();
});

test('a failed page keeps the cards, empties the totals and is not told as the end', async () => {
  await open();
  // The outer `result` is true; the inner one alone makes this a failure.
  server.answers({ result: true, data: { result: false, message: '统计超时' } });
  await scrollToEnd();
  await scrollToEnd();
  // The first page and the failed second one, which isn't asked for again by itself.
  expect(asked()).toHaveLength(2);
  expect(shownToast()?.content).toBe('统计超时');
  expect(screen.getAllByText('浙江省')).toHaveLength(10);
  expect(screen.queryByText(/1200.5元|全部都在这里啦/)).toBeNull();
});

test('a missing address is a failure, not a day without sales', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  server.answers('', 404);
  await open();
  expect(shownToast()?.content).toBeTruthy();
  // No totals ever arrived, so the hint stays instead of a panel of empty figures.
  expect(screen.getByText(/^请选择日期范围/)).toBeTruthy();
});

test('a picked date waits for the button, which refuses an end before the start', async () => {
  await open();
  await fireEvent.press(screen.getByText('自定义'));
  // Months count from 0, so this is 5 January 2020, long before the start date already set.
  jest.mocked(pickDate).mockResolvedValue(new Date(2020, 0, 5));
  await fireEvent.press(screen.getByLabelText(/^截止日期/));
  await fireEvent.press(screen.getByText('统计'));
  expect(shownToast()?.content).toBe('开始日期应在截至日期之前');
  expect(asked()).toHaveLength(2);
});

test('the bar shows the dates of the figures, also when one was picked in the header', async () => {
  await open();
  expect(screen.queryByLabelText(/^开始日期/)).toBeNull();
  // 9000 − 2000 leaves 7000 below, far more than the one screen at which the next page loads. The
  // header appears without a further request.
  const far = { ...end, contentSize: { height: 9000 } };
  await fireEvent.scroll(scrollView(), { nativeEvent: far });
  jest.mocked(pickDate).mockResolvedValue(new Date(2020, 0, 5));
  await fireEvent.press(screen.getByLabelText(/^开始日期/));
  // More than one, since both the header and the bar behind it must show the new date.
  expect(screen.getAllByLabelText('开始日期 2020年1月5日').length).toBeGreaterThan(1);
  expect(screen.getByText('自定义').parent).toBeSelected();
  // The totals belong to the former dates, so they go before any new search.
  expect(screen.queryByText('1200.5元')).toBeNull();

  answer(99);
  await fireEvent.press(screen.getAllByText('统计')[0]);
  // Only the start was picked; the end is still the one from opening, and this order of dates is
  // accepted.
  expect(asked().at(-1)).toMatchObject({ startDate: '2020-01-05', endDate: lastDays(1).endDate });
  expect(screen.getByText('99元')).toBeTruthy();
});
