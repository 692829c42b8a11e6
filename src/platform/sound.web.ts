import type { playSound as PlaySound } from './sound';

/** The browser's own player: the library's leaves a sound that is stopped before it began as an uncaught error. */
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
