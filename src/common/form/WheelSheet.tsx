import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '@/common/theme';
import { textLanguage } from '@/core/text';
import type { Wire } from '@/core/types';
import { twoDigits } from '@/core/utils/dates';
import { type DateLimits, type DateMode, dateOf, numbersOf, partsOf, range, within } from './dateWheels';
import { NoOptions } from './NoOptions';
import { labelOf, type PickerOption } from './options';
import { SheetFrame } from './SheetFrame';
import { Wheel } from './Wheel';
import { isLists, wheelColumns } from './wheelColumns';

export interface WheelChoice {
  title?: string;
  /** A list, a tree for dependent columns, or one list per column. */
  data: readonly PickerOption[] | readonly (readonly PickerOption[])[];
  /** The number of levels of a tree to choose from. */
  cols?: number;
  /** The values that are chosen at first. */
  value?: readonly Wire[];
}

type Answer<Chosen> = { onAnswer: (chosen?: Chosen) => void };

export function WheelSheet({ title, data, cols = 1, value = [], onAnswer }: WheelChoice & Answer<PickerOption[]>) {
  const [values, setValues] = useState(value);
  const columns = wheelColumns(data, cols, values);
  const chosen = columns.map(({ options, index }) => options[index]).filter((option) => option !== undefined);
  const empty = (isLists(data) ? data : [data]).find((list) => list.length === 0);
  if (empty)
    return (
      <SheetFrame title={title} onCancel={() => onAnswer()}>
        <NoOptions list={empty} />
      </SheetFrame>
    );
  return (
    <SheetFrame title={title} onCancel={() => onAnswer()} onDone={() => onAnswer(chosen)}>
      <View style={styles.wheels}>
        {columns.map(({ options, index }, at) => (
          <Wheel
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
            key={at}
            name={title ?? ''}
            labels={options.map(labelOf)}
            index={index}
            // The other columns keep what was chosen in them, also while they don't offer it.
            onIndex={(next) => setValues((old) => Object.assign([...old], { [at]: options[next]?.value }))}
          />
        ))}
      </View>
    </SheetFrame>
  );
}

export interface DateChoice extends DateLimits {
  title?: string;
  mode?: DateMode;
  value?: Date;
  /** Called with every turn of a wheel, for dates that apply without "确定". Returns a new title for the sheet. */
  onTurn?: (date: Date) => string | undefined;
}

const units = { year: '年', month: '月', day: '日', hour: '时', minute: '分' };

export function DateSheet({ title, mode = 'date', value, min, max, onTurn, onAnswer }: DateChoice & Answer<Date>) {
  const limits = { min, max };
  const [date, setDate] = useState(() => within(value ?? new Date(), limits));
  const [heading, setHeading] = useState(title ?? '选择时间');
  const shown = numbersOf(date);
  // What the wheels were turned to stays chosen while the date can't have it: 31 January, turned to March, is the 31st.
  const chosen = useRef(shown);
  const turn = (part: keyof typeof shown, to: number) => {
    chosen.current = { ...chosen.current, [part]: to };
    const next = dateOf(chosen.current, limits);
    setDate(next);
    setHeading(onTurn?.(next) ?? heading);
  };
  return (
    <SheetFrame title={heading} onCancel={() => onAnswer()} onDone={() => onAnswer(date)}>
      <View style={styles.wheels}>
        {partsOf[mode].map((part) => {
          const [first, last] = range(shown, part, limits);
          const unit = textLanguage() === 'zh' ? units[part] : '';
          return (
            <Wheel
              key={part}
              name={units[part]}
              share={part === 'year' ? 1.5 : 1}
              labels={Array.from({ length: last - first + 1 }, (_, i) => `${twoDigits(first + i)}${unit}`)}
              index={shown[part] - first}
              onIndex={(index) => turn(part, first + index)}
            />
          );
        })}
      </View>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', paddingTop: space.s },
});
