import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FormScroll } from '@/common/form';
import { ScreenBar } from '@/common/header';
import { QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Field } from './kind';
import { type Form, RecordField } from './RecordField';

interface Props {
  title: string;
  left: ReactNode;
  right?: ReactNode;
  groups: Field<Wire>[][];
  form: Form;
  children?: ReactNode;
}

/** A page of fields over the screen, each group on a card. */
export const FullPage = ({ title, left, right, groups, form, children }: Props) => (
  <View style={styles.page}>
    <ScreenBar title={title} left={left} right={right} />
    <FormScroll contentContainerStyle={styles.content}>
      {groups.map((fields) => (
        <View key={fields[0]?.name} style={styles.group}>
          {fields.map((field) => (
            <RecordField key={field.name} field={field} form={form} />
          ))}
        </View>
      ))}
      {children}
    </FormScroll>
  </View>
);

interface ButtonProps {
  title: string;
  look?: 'filled' | 'outlined' | 'danger';
  disabled?: boolean;
  onPress: () => void;
}

/** As wide as the page. */
export const WideButton = ({ title, look = 'filled', disabled, onPress }: ButtonProps) => (
  <Pressable
    role="button"
    disabled={disabled}
    style={({ pressed }) => [styles.button, styles[look], (pressed || disabled) && styles.faint]}
    onPress={onPress}
  >
    <Text style={[styles.buttonText, look === 'outlined' && styles.brand, look === 'danger' && styles.red]}>
      {QKI18n.get(title)}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, paddingBottom: 60, gap: space.m },
  group: { borderRadius: radius.m, backgroundColor: QKColors.whiteBackground, padding: space.s, paddingRight: space.l },
  button: {
    minHeight: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.m,
    borderWidth: 1,
    marginTop: space.s,
  },
  filled: { borderColor: tone.brand, backgroundColor: tone.brand },
  outlined: { borderColor: tone.brand, backgroundColor: QKColors.whiteBackground },
  danger: { borderColor: tone.danger, backgroundColor: QKColors.whiteBackground },
  faint: { opacity: 0.5 },
  buttonText: { fontSize: 17, color: QKColors.lightText },
  brand: { color: tone.brand },
  red: { color: tone.danger },
});
