import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';

/** The record in which a form keeps its values. */
interface FormHost {
  get: (key: string) => Wire;
  merge: (changes: Record<string, Wire>) => void;
}

type Rule = (text: string) => boolean;

const isEmpty = (value: Wire) => !value;

/**
 * Judges the text fields of a form. Beside a field N the record holds N + "Error" (true: invalid; absent: not judged
 * yet, which counts as invalid) and N + "ErrorMessage", what to show under the field.
 */
export function fieldRules({ get, merge }: FormHost) {
  const judge = (name: string, isWrong: boolean, message = '') =>
    merge({ [`${name}Error`]: isWrong, [`${name}ErrorMessage`]: message });

  function getFormValid(names: readonly string[]): boolean;
  function getFormValid(names: readonly string[], showMessage: true): string;
  function getFormValid(names: readonly string[], showMessage = false): boolean | string {
    const wrong = names.filter((name) => get(`${name}Error`) !== false);
    if (!showMessage) return wrong.length === 0;
    const empty = wrong.find((name) => isEmpty(get(name)));
    return empty === undefined ? '' : QKI18n.get(`${empty}_empty`);
  }

  return {
    /** A form calls it with its required fields when it opens: they are invalid while they are empty. */
    initFormValid: (names: readonly string[] = []) =>
      merge(Object.fromEntries(names.map((name) => [`${name}Error`, isEmpty(get(name))]))),

    /** Whether all the fields will do; with `showMessage` what to say of the first one that is empty, or ''. */
    getFormValid,

    /**
     * Binds a text field to the record: `<FormField {...form.getTextInputValidator('RealName', true, rule)} />`. Typing
     * can only clear an error; leaving the field judges it.
     */
    getTextInputValidator: (name: string, required = false, rule?: Rule) => ({
      value: get(name),
      error: get(`${name}ErrorMessage`) as string | undefined,
      onFocus: () => merge({ [`${name}ErrorMessage`]: '' }),
      onChangeText: (text: string) => {
        if (rule?.(text)) judge(name, false);
        merge({ [name]: text });
      },
      onBlur: () => {
        const value = get(name);
        if (required && isEmpty(value)) return judge(name, true, QKI18n.get(`${name}_empty`));
        if (value === '') return judge(name, true);
        const fits = !rule || rule(value ?? '');
        judge(name, !fits, fits ? '' : QKI18n.get(`${name}_error`));
      },
    }),
  };
}
