/*
 * Two full-page placeholders: one for a screen that is still loading, one for a screen that can't
 * be shown. The first manages its own timer and needs no props. The second only displays a text
 * chosen by `reason` and hands the button press to its caller, which has to carry out what the
 * button's label promises.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Tap } from './controls/Tap';
import { QKColors, radius, space, tone } from './theme';

/** Most parts are there within a moment: a spinner that flashes up would only disturb. */
const DELAY_MS = 250;

/**
 * The empty page is rendered at once and the spinner joins it after the delay. A load that ends
 * after 100 ms shows no spinner at all.
 */
export function LoadingScreen() {
  const [late, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), DELAY_MS);
    // Unmounting before the delay is over cancels the timer, so no state is set on a page that is
    // gone.
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.page} testID="loadingScreen">
      {late && <ActivityIndicator color={QKColors.AppMainColor} accessibilityLabel="加载中" />}
    </View>
  );
}

/**
 * The keys of this table are also the type of the `reason` prop. A new entry is accepted as a
 * reason without a further change, and removing one makes its users fail to compile.
 */
const reasons = {
  unfetched: { title: '页面加载失败', text: '请检查网络后重试', button: '重试' },
  broken: { title: '页面出错了', text: '未保存的内容可能已丢失，请返回后重新打开', button: '返回' },
  stuck: {
    title: '页面出错了',
    text: '清除本机保存的数据后需要重新登录，未提交的草稿将丢失',
    button: '清除数据并重新开始',
  },
};

interface Props {
  reason: keyof typeof reasons;
  onPress: () => void;
}

/** Stands in for a screen that can't be shown. */
export function UnavailableScreen({ reason, onPress }: Props) {
  const { title, text, button } = reasons[reason];
  return (
    <View style={styles.page}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
      <Tap style={styles.button} onPress={onPress}>
        <Text style={styles.buttonText}>{button}</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    padding: space.xl,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.bodybj,
  },
  title: { fontSize: 17, color: QKColors.default_color },
  text: { fontSize: 14, lineHeight: 20, color: tone.placeholder, marginTop: space.s, textAlign: 'center' },
  button: {
    minHeight: 44,
    marginTop: space.xl,
    paddingHorizontal: space.xl,
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.brandSoft,
  },
  buttonText: { fontSize: 15, color: tone.brand },
});
