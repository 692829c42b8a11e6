import { operation } from '@/core/operation';

export interface TalkSearch {
  pageSize: number;
  OrganizationName: string;
  Visitor: string;
  Content: string;
  StartDate: string;
  EndDate: string;
}

/** The kinds of people for whom the user can record a talk. */
export const talkTargets = operation({ path: '/User/GetCommunRecordPre', body: () => ({}) });

/** An empty `CommunicationTarget` loads all talks. */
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
