import { useRef } from 'react';
import { toastShort } from '../dialog';
import type { PagedList } from './usePagedList';

/**
 * For a list whose rows are the very records that its form edits. Until it has loaded anew after a change, a row would
 * open with what stood before, and a second save would undo the first.
 */
export function useFreshRows<Row>(list: PagedList<Row>) {
  const outdated = useRef<Row[]>(undefined);
  return {
    onChanged: () => {
      outdated.current = list.rows;
      void list.reload();
    },
    whenFresh: (open: () => void) => {
      if (list.rows !== outdated.current) return open();
      toastShort('请稍等...');
      if (!list.refreshing) void list.reload();
    },
  };
}
