/*
 * Checks that contacts requested by one login are dropped when a logout happens before the replies
 * arrive, and stored when nothing happens in between.
 */
import { fakeServer, repliesArrived } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { loadDepartments, loadGroups } from './contacts';

test.each([
  ['the login that requested them', [], 1],
  ['nobody after a logout', [{ type: 'LOGGED_OUT' }], 0],
])('contacts are kept for %s', async (_, meanwhile, kept) => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u', userInfo: { uid: 'u', token: 't', organization_id: 'o' } } });
  const data = { data: [{ UserGroupID: 'g' }], data_list: [{ Department: { DepartmentID: 'd' } }] };
  fakeServer().answers({ result: true, data });
  loadGroups('o');
  loadDepartments();
  // Must come after the requests and before the replies, since the logout has to fall between the
  // two.
  meanwhile.forEach(store.dispatch);
  await repliesArrived();
  const { groupDicFull = [], departmentDicFull } = store.getState().dic;
  expect([groupDicFull.length, departmentDicFull.length]).toEqual([kept, kept]);
});
