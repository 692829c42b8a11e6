import { QKI18n } from '@/core/text';
import { FormField, type FormFieldProps } from './FormField';
import type { PickerOption } from './options';

interface Props<Option extends PickerOption>
  extends Pick<FormFieldProps, 'isNeed' | 'showSearch' | 'disabled' | 'placeholderText' | 'pickerTitle' | 'error'> {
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
    {...(props as FormFieldProps)}
  />
);
