/*
 * Tests the order of the rules in `topScreen`, first those before a login, then the choice by
 * organisation. Each case changes only what matters to it in `atRest`, a situation in which the
 * login is shown.
 */
import type { RoleContext } from '@/core/store/user';
import { topScreen } from './topScreen';

const headquarters = (orgID = 'hq') => ({ orgID, orgType: 1 }) as RoleContext;
const school = (orgID: string, orgPAS = true) => ({ orgID, orgType: 2, orgPAS }) as RoleContext;
/**
 * `closed` is a school without `orgPAS`, so it can't be entered by itself.
 */
const [open, other, closed] = [school('a'), school('b'), school('c', false)];

/**
 * Equal versions and a hidden advertisement switch off the first two rules.
 */
const atRest = { appVersion: '3.9.7', lastedAppVersion: '3.9.7', isGuanggao: true, hide_ad: true, isLoggedIn: false };

test.each([
  ['a new installation', { lastedAppVersion: undefined, hide_ad: undefined }, 'guide'],
  ['an update with a login', { lastedAppVersion: '3.9.6', isLoggedIn: true }, 'guide'],
  ['nothing known of an advertisement', { hide_ad: undefined }, 'advertisement'],
  ['an advertisement that had its turn', { hide_ad: false, isGuanggao: false }, 'login'],
  ['nobody logged in', {}, 'login'],
])('before a login: %s', (_case, now, expected) => {
  expect(topScreen({ ...atRest, ...now })).toBe(expected);
});

// The single school is the subtle case. Beside a closed one, the headquarters lead to the
// navigator only if they are the current organisation; with none chosen, the result is
// `noOrganisation`. Two headquarters without a school give the same result, but an absent list
// leads to the navigator.
test.each([
  ['one school', [open], '', 'navigator'],
  ['one school beside the headquarters, none chosen', [headquarters(), open], '', 'navigator'],
  ['one school that may not be entered', [closed], 'c', 'noOrganisation'],
  ['the headquarters chosen beside such a school', [headquarters(), closed], 'hq', 'navigator'],
  ['such a school beside the headquarters, none chosen', [headquarters(), closed], '', 'noOrganisation'],
  ['two schools, none chosen', [open, other], '', 'chooseOrganisation'],
  ['two schools, one chosen', [open, other], 'a', 'navigator'],
  ['two schools that may not be entered', [closed, school('d', false)], null, 'noOrganisation'],
  ['no organisation that can be chosen', [headquarters(), headquarters('hq2')], '', 'noOrganisation'],
  ['no organisations named', undefined, 'a', 'navigator'],
] as const)('logged in: %s', (_case, contexts, currentOrgID, expected) => {
  const role_contexts = contexts as RoleContext[] | undefined;
  expect(topScreen({ ...atRest, isLoggedIn: true, role_contexts, currentOrgID })).toBe(expected);
});
