import { shareAsync } from 'expo-sharing';
import { openFile, setDocumentViewer } from './openFile';

jest.mock('expo-sharing', () => ({ shareAsync: jest.fn() }));
jest.mock('expo-file-system', () => ({
  File: jest.fn((uri: string) => ({ uri, extension: uri.slice(uri.lastIndexOf('.')) })),
}));

// The tests run as on an iPhone.
test('documents are shown in the app, other files open the share menu', async () => {
  const show = jest.fn();
  setDocumentViewer(show);
  for (const name of ['a.pdf', 'b.DOCX', 'c.xls', 'd.zip', 'e.html']) await openFile(`file:///${name}`);
  expect(show.mock.calls.flat()).toEqual(['file:///a.pdf', 'file:///b.DOCX', 'file:///c.xls']);
  expect(jest.mocked(shareAsync).mock.calls.flat()).toEqual(['file:///d.zip', 'file:///e.html']);
});
