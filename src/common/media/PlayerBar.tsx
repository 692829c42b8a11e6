/*
 * Lays out a row of playback controls for a medium that the caller owns. No state is held here:
 * presses go out through `medium.toggle`, `medium.seek` and `onSwitch`, and the new look comes
 * back as changed props. `PlayerButton` and `Progress` are exported too, so that other screens can
 * build their own bars from them.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName, QKColors } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { formatTime } from './formatTime';
import { Slider } from './Slider';
import type { Medium } from './useMedium';

interface ButtonProps {
  picture: PictureName;
  label: string;
  onPress: () => void;
  size?: number;
}

/**
 * `label` is translated here, so callers pass the key and not a translated text.
 */
export const PlayerButton = ({ picture, label, onPress, size = 22 }: ButtonProps) => (
  <Pressable role="button" aria-label={QKI18n.get(label)} onPress={onPress} style={styles.button}>
    <Picture name={picture} size={size} />
  </Pressable>
);

interface Props {
  medium: Medium;
  /** Enters or leaves full screen. Absent: no such button. */
  onSwitch?: () => void;
  /**
   * Only picks the icon and label of the switch button, so it has no effect without `onSwitch`.
   */
  isFullScreen?: boolean;
}

/** Play button, times, slider and full-screen button, in light colours over a video. */
export const PlayerBar = ({ medium, onSwitch, isFullScreen }: Props) => (
  <View style={styles.bar}>
    <PlayerButton
      picture={medium.isPaused ? 'player.icon_control_play' : 'player.icon_control_pause'}
      label={medium.isPaused ? '播放' : '暂停'}
      onPress={medium.toggle}
    />
    <Progress medium={medium} color={QKColors.lightText} />
    {onSwitch && (
      <PlayerButton
        picture={isFullScreen ? 'player.icon_control_shrink_screen' : 'player.icon_control_full_screen'}
        label={isFullScreen ? '退出全屏' : '全屏'}
        onPress={onSwitch}
      />
    )}
  </View>
);

/**
 * Returns a fragment, so the parent has to be a row: the slider then takes the width that the two
 * times leave.
 */
export function Progress({ medium, color }: { medium: Medium; color: string }) {
  const time = (seconds: number) => <Text style={[styles.time, { color }]}>{formatTime(seconds)}</Text>;
  return (
    <>
      {time(medium.currentTime)}
      <Slider value={medium.currentTime} max={medium.duration} onChange={medium.seek} label="播放进度" />
      {time(medium.duration)}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 50, paddingHorizontal: 4, gap: 6 },
  button: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  time: { fontSize: 13, fontVariant: ['tabular-nums'] },
});
