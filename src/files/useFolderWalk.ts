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

/** A second press on "back" within this time belongs to a double tap. */
const DOUBLE_TAP_MS = 350;

interface Move {
  to: 'top' | 'down' | 'up';
  /** The folder that is loading. */
  id?: string;
  depth: number;
  at: number;
}

/** Navigates the folders of the shared library. The screen loads the top level. */
export function useFolderWalk(searchType?: number) {
  const [place, setPlace] = useState<Place>({ curr_depth: 0 });
  const [loading, setLoading] = useState(false);
  // A ref, because the state isn't updated yet when the user taps twice quickly.
  const moving = useRef<Move>(undefined);
  // The entered folders by id: a second press on "back" needs the next parent before the first one is loaded.
  const entered = useRef(new Map<string, DeptFile>());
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

  const getDataByParent = async (to: 'down' | 'up', id: string, depth: number) => {
    setPlace({ ...place, curr_depth: depth });
    const reply = await awaited(
      { to, id, depth, at: Date.now() },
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
      const reply = await awaited({ to: 'top', depth: 0, at: Date.now() }, request);
      if (reply?.ok) setPlace({ curr_depth: 0, all_data_list: reply.rows });
      else if (reply && keep) toastShort(reply.message);
      else if (reply) setPlace({ curr_depth: 0, failure: reply.message });
      return !!reply?.ok;
    },

    gotoFolder(folder: DeptFile) {
      const { id } = folder;
      if (!id) toastShort('无id');
      else if (!moving.current) {
        entered.current.set(String(id), folder);
        getDataByParent('down', String(id), curr_depth + 1);
      }
    },

    /** Returns false at the top level, where it can't go up. */
    up() {
      const move = moving.current;
      const depth = move?.depth ?? curr_depth;
      if (depth === 0) return false;
      if (move?.to === 'up' && Date.now() - move.at < DOUBLE_TAP_MS) return true;
      const folder = move?.to === 'up' ? entered.current.get(move.id!) : curr_folder;
      const parent = folder && depth > 1 ? parentOf(folder) : '';
      if (parent && move?.to !== 'down') {
        getDataByParent('up', parent, depth - 1);
        return true;
      }
      // Ignores the response for the folder that was pressed last.
      latest();
      stand();
      setPlace(move?.to === 'down' ? { ...place, curr_depth: depth - 1 } : { all_data_list, curr_depth: 0 });
      return true;
    },
  };
}
