import type { ReactNode } from 'react';
import { FieldFrame, ValueLine } from './FieldFrame';
import { FormField } from './FormField';
import type { ManyOfListProps, OneOfListProps } from './formFieldProps';

type SearchPickerProps = Omit<OneOfListProps, 'type'> | Omit<ManyOfListProps, 'type'>;

/** A picker for a long list with search. `load` searches on the server. */
export const SearchPicker = (props: SearchPickerProps) => <FormField showSearch {...props} type="pickerView" />;

interface PickerRowProps {
  /** The shown value. */
  extra?: string;
  onClick?: () => void;
  /** The label above it. */
  children?: ReactNode;
}

/** The row that opens a custom picker. */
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
