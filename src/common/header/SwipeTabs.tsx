import { type ReactNode, useCallback, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import type { ScrollTab } from './ScrollTabBar';
import { ScrollTabBar, type ScrollTabBarLook } from './ScrollTabBar';

interface Props<Tab extends ScrollTab> {
  tabs: readonly Tab[];
  /** All pages are there from the start, so that each keeps its place. */
  children: (tab: Tab, index: number) => ReactNode;
  /** The page to begin with. */
  first?: number;
  onChangePage?: (index: number) => void;
  look?: ScrollTabBarLook;
}

/** Pages side by side to swipe between, with a `ScrollTabBar` above them. */
export function SwipeTabs<Tab extends ScrollTab>({ tabs, children, first = 0, onChangePage, look }: Props<Tab>) {
  const pages = useRef<ScrollView>(null);
  const [scrollValue] = useState(() => new Animated.Value(first));
  const [active, setActive] = useState(first);
  const [width, setWidth] = useState(0);

  const follow = (x: number) => {
    if (!width) return;
    scrollValue.setValue(x / width);
    const nearest = Math.round(x / width);
    if (nearest === active) return;
    setActive(nearest);
    onChangePage?.(nearest);
  };
  const goToPage = useCallback(
    (index: number) => pages.current?.scrollTo({ x: index * width, animated: true }),
    [width],
  );

  return (
    <View style={styles.frame}>
      <ScrollTabBar {...look} tabs={tabs} activeTab={active} scrollValue={scrollValue} goToPage={goToPage} />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.frame}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        // Once the pages have their width, and whenever it changes, the active one is brought into view.
        onContentSizeChange={() => pages.current?.scrollTo({ x: active * width, animated: false })}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      >
        {tabs.map((tab, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is the one at its place
          <View key={index} style={{ width }}>
            {children(tab, index)}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
