/*
 * Checks that a like shows at once and that the count and the liked ids settle on what the server
 * accepted. Each case makes all its taps before any response comes, then answers them in order.
 */
import { act, renderHook } from '@testing-library/react-native';
import { zixun_InfoEvaluationList, zixun_LikeEvaluation, zixun_SaveInfoEvaluation } from '@/core/actions/news';
import { Toast } from '../dialog';
import { stage } from '../testing';
import { useComments } from './useComments';

const operations = { list: zixun_InfoEvaluationList, save: zixun_SaveInfoEvaluation, like: zixun_LikeEvaluation };

afterEach(() => Toast.hide());

// Each row gives the server's answers, one per tap, and the final count, starting from 2 likes.
test.each([
  ['a like that is taken stays', [true], 3],
  ['a refused like is taken back', [false], 2],
  ['two refused taps leave it as it was', [false, false], 2],
  ['a like whose taking back is refused stays', [true, false], 3],
])('%s', async (_name, verdicts, count) => {
  const { wrapper, sent, grant, refuse } = stage();
  const { result } = await renderHook(() => useComments('n1', operations), { wrapper });
  await grant(0, { data_list: [{ InfoEvaluationID: 'c1', LikeCount: 2 }], data_list_total: 1 });

  for (const _tap of verdicts) await act(async () => void result.current.onlikeEvaluation('c1'));
  // Request 0 loaded the list, so the likes start at 1. Taps alternate between adding and
  // removing.
  expect(sent.slice(1).map(({ body }) => body.isadd)).toEqual([true, false].slice(0, verdicts.length));
  expect(result.current.list.rows[0].LikeCount).toBe(2 + (verdicts.length % 2));

  for (const [at, taken] of verdicts.entries()) await (taken ? grant(at + 1) : refuse(at + 1, '太频繁'));
  expect(result.current.list.rows[0].LikeCount).toBe(count);
  expect(result.current.liked).toEqual(count === 3 ? ['c1'] : []);
});
