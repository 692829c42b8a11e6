/*
 * Supplies the building blocks of the statistics pages: a titled section, a row of radio tags, a
 * term picker and the text or footer of an empty table. They hold no state of their own. The page
 * passes in the current choice and the loading state, and gets choices back through callbacks.
 * Choosing the current value again is reported as well, so a page can treat each call as a request
 * to load.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { FormField } from '@/common/form';
import { FailedFooter, LoadingFooter } from '@/common/list';
import type { TermOption } from '@/common/school';
import { QKColors, radius, space, tone } from '@/common/theme';

/** A white section of a statistics page. `right` is shown beside its title. */
export const Block = ({ title, right, children }: { title?: string; right?: ReactNode; children?: ReactNode }) => (
  <View style={styles.block}>
    {!!title && (
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {right}
      </View>
    )}
    {children}
  </View>
);

/** Pressing the selected tag calls `onChoose` too, to reload. */
export const Tags = ({
  tags,
  chosen,
  onChoose,
}: {
  /**
   * The labels also serve as React keys, so no two may be equal.
   */
  tags: string[];
  /**
   * An index into tags. With one outside the list, such as -1, no tag is highlighted.
   */
  chosen: number;
  /**
   * Receives the index of the tag, not its label.
   */
  onChoose: (tag: number) => void;
}) => (
  <View role="radiogroup" style={styles.tags}>
    {tags.map((label, index) => (
      <Tap
        key={label}
        role="radio"
        aria-checked={index === chosen}
        hitSlop={6}
        style={[styles.tag, index === chosen && styles.chosen]}
        onPress={() => onChoose(index)}
      >
        <Text style={[styles.label, index === chosen && styles.chosenLabel]}>{label}</Text>
      </Tap>
    ))}
  </View>
);

interface TermPickerProps {
  terms: TermOption[];
  /**
   * The value of one of the terms. While it is undefined or empty, the field gets an empty
   * selection.
   */
  value?: string;
  placeholder: string;
  /** Called for the shown term, too, to reload. */
  onChoose: (term: string) => void;
}

/**
 * The form field works with arrays, so the single term is wrapped on the way in and unwrapped in
 * onOk. reportsSame is what makes confirming an unchanged term reach onChoose.
 */
export const TermPicker = ({ terms, value, placeholder, onChoose }: TermPickerProps) => (
  <FormField
    type="selectPicker"
    pickerTitle="学期"
    placeholderText={placeholder}
    shownLength={100}
    data={terms}
    value={value ? [value] : []}
    onOk={([term]) => onChoose(term)}
    reportsSame
    style={styles.picker}
  />
);

/** Shown below the header of a table without rows. */
export function noRows({ loading, retry }: { loading: boolean; retry?: false | (() => void) }) {
  // A retry function takes precedence over loading, so the footer for a failure shows even if both
  // are passed. Pass false or nothing when there was no failure.
  if (retry) return <FailedFooter onPress={retry} />;
  return loading ? <LoadingFooter /> : '暂无数据';
}

/**
 * The tags are 32 high, and their hitSlop of 6 extends the touch area to 44.
 */
const styles = StyleSheet.create({
  block: { marginBottom: space.s, backgroundColor: QKColors.whiteBackground },
  head: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m },
  title: { flex: 1, fontSize: 15, fontWeight: '600', color: QKColors.default_color },
  tags: { flexDirection: 'row', gap: space.s },
  tag: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: radius.round,
    backgroundColor: QKColors.bodybj,
  },
  chosen: { backgroundColor: tone.brand },
  label: { fontSize: 14, color: QKColors.default },
  chosenLabel: { color: QKColors.lightText },
  picker: {
    marginTop: -10,
    marginLeft: -11,
    gap: space.xs,
    paddingHorizontal: 10,
    borderBottomWidth: 0,
    borderRadius: radius.m,
    backgroundColor: tone.field,
  },
});
