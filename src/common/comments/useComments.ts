import { useRef } from 'react';
import { useSelector, useStore } from 'react-redux';
import {
  type InfoEvaluation,
  type zixun_InfoEvaluationList,
  type zixun_LikeEvaluation,
  zixun_LikeList,
  type zixun_SaveInfoEvaluation,
} from '@/core/actions/news';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { send, toastShort } from '../dialog';
import { useSingleFlight } from '../hooks';
import { countOf, usePagedList } from '../list';

/** News and study resources have separate operations with the same request bodies. */
interface CommentOperations {
  list: typeof zixun_InfoEvaluationList;
  save: typeof zixun_SaveInfoEvaluation;
  like: typeof zixun_LikeEvaluation;
}

const likedIn = (state: RootState) => state.zixun.Zixun_LikeList.data_list;

/** The comments on one item, in pages, with writing and liking. `onSaved` is called after one was, or may have been, added. */
export function useComments(informationID: string, operations: CommentOperations, onSaved?: () => void) {
  const store = useStore<RootState>();
  const liked = useSelector(likedIn);
  const list = usePagedList<InfoEvaluation>({
    load: (pageIndex) => operations.list({ pageIndex, pageSize: 15, keyword: '', status: -1, informationID }),
    keyOf: (comment) => comment.InfoEvaluationID,
    readOnly: true,
  });

  const [write] = useSingleFlight(async (Content: string, done: () => void) => {
    const { ok, unanswered } = await send(operations.save({ InformationID: informationID, Content }));
    if (ok) done();
    if (!ok && !unanswered) return;
    list.reload();
    onSaved?.();
  });

  const show = (id: string, isLiked: boolean) => {
    const ids = likedIn(store.getState());
    if (ids.includes(id) === isLiked) return;
    store.dispatch(zixun_LikeList(isLiked ? [...ids, id] : ids.filter((other) => other !== id)));
    const counted = (row: InfoEvaluation) => Math.max(0, (Number(row.LikeCount) || 0) + (isLiked ? 1 : -1));
    list.change((rows) => rows.map((row) => (row.InfoEvaluationID === id ? { ...row, LikeCount: counted(row) } : row)));
  };

  // A like is shown at once. After several quick taps, the last response shows what the server has actually saved.
  const underWay = useRef(new Map<string, { open: number; taken: boolean }>()).current;
  const onlikeEvaluation = async (id: string) => {
    const isadd = !likedIn(store.getState()).includes(id);
    const taps = underWay.get(id) ?? { open: 0, taken: !isadd };
    underWay.set(id, taps);
    taps.open += 1;
    show(id, isadd);
    const { ok, message } = await call(operations.like({ infoEvaluationID: id, isadd }));
    if (ok) taps.taken = isadd;
    else toastShort(message);
    taps.open -= 1;
    if (taps.open > 0) return;
    underWay.delete(id);
    show(id, taps.taken);
  };

  return { list, total: countOf(list), liked, write, onlikeEvaluation };
}

export type Comments = ReturnType<typeof useComments>;
