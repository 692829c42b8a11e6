/*
 * Checks which of the two ways `openFile` takes for each extension: the viewer set beforehand, or
 * the share menu.
 */
import { shareAsync } from 'expo-sharing';
import { openFile, setDocumentViewer } from './openFile';

jest.mock('expo-sharing', () => ({ shareAsync: jest.fn() }));
// The extension keeps its dot, because the pattern in `openFile` begins with one.
jest.mock('expo-file-system', () => ({
  File: jest.fn((uri: string) => ({ uri, extension: uri.slice(uri.lastIndexOf('.')) })),
}));

// The tests run as on an iPhone.
test('what the web view can show is shown in the app, other files open the share menu', async () => {
  const show = jest.fn();
  setDocumentViewer(show);
  for (const name of ['a.pdf', 'b.DOCX', 'c.txt', 'd.zip', 'e.html', 'f.mp4']) await openFile(`file:///${name}`);
  // Capital letters make no difference, hence "b.DOCX".
  expect(show.mock.calls.flat()).toEqual(['file:///a.pdf', 'file:///b.DOCX', 'file:///c.txt', 'file:///f.mp4']);
  expect(jest.mocked(shareAsync).mock.calls.flat()).toEqual(['file:///d.zip', 'file:///e.html']);
});
