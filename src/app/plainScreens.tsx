/*
 * Two full-page placeholders, one while a screen is being fetched and one for when there is none
 * to show. In the second, `built` decides the texts as well as what the single button does, so
 * they must change together.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';

export function LoadingScreen() {
  return (
    <View style={styles.page}>
      <ActivityIndicator color={QKColors.AppMainColor} accessibilityLabel="加载中" />
    </View>
  );
}

interface UnavailableProps {
  /** The screen exists but could not be fetched; else it is still to come. */
  built: boolean;
  /**
   * Called by the button only when `built` is true, where the label offers another try.
   */
  onRetry: () => void;
  /**
   * Called by the button only when `built` is false, since trying again could not bring up a
   * screen that doesn't exist.
   */
  onBack: () => void;
}

export function UnavailableScreen({ built, onRetry, onBack }: UnavailableProps) {
  return (
    <View style={styles.page}>
      <Text style={styles.title}>{built ? '页面加载失败' : '功能建设中'}</Text>
      <Text style={styles.text}>{built ? '请检查网络后重试' : '此功能即将开放，敬请期待'}</Text>
      <Pressable accessibilityRole="button" style={styles.button} onPress={built ? onRetry : onBack}>
        <Text style={styles.buttonText}>{built ? '重试' : '返回'}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: QKColors.whiteBackground },
  title: { fontSize: 17, color: QKColors.default_color },
  text: { fontSize: 14, color: tone.placeholder, marginTop: space.s },
  button: {
    marginTop: space.xl,
    paddingHorizontal: space.xl,
    paddingVertical: space.s,
    borderRadius: 999,
    backgroundColor: tone.brandSoft,
  },
  buttonText: { fontSize: 15, color: tone.brand },
});
