/*
 * Shows one video as a screen of its own. `useMedium` supplies the playback, `useFullScreen` the
 * orientation, and `VideoStage` draws the result with the title bar given here. The back button
 * works in two steps: in full screen it only turns back, and the next press leaves the screen.
 */
import { StatusBar } from 'expo-status-bar';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation';
import { isIPhoneX, QKColors, statusBarHeight } from '@/common/theme';
import { BlackEdge } from '../header/BlackEdge';
import { PlayerButton } from './PlayerBar';
import { useFullScreen } from './useFullScreen';
import { useMedium } from './useMedium';
import { VideoStage } from './VideoStage';

/**
 * One element for all renders, since it depends on no props. It replaces the turning picture that
 * `VideoStage` shows by default.
 */
const loader = (
  <>
    <ActivityIndicator size="large" color={QKColors.lightText} />
    <Text style={{ color: QKColors.lightText }}>视频加载中</Text>
  </>
);

/** A video on a black screen, in portrait or landscape. Starts at once. */
export function QKFullVideo({ navigation, params }: ScreenProps<'QKFullVideo'>) {
  const medium = useMedium({ url: params.url, watched: true });
  // `turn` takes the wanted state and doesn't flip the current one, hence `turn(!isFullScreen)`
  // for the switch and `turn(false)` for the back button.
  const { area, isFullScreen, turn, onLayout } = useFullScreen();
  return (
    <View ref={area} onLayout={onLayout} style={[styles.page, isFullScreen ? styles.sideways : styles.upright]}>
      <StatusBar style="light" hidden={isFullScreen} />
      <BlackEdge />
      <VideoStage
        medium={medium}
        isFullScreen={isFullScreen}
        showControl
        onSwitch={() => turn(!isFullScreen)}
        loader={loader}
        top={
          <View style={styles.top}>
            <PlayerButton
              picture="player.icon_back"
              label="返回"
              size={26}
              onPress={() => (isFullScreen ? turn(false) : navigation.goBack())}
            />
            <Text style={styles.title}>视频标题</Text>
          </View>
        }
      />
    </View>
  );
}

/**
 * The padding moves with the orientation: above and below when upright, left and right when
 * sideways.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.darkText },
  upright: { paddingTop: statusBarHeight, paddingBottom: isIPhoneX ? 34 : 0 },
  sideways: { paddingHorizontal: isIPhoneX ? statusBarHeight : 0 },
  top: { flexDirection: 'row', alignItems: 'center', height: 50, paddingHorizontal: 4, gap: 8 },
  title: { color: QKColors.lightText, fontSize: 16 },
});
