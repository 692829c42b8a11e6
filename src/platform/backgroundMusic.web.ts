/*
 * Loops the address in one audio element; a rejected `play` is logged, and `release` also detaches
 * the source.
 */
import type { Music } from './backgroundMusic';

export function backgroundMusic(address: string): Music {
  const audio = new Audio(address);
  audio.loop = true;
  return {
    play: () => void audio.play().catch((error) => console.warn('The browser plays no music', error)),
    pause: () => audio.pause(),
    release: () => {
      audio.pause();
      audio.removeAttribute('src');
    },
  };
}
