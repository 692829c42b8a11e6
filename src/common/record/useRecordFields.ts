import { useState } from 'react';
import { useFormState, type useValues } from '@/common/form';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type Field, type FormState, isText, type Lists, type TextField } from './fields';

export interface Form extends FormState<Wire> {
  /** Binds a text field: its value, what is wrong with it, and what to do as the user types. */
  bind: (field: TextField<Wire>) => object;
  /** What stands under a required choice that is still open after a press on "保存". */
  unchosen: (field: { name: string; label: string; required?: boolean }) => string | undefined;
}

/** Whether there are words for a field that was left empty. */
const remarksEmpty = (name: string) => QKI18n.get(`${name}_empty`) !== `${name}_empty`;

interface Options {
  fields: Field<Wire>[];
  row: Wire;
  lists: Lists;
  hold?: Form['hold'];
}

/**
 * Binds described fields to the values of a form. Its required texts decide whether it can be saved; what a record came
 * with is good enough until it is changed.
 */
export function useRecordFields(
  held: ReturnType<typeof useValues<Wire>>,
  { fields, row, lists, hold = () => {} }: Options,
) {
  const { values, first, set } = held;
  const required = fields.filter(isText).filter((field) => field.required);
  const state = useFormState(
    held,
    required.map(({ name }) => name),
  );
  const validator = ({ name, required: isRequired, rule }: TextField<Wire>) =>
    state.getTextInputValidator(name, isRequired && remarksEmpty(name), (text) =>
      text === '' ? !isRequired : !rule || rule(text),
    );

  /** A required text that the user emptied says so at once: "保存" is grey, and this is why. */
  const [typedIn, setTypedIn] = useState<string[]>([]);
  const withEmptied = (
    { name, label, hint, required: isRequired }: TextField<Wire>,
    bound: ReturnType<typeof validator>,
  ) => ({
    ...bound,
    error: bound.error || (isRequired && !values[name] && typedIn.includes(name) ? (hint ?? `请输入${label}`) : ''),
    onChangeText: (text: string) => {
      if (!typedIn.includes(name)) setTypedIn([...typedIn, name]);
      bound.onChangeText(text);
    },
  });

  const [tried, setTried] = useState(false);
  const form: Form = {
    values,
    row,
    lists,
    set,
    hold,
    unchosen: ({ name, label, required: isRequired }) =>
      tried && isRequired && String(values[name] ?? '') === '' ? `请选择${label}` : undefined,
    bind: (field) =>
      field.required || field.rule
        ? withEmptied(field, validator(field))
        : { value: values[field.name], onChangeText: (text: string) => set({ [field.name]: text }) },
  };
  const needed = required.filter((field) => !field.when || field.when(values, row, lists));
  const fits = () => state.getFormValid(needed.map(({ name }) => name));
  return {
    form,
    valid: fits(),
    /** On a phone a press doesn't leave the field: what was typed last may not be judged yet. */
    judge: () => {
      setTried(true);
      for (const field of needed) if (values[field.name] !== first[field.name]) validator(field).onBlur();
      return fits();
    },
    /** What a required text that was left empty has to say. */
    missing: () => needed.find(({ name, missing }) => missing && !values[name])?.missing,
  };
}
