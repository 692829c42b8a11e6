/*
 * Runs the field rules against a plain object instead of a screen's state. The rules read and
 * write that object through `get` and `merge`, so the tests change it, call a handler, and then
 * look at the flags and messages in it.
 */
import type { Wire } from '@/core/types';
import { fieldRules } from './fieldRules';

const isMobile = (text: string) => /^1\d{10}$/.test(text);

function form(start: Record<string, Wire>) {
  const values = { ...start };
  const rules = fieldRules({ get: (key) => values[key], merge: (changes) => Object.assign(values, changes) });
  return { values, rules };
}

it.each([
  // value, required, rule, invalid, message
  ['', true, isMobile, true, '手机号不能为空'],
  ['138', false, isMobile, true, 'mobile_error'],
  ['13800000000', true, isMobile, false, ''],
  ['anything', false, undefined, false, ''],
  // An optional field that was filled and cleared is invalid, without a message.
  ['', false, isMobile, true, ''],
  [undefined, false, isMobile, true, 'mobile_error'],
  [undefined, false, () => true, false, ''],
])('leaving a field with %j (required: %j)', (mobile, required, rule, invalid, message) => {
  const { values, rules } = form({ mobile });
  // Order matters in `onBlur`: a required empty field gets its own message first, then '' is
  // invalid without one, and only then the rule decides. It gets undefined as ''.
  rules.getTextInputValidator('mobile', required, rule).onBlur();
  expect([values.mobileError, values.mobileErrorMessage]).toEqual([invalid, message]);
});

it('typing clears an error but never causes one', () => {
  const { values, rules } = form({ mobile: '138', mobileError: true, mobileErrorMessage: '手机号格式输入错误' });
  const field = rules.getTextInputValidator('mobile', true, isMobile);
  field.onChangeText('1380000000');
  expect(values).toMatchObject({ mobile: '1380000000', mobileError: true, mobileErrorMessage: '手机号格式输入错误' });
  field.onChangeText('13800000000');
  expect(values).toMatchObject({ mobile: '13800000000', mobileError: false, mobileErrorMessage: '' });
  field.onChangeText('1');
  expect(values.mobileError).toBe(false);
});

it('a form is valid once all its fields are, and names the first empty one', () => {
  const { values, rules } = form({ account: 'a', password: '', mobile: '' });
  const names = ['account', 'password', 'mobile'];
  // Without a flag, a field counts as invalid.
  expect(rules.getFormValid(['never judged'])).toBe(false);
  // This judges only emptiness: `account` becomes valid, the other two invalid.
  rules.initFormValid(names);
  expect(rules.getFormValid(['account'])).toBe(true);
  expect(rules.getFormValid(names)).toBe(false);
  expect(rules.getFormValid(names, true)).toBe('密码不能为空');
  // An invalid field that is not empty shows its own message.
  Object.assign(values, { password: '1', mobileError: false });
  // Only `password` is still wrong, and it has text. `mobile` is empty, but its flag is false, so
  // it is dropped before the search for an empty field.
  expect(rules.getFormValid(names, true)).toBe('');
});
