/*
 * Opens a document through the real `DialogHost` and follows it until it is closed. The web view
 * is replaced by one that records its source, and sharing by a mock, so the test sees which
 * address each of them gets.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { isCovered } from '@/common/dialog/layers';
import { shareFile } from '@/platform/openFile';
import { showDocument } from './showDocument';

let mockSource: object;
jest.mock('react-native-webview', () => ({
  WebView: ({ source }: { source: object }) => {
    mockSource = source;
    return null;
  },
}));
jest.mock('@/platform/openFile', () => ({ shareFile: jest.fn(async () => {}) }));

test('a document opens over everything, can be shared, and closes', async () => {
  // The file name is percent-encoded: the title must show it decoded, while web view and sharing
  // need the address unchanged.
  const uri = 'file:///documents/%E9%80%9A%E7%9F%A5.pdf';
  await render(<DialogHost />);
  await act(async () => showDocument(uri));
  // Waits, since the page is loaded by a dynamic import.
  expect(await screen.findByText('通知.pdf')).toBeTruthy();
  expect(mockSource).toEqual({ uri });
  await fireEvent.press(screen.getByRole('button', { name: '分享' }));
  expect(shareFile).toHaveBeenCalledWith(uri);
  await fireEvent.press(screen.getByRole('button', { name: '返回' }));
  expect(isCovered()).toBe(false);
});
