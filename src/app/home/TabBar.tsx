/*
 * Draws the row of tabs at the bottom of the home screen, with an icon, a title and an unread
 * badge for each. It holds no selection of its own: `selected` and `counts` come in as props, and
 * a press goes back to the parent by key. A press changes nothing here until the parent passes a
 * new `selected`.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CountBadge } from '@/common/controls/CountBadge';
import { Picture, QKColors } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Tab, TabKey } from './tabs';

interface Props {
  tabs: Tab[];
  selected: TabKey;
  /**
   * A tab without an entry has no count, which is treated like 0 in the spoken label.
   */
  counts: Partial<Record<TabKey, number>>;
  onPress: (key: TabKey) => void;
  /** Called as soon as the finger is down. */
  onTouch?: (key: TabKey) => void;
}

/**
 * `memo` compares the props by identity, so it saves a render just when the parent keeps the same
 * `tabs`, `counts` and callbacks. A new inline function on each render would defeat it.
 */
export const TabBar = memo(function TabBar({ tabs, selected, counts, onPress, onTouch }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {tabs.map(({ key, title, icon, activeIcon }) => {
        const isSelected = key === selected;
        const name = QKI18n.get(title);
        // With a count of 3, the spoken label is the title followed by "，3条未读". With 0 or
        // undefined it is the title alone.
        const count = counts[key];
        return (
          <Pressable
            key={key}
            role="tab"
            aria-label={count ? `${name}，${count}条未读` : name}
            aria-selected={isSelected}
            style={styles.tab}
            onPress={() => onPress(key)}
            onPointerDown={() => onTouch?.(key)}
          >
            <View>
              {/* Renders both pictures, so that there is no gap when the selection changes. */}
              <Picture name={icon} style={isSelected && styles.hidden} />
              <Picture name={activeIcon} style={[styles.over, !isSelected && styles.hidden]} />
              <CountBadge count={count} style={styles.badge} />
            </View>
            <Text style={[styles.title, isSelected && styles.selected]}>{name}</Text>
          </Pressable>
        );
      })}
    </View>
  );
});

/**
 * `over` takes the active picture out of the layout and `hidden` changes just the opacity, so a
 * tab keeps its size when the selection moves.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: QKColors.whiteBackground,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  tab: { flex: 1, height: 52, alignItems: 'center', justifyContent: 'center', gap: 2 },
  over: { position: 'absolute' },
  hidden: { opacity: 0 },
  badge: { position: 'absolute', left: 17, top: -4 },
  title: { fontSize: 11, color: QKColors.unselectedTintColor },
  selected: { color: QKColors.AppMainColor },
});
