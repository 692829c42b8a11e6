import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QKButton } from '@/common/controls';
import { FieldGroup, FormScroll } from '@/common/form';
import { ScreenBar } from '@/common/header';
import { QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Field } from './fields';
import { RecordField } from './RecordField';
import type { Form } from './useRecordForm';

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
        <FieldGroup key={fields[0]?.name}>
          {fields.map((field) => (
            <RecordField key={field.name} field={field} form={form} />
          ))}
        </FieldGroup>
      ))}
      {children}
    </FormScroll>
  </View>
);

interface ButtonProps {
  title: string;
  /** What deletes is red. */
  color?: string;
  onPress: () => void;
}

/** A further action under the fields. */
export const OutlinedButton = ({ title, color = tone.brand, onPress }: ButtonProps) => (
  <QKButton
    caption={QKI18n.get(title)}
    style={[styles.outlined, { borderColor: color }]}
    text_style={{ color }}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, paddingBottom: 60, gap: space.m },
  outlined: { borderWidth: 1, backgroundColor: QKColors.whiteBackground },
});
