/*
 * Plays `videoURL` through a video view that is mounted but can't be seen, next to controls of its
 * own. `useMedium` supplies the player and its state, which the button, the disc and the progress
 * bar share. `isPaused` chooses between play button and disc, and both call the same `toggle`.
 */
import { VideoView } from 'expo-video';
import { StyleSheet, View } from 'react-native';
import { QKColors, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { MusicDisc } from './MusicDisc';
import { PlayerButton, Progress } from './PlayerBar';
import { useMedium } from './useMedium';

interface Props {
  videoURL: string;
  isStopPlay?: boolean;
  onPlay?: (url: string) => void;
}

/**
 * Looked up with `QKI18n.get` on each render, not once when the module loads.
 */
const question = '您现在所处环境为非Wi-Fi状态，确定使用流量继续播放吗？';

/** An audio player: play button, times and slider in a row. */
export function AudioPlayer({ videoURL, isStopPlay, onPlay }: Props) {
  const medium = useMedium({ url: videoURL, isStopPlay, question: QKI18n.get(question), onPlay });
  return (
    <View style={styles.band}>
      {/* Browsers only play elements that are in the page. */}
      <VideoView
        ref={medium.view}
        player={medium.player}
        style={styles.unseen}
        nativeControls={false}
        playsInline
        pointerEvents="none"
      />
      <View style={styles.control}>
        {medium.isPaused ? (
          <PlayerButton picture="player.icon_video_play" label="播放" size={28} onPress={medium.toggle} />
        ) : (
          <MusicDisc startPause={medium.toggle} size={28} />
        )}
      </View>
      <Progress medium={medium} color={medium.failed ? tone.danger : QKColors.default_color} />
    </View>
  );
}

/**
 * `unseen` keeps the video view mounted, but transparent and one point in size. Being absolute, it
 * takes up neither width nor a gap in the row.
 */
const styles = StyleSheet.create({
  band: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingRight: 12,
    backgroundColor: QKColors.whiteBackground,
    borderWidth: 1,
    borderColor: QKColors.splitlineColor,
  },
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
  control: { width: 48, alignItems: 'center' },
});
