import { useRef, useState } from 'react';
import type { Wire } from '@/core/types';
import { fieldRules } from './fieldRules';

/** Where the values are, usually the result of `useForm`. */
interface HeldValues {
  current: () => Wire;
  set: (changes: Wire) => void;
}

const isValidation = (key: string) => /Error(Message)?$/.test(key);

/**
 * The validation state of a form's text fields, kept apart from the values:
 *
 *     const texts = useFormState(form, ['RealName']);
 *     <FormField textTitle="姓名" isNeed {...texts.getTextInputValidator('RealName', true)} />
 *     <FormPage form={form} disabled={!texts.getFormValid(['RealName'])}>
 *
 * `required`: the fields that are invalid while they are empty.
 */
export function useFormState({ current, set }: HeldValues, required: readonly string[] = []) {
  const [validation, setValidation] = useState(() => {
    const first: Wire = {};
    fieldRules({ get: (name) => current()[name], merge: (flags) => Object.assign(first, flags) }).initFormValid(
      required,
    );
    return first;
  });
  // A ref, so that event handlers see changes made since the last render.
  const newest = useRef(validation);
  return fieldRules({
    get: (key) => (isValidation(key) ? newest.current : current())[key],
    merge: (changes) => {
      if (!Object.keys(changes).every(isValidation)) return set(changes);
      newest.current = { ...newest.current, ...changes };
      setValidation(newest.current);
    },
  });
}
