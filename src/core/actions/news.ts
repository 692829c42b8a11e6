import { operation, withList } from '../operation';
import type { Action } from '../store/dispatch';
import type { PageSearch } from '../store/lists';
import type { Wire } from '../types';
import { sameValue } from '../utils/values';

/** A comment on a news item or a study resource. */
export interface InfoEvaluation {
  InfoEvaluationID: string;
  InformationID: string;
  /** The comment that this one replies to. */
  InfoEvaluationFID?: string;
  UserID: string;
  RealName: string;
  name?: string;
  icon?: string;
  Content: string;
  LikeCount: number;
  /** "yyyy-MM-dd hh:mm:ss". */
  CreatedDate: string;
  /** The replies. */
  child?: InfoEvaluation[];
}

/** The page belongs to the first channel of `channelIds`. */
export type NewsSearch = Partial<PageSearch> & { channelIds?: (number | string)[]; InformationType?: number | string };

const headquarters = 'ZIXUN_INFORMATIONLIST';
const memberSchools = 'ZIXUN_MX_INFORMATIONLIST';

/** Only pages of a channel are stored in the feeds. The results of other searches go to the caller only. */
function intoFeed(type: string, data: Wire, { InformationType, channelIds, pageIndex, pageSize }: NewsSearch) {
  const channelID = channelIds?.[0];
  if (InformationType || channelID == null) return undefined;
  const { data_list, data_list_total } = data ?? {};
  return { type, data: { data_list, data_list_total, pageIndex, pageSize, channelID } };
}

export const informationListQuery = operation({
  path: 'Zixun/InformationList',
  body: (search: NewsSearch) => search,
  action: (data, search) => {
    // Callers spell the key both ways.
    const isHeadquarters = sameValue(search.isZb, 1) || sameValue(search.isZB, 1);
    return intoFeed(isHeadquarters ? headquarters : memberSchools, data, search);
  },
});

/** The headquarters feed and what principals and the user have posted. */
export const zixun_InformationList = operation({
  path: 'Zixun/InformationList',
  body: (search: NewsSearch) => search,
  action: (data, search) => {
    const posts = sameValue(search.InformationType, 1) && sameValue(search.pageIndex, 1) && !search.tagName;
    if (!posts) return intoFeed(headquarters, data, search);
    return { type: 'PRICIPAL_INFORMATIONLIST', data: { data_list: data?.data_list, is_self: search.IsSelf } };
  },
});

export const zixun_MX_InformationList = operation({
  path: 'Zixun/InformationList',
  body: (search: NewsSearch) => search,
  action: (data, search) => intoFeed(memberSchools, data, search),
});

const allChannels = (isZB: 0 | 1, type: string) =>
  operation({
    path: 'Zixun/InfoAllChannelList',
    body: () => ({ isZB }),
    action: withList(type),
  });

export const zixun_InfoAllChannelList = allChannels(1, 'ZIXUN_AllChannelInformation');
export const zixun_MX_InfoAllChannelList = allChannels(0, 'ZIXUN_MX_AllChannelInformation');

const channels = (type: string) =>
  operation<[search?: object]>({
    path: 'Zixun/ChannelList',
    body: (search) => search,
    action: withList(type),
  });

export const zixun_ChannelList = channels('ZIXUN_CHANNELLIST');
export const zixun_MX_ChannelList = channels('ZIXUN_MX_CHANNELLIST');

const informationByID = {
  path: 'Zixun/informationGetByID',
  body: (item: { informationID: string }) => item,
  action: (data: Wire) => ({ type: 'INFORMATION_UPDATE_EVAL_COUNT', data: data?.data }),
};

/** The item is in the reply's `data.data`; one without `id` was deleted. */
export const zixun_GetByID = operation(informationByID);

/** The same for an item that was loaded before: a 404 doesn't count as deleted. */
export const reloadInformation = operation({ ...informationByID, mustExist: true });

export const zixun_SaveInfoReadRecord = operation({
  path: 'Zixun/SaveInfoReadRecord',
  writes: true,
  body: (item: { informationID: string }) => item,
});

/** Adds the item to the favourites, or removes it. */
export const zixun_OperationCollect = operation({
  path: 'Zixun/OperationCollect',
  writes: true,
  body: (item: { informationID: string }) => item,
});

/** `isPositive`: false removes the praise. */
export const infoOperationPraise = operation({
  path: 'Zixun/OperationPraise',
  writes: true,
  body: (praise: { informationId: string; isPositive: boolean }) => praise,
});

export const infoDelete = operation({
  path: 'Zixun/PC_DeleteZixun',
  writes: true,
  body: (item: { id: string }) => item,
});

export const zixun_InfoEvaluationList = operation({
  path: 'Zixun/InfoEvaluationList',
  body: (search: PageSearch & { informationID: string }) => search,
});

/** The new comment's id is the reply's `data.criticId`. */
export const zixun_SaveInfoEvaluation = operation({
  path: 'Zixun/SaveInfoEvaluation',
  writes: true,
  body: (comment: Pick<InfoEvaluation, 'InformationID' | 'Content'>) => comment,
});

export const zixun_ReplyInfoEvaluation = operation({
  path: 'Zixun/ReplyEvaluation',
  writes: true,
  body: (reply: { InformationID: string; InfoEvaluationFID: string; Content: string }) => reply,
});

/** `isadd`: false removes the like. */
export const zixun_LikeEvaluation = operation({
  path: 'Zixun/LikeEvaluation',
  writes: true,
  body: (like: { infoEvaluationID: string; isadd: boolean }) => like,
});

export const zixun_MyInfoEvaluationList = operation({
  path: 'Zixun/MyInfoEvaluationList',
  body: (search: PageSearch) => search,
});

/** The channels of a member school. */
export const zixun_SchoolChannelList = operation({
  path: 'Zixun/schoolChannelList',
  body: (school: { orgID: string }) => school,
});

/** Puts an item into a member school's channel. */
export const zixun_schoolChannelsave = operation({
  path: 'Zixun/schoolChannelsave',
  writes: true,
  body: (share: { infoID: string; channelID: number | string }) => share,
});

/** Stores the ids of all comments that the user has liked. */
export const zixun_LikeList = (ids: string[]): Action => ({ type: 'ZIXUN_LIKELIST', data_list: ids });
