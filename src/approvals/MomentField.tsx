import { type DateProps, FormField } from '@/common/form';
import { dateFormat } from '@/core/utils/dates';

interface Props extends Omit<DateProps, 'type'> {
  /** Called with "yyyy-MM-dd hh:mm". */
  onChange: (moment: string) => void;
}

/** A field for date and time. */
export const MomentField = ({ onChange, ...props }: Props) => (
  <FormField
    {...props}
    type="datetimePicker"
    onConfirm={(date) => onChange(dateFormat(new Date(date), 'yyyy-MM-dd hh:mm'))}
  />
);
