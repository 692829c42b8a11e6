/*
 * Checks which mobile numbers are accepted for a user's schools.
 */
import type { RoleContext } from '../store/user';
import { mobileFits } from './mobileRule';

const schoolsIn = (...countries: (number | undefined)[]) => ({
  role_contexts: countries.map((orgCountry) => ({ orgCountry }) as RoleContext),
});

// One school with country 0 or none lifts the mainland rule, but an empty number still fails.
test.each([
  ['13800000000', [1, 1], true],
  ['12800000000', [1, 1], false],
  ['1380000000', [1], false],
  ['5551234', [1, 0], true],
  ['5551234', [1, undefined], true],
  ['', [0], false],
])('%s for schools in %j: %s', (number, countries, fits) => {
  expect(mobileFits(number, schoolsIn(...countries))).toBe(fits);
});
