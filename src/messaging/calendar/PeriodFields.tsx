/*
 * Edits one period of a schedule: start and end date, weekdays for a weekly cycle, and a time
 * range or the whole day. The period belongs to the parent form; every field sends only its
 * changed part through onChange and shows the result when the parent renders again. The time range
 * is a single text, so the wheel's columns are taken from it and joined back into it here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dateOf } from '@/common/calendar';
import { IconCheckbox, Tap } from '@/common/controls';
import { FieldFrame, FieldGroup, FormField, type PickerOption, pickFromWheel, ValueLine } from '@/common/form';
import { Picture, type PictureName, space } from '@/common/theme';
import { dayText } from '@/core/utils/dates';
import { getTimeDuration5Cols, weekDays } from '@/core/utils/timePickers';
import { look } from '../parts/look';
import { type Period, problemOf } from './plan';
import { ALL_DAY } from './schedules';

interface Props {
  period: Period;
  isWeekly: boolean;
  /** Shows the error at the field, after a save was rejected because of the periods. */
  tellsProblem: boolean;
  onChange: (changes: Partial<Period>) => void;
  /**
   * Without this handler, or the next one, its button is not shown; the parent thereby decides
   * what may be added or removed.
   */
  onAdd?: () => void;
  onRemove?: () => void;
}

export function PeriodFields({ period, isWeekly, tellsProblem, onChange, onAdd, onRemove }: Props) {
  // A pair of field and message. Only the field named in it shows an error, and none does before a
  // save was rejected.
  const problem = tellsProblem ? problemOf(period, isWeekly) : undefined;
  const errorOf = (field: keyof Period) => (problem?.[0] === field ? problem[1] : undefined);
  // The whole day has no flag of its own but is a special value of hourRange. Ticking the box
  // overwrites a chosen time, and unticking empties the range, so the time must be picked again.
  const isAllDay = period.hourRange === ALL_DAY;

  // An empty date opens its picker at the start date, which puts the end date picker near the
  // start.
  const dateField = (field: 'startDate' | 'endDate', title: string) => (
    <FormField
      type="datePicker"
      isNeed
      textTitle={title}
      placeholderText={`请选择${title}`}
      value={period[field]}
      date={dateOf(period[field] || period.startDate)}
      error={errorOf(field)}
      onConfirm={(text) => onChange({ [field]: dayText(new Date(text)) })}
    />
  );
  const pickTime = async () => {
    // Splitting "09:00-10:00" at colon and hyphen gives 09, 00, 10 and 00. An empty range uses
    // that same text as the wheel's starting position, but nothing is stored until the user
    // confirms.
    const [hour, minute, endHour, endMinute] = (period.hourRange || '09:00-10:00').split(/[:-]/);
    const chosen = await pickFromWheel({
      title: '请选择时间段',
      data: getTimeDuration5Cols(),
      value: [hour, minute, '~', endHour, endMinute],
    });
    const values = chosen?.map(({ value }) => value);
    // Index 2 is the "~" column between the two times and is skipped: 09, 30, ~, 11, 00 becomes
    // "09:30-11:00". Without a result from the wheel the period stays as it was.
    if (values) onChange({ hourRange: `${values[0]}:${values[1]}-${values[3]}:${values[4]}` });
  };

  return (
    <FieldGroup>
      {dateField('startDate', '开始时间')}
      {dateField('endDate', '结束时间')}
      {isWeekly && (
        <FormField
          type="pickerView"
          mode="MULTI"
          showSearch
          isNeed
          textTitle="星期"
          pickerTitle="请选择星期"
          placeholderText="请选择星期"
          doneTitle="确定"
          data={weekDays}
          value={period.weekRange.flatMap((day) => weekDays.find(({ value }) => value === day) ?? [])}
          error={errorOf('weekRange')}
          onChange={(days: PickerOption[]) => onChange({ weekRange: days.map(({ value }) => String(value)) })}
        />
      )}
      {!isAllDay && (
        <FieldFrame title="时间段" required message={errorOf('hourRange')}>
          <ValueLine
            name="时间段"
            text={period.hourRange || '请选择时间段'}
            isPlaceholder={!period.hourRange}
            onPress={pickTime}
          />
        </FieldFrame>
      )}
      <FieldFrame>
        <View style={styles.foot}>
          <View style={styles.allDay}>
            <IconCheckbox
              label="全天"
              size={20}
              checked={isAllDay}
              onChange={(checked) => onChange({ hourRange: checked ? ALL_DAY : '' })}
            />
          </View>
          {onRemove && <Action picture="icons.small_delete" text="删除" onPress={onRemove} />}
          {onAdd && <Action picture="icons.recruit_add" text="添加时间段" onPress={onAdd} />}
        </View>
      </FieldFrame>
    </FieldGroup>
  );
}

const Action = ({ picture, text, onPress }: { picture: PictureName; text: string; onPress: () => void }) => (
  <Tap hitSlop={8} style={styles.action} onPress={onPress}>
    <Picture name={picture} size={18} />
    <Text style={look.action}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  foot: { ...look.line, gap: space.l, minHeight: 28 },
  allDay: { flex: 1, alignItems: 'flex-start' },
  action: { ...look.line, gap: space.xs },
});
