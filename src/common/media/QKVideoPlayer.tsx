import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { isIPhoneX, Picture, QKColors, radius, statusBarHeight, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { LightStatusBar } from '../header/LightStatusBar';
import { MusicDisc } from './MusicDisc';
import { PlayerButton } from './PlayerBar';
import { useMedium } from './useMedium';
import { VideoStage } from './VideoStage';

interface Props {
  videoURL: string;
  videoTitle?: string;
  /** Shown while `infoType` is 3. */
  videoCover?: string;
  /** 3: something that is heard rather than watched. */
  infoType?: number | string;
  width: number;
  height: number;
  isFullScreen?: boolean;
  /** Has a full-screen switch, which calls `onChangeOrientation`. */
  isShowPlayandFullScreen?: boolean;
  isReturnBackIco?: boolean;
  /** Waits for the user to press play and asks nothing about the connection. */
  isStopPlay?: boolean;
  onPlay?: (url: string) => void;
  onChangeOrientation?: (isFullScreen: boolean) => void;
  onTapBackButton?: () => void;
}

const HEARD = 3;
const question = '当前网络无Wi-Fi，继续播放可能会被运营商收取流量费用!';

/** The video player. Its owner says how large it is and what full screen means. */
export function QKVideoPlayer(props: Props) {
  const { width, height, isFullScreen = false, isReturnBackIco = true, isStopPlay, videoCover } = props;
  const medium = useMedium({ url: props.videoURL, isStopPlay, question: QKI18n.get(question), onPlay: props.onPlay });
  const heard = Number(props.infoType) === HEARD;
  const back = () => (isFullScreen ? props.onChangeOrientation?.(true) : props.onTapBackButton?.());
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

const Cover = ({ address }: { address?: string }) =>
  address ? (
    <Image source={{ uri: address }} style={StyleSheet.absoluteFill} contentFit="cover" />
  ) : (
    <View style={[StyleSheet.absoluteFill, styles.noCover]}>
      <Picture name="icons.defautUser" size={96} />
    </View>
  );

const styles = StyleSheet.create({
  box: { backgroundColor: QKColors.darkText },
  top: { flexDirection: 'row', alignItems: 'center', height: 50, paddingHorizontal: 4 },
  title: { flex: 1, color: QKColors.lightText, fontSize: 16, marginRight: 16 },
  // On a ground of its own: a white arrow is lost in a bright picture.
  back: {
    borderRadius: radius.round,
    backgroundColor: tone.mask,
    position: 'absolute',
    left: 5,
    top: statusBarHeight === 20 ? 24 : 5,
  },
  noCover: { alignItems: 'center', justifyContent: 'center', backgroundColor: QKColors.inactiveText },
});
