import { useRef, useState } from 'react';
import type { Wire } from '@/core/types';
import { fieldRules } from './fieldRules';

/** Where the values are held: what `useForm` gave, as a rule. */
interface HeldValues {
  current: () => Wire;
  set: (changes: Wire) => void;
}

const isJudgement = (key: string) => /Error(Message)?$/.test(key);

/**
 * The judgement of a form's text fields, kept apart from its values:
 *
 *     const texts = useFormState(form, ['RealName']);
 *     <FormField textTitle="姓名" isNeed {...texts.getTextInputValidator('RealName', true)} />
 *     <FormPage form={form} disabled={!texts.getFormValid(['RealName'])}>
 *
 * `required` names the fields that are invalid as long as they are empty.
 */
export function useFormState({ current, set }: HeldValues, required: readonly string[] = []) {
  const [judged, setJudged] = useState(() => {
    const first: Wire = {};
    fieldRules({ get: (name) => current()[name], merge: (flags) => Object.assign(first, flags) }).initFormValid(
      required,
    );
    return first;
  });
  // A handler reads what another one wrote just before.
  const newest = useRef(judged);
  return fieldRules({
    get: (key) => (isJudgement(key) ? newest.current : current())[key],
    merge: (changes) => {
      if (!Object.keys(changes).every(isJudgement)) return set(changes);
      newest.current = { ...newest.current, ...changes };
      setJudged(newest.current);
    },
  });
}
