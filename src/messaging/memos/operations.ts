import { operation } from '@/core/operation';

export interface MemoSearch {
  /** 0: all categories. */
  type: number;
  content: string;
  /** 0 all, 1 the user's own, 2 shared ones. */
  shareType?: number;
}

export const memoList = operation({
  path: 'User/MemoList',
  body: (search: MemoSearch, pageIndex: number) => ({ pageIndex, pageSize: 15, ...search }),
});

/** `ShareUsers` are ids joined with ",". Without an id a new memo is created. */
export const saveMemo = operation({
  path: '/User/SaveMemo',
  writes: true,
  body: (memo: { MemoType?: number; MemoContent: string; ShareUsers: string; UserMemoID?: string }) => memo,
});
