import { StyleSheet, View } from 'react-native';
import { FieldFrame, pickDate, ValueLine } from '@/common/form';
import type { FormState } from '@/common/record';
import { space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { dayText, serverDate } from '@/core/utils/dates';

interface Values {
  StartDate: string;
  EndDate: string;
}

/** The first and the last day of a term, side by side. */
export function TermDaysField({ values, set, unchosen }: Pick<FormState<Values>, 'values' | 'set' | 'unchosen'>) {
  const day = (name: keyof Values, label: string) => {
    const choose = async () => {
      const keep = (date: Date) => set({ [name]: dayText(date) });
      const value = serverDate(values[name]) ?? new Date();
      // An empty day is set to today as soon as the picker opens, even if the user then cancels.
      if (!values[name]) keep(value);
      const chosen = await pickDate({ title: QKI18n.get(label), value });
      if (chosen) keep(chosen);
    };
    return (
      <FieldFrame
        title={QKI18n.get(label)}
        required
        style={styles.day}
        message={unchosen({ name, label, required: true })}
      >
        <ValueLine
          name={QKI18n.get(label)}
          text={values[name] || '请选择'}
          isPlaceholder={!values[name]}
          onPress={() => void choose()}
        />
      </FieldFrame>
    );
  };
  return (
    <View style={styles.days} role="group" aria-label="学期时间">
      {day('StartDate', '学期起始时间')}
      {day('EndDate', '学期结束时间')}
    </View>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', gap: space.s },
  day: { flex: 1 },
});
