import { onModuleEvent, ownModule } from './ownModule';

export interface NowPlaying {
  title?: string;
  artist?: string;
  artwork?: string;
  album: string;
  color: number;
  colorized: boolean;
}

export interface Playback {
  state: 'playing' | 'paused' | 'error';
  /** Whole seconds. */
  elapsedTime: number;
  duration: number;
}

interface MediaControlsModule {
  enableBackgroundMode(on: boolean): void;
  enableControl(name: string, on: boolean): void;
  setNowPlaying(record: NowPlaying): void;
  updatePlayback(playback: Playback): void;
  stopControl(): void;
  resetNowPlaying(): void;
}

const OFFERED = ['play', 'pause'] as const;
const WITHHELD = [
  ...['stop', 'seek', 'changePlaybackPosition', 'nextTrack', 'previousTrack', 'skipForward', 'skipBackward'],
  ...['setRating', 'volume', 'remoteVolume'],
];

// null in browsers: they show the player of an iframe on the lock screen by themselves.
const native = ownModule<MediaControlsModule>('MediaControls');

/** The media controls on the lock screen, for players that don't set them, such as those in web pages. */
export const mediaControls = {
  /** Shows play and pause. Returns the function that removes them, or undefined if there are no such controls. */
  show(onCommand: (command: 'play' | 'pause') => void): (() => void) | undefined {
    if (!native) return undefined;
    native.enableBackgroundMode(true);
    for (const name of WITHHELD) native.enableControl(name, false);
    for (const name of OFFERED) native.enableControl(name, true);
    const ends = OFFERED.map((command) => onModuleEvent(native, command, () => onCommand(command)));
    return () => {
      for (const end of ends) end();
      native.stopControl();
      native.resetNowPlaying();
    };
  },
  setNowPlaying: (record: NowPlaying) => native?.setNowPlaying(record),
  updatePlayback: (playback: Playback) => native?.updatePlayback(playback),
};
