/*
 * Wraps the date picker of the forms for birthdays, taking and returning the date as text.
 */
import { FormField } from '@/common/form';
import { QKI18n } from '@/core/text';
import { dayText, serverDate } from '@/core/utils/dates';

interface Props {
  title: string;
  /** "yyyy-MM-dd", or empty. */
  value?: string;
  onChange: (birthday: string) => void;
}

/**
 * Without a readable value the picker opens at 1 January 2010, but the field stays empty until a
 * day is confirmed. Months count from 0.
 */
export const BirthdayField = ({ title, value, onChange }: Props) => (
  <FormField
    type="datePicker"
    textTitle={QKI18n.get(title)}
    placeholderText="选择生日"
    pickerTitle="选择生日"
    value={value}
    date={serverDate(value) ?? new Date(2010, 0, 1)}
    minDate={new Date(1970, 0, 1)}
    onConfirm={(day) => onChange(dayText(new Date(day)))}
  />
);
