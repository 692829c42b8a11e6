import { operation } from '@/core/operation';

type Paging = { pageIndex: number; pageSize: number };

/** `InfoType` 1 loads shared information, 2 loads schedules. */
export const getPublishInfo = operation({
  path: 'Flow/GetPublisthInfo',
  body: (search: Paging & { InfoType: 1 | 2 }) => search,
});
