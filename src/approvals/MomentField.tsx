import { FormField, type FormFieldProps } from '@/common/form';
import { dateFormat } from '@/core/utils/dates';

interface Props extends Omit<FormFieldProps, 'onChange'> {
  /** "yyyy-MM-dd hh:mm" */
  value?: string;
  onChange: (moment: string) => void;
}

/** A day with its time. The wheels open at what is chosen, else at this moment. */
export const MomentField = ({ value, onChange, ...props }: Props) => (
  <FormField
    {...props}
    type="datetimePicker"
    value={value}
    extra={value}
    date={value ? new Date(value.replace(' ', 'T')) : undefined}
    onConfirm={(date) => onChange(dateFormat(new Date(date), 'yyyy-MM-dd hh:mm'))}
  />
);
