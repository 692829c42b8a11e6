/*
 * Draws the cells above a list that show and change its filters. `FilterCell` is the common look,
 * and `SearchCell` and `ChoiceCell` only decide its text, highlight and action. No cell remembers
 * a choice: `ChoiceCell` reports the picked option through `onChange`, and shows it once the
 * parent passes the new `value`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { labelOf, pickFromWheel } from '../form';
import type { OptionItem } from './condition';

/** Cells of equal width above a list. */
export const CellRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

interface CellProps {
  text: string;
  icon?: PictureName;
  /** A filter is active. */
  active?: boolean;
  onPress: () => void;
}

export const FilterCell = ({ text, icon = 'icons.dropdown', active, onPress }: CellProps) => (
  <Pressable role="button" style={({ pressed }) => [styles.cell, pressed && styles.pressed]} onPress={onPress}>
    <Text style={[styles.text, active && styles.active]} numberOfLines={1}>
      {text}
    </Text>
    <Picture name={icon} size={14} style={{ tintColor: active ? tone.brand : tone.placeholder }} />
  </Pressable>
);

/** Opens the search, and shows its keyword. */
export const SearchCell = ({ keyword, onPress }: { keyword?: string; onPress: () => void }) => (
  <FilterCell text={keyword || '搜索'} icon="icons.search" active={!!keyword} onPress={onPress} />
);

/**
 * `text` changes only the wording; the highlight still depends on `value`.
 */
interface ChoiceProps<Option> {
  /** The title of the picker. */
  title: string;
  /** The first option means "all", and is shown if `value` matches none. */
  options: readonly Option[];
  value?: string | number;
  /** Replaces the label of the option. */
  text?: string;
  onChange: (chosen: Option) => void;
}

export function ChoiceCell<Option extends OptionItem>({ title, options, value, text, onChange }: ChoiceProps<Option>) {
  // An unknown or missing `value` gives -1, which `Math.max` turns into 0, the "all" option. With
  // an empty list `shown` is undefined, hence the `?.` below and the title as the last fallback
  // for the text.
  const at = options.findIndex((option) => sameValue(option.value, value));
  const shown = options[Math.max(0, at)];
  const open = async () => {
    const [chosen] = (await pickFromWheel({ title: QKI18n.get(title), data: options, value: [shown?.value] })) ?? [];
    // Closing the wheel without a choice yields no option, and `onChange` is not called.
    if (chosen) onChange(chosen as Option);
  };
  // Index 0 means "all" and -1 is shown as such, so the cell is highlighted from index 1 on.
  return <FilterCell text={text || labelOf(shown) || QKI18n.get(title)} active={at > 0} onPress={open} />;
}

/**
 * `flexShrink` lets a long label give way and be cut to its single line, which leaves room for the
 * icon beside it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  cell: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    height: 44,
    paddingHorizontal: space.s,
  },
  pressed: { backgroundColor: tone.pressed },
  text: { flexShrink: 1, fontSize: 14, color: QKColors.default_color },
  active: { color: tone.brand },
});
