/*
 * Turns a list of articles and videos into news items with author, covers and content. The same
 * item serves as an entry of a list, through its covers and description, and as a page, through
 * its content. Positions in the list decide ids, dates and counts, so the order of the rows
 * matters.
 */
import { day, guid, HERE, table } from '../kit';
import { type PictureKind, picture } from '../pages/pictures';
import { userByLogin, users } from './people';

/** A news item, for the list in the app and the embedded pages. */
export interface NewsItem {
  id: string;
  title: string;
  /** 1 article, 2 video, other values are media with a cover. */
  infoType: number;
  /** 0 no picture, 1 one beside the title, 2 a row of them. */
  coverType: number;
  covers: { coverPath: string }[];
  /** HTML, or the URL of the media. */
  content: string;
  /**
   * The plain text of the row. For a video this is the only place besides wxcontent where the text
   * is kept, because content is then the address.
   */
  describe: string;
  wxcontent: string;
  infoAuthor: string;
  infoAuthorIcon: string;
  infoAuthorId: string;
  publishDate: string;
  readCount: number;
  likeCount: number;
  tagNames: string[];
  /** 1 headquarters, 2 member school. */
  OrganizationType: number;
  /** A key of `newsChannels`. */
  channel: number;
}

/**
 * An item refers to one channel by its number. Its tags may come from other channels: the
 * exhibition in channel 3 also has a tag of channel 2.
 */
export const newsChannels = [
  { InfoChannelID: 1, InfoChannelName: '总部动态', tags: [{ label: '通知' }, { label: '活动' }] },
  { InfoChannelID: 2, InfoChannelName: '教学研究', tags: [{ label: '珠心算' }, { label: '练字' }] },
  { InfoChannelID: 3, InfoChannelName: '盟校风采', tags: [{ label: '展演' }] },
];

const VIDEO = `${HERE}/media/demo.mp4`;

type Row = [
  title: string,
  channel: number,
  author: string,
  drawings: PictureKind[],
  text: string,
  tags: string[],
  video?: boolean,
];

/**
 * Newest first: the first row is dated yesterday and each further one a day earlier.
 */
const rows: Row[] = [
  [
    '一把算盘的课堂：从“拨”到“想”只差三步',
    2,
    'hq.lu',
    ['abacus'],
    '许多孩子卡在实拨与心算之间。本文用三个课例说明：先慢拨、再空拨、最后闭眼想珠像。每一步都给出课堂用语与练习量。',
    ['珠心算'],
  ],
  [
    '“小小书法家”作品展：六个字，六种心情',
    3,
    'hq.bai',
    ['brush', 'palette', 'books'],
    '本次展出的六幅作品来自四所盟校。评委没有打分，只给每个孩子写了一句话。',
    ['练字', '展演'],
  ],
  [
    '校长必读：家长会怎样开成一堂公开课',
    1,
    'hq.jiang',
    [],
    '把汇报换成体验，把数据换成孩子的变化。附完整流程表与物料清单。',
    ['活动'],
  ],
  ['公开课视频：进位加法的珠像训练', 2, 'hq.lu', ['abacus'], '适合三年级过渡期，时长八分钟。', ['珠心算'], true],
  [
    '舞台展演回顾：第一次拿起话筒的孩子们',
    3,
    'hq.song',
    ['stage'],
    '二十四位小主持人，二十四种开场白。',
    ['展演'],
    true,
  ],
  ['写字姿势调整操', 2, 'hq.bai', ['brush'], '课前两分钟，肩颈放松，握笔更稳。', ['练字'], true],
];

/**
 * The number of drawings gives coverType, with 2 as the limit: none gives 0, one gives 1, three
 * give 2. The counts fall with each row, readCount by 41 and likeCount by 6. They start at 326 and
 * 48, so readCount stays positive for eight rows and would be -2 for a ninth.
 */
export const news = table<NewsItem>('id', () =>
  rows.map(([title, channel, author, drawings, text, tagNames, video], index) => {
    const writer = userByLogin(author);
    const covers = drawings.map((drawing) => ({ coverPath: picture(drawing, title) }));
    // Repeats the covers inside an article. Without drawings this is an empty string, and a video
    // doesn't use it.
    const pictures = covers.map(({ coverPath }) => `<p><img src="${coverPath}" alt="" width="100%"></p>`).join('');
    return {
      id: guid(`news/${index + 1}`),
      title,
      infoType: video ? 2 : 1,
      coverType: Math.min(drawings.length, 2),
      covers,
      content: video ? VIDEO : `<p>${text}</p>${pictures}<p>欢迎在评论区分享你的课堂。</p>`,
      describe: text,
      wxcontent: text,
      infoAuthor: writer.realname,
      infoAuthorIcon: writer.icon,
      infoAuthorId: writer.uid,
      publishDate: day(-1 - index, '08:20:00'),
      readCount: 326 - index * 41,
      likeCount: 48 - index * 6,
      tagNames,
      OrganizationType: 1,
      channel,
    };
  }),
);

news.refersTo({ infoAuthorId: users });
