import { useState, useSyncExternalStore } from 'react';
import type { Wire } from '@/core/types';
import { fieldRules } from './fieldRules';

function createForm<Values extends object>(initial: Values, required: readonly string[]) {
  // Kept outside of React's state: a handler reads what another one wrote just before.
  let values: Wire = initial;
  const watchers = new Set<() => void>();
  const merge = (changes: object) => {
    values = { ...values, ...changes };
    for (const watcher of watchers) watcher();
  };
  const rules = fieldRules({ get: (key) => values[key], merge });
  rules.initFormValid(required);
  return {
    rules,
    /** Changes the given values and leaves the others. */
    set: (changes: Partial<Values>) => merge(changes),
    current: () => values as Values,
    watch: (watcher: () => void) => {
      watchers.add(watcher);
      return () => {
        watchers.delete(watcher);
      };
    },
  };
}

/**
 * The values of a form with the judgement of its text fields:
 *
 *     const form = useFormState({ RealName: '', Sex: '1' }, ['RealName']);
 *     <FormField textTitle="姓名" isNeed {...form.getTextInputValidator('RealName', true)} />
 *     <QKButton caption="保存" disable={!form.getFormValid(['RealName'])} onPress={() => save(form.state)} />
 *
 * `required` names the fields that are invalid as long as they are empty.
 */
export function useFormState<Values extends object>(initial: Values, required: readonly string[] = []) {
  const [form] = useState(() => createForm(initial, required));
  const state = useSyncExternalStore(form.watch, form.current, form.current);
  return { ...form.rules, set: form.set, state, current: form.current };
}
