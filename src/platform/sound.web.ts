import type { playSound as PlaySound } from './sound';

/** Doesn't use the library: in browsers, stopping its player before the sound has started causes an uncaught error. */
export const playSound: typeof PlaySound = (uri, { onEnd, onPosition }) => {
  const audio = new Audio(uri);
  let isOver = false;
  const end = (failed: boolean) => {
    if (isOver) return;
    isOver = true;
    onEnd(failed);
  };
  audio.ontimeupdate = () => isOver || onPosition?.(audio.currentTime);
  audio.onended = () => end(false);
  audio.onerror = () => end(true);
  audio.play().catch(() => end(true));
  return () => {
    isOver = true;
    audio.pause();
  };
};
