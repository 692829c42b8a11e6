import type { Wire } from '../types';
import { other } from './other';

const first = other(undefined, { type: '' });
const message = (SourceID: string) => ({ id: `id-${SourceID}`, SourceID, VarnoMessageID: `v-${SourceID}` });
const after = (type: string, data: Wire, state = first) => other(state, { type, data });
const statistics = (...unread_group: { key: number; num: number }[]) => ({ data_info: { unread_group } });

test('statistics stand for all types: what they leave out is read', () => {
  const before = after('UNREAD_STAT', statistics({ key: 1, num: 4 }));
  const now = after('UNREAD_STAT', statistics({ key: 3, num: 2 }, { key: 5, num: 1 }, { key: 8910, num: 9 }), before);
  expect(now.unread_stat).toEqual([0, 0, 0, 2, 0, 1, 0, 0, 0, 0, 0, 0]);
  expect(now.unread_change).toBe(2);
  expect(after('UNREAD_STAT', { data_info: {} }, now)).toBe(now);
  expect(after('UNREAD_STAT', statistics(), { ...now, unread_change: 999_999 }).unread_change).toBe(0);
});

test.each([
  ['by what it is about', 3, ['a'], ['b'], 0, 1],
  ['by its own id, with one that is not there', 3, ['id-b', 'x'], ['a'], 0, 1],
  ['several, though the count is behind', 3, ['a', 'b'], [], 0, 2],
  ['nothing', 3, undefined, ['a', 'b'], 1, 0],
  ['a type without a place', 8910, ['a'], ['a', 'b'], 1, 0],
])('a message is read: %s', (_what, type, sourceIdList, left, count, changes) => {
  const listed = after('UNREAD_MSG_LIST', { type: 3, data_list: [message('a'), message('b')] });
  const counted = { ...listed, unread_stat: listed.unread_stat.map((_, slot) => (slot === 3 ? 1 : 0)) };
  const now = after('UNREAD_REDUCED', { type, sourceIdList }, counted);
  expect(now.unread_list[3].map((one) => one.SourceID)).toEqual(left);
  expect([now.unread_stat[3], now.unread_change]).toEqual([count, changes]);
});

test('only an active link is shown', () => {
  const links = (...states: (number | string)[]) => ({ data_list: states.map((Status) => ({ Status })) });
  expect(after('OTHER_LINKINFO', links(0, '0', '', '1', 2)).Other_LinkInfo).toMatchObject({
    data: { Status: '1' },
    hide_ad: false,
  });
  expect(after('OTHER_LINKINFO', links(0, '0', '')).Other_LinkInfo).toMatchObject({ data: {}, hide_ad: true });
});

test('the committee is sorted into managers and members', () => {
  const { list_manager, list_user } = after('COMMITTEE_LIST', {
    data_list: [{ is_manager: 1 }, { is_manager: '0' }, { is_manager: 2 }],
  });
  expect([list_manager, list_user]).toEqual([[{ is_manager: 1 }], [{ is_manager: '0' }]]);
});
