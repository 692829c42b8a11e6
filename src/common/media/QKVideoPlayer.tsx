/*
 * Wraps `VideoStage` for parents that embed a video or an audio in a page of their own. Playback
 * comes from `useMedium`, while size and full screen belong to the parent: this component only
 * reports presses through `onChangeOrientation` and `onTapBackButton`. For audio it lays a cover
 * and a disc over the video surface, and the disc starts and pauses the same medium.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIPhoneX, Picture, QKColors, radius, statusBarHeight, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { LightStatusBar } from '../header/LightStatusBar';
import { MusicDisc } from './MusicDisc';
import { PlayerButton } from './PlayerBar';
import { ServerPicture } from './ServerPicture';
import { useMedium } from './useMedium';
import { VideoStage } from './VideoStage';

interface Props {
  videoURL: string;
  videoTitle?: string;
  /** The cover if `infoType` is 3. */
  videoCover?: string;
  /** 3: audio. */
  infoType?: number | string;
  /**
   * Size of the whole box. The side padding in full screen is taken from this width and isn't
   * added to it.
   */
  width: number;
  height: number;
  isFullScreen?: boolean;
  /** Shows a full-screen button, which calls `onChangeOrientation`. */
  isShowPlayandFullScreen?: boolean;
  isReturnBackIco?: boolean;
  /** Doesn't start until the user presses play, and doesn't ask about mobile data. */
  isStopPlay?: boolean;
  /** Pauses when the user leaves the app. */
  watched?: boolean;
  onPlay?: (url: string) => void;
  /**
   * Gets the state at the time of the press, not the wanted one: `true` means that the player is
   * in full screen and should leave it.
   */
  onChangeOrientation?: (isFullScreen: boolean) => void;
  onTapBackButton?: () => void;
}

const HEARD = 3;
const question = '当前网络无Wi-Fi，继续播放可能会被运营商收取流量费用!';

/** The video player. The parent sets its size and handles full screen. */
export function QKVideoPlayer(props: Props) {
  const {
    width,
    height,
    isFullScreen = false,
    isReturnBackIco = true,
    isStopPlay,
    watched,
    onPlay,
    videoCover,
  } = props;
  const medium = useMedium({ url: props.videoURL, isStopPlay, watched, question: QKI18n.get(question), onPlay });
  // `Number()` lets both 3 and '3' count as audio. An absent `infoType` becomes NaN, which equals
  // nothing, so it's treated as video.
  const heard = Number(props.infoType) === HEARD;
  // In full screen, back only asks the parent to leave it. The callback for closing is reached
  // from the small player alone.
  const back = () => (isFullScreen ? props.onChangeOrientation?.(true) : props.onTapBackButton?.());
  // Used in one of two places: in full screen inside the top bar, which hides with the controls,
  // otherwise in the corner, where it stays visible.
  const backButton = isReturnBackIco && <PlayerButton picture="player.icon_back" label="返回" onPress={back} />;
  return (
    <View style={[styles.box, { width, height }, isFullScreen && isIPhoneX && { paddingHorizontal: statusBarHeight }]}>
      {isFullScreen && <LightStatusBar />}
      <VideoStage
        medium={medium}
        isFullScreen={isFullScreen}
        onSwitch={props.isShowPlayandFullScreen ? () => props.onChangeOrientation?.(isFullScreen) : undefined}
        cover={heard && <Cover address={videoCover} />}
        middle={heard && <MusicDisc startPause={medium.toggle} />}
        top={
          isFullScreen && (
            <View style={styles.top}>
              {backButton}
              <Text style={styles.title} numberOfLines={1}>
                {props.videoTitle}
              </Text>
            </View>
          )
        }
      />
      {!isFullScreen && backButton && <View style={styles.back}>{backButton}</View>}
    </View>
  );
}

/**
 * Falls back to an icon when the address is absent or empty, so that audio doesn't show an empty
 * black surface.
 */
const Cover = ({ address }: { address?: string }) =>
  address ? (
    <ServerPicture uri={address} />
  ) : (
    <View style={[StyleSheet.absoluteFill, styles.noCover]}>
      <Picture name="icons.defautUser" size={96} />
    </View>
  );

const styles = StyleSheet.create({
  box: { backgroundColor: QKColors.darkText },
  top: { flexDirection: 'row', alignItems: 'center', height: 50, paddingHorizontal: 4 },
  title: { flex: 1, color: QKColors.lightText, fontSize: 16, marginRight: 16 },
  // Has a background, since a white arrow can't be seen on a bright picture.
  back: {
    borderRadius: radius.round,
    backgroundColor: tone.mask,
    position: 'absolute',
    left: 5,
    top: statusBarHeight === 20 ? 24 : 5,
  },
  noCover: { alignItems: 'center', justifyContent: 'center', backgroundColor: QKColors.inactiveText },
});
