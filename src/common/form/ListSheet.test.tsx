import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { press } from '@/common/testing';
import { ListSheet } from './ListSheet';

test('a search that fails is not one that finds nobody, and can be repeated', async () => {
  jest.useFakeTimers();
  const load = jest.fn<Promise<{ label: string }[] | undefined>, [string]>().mockResolvedValue([]);
  await render(<ListSheet load={load} searchFirst searchHint="学生姓名" emptyText="无结果" onAnswer={jest.fn()} />);
  const passes = () => act(() => jest.advanceTimersByTimeAsync(500));
  const search = async (text: string) => {
    await fireEvent.changeText(screen.getByPlaceholderText('学生姓名'), text);
    await passes();
  };
  await search('李');
  screen.getByText('无结果');

  load.mockResolvedValueOnce(undefined);
  await search('王');
  expect(screen.queryByText('无结果')).toBeNull();
  load.mockResolvedValueOnce([{ label: '王梓萱' }]);
  await press('重新加载');
  await passes();
  expect(load).toHaveBeenLastCalledWith('王');

  // What was found stays while the line is down.
  load.mockResolvedValueOnce(undefined);
  await search('王梓');
  screen.getByText('王梓萱');
  jest.useRealTimers();
});
