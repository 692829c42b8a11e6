import { operation } from '@/core/operation';

export interface TalkSearch {
  pageSize: number;
  OrganizationName: string;
  Visitor: string;
  Content: string;
  StartDate: string;
  EndDate: string;
}

/** The names of those with whom the user may record a talk. */
export const talkTargets = operation({ path: '/User/GetCommunRecordPre', body: () => ({}) });

/** An empty `CommunicationTarget` asks for all. */
export const talkList = operation({
  path: 'SSOExtension/CommunRecordList',
  body: (search: Partial<TalkSearch> & { pageIndex: number; CommunicationTarget?: string }) => search,
});

export const saveTalk = operation({
  path: ({ CommonID }) => (CommonID ? '/SSOExtension/UpdateCommunRecord' : 'SSOExtension/AddCommunRecord'),
  writes: true,
  body: (talk: { CommonID?: string }) => talk,
});

export const deleteTalk = operation({
  path: 'SSOExtension/DelCommunRecord',
  writes: true,
  body: (CommunRecordId: string) => ({ CommunRecordId }),
});
