/*
 * Feeds window and layout sizes to the hook and checks when it reports full screen. Both must be
 * wider than high, unless the view itself was put into full screen.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Dimensions, type LayoutChangeEvent } from 'react-native';
import { useFullScreen } from './useFullScreen';

jest.mock('@/platform/orientation', () => ({ orientation: { followPhone: () => () => {} } }));

test('a turned phone fills its screen with the video; the keyboard of a comment does not', async () => {
  const { result } = await renderHook(() => useFullScreen());
  const measure = (window: [number, number], area: [number, number]) =>
    act(async () => {
      const size = { width: window[0], height: window[1], scale: 2, fontScale: 1 };
      Dimensions.set({ window: size, screen: size });
      const layout = { x: 0, y: 0, width: area[0], height: area[1] };
      result.current.onLayout({ nativeEvent: { layout } } as LayoutChangeEvent);
    });
  await measure([375, 667], [375, 618]);
  expect(result.current.isFullScreen).toBe(false);
  // The keyboard leaves an area of 375 by 358, wider than high, but the window is still 375 by
  // 667.
  await measure([375, 667], [375, 358]);
  expect(result.current.isFullScreen).toBe(false);
  // Now window and area are both in landscape.
  await measure([667, 375], [667, 375]);
  expect(result.current.isFullScreen).toBe(true);
});
