import { useState } from 'react';
import { useFormState, type useValues } from '@/common/form';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type Field, type FormState, isText, type Lists, type TextField } from './fields';

export interface Form extends FormState<Wire> {
  /** Returns the props of a text field: value, error and handlers. */
  bind: (field: TextField<Wire>) => object;
}

/** Whether there is a message for the empty field. */
const remarksEmpty = (name: string) => QKI18n.get(`${name}_empty`) !== `${name}_empty`;

interface Options {
  fields: Field<Wire>[];
  row: Wire;
  lists: Lists;
  hold?: Form['hold'];
}

/**
 * Connects described fields with the values of a form. The form can only be saved if all required texts are valid.
 * Unchanged values of an existing record are not validated.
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

  /** A required text that the user has cleared shows an error at once, to explain why "保存" is disabled. */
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

  const isOpen = (field: Parameters<Form['unchosen']>[0]) =>
    field.required && !field.mayBeEmpty && String(held.current()[field.name] ?? '') === '';
  const choiceWanted = (label: string) => `请选择${QKI18n.get(label)}`;

  const [tried, setTried] = useState(false);
  const form: Form = {
    values,
    row,
    lists,
    set,
    hold,
    unchosen: (field) => (tried && isOpen(field) ? choiceWanted(field.label) : undefined),
    bind: (field) =>
      field.required || field.rule
        ? withEmptied(field, validator(field))
        : { value: values[field.name], onChangeText: (text: string) => set({ [field.name]: text }) },
  };
  const isShown = (field: Field<Wire>) => !field.when || field.when(values, row, lists);
  const needed = required.filter(isShown);
  const fits = () => state.getFormValid(needed.map(({ name }) => name));
  return {
    form,
    valid: fits(),
    /** Also validates the focused field: on phones, pressing a button doesn't blur it. */
    validate: () => {
      setTried(true);
      for (const field of needed) if (values[field.name] !== first[field.name]) validator(field).onBlur();
      return fits();
    },
    /** The message of the first required text that is empty. */
    missingText: () => needed.find(({ name, missing }) => missing && !values[name])?.missing,
    /** The message of the first required choice that is still open. */
    missingChoice: () => {
      for (const field of fields.filter(isShown))
        if ('required' in field && !isText(field) && isOpen(field)) return choiceWanted(field.label);
    },
  };
}
