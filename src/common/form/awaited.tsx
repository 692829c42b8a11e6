import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { space, tone } from '@/common/theme';
import { Tap } from '../controls/Tap';

interface Reason {
  retry?: () => void;
  hint?: string;
}

const reasons = new WeakMap<object, Reason>();

/** An empty list that knows why it is empty. What is made of it by `map`, `filter` and the like is itself. */
function emptyFor<Option>(reason: Reason): Option[] {
  const list: Option[] = [];
  for (const method of ['map', 'flatMap', 'filter', 'slice'])
    Object.defineProperty(list, method, { value: () => list });
  reasons.set(list, reason);
  return list;
}

/** An empty list until the real one is loaded: a picker shows that it is loading or, with `retry`, has failed. */
export const awaitedList = <Option,>(retry?: () => void) => emptyFor<Option>({ retry });

/** An empty list that depends on another choice: a picker then shows the hint, such as "请先选择课程". */
export const listAfter = <Option,>(hint: string) => emptyFor<Option>({ hint });

/** Whether the list is only empty for now, see `awaitedList`. */
export const isAwaited = (list: readonly unknown[] = []) => reasons.has(list);

/** The text to show instead of opening a picker with this empty list. If it failed to load, also retries. */
export function whyEmpty(list: readonly unknown[]) {
  const state = reasons.get(list);
  state?.retry?.();
  return state ? (state.hint ?? '正在加载，请稍后再试') : '暂无数据';
}

interface Props {
  list?: readonly unknown[];
  text?: string;
  /** In one line, where the options would be. */
  inline?: boolean;
}

/** Shown by a picker without options. */
export function NoOptions({ list, text = '暂无数据', inline }: Props) {
  const state = list && reasons.get(list);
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
