import { useState } from 'react';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type Field, isText, type Lists, type TextField } from './kind';
import type { Form } from './RecordField';

const errorText = ({ name, label, hint }: TextField<Wire>) => {
  const key = `${name}_error`;
  const text = QKI18n.get(key);
  return text === key ? QKI18n.get(hint ?? `请输入${label}`) : text;
};

interface Options {
  start: () => Wire;
  fields: Field<Wire>[];
  row: Wire;
  lists: Lists;
}

/**
 * The values of a form and whether its texts will do. A required text must hold something that its rule accepts; what
 * the record came with is accepted until the user has been in the field. Other texts only get a remark.
 */
export function useForm({ start, fields, row, lists }: Options) {
  const [first] = useState(start);
  const [values, setValues] = useState<Wire>(first);
  const [left, setLeft] = useState<Record<string, boolean>>({});

  const fits = ({ name, rule, required }: TextField<Wire>) => {
    const text = String(values[name] ?? '');
    return text === '' ? !required : !rule || rule(text);
  };
  const untouched = ({ name }: TextField<Wire>) =>
    !left[name] && String(values[name] ?? '') !== '' && values[name] === first[name];

  const form: Form = {
    values,
    row,
    lists,
    set: (changes) => setValues((old: Wire) => ({ ...old, ...changes })),
    messageOf: (field) => (left[field.name] && !fits(field) ? errorText(field) : ''),
    touch: (name, isLeft) => setLeft((old) => ({ ...old, [name]: isLeft })),
  };
  const needed = fields.filter(isText).filter((field) => field.required && (!field.when || field.when(values, row)));
  return {
    form,
    valid: needed.every((field) => fits(field) || untouched(field)),
    changed: JSON.stringify(values) !== JSON.stringify(first),
  };
}
