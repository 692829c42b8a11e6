/*
 * Stacks a video, an optional cover, a touch area, a middle layer and the control bars, in that
 * order. The medium comes from the parent, and the only state kept here is whether the bars are
 * shown. A tap on the video changes just that, while playing and pausing goes through the local
 * `toggle`.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space } from '@/common/theme';
import { PlayerBar } from './PlayerBar';
import { Turning } from './Turning';
import type { Medium } from './useMedium';
import { VideoSurface } from './VideoSurface';

interface Props {
  medium: Medium;
  isFullScreen: boolean;
  onSwitch?: () => void;
  /** Covers the video: the cover of audio. */
  cover?: ReactNode;
  /** Shown in the middle while it plays. */
  middle?: ReactNode;
  /** The bar at the top, shown together with the controls. */
  top?: ReactNode;
  /** Shows the controls at first. */
  showControl?: boolean;
  /**
   * Replaces the turning picture while the medium loads.
   */
  loader?: ReactNode;
}

const LOADER_MS = 1500;
const turningLoader = (
  <Turning every={LOADER_MS}>
    <Picture name="player.loader_icon" size={44} />
  </Turning>
);

/** A video with its controls, which a tap shows and hides. Fills its parent. */
export function VideoStage(props: Props) {
  const { medium, isFullScreen, onSwitch, cover, middle, top, loader = turningLoader } = props;
  // The prop only sets the first value: changing it later has no effect.
  const [isShowControl, setShowControl] = useState(props.showControl ?? false);
  // Used by the large play button and, in place of `medium.toggle`, by the bar, so both behave
  // alike.
  const toggle = () => {
    // `isPaused` is still the state before the switch. Starting therefore shows the bars, and
    // pausing hides them, leaving the large play button as the way to go on.
    setShowControl(medium.isPaused);
    medium.toggle();
  };
  return (
    <View style={styles.stage}>
      <VideoSurface medium={medium} />
      {cover}
      <Pressable
        role="button"
        aria-label="视频"
        style={[styles.touch, medium.isPaused && styles.dimmed]}
        onPress={() => setShowControl(!isShowControl)}
      />
      <View style={styles.middle} pointerEvents="box-none">
        {medium.failed ? (
          <Text style={styles.failed}>视频播放失败</Text>
        ) : medium.loading ? (
          loader
        ) : (
          !medium.isPaused && middle
        )}
        {medium.isPaused && (
          <Pressable role="button" aria-label="播放" onPress={toggle}>
            <Picture name="player.icon_video_play" size={58} />
          </Pressable>
        )}
      </View>
      {isShowControl && (
        <View style={styles.foot}>
          <PlayerBar medium={{ ...medium, toggle }} onSwitch={onSwitch} isFullScreen={isFullScreen} />
        </View>
      )}
      {isShowControl && top && <View style={styles.head}>{top}</View>}
    </View>
  );
}

/**
 * Runs from top to bottom. The foot darkens downwards and the head upwards, so light controls can
 * be read on a bright picture.
 */
const shade = (from: string, to: string) => ({
  experimental_backgroundImage: `linear-gradient(${from}, ${to})`,
});

/**
 * `middle` fills the stage above `touch`, but its 'box-none' lets taps beside its content through
 * to the touch area.
 */
const styles = StyleSheet.create({
  stage: { flex: 1, overflow: 'hidden', backgroundColor: QKColors.darkText },
  touch: { ...StyleSheet.absoluteFill },
  dimmed: { backgroundColor: 'rgba(0,0,0,0.2)' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: space.m },
  failed: { color: QKColors.lightText },
  foot: { position: 'absolute', bottom: 0, left: 0, right: 0, ...shade('rgba(0,0,0,0)', 'rgba(0,0,0,0.7)') },
  head: { position: 'absolute', top: 0, left: 0, right: 0, ...shade('rgba(0,0,0,0.7)', 'rgba(0,0,0,0)') },
});
