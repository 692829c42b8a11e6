import type { CoverRecord } from '@/common/articles';
import type { InfoEvaluation } from '@/core/actions/news';
import type { NewsItem } from '@/core/store/zixun';
import { sameValue } from '@/core/utils/values';

/** A news item, or a post of the user circle. */
export interface Information extends NewsItem {
  /** 1 an article, 2 a video, any other value an audio recording. */
  infoType?: number;
  /** For articles: 0 no picture, 1 one beside the title, 2 a row of pictures. */
  coverType?: number;
  covers?: CoverRecord[];
  /** The HTML of an article, the URL of a video or recording, or the text of a post. */
  content?: string;
  describe?: string;
  /** The plain text of an article. */
  wxcontent?: string;
  infoAuthor?: string;
  infoAuthorIcon?: string;
  infoAuthorId?: string;
  publishDate?: string;
  readCount?: number;
  likeCount?: number;
  isPraised?: boolean;
  /** 1 when headquarters published it. */
  OrganizationType?: number;
  /** Only present if the request set `IsContainComment`. */
  evaluate_list?: InfoEvaluation[];
}

/** Channel keys of the app's own, which the server doesn't know as channels. */
export const FAVOURITES = -1;
export const FOLLOWED = 0;
export const SEARCHED = -2;

export type ChannelKey = number | string;

/** 1 the news of headquarters; any other value, or none, those of the member school. */
export type FeedSelector = number | undefined;

export const isHeadquartersFeed = (isZB: FeedSelector) => sameValue(isZB, 1);
export const feedOf = (item: Information) => (sameValue(item.OrganizationType, 1) ? 1 : 0);

export const isArticle = (item: Information) => sameValue(item.infoType, 1);
export const isVideo = (item: Information) => sameValue(item.infoType, 2);

export const PAGE_SIZE = 15;

/** The search for the first page of a channel. */
export const infopagingSearch = { pageIndex: 1, pageSize: PAGE_SIZE, keyword: '', Status: 1 };
