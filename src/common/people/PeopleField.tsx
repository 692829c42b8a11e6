import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Picture, QKColors, tone } from '@/common/theme';
import { Overlay } from '../dialog';
import { FieldFrame, fieldLine } from '../form/FieldFrame';
import { ContactPicker } from '../pickers/ContactPicker';
import { shortNames } from './NamesLine';

/** A user's id and name. */
export interface Colleague {
  value: string;
  label: string;
}

interface Props {
  title: string;
  required?: boolean;
  people: readonly Colleague[];
  /** Called with the choice of the picker, or with [] if the user clears the field. */
  onChange?: (people: Colleague[]) => void;
  /** The title of the picker, such as "添加收件人". */
  pickerTitle?: string;
  /** Opens another picker instead of the contacts picker. */
  onAdd?: () => void;
  /** Shows all names. By default, a long list is cut after ten. */
  showsAll?: boolean;
  placeholder?: string;
  /** The error below the field. */
  message?: string;
  style?: StyleProp<ViewStyle>;
}

const LONG = 30;

/** A field for people, such as the recipients of a message, with a picker. */
export function PeopleField({ people, onChange, pickerTitle, onAdd, showsAll, placeholder, ...frame }: Props) {
  const [picking, setPicking] = useState(false);
  const add = onAdd ?? (() => setPicking(true));
  const names = people.map(({ label }) => label);
  const icon = (action: string, name: 'icons.small_delete' | 'icons.small_add', onPress: () => void) => (
    <Pressable role="button" aria-label={`${action}${frame.title}`} hitSlop={6} style={styles.icon} onPress={onPress}>
      <Picture name={name} size={20} />
    </Pressable>
  );
  return (
    <FieldFrame {...frame}>
      <View style={styles.line}>
        <Text style={[styles.names, names.length === 0 && styles.none]} onPress={add}>
          {shortNames(names, showsAll ? Number.POSITIVE_INFINITY : LONG) || placeholder || '暂无'}
        </Text>
        {names.length > 0 && onChange && icon('清空', 'icons.small_delete', () => onChange([]))}
        {icon('添加', 'icons.small_add', add)}
      </View>
      {picking && (
        <Overlay from="full" label={pickerTitle} onClose={() => setPicking(false)}>
          <ContactPicker
            title={pickerTitle}
            checkedUsers={people}
            viewEditCallback={(picked) => {
              setPicking(false);
              if (picked) onChange?.(picked.map(({ value, label = '' }) => ({ value: String(value), label })));
            }}
          />
        </Overlay>
      )}
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  line: { ...fieldLine, flexDirection: 'row', alignItems: 'center', minHeight: 40 },
  names: { flex: 1, paddingVertical: 8, fontSize: 16, lineHeight: 22, color: QKColors.darkText },
  none: { color: tone.placeholder },
  icon: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
