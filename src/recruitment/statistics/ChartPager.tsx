/*
 * Lays charts side by side in a scroll view that stops at whole pages, and marks the title of the
 * chart in view. The scroll position decides which one is marked: a press on a title only scrolls,
 * and `onScroll` then sets the index, just as after a swipe.
 */
import { useRef, useState } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { type ChartOption, ChartView } from '@/common/chart';
import { Tap } from '@/common/controls';
import { QKColors, QKWHs, space, tone } from '@/common/theme';

const CHART_HEIGHT = 200;
/**
 * The titles get what the chart leaves over: 250 - 200 = 50. `Statistics3` reserves the full
 * height while it has no charts.
 */
export const PAGER_HEIGHT = 250;

/** Charts to swipe between, with their titles below. */
export function ChartPager({ charts }: { charts: { title: string; option: ChartOption }[] }) {
  const pages = useRef<ScrollView>(null);
  const [chartIndex, setChartIndex] = useState(0);
  // Paging stops at multiples of the scroll view's width, so each chart has to be exactly as wide.
  // The index is the offset divided by this width, rounded, so the mark moves half way: at a width
  // of 400, an offset of 190 still gives 0 and 210 gives 1.
  const width = QKWHs.width_window;
  return (
    <View style={styles.pager}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => setChartIndex(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {charts.map(({ title, option }) => (
          <View key={title} style={{ width }}>
            <ChartView label={title} option={option} height={CHART_HEIGHT} />
          </View>
        ))}
      </ScrollView>
      <View role="tablist" style={styles.titles}>
        {charts.map(({ title }, index) => (
          <Tap
            key={title}
            role="tab"
            aria-selected={index === chartIndex}
            // For the browser, where a mouse can't swipe.
            disabled={Platform.OS !== 'web'}
            style={styles.title}
            onPress={() => pages.current?.scrollTo({ x: index * width })}
          >
            <View style={[styles.dot, index === chartIndex && styles.shownDot]} />
            <Text style={[styles.text, index === chartIndex && styles.shownText]}>{title}</Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { height: PAGER_HEIGHT },
  titles: { flexDirection: 'row', justifyContent: 'center', gap: space.l },
  title: { height: PAGER_HEIGHT - CHART_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: QKColors.disableButton },
  shownDot: { backgroundColor: tone.brand },
  text: { fontSize: 13, color: tone.placeholder },
  shownText: { color: tone.brand },
});
