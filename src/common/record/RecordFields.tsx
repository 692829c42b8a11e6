import { FieldGroup } from '@/common/form';
import type { Wire } from '@/core/types';
import type { Field } from './fields';
import { RecordField } from './RecordField';
import type { Form } from './useRecordFields';

/** Renders the described fields, each group on a card. */
export const RecordFields = ({ groups, form }: { groups: Field<Wire>[][]; form: Form }) =>
  groups.map((fields) => (
    <FieldGroup key={fields[0]?.name}>
      {fields.map((field) => (
        <RecordField key={field.name} field={field} form={form} />
      ))}
    </FieldGroup>
  ));
