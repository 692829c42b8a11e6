/*
 * Loads the chart page on demand and shows it in a `ChartFrame`, with a spinner on top until the
 * page reports a drawn chart. The page's words drive the state: "ready" releases the option,
 * "drawn" removes the spinner, and "failed", like a failed import, replaces the chart with a retry
 * notice.
 */
import type { EChartsOption } from 'echarts';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';
import { ChartFrame } from './ChartFrame';

/** Sent to the chart page as JSON, so it can't hold functions. */
export type ChartOption = EChartsOption;

interface Props {
  option: ChartOption;
  height: number;
  /** The label for screen readers. */
  label: string;
}

/** A chart as wide as its container. It is redrawn when the content of `option` changes. */
export function ChartView({ height, ...chart }: Props) {
  // Used as the `key` of `Chart`: a new number mounts a fresh one, which drops the old frame and
  // starts again from "loading".
  const [attempt, setAttempt] = useState(0);
  return (
    <View style={{ height }}>
      <Chart key={attempt} {...chart} onRetry={() => setAttempt(attempt + 1)} />
    </View>
  );
}

function Chart({ option, label, onRetry }: Omit<Props, 'height'> & { onRetry: () => void }) {
  const [html, setHtml] = useState<string>();
  // While this is "loading" no option is passed, since the page can't take it yet. Later the
  // option goes as text, so a new object with equal JSON isn't sent again.
  const [state, setState] = useState<'loading' | 'ready' | 'drawn' | 'failed'>('loading');
  useEffect(() => {
    import('../../../assets/chart/page').then(
      (page) => setHtml(page.html),
      () => setState('failed'),
    );
  }, []);

  if (state === 'failed') {
    return (
      <Pressable role="button" style={styles.notice} onPress={onRetry}>
        <Text style={styles.failed}>图表暂时无法显示</Text>
        <Text style={styles.retry}>点击重新加载</Text>
      </Pressable>
    );
  }
  return (
    <>
      {html && (
        <ChartFrame
          html={html}
          label={label}
          option={state === 'loading' ? undefined : JSON.stringify(option)}
          onMessage={(word) => (word === 'ready' || word === 'drawn' || word === 'failed') && setState(word)}
        />
      )}
      {state !== 'drawn' && <ActivityIndicator style={styles.notice} color={tone.placeholder} />}
    </>
  );
}

const styles = StyleSheet.create({
  notice: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', gap: space.s },
  failed: { fontSize: 14, color: QKColors.default },
  retry: { fontSize: 14, color: tone.brand },
});
