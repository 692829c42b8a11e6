import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, Platform, useWindowDimensions, type View } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { fullScreen } from '@/platform/fullScreen';
import { orientation } from '@/platform/orientation';

/**
 * Full screen for the video in `area`: when the browser has put it into full screen, or in landscape, because the user
 * turned the phone or `turn` was called. Does nothing unless `on`. The back key leaves full screen, unless `closes` is
 * set: then it closes the player.
 */
export function useFullScreen(on = true, { closes = false } = {}) {
  const area = useRef<View>(null);
  const [size, setSize] = useState<{ width: number; height: number }>();
  // A separate state, since the size doesn't change if the page fills the screen already.
  const [fills, setFills] = useState(false);
  // With the keyboard open, the area can be wider than high in portrait, too. The window isn't.
  const window = useWindowDimensions();
  const isTurned = !!size && size.width > size.height && window.width > window.height;
  const isFullScreen = fills || isTurned;

  const turn = async (full: boolean) => {
    await fullScreen.set(full ? area.current : undefined);
    await (full ? orientation.lockLandscape() : orientation.lockPortrait());
  };

  useEffect(() => {
    if (!on) return;
    // All other screens are portrait only.
    const endTurning = orientation.followPhone();
    const stop = fullScreen.onChange((view) => setFills(!!view && view === area.current));
    return () => {
      stop();
      endTurning();
    };
  }, [on]);

  useEffect(() => {
    // Browsers leave full screen themselves.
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
