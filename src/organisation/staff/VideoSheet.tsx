/*
 * Shows a title bar with a close button and, below it, a player sized to the window. The sheet
 * doesn't know whether it is open: its parent draws it while there is an address and removes it on
 * onClose.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Tap } from '@/common/controls';
import { MediaPlayer } from '@/common/media';
import { Picture, QKColors, radius } from '@/common/theme';

interface Props {
  url: string;
  onClose: () => void;
}

/** The space above the player, for its title and for a tap that closes the sheet. */
const ABOVE = 150;

/** Plays a video in a sheet above a form. */
export function VideoSheet({ url, onClose }: Props) {
  // Follows a rotation of the device. In a window 800 high the player gets 650, and with the bar
  // of 50 there remain 100 free above the sheet.
  const { height } = useWindowDimensions();
  return (
    <View style={styles.sheet}>
      <View style={styles.bar}>
        <Text style={styles.title} role="heading">
          视频播放
        </Text>
        <Tap aria-label="关闭" style={styles.close} onPress={onClose}>
          <Picture name="icons.close" size={18} />
        </Tap>
      </View>
      <MediaPlayer
        url={url}
        watched
        videoHeight={height - ABOVE}
        isShowPlayandFullScreen={false}
        isReturnBackIco={false}
      />
    </View>
  );
}

/**
 * The close button is placed absolutely, so that the title stays centred on the full width.
 */
const styles = StyleSheet.create({
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
  },
  bar: { height: 50, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 17, color: QKColors.default_color },
  close: { position: 'absolute', right: 0, width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
});
