import { env } from '@/core/config';

/** A question of the help centre with its answer. */
export interface HelpItem {
  id: string;
  title: string;
  /** HTML of an article, else the address of a video; empty without an answer. */
  content?: string;
  /** 1 article, any other value video. */
  infoType: number | string;
  wxcontent?: string;
  /** Who published it: 1 headquarters. */
  OrganizationType?: number | string;
}

export interface HelpCategory {
  InfoChannelName: string;
  DataList?: HelpItem[];
}

const LONGEST_DESCRIPTION = 80;

/** What goes to whom the question is shared with; the page lies below the base address of shared pages. */
export const shareInfo = ({ id, title, wxcontent }: HelpItem) => ({
  type: '',
  title,
  description: wxcontent?.slice(0, LONGEST_DESCRIPTION) || '澄屿教育帮助中心分享详情',
  imageUrl: env.sharePicture,
  webpageUrl: `share_helpinfo?id=${id}`,
});

/** A title around the first place where it holds the searched text: before, found, after. */
export function aroundMatch(title: string, word: string): [before: string, found: string, after: string] {
  const at = word ? title.indexOf(word) : -1;
  if (at < 0) return [title, '', ''];
  return [title.slice(0, at), word, title.slice(at + word.length)];
}
