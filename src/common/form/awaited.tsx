import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { space, tone } from '@/common/theme';
import { Tap } from '../controls/Tap';

const awaited = new WeakMap<object, { retry?: () => void; hint?: string }>();

/** An empty list until the real one is loaded: a picker shows that it is loading or, with `retry`, has failed. */
export function awaitedList<Option>(retry?: () => void): Option[] {
  const list: Option[] = [];
  awaited.set(list, { retry });
  return list;
}

/** An empty list that depends on another choice: a picker then shows the hint, such as "请先选择课程". */
export function listAfter<Option>(hint: string): Option[] {
  const list: Option[] = [];
  awaited.set(list, { hint });
  return list;
}

/** The text to show instead of opening a picker with this empty list. If it failed to load, also retries. */
export function whyEmpty(list: readonly unknown[]) {
  const state = awaited.get(list);
  state?.retry?.();
  return state ? (state.hint ?? '正在加载，请稍后再试') : '暂无数据';
}

/** Shown by a picker without options. */
export function NoOptions({ list, text = '暂无数据' }: { list?: readonly unknown[]; text?: string }) {
  const state = list && awaited.get(list);
  if (state?.hint) return <NoOptions text={state.hint} />;
  return (
    <View style={styles.none}>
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
  text: { fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  retry: { fontSize: 15, color: tone.brand },
});
