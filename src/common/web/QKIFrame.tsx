import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, QKColors } from '@/common/theme';
import { WebPage } from './WebPage';

/** A web page, either with a header and title, or only with a button to close it. */
export function QKIFrame({ navigation, params }: ScreenProps<'QKIFrame'>) {
  const { url, title, showHeader } = params.iframeInfo;
  const { top } = useSafeAreaInsets();
  useHeader({ title, shown: showHeader });
  return (
    <View style={[styles.page, !showHeader && { paddingTop: top }]}>
      <WebPage url={url} />
      {!showHeader && (
        <Pressable
          role="button"
          aria-label="关闭"
          onPress={() => navigation.goBack()}
          style={[styles.close, { top: top + 20 }]}
          hitSlop={7}
        >
          <Picture name="player.close" size={30} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  close: { position: 'absolute', right: 5 },
});
