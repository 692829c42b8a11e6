import { operation } from '@/core/operation';

type Paging = { pageIndex: number; pageSize: number };

/** Shared information is `InfoType` 1, schedules are 2. */
export const getPublishInfo = operation({
  path: 'Flow/GetPublisthInfo',
  body: (search: Paging & { InfoType: 1 | 2 }) => search,
});
