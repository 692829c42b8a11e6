/*
 * Offers a choice in two steps: the left column selects a group, the right one lists its
 * `children`. The index of the open group is the only state. A tap on a group just changes that
 * index; a tap on an entry reports it to `onPick` together with its group. The chooser doesn't
 * close itself, so the parent has to remove it after `onPick` or `onCancel`.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { NoOptions } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';

/**
 * The least that groups and entries must have to be drawn. The generic parameters let `onPick`
 * return the caller's own, richer types.
 */
interface Entry {
  value?: string | number;
  label?: string;
  classNum?: number;
}

interface Props<Group, Child> {
  title?: string;
  /** The left column. The right one shows the `children` of the chosen group. */
  groups: (Group & { children?: Child[] })[];
  /** The value of the group that is shown first. */
  level_1_value?: string | number;
  /** The value of the entry that is marked. */
  activeItem?: string | number;
  /** False: hides "开班数". */
  counts?: boolean;
  /**
   * Gets the very objects from `groups`, not copies.
   */
  onPick: (group: Group, entry: Child) => void;
  onCancel: () => void;
}

/** A full-screen choice in two columns, such as level groups and their levels. */
export function LevelChooser<Group extends Entry, Child extends Entry>(props: Props<Group, Child>) {
  const { title = '选择层级', groups, level_1_value, activeItem, counts = true, onPick, onCancel } = props;
  // `findIndex` gives -1 if no group has the value. With groups A, B and C, the value of B gives
  // 1, and an unknown value gives -1, which becomes 0 below, so the first group opens.
  const first = level_1_value ? groups.findIndex(({ value }) => sameValue(value, level_1_value)) : 0;
  // The initial value counts on mount only. A later change of `level_1_value` doesn't move the
  // selection, and since a position is kept, new `groups` show whatever is at that index.
  const [activeIndex, setActiveIndex] = useState(Math.max(first, 0));
  // Undefined if `groups` is empty, hence the optional chaining below, which then leads to
  // `NoOptions`.
  const group = groups[activeIndex];
  return (
    <Overlay from="full" label={title} onClose={onCancel}>
      <Page white>
        <ScreenBar title={title} left={<BarButton title={QKI18n.get('Cancel')} onPress={onCancel} />} />
        <View style={styles.columns}>
          <ScrollView style={styles.groups}>
            {groups.map(({ value, label }, index) => (
              <Pressable
                key={value ?? label}
                role="tab"
                aria-selected={index === activeIndex}
                style={[styles.group, index === activeIndex && styles.openGroup]}
                onPress={() => setActiveIndex(index)}
              >
                <Text style={[styles.label, index === activeIndex && styles.chosen]}>{label}</Text>
              </Pressable>
            ))}
          </ScrollView>
          <ScrollView style={styles.entries}>
            {group?.children?.map((entry) => {
              // Without `activeItem` nothing is marked, not even an entry that has no value
              // itself.
              const chosen = activeItem !== undefined && sameValue(entry.value, activeItem);
              return (
                <Pressable
                  key={entry.value}
                  role="button"
                  style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
                  onPress={() => onPick(group, entry)}
                >
                  <Text style={[styles.label, chosen && styles.chosen]}>{entry.label}</Text>
                  {counts && <Text style={styles.count}>开班数：{entry.classNum ?? 0}</Text>}
                </Pressable>
              );
            })}
            {!group?.children?.length && <NoOptions list={group?.children} />}
          </ScrollView>
        </View>
      </Page>
    </Overlay>
  );
}

/**
 * With a `flexBasis` of 0 the columns share the width 3 to 5 whatever they contain: 400 points
 * become 150 and 250. `group` has a border in its background colour, so labels don't shift when
 * `openGroup` colours it.
 */
const styles = StyleSheet.create({
  columns: { flex: 1, flexDirection: 'row' },
  groups: { flexGrow: 3, flexBasis: 0, backgroundColor: QKColors.bodybj },
  entries: { flexGrow: 5, flexBasis: 0 },
  group: { padding: space.l, borderLeftWidth: 3, borderColor: QKColors.bodybj },
  openGroup: { borderColor: tone.brand, backgroundColor: QKColors.whiteBackground },
  entry: {
    gap: space.xs,
    padding: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  pressed: { backgroundColor: tone.pressed },
  label: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  chosen: { fontWeight: '600', color: tone.brand },
  count: { fontSize: 13, color: tone.placeholder },
});
