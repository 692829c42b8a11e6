import type { Wire } from '../types';
import { sameValue } from '../utils/values';
import type { Action } from './dispatch';
import { slice } from './slice';

export interface NewsItem {
  id: string;
  title?: string;
  tagNames?: string[];
  /** Number of comments. */
  evaluationCount?: number;
  /** 1 when it is among the user's favourites. */
  isCollect?: number;
  /** 1 for what principals post. */
  InformationType?: number;
  [further: string]: Wire;
}

/** The loaded items of one channel. */
interface FeedChannel {
  /** 0 the channel that every visit refreshes, -1 the favourites, -2 a keyword search, else an `InfoChannelID`. */
  channelID: number | string;
  infoList: NewsItem[];
  data_list_total: number;
  /** The last page that came. Absent where all channels were loaded at once, and in older saved copies. */
  pageIndex?: number;
  /** The number of items on the first page, once others have followed. */
  firstPageLength?: number;
}

interface Feed {
  data_list: FeedChannel[];
  data_list_total: number;
  /** The time in milliseconds at which a comment count last changed. */
  data_version: number;
}

export interface NewsChannel {
  InfoChannelID: number | string;
  InfoChannelName: string;
  tags?: Wire;
  [further: string]: Wire;
}

interface ZixunState {
  /** The headquarters feed; "MX" marks that of the member schools. */
  Zixun_AllChannelInformationList: Feed;
  Zixun_MX_AllChannelInformationList: Feed;
  Zixun_ChannelList: { data_list: NewsChannel[] };
  Zixun_MX_ChannelList: { data_list: NewsChannel[] };
  /** The comments that the user has liked, by id. */
  Zixun_LikeList: { data_list: string[] };
  pricipal_list: NewsItem[];
  self_list: NewsItem[];
  /** Whose likes and posts these are. */
  ownerID?: string;
}

const PAGE_SIZE = 15;

const emptyFeed: Feed = { data_list: [], data_list_total: 0, data_version: 0 };

const shared = {
  Zixun_AllChannelInformationList: emptyFeed,
  Zixun_MX_AllChannelInformationList: emptyFeed,
  Zixun_ChannelList: { data_list: [] },
  Zixun_MX_ChannelList: { data_list: [] },
};
const personal = { Zixun_LikeList: { data_list: [] }, pricipal_list: [], self_list: [] };

type FeedName = 'Zixun_AllChannelInformationList' | 'Zixun_MX_AllChannelInformationList';
const feeds: FeedName[] = ['Zixun_AllChannelInformationList', 'Zixun_MX_AllChannelInformationList'];

const isChannel = (channelID: number | string) => (entry: FeedChannel) => sameValue(entry.channelID, channelID);

/** The number of the last page loaded of a channel. */
export const lastPageOf = (channel?: FeedChannel) =>
  channel?.pageIndex ?? Math.ceil((channel?.infoList.length ?? 0) / PAGE_SIZE);

/** Adds a channel to the end of the feed, replacing its earlier version. */
function withChannel(feed: Feed, channel: FeedChannel): Feed {
  const others = feed.data_list.filter((entry) => !sameValue(entry.channelID, channel.channelID));
  return { ...feed, data_list: [...others, channel] };
}

const pageLoaded =
  (name: FeedName) =>
  (state: ZixunState, { data }: Action): ZixunState => {
    const { channelID, pageIndex, pageSize, data_list_total } = data;
    const rows = data.data_list ?? [];
    const isFirst = sameValue(pageIndex, 1);
    const channel = isFirst ? undefined : state[name].data_list.find(isChannel(channelID));
    // Ignore a stale page, requested before a refresh: it doesn't follow the loaded ones and would leave a gap or
    // duplicates.
    if (pageSize && lastPageOf(channel) !== pageIndex - 1) return state;
    const infoList = [...(channel?.infoList ?? []), ...rows];
    // Pages can be short, because the server counts items that it doesn't send. Only an empty page is the end.
    const total = rows.length || isFirst ? data_list_total : infoList.length;
    const firstPageLength = channel?.firstPageLength ?? channel?.infoList.length;
    const loaded = { channelID, infoList, data_list_total: total, pageIndex, firstPageLength };
    return { ...state, [name]: withChannel(state[name], loaded) };
  };

