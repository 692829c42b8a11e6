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

/** A name of any length as a title bar can show it. */
export const shortened = (text: string, most: number) => (text.length > most ? `${text.slice(0, most)}...` : text);

/** A title around the first place where it holds the searched text: before, found, after. */
export function aroundMatch(title: string, word: string): [before: string, found: string, after: string] {
  const at = word ? title.indexOf(word) : -1;
  if (at < 0) return [title, '', ''];
  return [title.slice(0, at), word, title.slice(at + word.length)];
}
