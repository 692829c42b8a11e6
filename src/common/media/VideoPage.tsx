/*
 * Plays one video over the whole page, with a bar at the top and one at the bottom that slide away
 * together. `useMedium` supplies the playback, `useFullScreen` the orientation, and
 * `useHidingControls` decides when the bars are visible. The pressable area in the middle lies
 * below both bars and takes the taps beside them, or on the whole page once they're hidden.
 */
import { StatusBar } from 'expo-status-bar';
import { useEffect, useRef, useState } from 'react';
import { Animated, Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { BlackEdge } from '../header/BlackEdge';
import { formatTime } from './formatTime';
import { PlayerButton } from './PlayerBar';
import { Slider } from './Slider';
import { Turning } from './Turning';
import { useFullScreen } from './useFullScreen';
import { useMedium } from './useMedium';
import { VideoSurface } from './VideoSurface';

const HIDE_MS = 15_000;
const DOUBLE_TAP_MS = 300;
const LOADER_MS = 1500;
/**
 * Slightly more than the height of a bar, which is 56.
 */
const SLIDE = 60;

/**
 * Cuts off the first three characters, so `00:01:05` becomes `01:05`.
 */
const clock = (seconds: number) => formatTime(seconds).slice('00:'.length);

/** Controls that hide after a while, but not before the video has loaded or while a slider is dragged. */
function useHidingControls(loaded: boolean) {
  const [shown, setShown] = useState(true);
  const [held, setHeld] = useState(false);
  // The number itself isn't used. Its change makes the effect below run again.
  const [presses, setPresses] = useState(0);
  const [opacity] = useState(() => new Animated.Value(1));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each press restarts the timer
  useEffect(() => {
    // The cleanup drops the old timer whenever one of the dependencies changes, so the user gets
    // the full 15 seconds again after a press or a drag.
    if (!shown || held || !loaded) return;
    const timer = setTimeout(() => setShown(false), HIDE_MS);
    return () => clearTimeout(timer);
  }, [shown, held, loaded, presses]);
  useEffect(() => {
    // Starts from the current opacity, so a tap halfway through turns the movement round without a
    // jump.
    Animated.timing(opacity, { toValue: Number(shown), duration: 250, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [shown, opacity]);
  return {
    shown,
    setHeld,
    toggle: () => setShown((was) => !was),
    // Wraps the action of a button, so that using the controls keeps them visible for longer.
    pressing: (act: () => void) => () => {
      setPresses((count) => count + 1);
      act();
    },
    // Ties the position to the opacity: with `away` at -60, a bar at opacity 0.5 is 30 above its
    // place, and at 1 it's in place.
    slidingTo: (away: number) => ({
      opacity,
      transform: [{ translateY: opacity.interpolate({ inputRange: [0, 1], outputRange: [away, 0] }) }],
    }),
  };
}

/** A full-screen video with volume, slider and full-screen button. Starts at once. */
export function VideoPage({ source, onClose }: { source: string; onClose: () => void }) {
  const insets = useSafeAreaInsets();
  const medium = useMedium({ url: source, watched: true, staysAtEnd: true });
  const { area, isFullScreen, turn, onLayout } = useFullScreen(true, { closes: true });
  const { currentTime, duration, isPaused } = medium;
  // The duration is 0 until the video has loaded, so it doubles as the sign for that.
  const { shown, setHeld, toggle, pressing, slidingTo } = useHidingControls(duration > 0);
  const [volume, setVolume] = useState(1);
  const [showsRest, setShowsRest] = useState(true);
  const lastTap = useRef(0);
  // An empty address counts as a failure at once, without waiting for the player.
  const failed = medium.failed || !source;

  const tap = () => {
    const isSecond = Date.now() - lastTap.current < DOUBLE_TAP_MS;
    // The reset to 0 keeps a third quick tap from counting as another double tap. With taps at 0,
    // 200 and 350 ms, the second switches full screen and the third starts a new pair.
    lastTap.current = isSecond ? 0 : Date.now();
    // Runs for both taps of a pair, so a double tap leaves the controls as they were and a single
    // tap needn't wait to see whether another follows.
    toggle();
    if (isSecond) turn(!isFullScreen);
  };
  const seek = (seconds: number) => {
    medium.seek(seconds);
    // Dragging to the very end also pauses, which `playOrPause` then treats as a finished video.
    if (seconds >= duration) medium.pause();
  };
  // At the end, play goes back to the beginning. The check of `duration` matters before loading,
  // when 0 of 0 would look like the end.
  const playOrPause = () => (isPaused && duration > 0 && currentTime >= duration ? medium.seek(0) : medium.toggle());
  const changeVolume = (level: number) => {
    medium.player.volume = level;
    // Setting the player's property doesn't render anything, so this copy moves the slider and
    // changes the icon.
    setVolume(level);
  };
  // The bars reach the screen edges, and only their content keeps clear of the insets.
  const row = { paddingLeft: insets.left + space.xs, paddingRight: insets.right + space.xs };
  // Hidden bars are transparent but still there. Without 'none' they'd catch taps meant for the
  // video.
  const touches = shown ? 'auto' : 'none';

  return (
    <View ref={area} onLayout={onLayout} style={styles.page}>
      <StatusBar hidden />
      <BlackEdge />
      <VideoSurface medium={medium} />
      <Pressable role="button" aria-label="视频" style={[styles.middle, failed && styles.dimmed]} onPress={tap}>
        {failed && <Picture name="player.error" />}
        {failed && <Text style={styles.text}>Video unavailable</Text>}
        {!failed && medium.loading && (
          <Turning every={LOADER_MS}>
            <Picture name="player.loader_icon" size={44} />
          </Turning>
        )}
      </Pressable>
      <Animated.View style={[styles.row, row, { top: insets.top }, slidingTo(-SLIDE)]} pointerEvents={touches}>
        <PlayerButton picture="player.icon_back" label="返回" onPress={onClose} />
        <View style={styles.gap} />
        <Picture name={volume > 0 ? 'player.volume' : 'player.muted'} size={18} />
        <View style={styles.volume}>
          <Slider value={volume} max={1} step={0.1} onChange={changeVolume} onHold={setHeld} label="音量" />
        </View>
        <PlayerButton
          picture={isFullScreen ? 'player.icon_control_shrink_screen' : 'player.icon_control_full_screen'}
          label={isFullScreen ? '退出全屏' : '全屏'}
          onPress={pressing(() => turn(!isFullScreen))}
        />
      </Animated.View>
      <Animated.View style={[styles.row, row, { bottom: insets.bottom }, slidingTo(SLIDE)]} pointerEvents={touches}>
        <PlayerButton
          picture={isPaused ? 'player.icon_control_play' : 'player.icon_control_pause'}
          label={isPaused ? '播放' : '暂停'}
          onPress={pressing(playOrPause)}
        />
        <Slider value={currentTime} max={duration} onChange={seek} onHold={setHeld} label="播放进度" />
        <Pressable role="button" style={styles.time} onPress={pressing(() => setShowsRest(!showsRest))}>
          <Text style={styles.text}>
            {showsRest ? `-${clock(Math.max(0, duration - currentTime))}` : clock(currentTime)}
          </Text>
        </Pressable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: QKColors.darkText },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: space.m },
  dimmed: { backgroundColor: tone.mask },
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    backgroundColor: tone.mask,
  },
  gap: { flex: 1 },
  volume: { width: 150, flexDirection: 'row' },
  time: { width: 60, height: 44, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: QKColors.lightText, fontVariant: ['tabular-nums'] },
});
