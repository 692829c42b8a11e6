import { pick } from './picker';

const mockAssets = jest.fn();
const mockSave = jest.fn();
jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: async () => ({ assets: mockAssets() }) }));
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  ImageManipulator: { manipulate: () => ({ renderAsync: async () => ({ saveAsync: mockSave }) }) },
}));

test.each([
  ['IMG_1.HEIC', 'image/heic', 'IMG_1.jpg', 'image/jpeg'],
  ['a.webp', 'image/webp', 'a.jpg', 'image/jpeg'],
  ['a.jpg', 'image/jpeg', 'a.jpg', 'image/jpeg'],
  ['a.png', 'image/png', 'a.png', 'image/png'],
  ['a.gif', 'image/gif', 'a.gif', 'image/gif'],
  ['a.mov', 'video/quicktime', 'a.mov', 'video/quicktime'],
])('%s is handed over as what every browser shows', async (fileName, mimeType, name, type) => {
  mockAssets.mockReturnValue([{ uri: 'file:///original', fileName, mimeType, width: 4000, height: 3000 }]);
  mockSave.mockResolvedValue({ uri: 'file:///made', width: 4000, height: 3000 });
  const uri = name === fileName ? 'file:///original' : 'file:///made';
  expect(await pick({ source: 'album' })).toMatchObject([{ name, type, uri }]);
});
