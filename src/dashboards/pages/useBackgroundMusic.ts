import { useEffect, useState } from 'react';
import { backgroundMusic, type Music } from '@/platform/backgroundMusic';
import { webAddress } from '@/platform/links';

/**
 * Plays background music from one second after the page opens, and from the start again for each new `edition`. Returns
 * the functions to pause and resume it.
 */
export function useBackgroundMusic(bgm: string | undefined, edition: number) {
  const address = typeof bgm === 'string' ? webAddress(bgm) : null;
  const [music, setMusic] = useState<Music>();
  const [isStopPlayMusic, setStopPlayMusic] = useState(true);
  useEffect(() => {
    if (!address) return;
    const start = setTimeout(() => setStopPlayMusic(false), 1000);
    return () => clearTimeout(start);
  }, [address]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page that is built anew begins its music anew
  useEffect(() => {
    if (!address) return;
    const opened = backgroundMusic(address);
    setMusic(opened);
    return () => opened.release();
  }, [address, edition]);
  useEffect(() => {
    if (isStopPlayMusic) music?.pause();
    else music?.play();
  }, [music, isStopPlayMusic]);
  return () => setStopPlayMusic((now) => !now);
}
