import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { loadable } from './links';

export interface SoundListener {
  /** Not called for a sound that was stopped. */
  onEnd: (failed: boolean) => void;
  onPosition?: (seconds: number) => void;
}

/** Plays a sound once. Returns the function that stops it; call it even after the end, to release the player. */
export function playSound(uri: string, { onEnd, onPosition }: SoundListener): () => void {
  const player = createAudioPlayer(loadable(uri), { updateInterval: 1000 });
  const subscription = player.addListener('playbackStatusUpdate', ({ currentTime, didJustFinish, error }) => {
    if (didJustFinish || error) onEnd(Boolean(error));
    else onPosition?.(currentTime);
  });
  setAudioModeAsync({ playsInSilentMode: true }).catch((error) => console.warn('A muted phone stays silent', error));
  player.play();
  return () => {
    subscription.remove();
    player.pause();
    player.remove();
  };
}
