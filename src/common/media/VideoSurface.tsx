import { VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';
import type { useMedium } from './useMedium';

/** The picture of a video, filling its parent, without any controls. */
export const VideoSurface = ({ medium }: { medium: Pick<ReturnType<typeof useMedium>, 'view' | 'player'> }) => (
  <VideoView
    ref={medium.view}
    player={medium.player}
    style={styles.video}
    contentFit="contain"
    nativeControls={false}
    playsInline
  />
);

// Browsers draw a video in its own size unless told the size itself.
const styles = StyleSheet.create({ video: { position: 'absolute', width: '100%', height: '100%' } });
