import { type DateProps, FormField } from '@/common/form';
import { dateFormat } from '@/core/utils/dates';

interface Props extends Omit<DateProps, 'type'> {
  /** Called with "yyyy-MM-dd hh:mm". */
  onChange: (moment: string) => void;
  /** The picker opens at the current value. Otherwise it always opens at the current time. */
  resumes?: boolean;
}

/** A field for date and time. */
export const MomentField = ({ onChange, resumes, ...props }: Props) => (
  <FormField
    {...props}
    type="datetimePicker"
    date={resumes ? undefined : 'now'}
    onConfirm={(date) => onChange(dateFormat(new Date(date), 'yyyy-MM-dd hh:mm'))}
  />
);