/** Adds channels that aren't loaded yet, and replaces channel 0. */
const channelsLoaded =
  (name: FeedName) =>
  (state: ZixunState, { data }: Action): ZixunState => {
    const came: FeedChannel[] = data.data_list ?? [];
    const feed = { ...state[name], data_list: [...state[name].data_list] };
    for (const channel of came) {
      if (!sameValue(channel.channelID, 0) && !feed.data_list.some(isChannel(channel.channelID))) {
        feed.data_list.push(channel);
      }
    }
    const { infoList = [], data_list_total = 0 } = came.find(isChannel(0)) ?? {};
    return { ...state, [name]: withChannel(feed, { channelID: 0, infoList, data_list_total }) };
  };

/** Updates an item's comment count in every channel that has it. */
function withCommentCount(feed: Feed, { id, evaluationCount }: NewsItem): Feed {
  let changed = false;
  const data_list = feed.data_list.map((channel) => {
    const at = channel.infoList.findIndex((item) => sameValue(item.id, id));
    if (at < 0 || channel.infoList[at].evaluationCount === evaluationCount) return channel;
    changed = true;
    const infoList = channel.infoList.map((item, index) => (index === at ? { ...item, evaluationCount } : item));
    return { ...channel, infoList };
  });
  return changed ? { ...feed, data_list, data_version: Date.now() } : feed;
}

export const zixun = slice<ZixunState>(
  { ...shared, ...personal },
  {
    // The user's likes and posts survive a logout, and are cleared when somebody else logs in.
    LOGGED_IN: (state, { data }) =>
      sameValue(state.ownerID, data.id) ? state : { ...state, ...personal, ownerID: data.id },
    // Loaded channels aren't requested again, so the previous school's news would never be replaced.
    ORGANISATION_SWITCHED: (state) => ({ ...state, ...shared }),
    ZIXUN_INFORMATIONLIST: pageLoaded('Zixun_AllChannelInformationList'),
    ZIXUN_MX_INFORMATIONLIST: pageLoaded('Zixun_MX_AllChannelInformationList'),
    ZIXUN_AllChannelInformation: channelsLoaded('Zixun_AllChannelInformationList'),
    ZIXUN_MX_AllChannelInformation: channelsLoaded('Zixun_MX_AllChannelInformationList'),
    ZIXUN_CHANNELLIST: (state, { data }) => ({ ...state, Zixun_ChannelList: { data_list: data.data_list ?? [] } }),
    ZIXUN_MX_CHANNELLIST: (state, { data }) => ({
      ...state,
      Zixun_MX_ChannelList: { data_list: data.data_list ?? [] },
    }),
    INFORMATION_UPDATE_EVAL_COUNT: (state, { data }) => {
      // A deleted item comes back without an id.
      if (!data?.id) return state;
      const [own, schools] = feeds.map((name) => withCommentCount(state[name], data));
      if (own === state[feeds[0]] && schools === state[feeds[1]]) return state;
      return { ...state, [feeds[0]]: own, [feeds[1]]: schools };
    },
    PRICIPAL_INFORMATIONLIST: (state, { data }) => {
      const posts = (data.data_list ?? []).filter((item: NewsItem) => sameValue(item.InformationType, 1));
      return { ...state, [data.is_self ? 'self_list' : 'pricipal_list']: posts };
    },
    ZIXUN_LIKELIST: (state, { data_list }) => ({ ...state, Zixun_LikeList: { data_list } }),
  },
  (state) => ({ ...state, ...shared }),
);
