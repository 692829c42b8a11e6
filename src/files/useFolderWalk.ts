import { useRef, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { folderAndFileShareQueryByParent } from '@/core/actions/files';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import type { DeptFile } from '@/core/store/file';
import { parentOf } from './fileRules';

interface Place {
  /** The content of the top level; absent until it is loaded. */
  all_data_list?: DeptFile[];
  /** The message if loading it failed. */
  failure?: string;
  /** Changes at once with the press, before the folder is loaded. */
  curr_depth: number;
  /** The last loaded folder below the top level, and its content. */
  curr_folder?: Partial<DeptFile>;
  curr_data_list?: DeptFile[];
}

type Move = 'top' | 'down' | 'up';

/** Navigates the folders of the shared library. The screen loads the top level. */
export function useFolderWalk(searchType?: number) {
  const [place, setPlace] = useState<Place>({ curr_depth: 0 });
  const [loading, setLoading] = useState(false);
  // A ref, because the state isn't updated yet when the user taps twice quickly.
  const moving = useRef<Move>(undefined);
  const latest = useLatest();
  const { all_data_list, curr_depth, curr_folder, curr_data_list, failure } = place;

  const awaited = async (move: Move, request: Promise<Outcome>) => {
    moving.current = move;
    setLoading(true);
    const reply = await latest(request);
    if (reply) stand();
    return reply;
  };
  const stand = () => {
    moving.current = undefined;
    setLoading(false);
  };

  const getDataByParent = async (move: Move, id: string, depth: number) => {
    setPlace({ ...place, curr_depth: depth });
    const reply = await awaited(
      move,
      call(folderAndFileShareQueryByParent(id, undefined, undefined, searchType), '调用失败'),
    );
    if (!reply) return;
    if (!reply.ok) return toastShort(reply.message);
    setPlace({ all_data_list, curr_depth: depth, curr_folder: reply.data?.parent_folder, curr_data_list: reply.rows });
  };

  return {
    entries: curr_data_list ?? all_data_list,
    filename: curr_folder?.name,
    curr_depth,
    loading,
    failure,

    /** Loads another top level. With `keep`, the current one stays until then, and after a failure. */
    async start(request: Promise<Outcome>, { keep = false } = {}) {
      if (!keep) setPlace({ curr_depth: 0 });
      const reply = await awaited('top', request);
      if (reply?.ok) setPlace({ curr_depth: 0, all_data_list: reply.rows });
      else if (reply && keep) toastShort(reply.message);
      else if (reply) setPlace({ curr_depth: 0, failure: reply.message });
      return !!reply?.ok;
    },

    gotoFolder({ id }: DeptFile) {
      if (!id) toastShort('无id');
      else if (!moving.current) getDataByParent('down', String(id), curr_depth + 1);
    },

    /** Returns false at the top level, where it can't go up. */
    up() {
      if (curr_depth === 0) return false;
      if (moving.current === 'up') return true;
      const parent = curr_folder && curr_depth > 1 ? parentOf(curr_folder) : '';
      if (moving.current === 'down') {
        // Ignores the response for the folder that was pressed last.
        latest(Promise.resolve());
        stand();
        setPlace({ ...place, curr_depth: curr_depth - 1 });
      } else if (parent) getDataByParent('up', parent, curr_depth - 1);
      else setPlace({ all_data_list, curr_depth: 0 });
      return true;
    },
  };
}
