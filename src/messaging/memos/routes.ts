import type { FollowedRows } from '@/common/list';
import { routes, screensOf } from '@/common/navigation/types';
import type { Memo } from './memo';

export interface MemosRoutes {
  my_memo: undefined;
  edit_memo: { reload?: () => void } | undefined;
  memoDetail: { dataModel: Memo; reload?: () => void; list?: FollowedRows<Memo> };
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends MemosRoutes {}
}

const of = screensOf(() => import('./screens'));

export const memosRoutes = routes<MemosRoutes>({
  my_memo: { header: 'none', screen: of('MemoList') },
  edit_memo: { header: 'none', screen: of('NewMemo') },
  memoDetail: { header: 'standard', swipe: false, title: { key: '详情' }, screen: of('MemoDetail') },
});
