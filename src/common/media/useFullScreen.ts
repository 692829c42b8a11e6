import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, Platform, type View } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { orientation } from '@/platform/orientation';

const inBrowser = Platform.OS === 'web';

/** A browser gives one element the whole screen. */
async function fillBrowser(view: View | null, fill: boolean) {
  const element = view as unknown as HTMLElement | null;
  if (!fill) return document.fullscreenElement && document.exitFullscreen();
  return element?.requestFullscreen?.().catch((error) => console.warn('No full screen', error));
}

/**
 * Full screen for the video in `area`: the area is wider than high, because the user turned the phone or used `turn`.
 * Off, nothing turns and nothing is measured.
 */
export function useFullScreen(on = true) {
  const area = useRef<View>(null);
  const [size, setSize] = useState<{ width: number; height: number; isFullScreen: boolean }>();
  const isFullScreen = size?.isFullScreen ?? false;

  const turn = async (full: boolean) => {
    if (inBrowser) await fillBrowser(area.current, full);
    await (full ? orientation.lockLandscape() : orientation.lockPortrait());
  };

  useEffect(() => {
    if (!on) return;
    orientation.unlock();
    // The other screens are made for a phone held upright.
    return () => void orientation.lockPortrait();
  }, [on]);

  useEffect(() => {
    if (!isFullScreen || inBrowser) return; // there, the key leaves full screen by itself
    return onBackKey(() => {
      orientation.lockPortrait();
      return true;
    });
  }, [isFullScreen]);

  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!on) return;
    const fills = inBrowser && document.fullscreenElement === (area.current as unknown as Element);
    setSize({ width: layout.width, height: layout.height, isFullScreen: fills || layout.width > layout.height });
  };

  return { area, size, isFullScreen, turn, onLayout };
}
