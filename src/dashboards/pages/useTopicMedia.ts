import { type RefObject, useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { explainPermission } from '@/common/dialog';
import type { PageMessage, WebPageHandle } from '@/common/web';
import { env } from '@/core/config';
import { pipSupport, RNPip } from '@/core/media';
import type { RootState } from '@/core/store';
import { webAddress } from '@/platform/links';
import { mediaControls, type Playback } from '@/platform/mediaControls';
import { permissions } from '@/platform/permissions';

const STATES = new Map<string, Playback['state']>([
  ['video-play', 'playing'],
  ['video-pause', 'paused'],
  ['video-ended', 'paused'],
  ['video-error', 'error'],
]);

const WHITE = 0xffffff;

const wholeSeconds = (time: unknown) => Number.parseInt(String(time), 10) || 0;

const wantsSmallWindow = (state: RootState) => pipSupport.isPIP && state.user.pip;

/**
 * Ends the media controls of the previous topic. Its screen unmounts only after the next topic has opened, and must not
 * end the controls of that one.
 */
let endFormerTopic: (() => void) | undefined;

/**
 * Shows the page's player on the lock screen. For users who prefer it, a playing video continues in a small window
 * after the screen closes. Returns the handler for the page's messages.
 */
export function useTopicMedia(page: RefObject<WebPageHandle | null>) {
  const store = useStore<RootState>();
  const initMusicControl = useRef(false);
  /** The playing video: its position, and when that was reported. */
  const video = useRef<{ initVideoUrl: string; videoTime: number; at: number }>(undefined);

  useEffect(() => {
    let open = true;
    let removeControls: (() => void) | undefined;
    const setupMusicControl = async () => {
      initMusicControl.current = true;
      removeControls = mediaControls.show((command) =>
        page.current?.runScript(`if (window.MusicPlayer) window.MusicPlayer.${command}();`),
      );
      if (!removeControls) return;
      const isNotificationPermissionGranted = await permissions.notifications();
      if (open && !isNotificationPermissionGranted) explainPermission(0, permissions.openSettings);
    };
    endFormerTopic?.();
    if (wantsSmallWindow(store.getState())) RNPip.closeVideoPiP();
    else setupMusicControl();
    const end = () => {
      if (!open) return;
      open = false;
      initMusicControl.current = false;
      removeControls?.();
    };
    endFormerTopic = end;
    return () => {
      const state = store.getState();
      const goesOn = open && state.user.isLoggedIn && wantsSmallWindow(state);
      end();
      if (!video.current || !goesOn) return;
      const { initVideoUrl, videoTime, at } = video.current;
      RNPip.openVideoPiP(initVideoUrl, (videoTime + Math.floor((Date.now() - at) / 1000)) * 1000);
    };
  }, [page, store]);

  return ({ type, infoData }: PageMessage) => {
    const state = STATES.get(type);
    if (!state || !infoData) return;
    const { videoUrl, duration, currentTime, isInit, title, anchor, poster } = infoData;
    const elapsedTime = wholeSeconds(currentTime);
    if (state !== 'playing') video.current = undefined;
    else if (typeof duration === 'number') {
      const url = webAddress(String(videoUrl));
      video.current = url ? { initVideoUrl: url, videoTime: elapsedTime, at: Date.now() } : undefined;
    }
    if (!initMusicControl.current || wantsSmallWindow(store.getState())) return;
    if (state === 'playing' && !isInit) {
      const look = { album: env.appName, color: WHITE, colorized: true };
      mediaControls.setNowPlaying({ title, artist: anchor, artwork: poster, ...look });
    } else mediaControls.updatePlayback({ state, elapsedTime, duration: wholeSeconds(duration) });
  };
}
