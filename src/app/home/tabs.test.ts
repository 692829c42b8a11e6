/*
 * Checks which tabs a user gets, in order, and which unread numbers are added up for their badges.
 * Both depend on the kind of user; the badges also depend on the organisation being looked at.
 */
import type { UserInfo } from '@/core/store/user';
import { HEADQUARTERS } from '@/core/utils/people';
import { tabCounts, tabsFor } from './tabs';

const user = (more: Partial<UserInfo>) => ({ organization_id: 'o1', user_type: 4, ...more }) as UserInfo;

test.each<[string, Partial<UserInfo>, string]>([
  ['headquarters staff who teach', { user_type: 3, enable_teaching: true }, 'news zixun class message workbench me'],
  ['headquarters staff', { user_type: 3 }, 'news zixun message workbench me'],
  ['a teacher', { enable_teaching: true }, 'news zixun class workbench me'],
  ['everybody else', { user_type: 1 }, 'news zixun workbench me'],
])('tabs of %s', (_who, more, keys) =>
  expect(
    tabsFor(user(more))
      .map(({ key }) => key)
      .join(' '),
  ).toBe(keys),
);

// The third column is the organisation being looked at. The user belongs to o1 unless the case
// says otherwise.
test.each<[string, Partial<UserInfo>, string, object]>([
  ['own organisation', {}, 'o1', { workbench: 2 + 4 + 8 + 32 + 64 + 128, me: 16 }],
  ['headquarters staff, wherever they look', { organization_id: HEADQUARTERS }, 'o2', { workbench: 238, me: 16 }],
  ['another organisation', {}, 'o2', {}],
])('badges: %s', (_case, more, currentOrgID, expected) => {
  // Type n has 2 to the power of n messages, so a sum reveals which types went into it: 238 is
  // types 1, 2, 3, 5, 6 and 7, and 16 is type 4 alone.
  const unread = Array.from({ length: 12 }, (_, type) => 2 ** type);
  expect(tabCounts({ userInfo: user(more), currentOrgID }, unread)).toEqual(expected);
});
