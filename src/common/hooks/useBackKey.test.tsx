import { renderHook } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Platform } from 'react-native';
import { stage } from '@/common/testing';
import { pressBackKey } from '@/platform/backKey';
import { useBackKey } from './useBackKey';

test('a screen handles the back key from its first layout until it unmounts', async () => {
  jest.replaceProperty(Platform, 'OS', 'web');
  const back = jest.fn();
  const { unmount } = await renderHook(
    () => {
      useBackKey(back);
      useLayoutEffect(() => void pressBackKey(), []);
    },
    { wrapper: stage().wrapper },
  );
  expect(back).toHaveBeenCalledTimes(1);
  await unmount();
  expect(pressBackKey()).toBe(false);
});
