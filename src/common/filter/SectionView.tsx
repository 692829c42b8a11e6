/*
 * Turns one section description into the controls for its kind: a text box, chips, a period, a
 * pair of dates or a list picker. Nothing is stored here. Values are read from the draft, and each
 * edit leaves through `change` as a partial draft, so a control shows a new value only once the
 * owner renders again with it. Folding and opening a full list are likewise passed up, through
 * `onFold` and `onMore`. `DatePair` serves both the period and the plain date sections; only the
 * period adds a `timeIndex` to what it reports.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { dateFormat } from '@/core/utils/dates';
import { ChipGroup } from '../controls/ChipGroup';
import { labelOf, pickDate, pickFromList, TypingInput, ValueLine } from '../form';
import type { Draft, DraftKey, OptionItem } from './condition';
import type { FoldedGroup, MoreKind, Section } from './sections';

/**
 * The limit itself does not fold: 6 options stay open, 7 get a toggle.
 */
const FOLDS_ABOVE = 6;
/**
 * Must equal the position of the third label in `periods`. It is also the `timeIndex` with which
 * condition.ts keeps `BeginDate` and `EndDate`; with any other value they are ignored or
 * recalculated.
 */
const CUSTOM = 2;
/**
 * The value is the array position, so the order of the labels carries meaning: 0 is the week, 1
 * the month, 2 the user's own dates. Reordering them would change what a stored `timeIndex`
 * selects.
 */
const periods = ['最近一周', '最近一个月', '自定义时间段'].map((label, value) => ({ label, value }));

interface Props {
  section: Section;
  draft: Draft;
  change: (changes: Partial<Draft>) => void;
  folded: Record<FoldedGroup, boolean>;
  onFold: (group: FoldedGroup) => void;
  onMore: (kind: MoreKind) => void;
}

/** One section of the filter drawer. */
export function SectionView({ section, draft, change, folded, onFold, onMore }: Props) {
  const { title, band } = section;
  const frame = [styles.section, band && styles.band];
  const heading = <Text style={styles.title}>{title}</Text>;

  switch (section.kind) {
    // A field that is still undefined is shown as '', which keeps the input controlled from the
    // first render.
    case 'text':
      return (
        <View style={frame}>
          {heading}
          <TypingInput
            style={styles.input}
            value={String(draft[section.field] ?? '')}
            onChangeText={(text) => change({ [section.field]: text })}
            placeholder={section.hint}
            placeholderTextColor={tone.placeholder}
            maxLength={section.maxLength ?? 20}
            aria-label={title}
          />
        </View>
      );
    case 'chips': {
      const { group, more, options } = section;
      // Both conditions are needed: without a group there is no key to look up in `folded`, and a
      // short group ignores its entry there and gets no toggle.
      const folds = group !== undefined && options.length > FOLDS_ABOVE;
      return (
        <ChipGroup
          style={frame}
          title={title}
          options={options}
          chosen={section.chosen}
          onChange={(chosen) => change(section.choose(chosen))}
          rule={section.rule}
          perRow={section.perRow}
          summary={section.summary}
          folded={folds && folded[group]}
          onToggle={folds ? () => onFold(group) : undefined}
          more={more && { label: more.label, onPress: () => onMore(more.kind) }}
        />
      );
    }
    case 'period': {
      // With a `timeIndex` of -1 nothing matches, so no chip is chosen and the summary is
      // undefined. Chips and dates exclude each other: a chip clears both dates, and a date sets
      // `timeIndex` to 2. After "最近一周", opening the begin date therefore yields { timeIndex: 2,
      // BeginDate: today }, with the end date still to be filled.
      const chosen = periods.filter(({ value }) => value === draft.timeIndex);
      return (
        <View style={frame}>
          {section.chips ? (
            <ChipGroup
              title={title}
              options={periods}
              chosen={chosen}
              onChange={([period]) =>
                change({ timeIndex: Number(period!.value), BeginDate: undefined, EndDate: undefined })
              }
              rule="fixed"
              perRow={3}
              summary={chosen[0]?.label}
            />
          ) : (
            heading
          )}
          <DatePair
            begin="BeginDate"
            end="EndDate"
            draft={draft}
            change={(dates) => change({ timeIndex: CUSTOM, ...dates })}
          />
        </View>
      );
    }
    // `change` is handed on unwrapped, so these dates leave `timeIndex` as it is.
    case 'dates':
      return (
        <View style={frame}>
          {heading}
          <DatePair begin={section.begin} end={section.end} draft={draft} change={change} />
        </View>
      );
    case 'picker': {
      const { field, options, clears = [] } = section;
      const chosen = draft[field] as OptionItem | undefined;
      const open = async () => {
        const [picked] = (await pickFromList({ title, data: options, value: chosen, showSearch: true })) ?? [];
        // A dismissed picker gives no option and leaves the draft alone. Otherwise the dependent
        // fields are emptied in the same change, so that no choice made under the old value
        // remains. With field `jxcCategory1` and clears [`jxcCategory2`], the change is {
        // jxcCategory1: picked, jxcCategory2: undefined }. Picking the same option again clears
        // them too.
        if (picked) change({ [field]: picked, ...Object.fromEntries(clears.map((lower) => [lower, undefined])) });
      };
      return (
        <View style={frame}>
          {heading}
          <ValueLine
            name={title}
            text={chosen ? labelOf(chosen) : QKI18n.get(`请选择${title}`)}
            isPlaceholder={!chosen}
            icon="icons.dropdown"
            style={styles.line}
            onPress={open}
          />
        </View>
      );
    }
  }
}

