/*
 * Draws a horizontally scrolling strip of tabs with an underline that follows the page position.
 * Layout callbacks first collect the widths of the bar, the content and each tab; once all are
 * known, `stripPositions` turns them into scroll offsets and underline ranges. From then on
 * `scrollValue` drives both: a listener scrolls the strip, and interpolations move and stretch the
 * underline. Colours follow `activeTab` instead, so they change when the parent passes a new
 * index, not during the swipe.
 */
import { memo, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { QKColors, tone } from '@/common/theme';
import { stripPositions, type TabLayout, valueAt } from './stripPositions';

/**
 * The badge goes through `Number`, so "3" is shown, while "0", a missing badge or text that isn't
 * a number shows none.
 */
export interface ScrollTab {
  label: string;
  /** On a line of its own above the label. */
  count?: number | string;
  /** Shown in a badge below the label when it is above 0. */
  badge?: number | string;
  /**
   * Takes precedence over the bar's `tabBadgeColor`; without either, the badge has the active text
   * colour.
   */
  badgeColor?: string;
}

export interface ScrollTabBarLook {
  activeTextColor?: string;
  inactiveTextColor?: string;
  tabBarTextStyle?: StyleProp<TextStyle>;
  activeTabTextStyle?: StyleProp<TextStyle>;
  tabBadgeColor?: string;
  underlineColor?: string;
  underlineHeight?: number;
  underlineBottomPosition?: number;
  /**
   * Set as the right margin of each tab, the last one included, and also passed to
   * `stripPositions`. Both uses need the same number, or the calculation would not match the
   * layout.
   */
  tabMargin?: number;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  tabBarStyle?: StyleProp<ViewStyle>;
  scrollContainerStyle?: StyleProp<ViewStyle>;
  tabStyles?: { tab?: StyleProp<ViewStyle>; badgeBubble?: StyleProp<ViewStyle>; badgeText?: StyleProp<TextStyle> };
}

interface Props extends ScrollTabBarLook {
  tabs: readonly ScrollTab[];
  activeTab: number;
  /** The page position: 1.4 on the way from page 1 to page 2. */
  scrollValue: Animated.Value;
  goToPage: (index: number) => void;
}

/** The tabs above the pages of `SwipeTabs`. A swipe doesn't re-render them: it only animates the underline. */
export const ScrollTabBar = memo(function ScrollTabBar(props: Props) {
  const { tabs, activeTab, scrollValue, goToPage, tabMargin = 0, tabStyles = {} } = props;
  const { activeTextColor = tone.brand, inactiveTextColor = QKColors.default, underlineColor = tone.brand } = props;
  const strip = useRef<ScrollView>(null);
  // Keyed by tab index, because each tab reports its own layout. The updater form merges into the
  // latest state, so several reports in one batch don't overwrite each other.
  const [layouts, setLayouts] = useState<Record<number, TabLayout>>({});
  const [barWidth, setBarWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);

  // Stays undefined until everything is measured: with three of four tabs reported there is no
  // underline and no scrolling yet. A width of 0 counts as unmeasured. Entries left over from a
  // longer list do no harm, as only the indexes of the current tabs are read.
  const positions = useMemo(() => {
    const measured = tabs.map((_, index) => layouts[index]).filter((layout) => layout !== undefined);
    if (!tabs.length || measured.length < tabs.length || !barWidth || !contentWidth) return undefined;
    return stripPositions({ tabs: measured, barWidth, contentWidth, margin: tabMargin });
  }, [tabs, layouts, barWidth, contentWidth, tabMargin]);

  // Remembers the last page position in a ref, so that recording it during a swipe causes no
  // render. It starts at `activeTab` because the listener reports later changes only.
  const position = useRef(activeTab);
  useEffect(() => {
    if (!positions) return;
    const place = (value: number) => {
      position.current = value;
      // Not animated, since this runs for each reported value and an animation would lag behind
      // the swipe.
      strip.current?.scrollTo({ x: valueAt(positions.scroll, value), animated: false });
    };
    // Applies the remembered position at once. When a new bar width or tab list changes
    // `positions`, the strip is placed correctly without waiting for the next swipe.
    place(position.current);
    const listener = scrollValue.addListener(({ value }) => place(value));
    // Without this, a listener from an earlier run would go on scrolling the strip to outdated
    // offsets.
    return () => scrollValue.removeListener(listener);
  }, [positions, scrollValue]);

  return (
    <View
      style={[styles.bar, { backgroundColor: props.backgroundColor }, props.style]}
      onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width)}
    >
      <ScrollView
        ref={strip}
        horizontal
        role="tablist"
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        bounces={false}
        directionalLockEnabled
        onContentSizeChange={setContentWidth}
        contentContainerStyle={props.scrollContainerStyle}
      >
        {tabs.map((tab, index) => {
          const active = index === activeTab;
          const color = active ? activeTextColor : inactiveTextColor;
          // Later styles win: the colour can be overridden by `tabBarTextStyle`, and that by
          // `activeTabTextStyle` on the active tab. Count and label share the result.
          const look = [{ color }, props.tabBarTextStyle, active && props.activeTabTextStyle];
          return (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: a tab is the page at its place
              key={index}
              role="tab"
              aria-selected={active}
              style={[styles.tab, { marginRight: tabMargin }, props.tabBarStyle, tabStyles.tab]}
              onPress={() => goToPage(index)}
              onLayout={({ nativeEvent: { layout } }) =>
                setLayouts((old) => ({ ...old, [index]: { x: layout.x, width: layout.width } }))
              }
            >
              {tab.count !== undefined && <Text style={[styles.count, look]}>{tab.count}</Text>}
              <Text style={[styles.label, look]}>{tab.label}</Text>
              {Number(tab.badge) > 0 && (
                <View
                  style={[
                    styles.bubble,
                    { backgroundColor: tab.badgeColor ?? props.tabBadgeColor ?? activeTextColor },
                    tabStyles.badgeBubble,
                  ]}
                >
                  <Text style={[styles.badge, tabStyles.badgeText]}>{tab.badge}</Text>
                </View>
              )}
            </Pressable>
          );
        })}
        {positions && (
          <Animated.View
            style={[
              styles.underline,
              { height: props.underlineHeight ?? 2, bottom: props.underlineBottomPosition ?? 0 },
              { backgroundColor: underlineColor },
              {
                transform: [
                  { translateX: scrollValue.interpolate({ ...positions.left, extrapolate: 'clamp' }) },
                  { scaleX: scrollValue.interpolate({ ...positions.width, extrapolate: 'clamp' }) },
                ],
              },
            ]}
          />
        )}
      </ScrollView>
    </View>
  );
});

/**
 * As the underline is 1 wide and scales from its left edge, the `scaleX` value is its width in
 * points: 60 makes it 60 wide. In the transform, `translateX` stands before `scaleX`, so the shift
 * itself isn't scaled.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderBottomWidth: 1,
    borderBottomColor: QKColors.splitlineColor,
  },
  tab: { alignItems: 'center', justifyContent: 'flex-end', paddingHorizontal: 13, paddingVertical: 10 },
  count: { fontSize: 13, lineHeight: 18 },
  label: { fontSize: 16, lineHeight: 24 },
  bubble: {
    minWidth: 17,
    height: 12,
    paddingHorizontal: 3,
    borderRadius: 4.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: { fontSize: 9, lineHeight: 12, fontWeight: 'bold', color: QKColors.lightText },
  // One point wide: it is scaled to the width of its tab.
  underline: { position: 'absolute', left: 0, width: 1, transformOrigin: 'left' },
});
