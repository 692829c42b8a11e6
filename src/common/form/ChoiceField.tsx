import { QKI18n } from '@/core/text';
import { FormField } from './FormField';
import type { OneOfListProps } from './formFieldProps';
import type { PickerOption } from './options';

interface Props<Option extends PickerOption>
  extends Pick<
    OneOfListProps,
    'isNeed' | 'showSearch' | 'disabled' | 'placeholderText' | 'pickerTitle' | 'error' | 'hint'
  > {
  title: string;
  data?: readonly Option[];
  value?: Option;
  onChange: (chosen: Option) => void;
}

/** A field for one record of a list. Its placeholder is "请选择" and the title. */
export const ChoiceField = <Option extends PickerOption>({ title, ...props }: Props<Option>) => (
  <FormField
    type="pickerView"
    textTitle={QKI18n.get(title)}
    placeholderText={QKI18n.get(`请选择${title}`)}
    {...props}
  />
);
