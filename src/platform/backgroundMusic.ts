import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

export interface Music {
  play(): void;
  pause(): void;
  release(): void;
}

/** Music that loops, also while the app is in the background. It starts with `play`. */
export function backgroundMusic(address: string): Music {
  setAudioModeAsync({ shouldPlayInBackground: true, playsInSilentMode: true }).catch((error) =>
    console.warn('The music will stop in the background', error),
  );
  const player = createAudioPlayer(address);
  player.loop = true;
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    release: () => {
      player.pause();
      player.remove();
    },
  };
}
