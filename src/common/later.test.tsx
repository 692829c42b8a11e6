/*
 * Drives `later` through a failed first fetch, then a press on the retry button that fetches
 * again.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { later } from './later';

test('a part that did not come is fetched again when asked for', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Only the first call rejects; the second resolves to the component.
  const load = jest.fn(async () => () => <Text>播放器</Text>).mockRejectedValueOnce(new Error('Offline'));
  const Player = later(load);
  await render(<Player />);
  await fireEvent.press(await screen.findByText('重试'));
  expect(await screen.findByText('播放器')).toBeTruthy();
});
