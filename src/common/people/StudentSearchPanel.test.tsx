import { act, render, screen } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import { StudentSearchPanel } from './StudentSearchPanel';

afterEach(() => jest.useRealTimers());

test('the second tap of a double tap on "搜索" chooses no student', async () => {
  jest.useFakeTimers();
  await render(<StudentSearchPanel callback={() => {}} viewCallback={() => {}} />, { wrapper: stage().wrapper });
  await act(async () => jest.advanceTimersByTime(500));
  expect(screen.queryByTestId('secondTapGuard')).toBeNull();
  await press('搜索');
  expect(screen.getByTestId('secondTapGuard')).toBeTruthy();
});
