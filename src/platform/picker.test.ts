/*
 * Runs `pick` with a faked library and a faked converter. `mockAssets` supplies what the user has
 * chosen and `mockSave` what a conversion yields, so the address of a result tells whether the
 * photo was converted.
 */
import { pick } from './picker';

const mockAssets = jest.fn();
const mockSave = jest.fn();
jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: async () => ({ assets: mockAssets() }) }));
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  ImageManipulator: {
    manipulate: (uri: string) => ({
      renderAsync: async () => {
        // `pick` replaces this message with one for the user, which the last test looks for.
        if (uri.includes('damaged')) throw new Error('no picture');
        return { saveAsync: mockSave };
      },
    }),
  },
}));

// Without a crop, size or quality, only the format decides: HEIC and WebP become JPEG, with the
// name changed to match, while the others skip the converter.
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

test('a photo that cannot be read is named, and the others are handed over', async () => {
  const photo = (fileName: string) => ({ uri: `file:///${fileName}`, fileName, mimeType: 'image/webp' });
  mockAssets.mockReturnValue([photo('a.webp'), photo('damaged.webp'), photo('b.webp')]);
  mockSave.mockResolvedValue({ uri: 'file:///made', width: 40, height: 30 });
  const onUnreadable = jest.fn();
  // `most` is needed here: by default, `pick` keeps only the first file.
  const files = await pick({ source: 'album', most: 3, onUnreadable });
  expect(files.map(({ name }) => name)).toEqual(['a.jpg', 'b.jpg']);
  // Called only because two photos are left. If none could be read, `pick` would reject instead.
  expect(onUnreadable).toHaveBeenCalledWith(expect.stringContaining('无法读取'), ['damaged.webp']);
});
