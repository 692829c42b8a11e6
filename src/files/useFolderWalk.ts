import { useRef, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { folderAndFileShareQueryByParent } from '@/core/actions/files';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import type { DeptFile } from '@/core/store/file';
import { parentOf } from './fileRules';

interface Place {
  /** The top level; absent until it has come. */
  top?: DeptFile[];
  /** Why it didn't come. */
  failure?: string;
  /** Moves with the tap, before the folder's reply and whatever that says. */
  depth: number;
  /** The folder below the top level that came last. */
  folder?: { record: Partial<DeptFile>; entries: DeptFile[] };
}

type Move = 'top' | 'down' | 'up';

/** The way through the folders of the shared library, from a top level that the screen asks for. */
export function useFolderWalk(searchType?: number) {
  const [place, setPlace] = useState<Place>({ depth: 0 });
  const [loading, setLoading] = useState(false);
  // The state is drawn too late for a second tap that comes at once.
  const moving = useRef<Move>(undefined);
  const latest = useLatest();
  const { top, depth, folder, failure } = place;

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

  const enter = async (move: Move, id: string, level: number) => {
    setPlace({ ...place, depth: level });
    const reply = await awaited(
      move,
      call(folderAndFileShareQueryByParent(id, undefined, undefined, searchType), '调用失败'),
    );
    if (!reply) return;
    if (!reply.ok) return toastShort(reply.message);
    setPlace({ top, depth: level, folder: { record: reply.data?.parent_folder ?? {}, entries: reply.rows } });
  };

  return {
    entries: folder?.entries ?? top,
    name: folder?.record.name,
    depth,
    loading,
    failure,

    /** Loads another top level. With `keep` the one shown stays until then, and after a failure. */
    async start(request: Promise<Outcome>, { keep = false } = {}) {
      if (!keep) setPlace({ depth: 0 });
      const reply = await awaited('top', request);
      if (reply?.ok) setPlace({ depth: 0, top: reply.rows });
      else if (reply && keep) toastShort(reply.message);
      else if (reply) setPlace({ depth: 0, failure: reply.message });
      return !!reply?.ok;
    },

    open({ id }: DeptFile) {
      if (!id) toastShort('无id');
      else if (!moving.current) enter('down', String(id), depth + 1);
    },

    /** False at the top level, where there is no way up. */
    up() {
      if (depth === 0) return false;
      if (moving.current === 'up') return true;
      const parent = folder && depth > 1 ? parentOf(folder.record) : '';
      if (moving.current === 'down') {
        // The folder that was tapped last isn't wanted any more.
        latest(Promise.resolve());
        stand();
        setPlace({ ...place, depth: depth - 1 });
      } else if (parent) enter('up', parent, depth - 1);
      else setPlace({ top, depth: 0 });
      return true;
    },
  };
}
