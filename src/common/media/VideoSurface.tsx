import { VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';
import type { useMedium } from './useMedium';

/** A video without controls. Fills its parent. */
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

// In browsers, a video needs an explicit size.
const styles = StyleSheet.create({ video: { position: 'absolute', width: '100%', height: '100%' } });
