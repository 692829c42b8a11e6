import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Picture, QKColors, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { FieldFrame, fieldLine, ValueLine } from './FieldFrame';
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

interface PeopleFieldProps {
  title: string;
  required?: boolean;
  names: readonly string[];
  placeholder?: string;
  /** Opens a picker of people. */
  onAdd?: () => void;
  onClear?: () => void;
  style?: StyleProp<ViewStyle>;
}

const LONG = 30;
const FIRST = 10;

/** The names as a field shows them: the first ten where all of them would be too long. */
export const namesText = (names: readonly string[]) => {
  const all = names.join(',');
  return all.length > LONG ? `${names.slice(0, FIRST).join(',')}...` : all;
};

/** The people that a message goes to or that share something. */
export function PeopleField({ title, required, names, placeholder, onAdd, onClear, style }: PeopleFieldProps) {
  return (
    <FieldFrame title={title} required={required} style={style}>
      <View style={styles.line}>
        <Text style={[styles.names, names.length === 0 && styles.none]} onPress={onAdd}>
          {namesText(names) || placeholder || QKI18n.get('暂无')}
        </Text>
        {names.length > 0 && onClear && (
          <Pressable role="button" aria-label={QKI18n.get('清空')} hitSlop={6} style={styles.icon} onPress={onClear}>
            <Picture name="icons.small_delete" size={20} />
          </Pressable>
        )}
        {onAdd && (
          <Pressable role="button" aria-label={QKI18n.get('添加')} hitSlop={6} style={styles.icon} onPress={onAdd}>
            <Picture name="icons.small_add" size={20} />
          </Pressable>
        )}
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  line: { ...fieldLine, flexDirection: 'row', alignItems: 'center', minHeight: 40 },
  names: { flex: 1, paddingVertical: 8, fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  none: { color: tone.placeholder },
  icon: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
