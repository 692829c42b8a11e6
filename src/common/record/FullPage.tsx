/*
 * Lays out groups of field descriptions as cards on a scrolling page and adds a button for further
 * actions. Every field gets the same `form`, so a change in one can affect whether another is
 * shown. The title is displayed as given, whereas the button translates its own.
 */
import type { ReactNode } from 'react';
import { Page, QKButton } from '@/common/controls';
import { FieldGroup } from '@/common/form';
import { ScreenBar } from '@/common/header';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Field } from './fields';
import { RecordField } from './RecordField';
import type { Form } from './useRecordForm';

interface Props {
  title: string;
  left: ReactNode;
  right?: ReactNode;
  /**
   * A group is keyed by the name of its first field, so no two groups may begin with the same one.
   */
  groups: Field<Wire>[][];
  form: Form;
  children?: ReactNode;
}

/** A page of fields over the screen, each group on a card. */
export const FullPage = ({ title, left, right, groups, form, children }: Props) => (
  <Page scroll bar={<ScreenBar title={title} left={left} right={right} />}>
    {groups.map((fields) => (
      <FieldGroup key={fields[0]?.name}>
        {fields.map((field) => (
          <RecordField key={field.name} field={field} form={form} />
        ))}
      </FieldGroup>
    ))}
    {children}
  </Page>
);

interface ButtonProps {
  title: string;
  /** What deletes is red. */
  danger?: boolean;
  onPress: () => void;
}

/** A further action under the fields. */
export const OutlinedButton = ({ title, danger, onPress }: ButtonProps) => (
  <QKButton caption={QKI18n.get(title)} look={danger ? 'danger' : 'outlined'} onPress={onPress} />
);
