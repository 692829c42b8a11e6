/*
 * Tests `enterOrganisation` with a real sequence of requests whose replies the test releases in an
 * order of its choice. `loggedIn` replaces `fetch` and returns a store with a user in organisation
 * a; each request then waits in `waiting` until `answerTo` resolves it.
 */
import type { RoleContext } from '@/core/store/user';
import { memoryStore } from '@/core/testing/memoryStore';
import { enterOrganisation } from './enterOrganisation';

jest.mock('@/platform/vault', () => ({}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

/**
 * The user id contains the organisation, so the fake `fetch` can build its reply from the id
 * alone.
 */
const profileIn = (org: string) => ({ uid: `me@${org}`, token: org, organization_id: org, user_type: 5 });
const context = (org: string) => ({ orgID: org, orgUserID: `me@${org}`, orgPAS: true }) as RoleContext;

/** Both servers. The test sends their responses. */
const waiting: { user: string; answer: () => void }[] = [];
const answerTo = async (user: string) => {
  waiting
    .splice(
      waiting.findIndex((request) => request.user === user),
      1,
    )[0]
    .answer();
  // Lets the promise chains run on, so that a follow-up request is in `waiting` before the test
  // continues.
  await new Promise((resolve) => setTimeout(resolve));
};

function loggedIn() {
  waiting.length = 0;
  global.fetch = ((address: string, { body }: RequestInit) => {
    const sent = JSON.parse(String(body));
    // The requests don't agree on the spelling of this key.
    const user: string = sent.userID ?? sent.userId;
    const org = user.split('@')[1];
    const reply = address.includes('/inventory/')
      ? { code: 0, data: { userId: user, leagueId: org, token: `stock of ${org}` } }
      : { result: true, data: profileIn(org) };
    return new Promise((resolve) => {
      waiting.push({ user, answer: () => resolve({ status: 200, text: async () => JSON.stringify(reply) }) });
    });
  }) as unknown as typeof fetch;
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me@a', userInfo: profileIn('a') } });
  return store;
}

test('the organisation tapped last is entered, on both servers, whichever response comes first', async () => {
  const store = loggedIn();
  enterOrganisation(context('b'));
  enterOrganisation(context('c'));
  // The reply for c is current, so it triggers the inventory login of c, which the third call
  // answers. The reply for b is stale by then and triggers nothing.
  await answerTo('me@c');
  await answerTo('me@b');
  await answerTo('me@c');
  expect(store.getState().user).toMatchObject({ currentOrgID: 'c', jxcLoginToken: 'stock of c' });
  // No inventory login was sent for b.
  expect(waiting).toEqual([]);
});

test('the response to a switch is ignored after a logout', async () => {
  const store = loggedIn();
  enterOrganisation(context('b'));
  store.dispatch({ type: 'LOGGED_OUT' });
  await answerTo('me@b');
  expect(store.getState().user.isLoggedIn).toBe(false);
});
