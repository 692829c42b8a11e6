import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';

interface Props {
  state: 'loading' | 'failed' | 'refused';
  onRetry?: () => void;
  /** Opens the page in the system's browser. */
  onOpen?: false | (() => void);
}

const texts = { failed: '页面加载失败', refused: '无法打开该地址' };

/** Covers a page that is loading, has failed, or has an invalid URL. */
export const PageState = ({ state, onRetry, onOpen }: Props) => (
  <View style={[styles.layer, state !== 'loading' && styles.filled]} pointerEvents={onRetry ? 'auto' : 'none'}>
    {state === 'loading' ? (
      <ActivityIndicator color={tone.placeholder} />
    ) : (
      <Text style={styles.text}>{QKI18n.get(texts[state])}</Text>
    )}
    {onRetry && (
      <Pressable role="button" onPress={onRetry} style={styles.button}>
        <Text style={styles.retry}>重试</Text>
      </Pressable>
    )}
    {onOpen && (
      <Pressable role="button" onPress={onOpen} style={styles.button}>
        <Text style={styles.retry}>在浏览器中打开</Text>
      </Pressable>
    )}
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: space.m },
  filled: { backgroundColor: QKColors.whiteBackground },
  text: { color: tone.placeholder, fontSize: 15 },
  button: { padding: space.m },
  retry: { color: tone.brand, fontSize: 15 },
});
