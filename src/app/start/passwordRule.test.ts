/*
 * Checks the rule at its edges: seven characters, two kinds, characters outside the set, a
 * full-width digit, nothing.
 */
import { passwordPasses } from './passwordRule';

test.each([
  ['Abcdefg1', true],
  ['abcdef1`', true],
  ['abcd@EFG', true],
  ['abcdefg1', false],
  ['ABCDEFG1', false],
  ['Abcde1!', false],
  ['Abcdef-1', false],
  ['Abcdef1 ', false],
  ['Abcdefg１', false],
  ['', false],
])('"%s" passes as a password: %s', (password, passes) => {
  expect(passwordPasses(password)).toBe(passes);
});
