import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/common/navigation';
import { QKColors, QKWHs } from '@/common/theme';
import { AudioPlayer } from './AudioPlayer';
import { QKVideoPlayer } from './QKVideoPlayer';
import { useFullScreen } from './useFullScreen';

interface Props {
  url: string;
  title?: string;
  /** The cover for audio (`infoType` 3). */
  videoCover?: string;
  /** 4: audio, shown as a row of controls. Any other value: a video. */
  infoType?: number | string;
  /** true: has a full-screen button. false: never full screen. Absent: full screen while the phone is in landscape. */
  isShowPlayandFullScreen?: boolean;
  isReturnBackIco?: boolean;
  /** Doesn't start until the user presses play. */
  isStopPlay?: boolean;
  /** Pauses when the user leaves the app. For videos. */
  watched?: boolean;
  /** Leaves space above the video for the notch. */
  iphoneX?: boolean;
  videoWidth?: number;
  /** The height when not in full screen; by default 9/16 of the width. */
  videoHeight?: number;
  onPlay?: (url: string) => void;
  /** Shown below a video. */
  children?: ReactNode;
}

const SOUND = 4;

/** A video or audio player within a screen. Starting one pauses any other. */
export function MediaPlayer(props: Props) {
  const { url, isStopPlay, onPlay } = props;
  if (Number(props.infoType) === SOUND) return <AudioPlayer videoURL={url} isStopPlay={isStopPlay} onPlay={onPlay} />;
  return <EmbeddedVideo {...props} />;
}

function EmbeddedVideo({
  url,
  title,
  children,
  iphoneX,
  videoWidth,
  videoHeight,
  isShowPlayandFullScreen,
  ...props
}: Props) {
  const navigation = useNavigation();
  const tracks = isShowPlayandFullScreen !== false;
  const { area, size, isFullScreen, turn, onLayout } = useFullScreen(tracks);
  const width = size?.width ?? videoWidth ?? QKWHs.width_window;
  return (
    <View ref={area} style={[styles.area, tracks && styles.filling]} onLayout={onLayout}>
      {iphoneX && !isFullScreen && <View style={styles.notch} />}
      <QKVideoPlayer
        {...props}
        videoURL={url}
        videoTitle={title}
        width={width}
        height={size && isFullScreen ? size.height : (videoHeight ?? (9 * width) / 16)}
        isFullScreen={isFullScreen}
        isShowPlayandFullScreen={isShowPlayandFullScreen}
        onChangeOrientation={(full) => turn(!full)}
        onTapBackButton={() => navigation.goBack()}
      />
      {!isFullScreen && children}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { backgroundColor: QKColors.whiteBackground },
  filling: { flex: 1 },
  notch: { height: 34, backgroundColor: QKColors.darkText },
});
