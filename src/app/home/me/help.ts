import { env } from '@/core/config';

/** A question of the help centre with its answer. */
export interface HelpItem {
  id: string;
  title: string;
  /** The HTML of an article, or the URL of a video. Empty without an answer. */
  content?: string;
  /** 1: an article; any other value: a video. */
  infoType: number | string;
  wxcontent?: string;
  /** The publisher. 1: headquarters. */
  OrganizationType?: number | string;
}

export interface HelpCategory {
  InfoChannelName: string;
  DataList?: HelpItem[];
}

const LONGEST_DESCRIPTION = 80;

/** The data for sharing a question. The URL is relative to that of shared pages. */
export const shareInfo = ({ id, title, wxcontent }: HelpItem) => ({
  type: '',
  title,
  description: wxcontent?.slice(0, LONGEST_DESCRIPTION) || '澄屿教育帮助中心分享详情',
  imageUrl: env.sharePicture,
  webpageUrl: `share_helpinfo?id=${id}`,
});

/** Splits a title at the first match of the keyword: before, match, after. */
export function aroundMatch(title: string, word: string): [before: string, found: string, after: string] {
  const at = word ? title.indexOf(word) : -1;
  if (at < 0) return [title, '', ''];
  return [title.slice(0, at), word, title.slice(at + word.length)];
}
