import { FormField, type FormFieldProps } from '@/common/form';
import { dateFormat } from '@/core/utils/dates';

interface Props extends Omit<FormFieldProps, 'onChange'> {
  /** "yyyy-MM-dd hh:mm" */
  value?: string;
  onChange: (moment: string) => void;
  /** The picker opens at the current value. Otherwise it always opens at the current time. */
  resumes?: boolean;
}

/** A field for date and time. */
export const MomentField = ({ value, onChange, resumes, ...props }: Props) => (
  <FormField
    {...props}
    type="datetimePicker"
    value={value}
    extra={value}
    date={resumes && value ? new Date(value.replace(' ', 'T')) : undefined}
    onConfirm={(date) => onChange(dateFormat(new Date(date), 'yyyy-MM-dd hh:mm'))}
  />
);
