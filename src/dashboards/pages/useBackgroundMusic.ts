import { useEffect, useState } from 'react';
import { backgroundMusic, type Music } from '@/platform/backgroundMusic';
import { webAddress } from '@/platform/links';

/** Begins a second after the page has opened, and from its start with each new `edition`. Gives what pauses and resumes it. */
export function useBackgroundMusic(bgm: string | undefined, edition: number) {
  const address = typeof bgm === 'string' ? webAddress(bgm) : null;
  const [music, setMusic] = useState<Music>();
  const [playing, setPlaying] = useState(false);
  useEffect(() => {
    if (!address) return;
    const start = setTimeout(() => setPlaying(true), 1000);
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
    if (playing) music?.play();
    else music?.pause();
  }, [music, playing]);
  return () => setPlaying((now) => !now);
}
