import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';

/** Where a form keeps its values. */
interface FormHost {
  get: (key: string) => Wire;
  merge: (changes: Record<string, Wire>) => void;
}

type Rule = (text: string) => boolean;

const isEmpty = (value: Wire) => !value;

/**
 * Validates the text fields of a form. For a field N, the values also contain N + "Error" (true: invalid; absent: not
 * validated yet, which counts as invalid) and N + "ErrorMessage", to show below the field.
 */
export function fieldRules({ get, merge }: FormHost) {
  const validated = (name: string, isWrong: boolean, message = '') =>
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
    /** To be called with the required fields when the form opens: empty ones are invalid. */
    initFormValid: (names: readonly string[] = []) =>
      merge(Object.fromEntries(names.map((name) => [`${name}Error`, isEmpty(get(name))]))),

    /** Whether all these fields are valid. With `showMessage`: the message for the first empty one, or ''. */
    getFormValid,

    /**
     * The props of a text field: `<FormField {...form.getTextInputValidator('RealName', true, rule)} />`. Typing can
     * only clear an error; leaving the field validates it.
     */
    getTextInputValidator: (name: string, required = false, rule?: Rule) => ({
      value: get(name),
      error: get(`${name}ErrorMessage`) as string | undefined,
      onFocus: () => merge({ [`${name}ErrorMessage`]: '' }),
      onChangeText: (text: string) => {
        if (rule?.(text)) validated(name, false);
        merge({ [name]: text });
      },
      onBlur: () => {
        const value = get(name);
        if (required && isEmpty(value)) return validated(name, true, QKI18n.get(`${name}_empty`));
        if (value === '') return validated(name, true);
        const fits = !rule || rule(value ?? '');
        validated(name, !fits, fits ? '' : QKI18n.get(`${name}_error`));
      },
    }),
  };
}
