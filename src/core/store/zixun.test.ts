import type { Action } from './dispatch';
import { trimmed } from './trimmed';
import { zixun } from './zixun';

const after = (...actions: Action[]) =>
  actions.reduce((state, action) => zixun(state, action), zixun(undefined, { type: '' }));
const page = (channelID: number | string, pageIndex: number, ids: string[], type = 'ZIXUN_INFORMATIONLIST') => ({
  type,
  data: { channelID, pageIndex, data_list: ids.map((id) => ({ id, evaluationCount: 0 })), data_list_total: 9 },
});
const shown = (state: ReturnType<typeof after>) =>
  state.Zixun_AllChannelInformationList.data_list.map(
    ({ channelID, infoList }) => `${channelID}: ${infoList.map(({ id }) => id)}`,
  );

test('the feed grows by channel, and the channel loaded last stands last', () => {
  const feed = [page(1, 1, ['a', 'b']), page(2, 1, ['c']), page('1', 2, ['b', 'd'])];
  expect(shown(after(...feed))).toEqual(['2: c', '1: a,b,b,d']);
  expect(shown(after(...feed, page(1, 1, ['e'])))).toEqual(['2: c', '1: e']);
});

test('short pages follow one another until an empty one', () => {
  const sized = (pageIndex: number, ids: string[]) => {
    const action = page(1, pageIndex, ids);
    return { ...action, data: { ...action.data, pageSize: 3 } };
  };
  const channelAfter = (...actions: Action[]) => after(...actions).Zixun_AllChannelInformationList.data_list[0];
  const pages = [sized(1, ['a']), sized(2, ['b', 'c']), sized(3, ['d'])];
  expect(channelAfter(...pages)).toMatchObject({ data_list_total: 9, infoList: { length: 4 } });
  expect(channelAfter(...pages, sized(4, []))).toMatchObject({ data_list_total: 4, infoList: { length: 4 } });
  expect(channelAfter(sized(1, ['a']), sized(3, ['d'])).infoList).toHaveLength(1);
});

test('after a restart, further pages follow the first one, although it was short', () => {
  const pages = [1, 2, 3].map((pageIndex) => {
    const ids = Array.from({ length: 12 }, (_, at) => `${pageIndex}/${at}`);
    return { type: 'ZIXUN_INFORMATIONLIST', data: { ...page(1, pageIndex, ids).data, pageSize: 15 } };
  });
  const loaded = after(...pages);
  expect(shown(pages.slice(1).reduce(zixun, trimmed('zixun', loaded)))).toEqual(shown(loaded));
});

test('a look at all channels adds the unknown ones and refreshes only channel 0', () => {
  const channel = (channelID: number, id: string) => ({ channelID, infoList: [{ id }], data_list_total: 1 });
  const all = (...data_list: object[]) => ({ type: 'ZIXUN_AllChannelInformation', data: { data_list } });
  const state = after(page(1, 1, ['a']), all(channel(0, 'x'), channel(1, 'new'), channel(2, 'c')));
  expect(shown(state)).toEqual(['1: a', '2: c', '0: x']);
  expect(shown(zixun(state, all()))).toEqual(['1: a', '2: c', '0: ']);
});

test('a new comment count reaches the item in both feeds and marks only the feed that shows it', () => {
  const count = { type: 'INFORMATION_UPDATE_EVAL_COUNT', data: { id: 'a', evaluationCount: 5, title: 'not taken' } };
  const state = after(page(1, 1, ['a']), page(1, 1, ['b'], 'ZIXUN_MX_INFORMATIONLIST'), count);
  expect(state.Zixun_AllChannelInformationList.data_list[0].infoList).toEqual([{ id: 'a', evaluationCount: 5 }]);
  expect(state.Zixun_AllChannelInformationList.data_version).toBeGreaterThan(0);
  expect(state.Zixun_MX_AllChannelInformationList.data_version).toBe(0);
  expect(zixun(state, { ...count, data: undefined })).toBe(state);
});

test('likes and own posts outlive a logout but never greet another user', () => {
  const login = (id: string) => ({ type: 'LOGGED_IN', data: { id } });
  const posts = {
    type: 'PRICIPAL_INFORMATIONLIST',
    data: { is_self: true, data_list: [{ id: 'p', InformationType: 1 }] },
  };
  const state = after(login('li'), page(1, 1, ['a']), { type: 'ZIXUN_LIKELIST', data_list: ['c1'] }, posts, {
    type: 'LOGGED_OUT',
  });
  expect(shown(state)).toEqual([]);
  expect(zixun(state, login('li'))).toMatchObject({ Zixun_LikeList: { data_list: ['c1'] }, self_list: [{ id: 'p' }] });
  expect(zixun(state, login('wang'))).toMatchObject({ Zixun_LikeList: { data_list: [] }, self_list: [] });
});
