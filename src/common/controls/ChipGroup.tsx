/*
 * Draws a wrapping grid of chips under an optional title that can fold it. It keeps no state: a
 * tap passes the present choice and the pressed option through `pressChip` and hands the result to
 * `onChange`, and the chips change only once the parent passes back a new `chosen`. Folding works
 * the same way through `folded` and `onToggle`.
 */
import { Platform, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { grown, Picture, QKColors, radius, tone } from '@/common/theme';
import { isAmong, labelOf, type PickerOption } from '../form/options';
import { type ChipRule, pressChip } from './chipRules';

const CHIP = grown(38);
/**
 * Each cell has half of this on its left and right, so neighbours are 13 apart. The grid's margin
 * of -6.5 cancels the outer halves and lines the chips up with the title.
 */
const GAP = 13;
/**
 * Each row is one chip plus the gap above it, so the folded height of 3 * (CHIP + GAP) cuts
 * exactly between rows. Changing a cell's padding or height means changing that sum too.
 */
const FOLDED_ROWS = 3;

interface Props {
  title?: string;
  options: readonly PickerOption[];
  chosen: readonly PickerOption[];
  onChange: (chosen: PickerOption[]) => void;
  rule?: ChipRule;
  perRow?: 1 | 2 | 3 | 4;
  /** A summary of the choice, to the right of the title. */
  summary?: string;
  /** Shows only the first rows. A tap on the title calls `onToggle`. Without `onToggle`, all rows are always shown. */
  folded?: boolean;
  onToggle?: () => void;
  /** An additional chip at the end, which opens something. */
  more?: { label: string; onPress: () => void };
  style?: StyleProp<ViewStyle>;
}

/** Chips to choose from, as in filters. */
export function ChipGroup(props: Props) {
  const { title, options, chosen, onChange, rule = 'several', perRow = 2, summary, folded, onToggle, more } = props;
  // The gap is padding inside the cell, so the widths alone fill the row: with `perRow` 4, each
  // cell takes 25% and the fifth wraps.
  const width = `${100 / perRow}%` as const;
  // The key also picks the role, so 'more' is reserved for the additional chip. Options get the
  // prefix "option ", which keeps an option whose value is "more" from clashing with it.
  const chip = (label: string, isChosen: boolean, onPress: () => void, key: string) => (
    <View key={key} style={[styles.cell, { width }]}>
      <Pressable
        role={more && key === 'more' ? 'button' : rule === 'several' ? 'checkbox' : 'radio'}
        aria-checked={isChosen}
        onPress={onPress}
        style={[styles.chip, isChosen && styles.chosen]}
      >
        <Text style={[styles.label, isChosen && styles.chosenLabel]} numberOfLines={2}>
          {label}
        </Text>
      </Pressable>
    </View>
  );
  // Folding only clips the grid; the chips beyond the third row are still rendered.
  return (
    <View style={props.style}>
      {!!title && (
        <Pressable
          style={styles.head}
          role={onToggle ? 'button' : undefined}
          aria-expanded={onToggle ? !folded : undefined}
          disabled={!onToggle}
          onPress={onToggle}
        >
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.summary} numberOfLines={1}>
            {summary}
          </Text>
          {onToggle && <Picture name="icons.dropdown" size={14} style={!folded && styles.turned} />}
        </Pressable>
      )}
      <View style={[styles.chips, folded && styles.folded]}>
        {options.map((option) =>
          chip(
            labelOf(option),
            isAmong(option, chosen),
            () => onChange(pressChip(rule, chosen, option)),
            `option ${option.value}`,
          ),
        )}
        {more && chip(more.label, false, more.onPress, 'more')}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 30 },
  title: { fontSize: 15, color: QKColors.default_color },
  summary: { flex: 1, fontSize: 13, color: tone.brand, textAlign: 'right' },
  turned: { transform: [{ rotate: '180deg' }] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -GAP / 2 },
  folded: { maxHeight: FOLDED_ROWS * (CHIP + GAP), overflow: 'hidden' },
  cell: { paddingTop: GAP, paddingHorizontal: GAP / 2 },
  chip: {
    height: CHIP,
    // Five characters fit into one of three chips on the narrowest phones.
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.s,
    borderWidth: 1,
    borderColor: tone.field,
    backgroundColor: tone.field,
  },
  chosen: { borderColor: tone.brand, backgroundColor: tone.brandSoft },
  label: {
    fontSize: 13,
    lineHeight: 16,
    color: QKColors.default,
    textAlign: 'center',
    // Avoids a line with a single character.
    ...(Platform.OS === 'web' && ({ textWrap: 'balance' } as object)),
  },
  chosenLabel: { color: tone.brand },
});
