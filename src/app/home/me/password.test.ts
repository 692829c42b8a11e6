/*
 * Checks which problem passwordProblem reports first, as the passwords go from all empty to valid.
 */
import { passwordProblem } from './password';

const rule = '密码长度需在8位以上，并由数字、大写字母、小写字母、特殊符号任意三种组合';

// "abcd1234" has the length but only two kinds of characters; the capital in "Abcd1234" adds the
// third.
test.each([
  ['', '', '', '请输入原密码'],
  ['old', '', '', '请输入新密码'],
  ['old', 'abcd1234', '', rule],
  ['old', 'Abcd1234', '', '请重复输入新密码'],
  ['old', 'Abcd1234', 'Abcd1235', '两次输入密码不同'],
  ['old', 'Abcd1234', 'Abcd1234', undefined],
])('old %p, new %p, repeated %p: %p', (old_password, password, password1, text) => {
  expect(passwordProblem({ old_password, password, password1 })?.text).toBe(text);
});
