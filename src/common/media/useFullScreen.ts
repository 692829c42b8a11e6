import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, Platform, useWindowDimensions, type View } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { fullScreen } from '@/platform/fullScreen';
import { orientation } from '@/platform/orientation';

/**
 * Full screen for the video in `area`: a browser has given it the screen, or it is wider than high, because the user
 * turned the phone or used `turn`. Off, nothing turns and nothing is measured. The back key leaves full screen, unless
 * it `closes` the player.
 */
export function useFullScreen(on = true, { closes = false } = {}) {
  const area = useRef<View>(null);
  const [size, setSize] = useState<{ width: number; height: number }>();
  // Not read from the size: a page that fills the screen already keeps its size.
  const [fills, setFills] = useState(false);
  // The keyboard of a comment can leave less height than width to a phone held upright, but not to its window.
  const window = useWindowDimensions();
  const isTurned = !!size && size.width > size.height && window.width > window.height;
  const isFullScreen = fills || isTurned;

  const turn = async (full: boolean) => {
    await fullScreen.set(full ? area.current : undefined);
    await (full ? orientation.lockLandscape() : orientation.lockPortrait());
  };

  useEffect(() => {
    if (!on) return;
    orientation.unlock();
    const stop = fullScreen.onChange((view) => setFills(!!view && view === area.current));
    return () => {
      stop();
      // The other screens are made for a phone held upright.
      orientation.lockPortrait();
    };
  }, [on]);

  useEffect(() => {
    // In a browser the key leaves full screen by itself.
    if (!isFullScreen || closes || Platform.OS === 'web') return;
    return onBackKey(() => {
      orientation.lockPortrait();
      return true;
    });
  }, [isFullScreen, closes]);

  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (on) setSize({ width: layout.width, height: layout.height });
  };

  return { area, size, isFullScreen, turn, onLayout };
}
