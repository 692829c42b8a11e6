import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { useIsSeen } from '@/common/navigation';
import { QKColors, QKWHs } from '@/common/theme';
import { WebPage, type WebPageHandle } from '@/common/web';
import { env } from '@/core/config';
import type { VideoPlayAuth } from './records';

const defaultVideoHeight = (QKWHs.width_window * 9) / 16;

/** How long the page takes to set up its player after loading. */
const READY_AFTER_MS = 500;

const STOP = JSON.stringify({ type: 'stop' });

interface Props {
  videoAuthInfo?: VideoPlayAuth;
  /** 2 video, 3 audio. */
  infoType: number;
}

const idOf = ({ vid, VideoMeta }: VideoPlayAuth) => vid || VideoMeta?.VideoId;

/**
 * Plays a video or recording of the video service in the player page. A new authorisation for the same one doesn't
 * interrupt it: records load again after a comment, for example.
 */
export const WebPageVideoPlayer = ({ videoAuthInfo, infoType }: Props) => (
  <View style={styles.region}>
    {videoAuthInfo ? (
      <PlayerPage key={idOf(videoAuthInfo)} videoAuthInfo={videoAuthInfo} infoType={infoType} />
    ) : (
      <Text style={styles.missing}>暂时无法播放</Text>
    )}
  </View>
);

function PlayerPage({ videoAuthInfo, infoType }: Required<Props>) {
  const page = useRef<WebPageHandle>(null);
  const [loads, setLoads] = useState(0);
  const [waited, setWaited] = useState(false);
  const [loaded, setLoaded] = useState(false);

  useEffect(() => {
    if (loads === 0) return;
    const timer = setTimeout(() => setWaited(true), READY_AFTER_MS);
    return () => clearTimeout(timer);
  }, [loads]);

  const play = useEffectEvent(() => {
    const { PlayAuth, VideoMeta } = videoAuthInfo;
    const message = {
      vid: idOf(videoAuthInfo),
      playauth: PlayAuth,
      cover: VideoMeta?.CoverURL,
      infoType,
      videoHeight: defaultVideoHeight,
    };
    page.current?.postMessage(JSON.stringify(message));
  });
  // A message sent before the page is ready would be lost.
  const ready = waited && loaded;
  useEffect(() => {
    if (ready) play();
  }, [ready]);

  const isSeen = useIsSeen();
  useEffect(() => {
    // On phones, every web page is paused then.
    if (!isSeen && Platform.OS === 'web') page.current?.postMessage(STOP);
  }, [isSeen]);

  // On iOS the sound would continue after unmounting. Only a layout effect's cleanup still finds the web view.
  useLayoutEffect(
    () => () => {
      if (Platform.OS === 'ios') page.current?.postMessage(STOP);
    },
    [],
  );

  return (
    <WebPage
      ref={page}
      url={env.studyPlayerUrl}
      confidential
      onLoadStart={() => {
        setLoads((count) => count + 1);
        setWaited(false);
        setLoaded(false);
      }}
      onLoadEnd={() => setLoaded(true)}
    />
  );
}

const styles = StyleSheet.create({
  region: {
    alignSelf: 'stretch',
    height: defaultVideoHeight,
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: QKColors.darkText,
  },
  missing: { fontSize: 14, textAlign: 'center', color: QKColors.lightText },
});
