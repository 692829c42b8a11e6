import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayerStatus, type VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { confirm } from '@/common/dialog';
import { useIsSeen } from '@/common/navigation';
import { onBackground } from '@/platform/appState';
import { keepAwake } from '@/platform/keepAwake';
import { webAddress } from '@/platform/links';
import { type NetworkState, network } from '@/platform/network';

interface Options {
  url: string;
  /** Doesn't start until the user presses play. */
  isStopPlay?: boolean;
  /** The confirmation before playing without Wi-Fi. Absent: no confirmation. */
  question?: string;
  /** Called when the user plays, pauses or seeks. */
  onPlay?: (url: string) => void;
  /** Pauses when the user leaves the app. Absent: can still be heard then. */
  watched?: boolean;
  /** Stays at its last frame at the end. Absent: returns to the start. */
  staysAtEnd?: boolean;
}

/** The player that is playing. Only one plays at a time. */
let sounding: { pause: () => void } | undefined;

/**
 * Plays audio or a video, and pauses it when another screen opens over it. The component renders the video with `view`
 * and `player`, and the controls with the rest.
 */
export function useMedium({ url, isStopPlay = false, question, onPlay, watched = false, staysAtEnd }: Options) {
  const view = useRef<VideoView>(null);
  const player = useVideoPlayer(webAddress(url), (created) => {
    created.staysActiveInBackground = !watched;
  });
  const [isPaused, setPaused] = useState(true);
  const [loading, setLoading] = useState(!isStopPlay);
  const [failed, setFailed] = useState(false);
  const [duration, setDuration] = useState(0);
  const [currentTime, setCurrentTime] = useState(0);
  // Changes of the connection are ignored while the confirmation is open, or after unmount.
  const placed = useRef(false);
  const asking = useRef(false);

  const pause = () => {
    setPaused(true);
    setLoading(false);
    if (placed.current) player.pause();
  };
  const play = () => {
    // Without a URL, the player would load for ever without an error.
    if (!webAddress(url)) {
      pause();
      return setFailed(true);
    }
    setPaused(false);
    setFailed(false);
    // Browsers refuse to play before the first tap, but only the promise of the element itself says so.
    const element = (view.current?.nativeRef as { current?: HTMLVideoElement } | undefined)?.current;
    if (element?.play)
      element.play().catch(() => {
        if (element.error) setFailed(true);
        if (element.paused) pause();
      });
    else player.play();
  };

  const follow = (status: VideoPlayerStatus) => {
    setFailed(status === 'error');
    setLoading(status === 'loading' && !isPaused);
    if (status === 'readyToPlay') setDuration(player.duration || 0);
  };
  useEventListener(player, 'statusChange', ({ status, error }) => {
    if (error) console.warn('视频播放失败', error.message);
    follow(status);
  });
  useEventListener(player, 'timeUpdate', (update) => {
    if (!isPaused) setCurrentTime(update.currentTime);
  });
  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    if (isPlaying) {
      if (sounding !== controls.current) sounding?.pause();
      sounding = controls.current;
      setLoading(false);
      setPaused(false);
    } else if (player.status === 'readyToPlay') {
      // Also paused by a call, another app or the lock screen.
      setPaused(true);
    }
  });
  useEventListener(player, 'playToEnd', () => {
    pause();
    if (staysAtEnd) return setCurrentTime(player.duration);
    player.currentTime = 0;
    setCurrentTime(0);
  });
  const controls = useRef({ pause });
  controls.current.pause = pause;

  const runs = !isPaused && !failed;
  useEffect(() => (runs ? keepAwake() : undefined), [runs]);
  // In browsers, the library's timer for this would outlive the player. A layout effect ends before the player is released.
  useLayoutEffect(() => {
    if (!runs) return;
    player.timeUpdateEventInterval = 0.25;
    return () => {
      player.timeUpdateEventInterval = 0;
    };
  }, [player, runs]);

  const isSeen = useIsSeen();
  const stop = useEffectEvent(pause);
  // Under another screen, it would sound on without a button to stop it.
  useEffect(() => {
    if (!isSeen) stop();
  }, [isSeen]);
  // Phones pause it by themselves, but not under an incoming call or a system menu, and browsers never do.
  useEffect(() => (watched ? onBackground(stop) : undefined), [watched]);

  const onNetwork = useEffectEvent(async ({ type }: NetworkState) => {
    if (!placed.current || asking.current || !isSeen) return;
    if (isStopPlay) return pause();
    if (type === 'wifi') return play();
    pause();
    asking.current = true;
    const goOn = await confirm({ title: '友情提示', message: question });
    asking.current = false;
    if (goOn && placed.current) play();
  });
  const begin = useEffectEvent(() => {
    // A small file can be loaded before the listeners are added.
    if (player.status !== 'idle') follow(player.status);
    if (!isStopPlay && !question) play();
  });
  const asks = !!question;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new URL has a new player
  useEffect(() => {
    placed.current = true;
    let stopListening = () => {};
    if (asks) {
      network.read().then((state) => onNetwork(state));
      stopListening = network.onChange((state) => onNetwork(state));
    }
    begin();
    return () => {
      placed.current = false;
      stopListening();
    };
  }, [player, asks]);

  return {
    view,
    player,
    isPaused,
    loading,
    failed,
    duration,
    currentTime,
    pause,
    play,
    toggle() {
      if (isPaused) play();
      else pause();
      onPlay?.(url);
    },
    seek(seconds: number) {
      player.currentTime = seconds;
      setCurrentTime(seconds);
      if (!isPaused) return;
      play();
      onPlay?.(url);
    },
  };
}

export type Medium = ReturnType<typeof useMedium>;
