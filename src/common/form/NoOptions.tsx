import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { space, tone } from '@/common/theme';
import { Tap } from '../controls/Tap';
import { reasonOf } from './awaited';

interface Props {
  list?: readonly unknown[];
  text?: string;
  /** In one line, where the options would be. */
  inline?: boolean;
}

/** Shown by a picker without options. */
export function NoOptions({ list, text = '暂无数据', inline }: Props) {
  const state = reasonOf(list);
  if (state?.hint) return <NoOptions text={state.hint} inline={inline} />;
  return (
    <View style={[styles.none, inline && styles.line]}>
      {state && !state.retry && <ActivityIndicator color={tone.brand} />}
      <Text style={styles.text}>{state ? (state.retry ? '加载失败' : '加载中...') : text}</Text>
      {state?.retry && (
        <Tap hitSlop={12} onPress={state.retry}>
          <Text style={styles.retry}>重新加载</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  none: { minHeight: 140, padding: space.xl, gap: space.m, alignItems: 'center', justifyContent: 'center' },
  line: { flexDirection: 'row', justifyContent: 'flex-start', minHeight: 44, padding: 0 },
  text: { fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  retry: { fontSize: 15, color: tone.brand },
});
