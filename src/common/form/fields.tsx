import type { ReactNode } from 'react';
import { FieldFrame, ValueLine } from './FieldFrame';
import { FormField, type FormFieldProps } from './FormField';

/** Chooses from a long list with search; `load` asks a server for what is typed. */
export const SearchPicker = (props: FormFieldProps) => <FormField showSearch {...props} type="pickerView" />;

interface PickerRowProps {
  /** The shown value. */
  extra?: string;
  onClick?: () => void;
  /** The label over it. */
  children?: ReactNode;
}

/** The row that a picker of one's own opens from. */
export const CustomChildren = ({ extra = '', onClick, children }: PickerRowProps) => (
  <FieldFrame title={children}>
    <ValueLine text={extra} isPlaceholder={false} onPress={onClick} />
  </FieldFrame>
);

export const DisabledCustomChildren = ({ extra = '', children }: PickerRowProps) => (
  <FieldFrame title={children}>
    <ValueLine text={extra} isPlaceholder={false} disabled />
  </FieldFrame>
);
