import { Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { dayText, today } from '@/core/utils/dates';
import { ChipGroup } from '../controls/ChipGroup';
import type { ChipRule } from '../controls/chipRules';
import { isAwaited, LineInput, labelOf, NoOptions, pickDate, ValueLine } from '../form';
import { ListSheet } from '../form/ListSheet';
import { isAmong } from '../form/options';
import { useSheet } from '../form/useSheet';
import type { OptionItem } from './condition';

/** Groups with more chips than this can be folded. */
export const FOLDS_ABOVE = 6;
/** Lists with more options than this have a search. */
const SEARCHED_ABOVE = 8;

type Options = readonly OptionItem[];
type PerRow = 1 | 2 | 3;

export type FilterSection<Values> = {
  title: string;
  /** Separates it from the section above by a light band. */
  band?: boolean;
} & (
  | {
      kind: 'text';
      field: keyof Values;
      hint?: string;
      maxLength?: number;
      keyboardType?: 'phone-pad';
      /** Finds a person by name, or by a telephone number. */
      isPerson?: boolean;
    }
  /** A choice of one chip. The field holds its value. Only with the rule 'clearable', a second tap removes it. */
  | {
      kind: 'choice';
      field: keyof Values;
      options: Options;
      /** The list that the options come from, if others were added to them. */
      source?: Options;
      rule?: 'fixed' | 'clearable';
      perRow?: PerRow;
    }
  /** Chips with custom effects on the values. */
  | {
      kind: 'chips';
      options: Options;
      /** The list that the options come from, if others were added to them. */
      source?: Options;
      chosen: Options;
      /** Returns the changes for the new choice. */
      choose: (chosen: OptionItem[]) => Partial<Values>;
      rule?: ChipRule;
      perRow?: PerRow;
      summary?: string;
      /** Sections with the same group are folded together. */
      group?: string;
      more?: { label: string; onPress: () => void };
    }
  /** A period of two dates, as "yyyy-MM-dd". */
  | {
      kind: 'dates';
      begin: keyof Values;
      end: keyof Values;
      /** Further changes when a date is chosen. */
      withDate?: Partial<Values>;
      periods?: { options: Options; chosen: Options; choose: (period: OptionItem) => Partial<Values> };
    }
  /** A choice from a long list. The field holds the whole option. */
  | { kind: 'picker'; field: keyof Values; options: Options; clears?: readonly (keyof Values)[] }
);

/** Says that the options are loading or have failed. */
const Missing = ({ source }: { source: Options }) => isAwaited(source) && <NoOptions list={source} inline />;

interface Shared<Values> {
  values: Values;
  onChange: (changes: Partial<Values>) => void;
  /** Which groups are folded. Absent: all chips are always shown. */
  folding?: { folded: Record<string, boolean>; toggle: (group: string) => void };
}

/**
 * The sections of a filter, for any record of values:
 *
 *     <SideDrawer onClose={close} onReset={() => setQuery({})} onOk={search}>
 *       <FilterSections sections={[{ kind: 'text', title: '商品名称', field: 'itemName' }]} values={query} onChange={merge} />
 */
export const FilterSections = <Values,>({
  sections,
  ...shared
}: Shared<Values> & { sections: readonly FilterSection<Values>[] }) =>
  sections.map((section, index) => (
    <View key={section.title + section.kind} style={[styles.section, section.band && index > 0 && styles.band]}>
      <SectionContent section={section} {...shared} />
    </View>
  ));

function SectionContent<Values>(props: Shared<Values> & { section: FilterSection<Values> }) {
  const { section, values, onChange, folding } = props;
  const { title } = section;
  const heading = <Text style={styles.title}>{title}</Text>;
  const set = (field: keyof Values, value: unknown, more?: object) =>
    onChange({ ...more, [field]: value } as Partial<Values>);

  switch (section.kind) {
    case 'text':
      return (
        <>
          {heading}
          <LineInput
            style={styles.input}
            value={String(values[section.field] ?? '')}
            onChangeText={(text) => set(section.field, text)}
            placeholder={section.hint ?? QKI18n.get(`请输入${title}`)}
            placeholderTextColor={tone.placeholder}
            maxLength={section.maxLength ?? 20}
            keyboardType={section.keyboardType}
            isPerson={section.isPerson}
            aria-label={title}
          />
        </>
      );
    case 'choice':
      return (
        <>
          <ChipGroup
            title={title}
            options={section.options}
            chosen={section.options.filter((option) => isAmong(option, values[section.field]))}
            onChange={([chosen]) => set(section.field, chosen?.value)}
            rule={section.rule ?? 'fixed'}
            perRow={section.perRow}
          />
          <Missing source={section.source ?? section.options} />
        </>
      );
    case 'chips': {
      const { group = '', choose, source = section.options, ...chips } = section;
      const folds = !!folding && !!group && section.options.length > FOLDS_ABOVE;
      return (
        <>
          <ChipGroup
            {...chips}
            onChange={(chosen) => onChange(choose(chosen))}
            folded={folds && folding.folded[group]}
            onToggle={folds ? () => folding.toggle(group) : undefined}
          />
          <Missing source={source} />
        </>
      );
    }
    case 'dates': {
      const { periods, withDate } = section;
      const day = (field: keyof Values, label: string) => (
        <DayField label={label} day={values[field] as string} onChange={(chosen) => set(field, chosen, withDate)} />
      );
      return (
        <>
          {periods ? (
            <ChipGroup
              title={title}
              options={periods.options}
              chosen={periods.chosen}
              onChange={([period]) => onChange(periods.choose(period!))}
              rule="fixed"
              perRow={3}
              summary={periods.chosen[0]?.label}
            />
          ) : (
            heading
          )}
          <View style={styles.dates}>
            {day(section.begin, '开始日期')}
            <View style={styles.dash} />
            {day(section.end, '截止日期')}
          </View>
        </>
      );
    }
    case 'picker': {
      const { field, options, clears = [] } = section;
      const cleared = Object.fromEntries(clears.map((lower) => [lower, undefined]));
      return (
        <>
          {heading}
          <PickerLine
            title={title}
            options={options}
            chosen={values[field] as OptionItem | undefined}
            onChange={(picked) => set(field, picked, cleared)}
          />
        </>
      );
    }
    default:
      return section satisfies never;
  }
}

interface PickerProps {
  title: string;
  options: Options;
  chosen?: OptionItem;
  onChange: (chosen: OptionItem) => void;
}

/** Renders its sheet itself, so that an open sheet shows options that are loaded later. */
function PickerLine({ title, options, chosen, onChange }: PickerProps) {
  const { open, answer, draw } = useSheet(title, ([picked]) => picked && onChange(picked));
  const showSearch = options.length > SEARCHED_ABOVE;
  return (
    <>
      <ValueLine
        name={title}
        text={chosen ? labelOf(chosen) : QKI18n.get(`请选择${title}`)}
        isPlaceholder={!chosen}
        style={styles.line}
        onPress={open}
      />
      {draw(<ListSheet title={title} data={options} value={chosen} showSearch={showSearch} onAnswer={answer} />)}
    </>
  );
}

function DayField({ label, day, onChange }: { label: string; day?: string; onChange: (day: string) => void }) {
  const title = QKI18n.get(label);
  const open = async () => {
    const shown = day || today();
    // Sets the date at once, so that closing the picker without a change chooses today.
    onChange(shown);
    const picked = await pickDate({ title, value: new Date(`${shown}T00:00`) });
    if (picked) onChange(dayText(picked));
  };
  return (
    <Pressable
      role="button"
      aria-label={`${title} ${day ?? ''}`}
      style={[styles.date, !!day && styles.chosenDate]}
      onPress={open}
    >
      <Text style={[styles.dateText, !!day && styles.chosenText]}>{day || title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: space.l, paddingVertical: space.m },
  band: { borderTopWidth: 10, borderTopColor: QKColors.bodybj },
  title: { fontSize: 15, lineHeight: 30, color: QKColors.default_color },
  input: {
    height: 40,
    paddingHorizontal: space.m,
    borderRadius: radius.s,
    fontSize: 16,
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