/**
 * Both keys must name draft fields that hold "yyyy-MM-dd" strings, since `DatePair` casts their
 * values without a check. The order of the two dates is not checked here either; `problemOf` does
 * that.
 */
interface DatePairProps extends Pick<Props, 'draft' | 'change'> {
  begin: DraftKey;
  end: DraftKey;
}

/** Two dates with a dash between them. */
function DatePair({ begin, end, draft, change }: DatePairProps) {
  const field = (key: DraftKey, label: string) => {
    const date = draft[key] as string | undefined;
    const title = QKI18n.get(label);
    const open = async () => {
      const shown = date || dateFormat(new Date(), 'yyyy-MM-dd');
      // Filled at once: who closes the picker on today has today.
      change({ [key]: shown });
      // The time makes the string parse as local midnight. A bare "2024-03-07" would be read as
      // UTC, and west of Greenwich the picker would open on the 6th.
      const picked = await pickDate({ title, value: new Date(`${shown}T00:00`) });
      if (picked) change({ [key]: dateFormat(picked, 'yyyy-MM-dd') });
    };
    return (
      <Pressable
        role="button"
        aria-label={`${title} ${date ?? ''}`}
        style={[styles.date, !!date && styles.chosenDate]}
        onPress={open}
      >
        <Text style={[styles.dateText, !!date && styles.chosenText]}>{date || title}</Text>
      </Pressable>
    );
  };
  return (
    <View style={styles.dates}>
      {field(begin, '开始日期')}
      <View style={styles.dash} />
      {field(end, '截止日期')}
    </View>
  );
}

/**
 * `chosenDate` and `chosenText` come after the base styles in their arrays and so override the
 * colours. An unchosen date already has a border, in its background colour, so choosing one does
 * not change its size.
 */
const styles = StyleSheet.create({
  section: { paddingHorizontal: space.l, paddingVertical: space.m },
  band: { borderTopWidth: 10, borderTopColor: QKColors.bodybj },
  title: { fontSize: 15, lineHeight: 30, color: QKColors.default_color },
  input: {
    height: 40,
    paddingHorizontal: space.m,
    borderRadius: radius.s,
    fontSize: 16,
    color: QKColors.default_color,
    backgroundColor: tone.field,
  },
  line: { paddingHorizontal: space.m, borderRadius: radius.s, borderBottomWidth: 0, backgroundColor: tone.field },
  dates: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginTop: 13 },
  date: {
    flex: 1,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.s,
    borderWidth: 1,
    borderColor: tone.field,
    backgroundColor: tone.field,
  },
  chosenDate: { borderColor: tone.brand, backgroundColor: tone.brandSoft },
  dateText: { fontSize: 14, color: tone.placeholder },
  chosenText: { color: tone.brand },
  dash: { width: 12, height: 1, backgroundColor: QKColors.disableButton },
});
