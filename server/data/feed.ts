/*
 * Puts three sources into one table: the news of headquarters, two generated article series and
 * the posts that each staff member made in the user circle. All share the shape of a news item,
 * extended by the owning organisation and the users who collected or praised it, so an id can be
 * looked up without knowing its source. Channels are a plain list beside the table, and `passedOn`
 * links items of headquarters to channels of schools.
 */
import { day, guid, HERE, table } from '../kit';
import { type PictureKind, picture } from '../pages/pictures';
import { type NewsItem, news, newsChannels } from './news';
import { HEADQUARTERS, organisations, schoolID } from './organisations';
import { isStaff, userByLogin, users } from './people';

export interface FeedItem extends NewsItem {
  /** The organisation whose news it belongs to. */
  orgID: string;
  /** 1: a post of the user circle. */
  InformationType?: number;
  /**
   * User ids, one for each person who saved the item.
   */
  collectedBy: string[];
  praisedBy: string[];
}

/**
 * Wraps each tag in an object with a label.
 */
const channel = (orgID: string, InfoChannelID: number, InfoChannelName: string, ...tags: string[]) => ({
  orgID,
  InfoChannelID,
  InfoChannelName,
  tags: tags.map((label) => ({ label })),
});

/** The school of Qingdao has no channels. */
export const channels = [
  ...newsChannels.map((each) => ({ ...each, orgID: HEADQUARTERS })),
  channel(schoolID('xixi'), 11, '校区动态', '通知', '活动'),
  channel(schoolID('xixi'), 12, '教研分享', '珠心算', '练字'),
  channel(schoolID('xixi'), 13, '学员风采', '展演'),
  channel(schoolID('jinguan'), 21, '锦官播报'),
];

/** An item of headquarters that was shared in a school's channel. */
export const passedOn = table<{ id: string; infoID: string; channelID: number }>('id', () =>
  [12, 13, 11, 12, 21].map((channelID, at) => ({
    id: guid(`passed/${at}`),
    infoID: guid(`news/${at + 1}`),
    channelID,
  })),
);

/**
 * The channel is relative: `series` adds its channelBase, so 2 becomes channel 12 for a base of 10
 * and stays 2 for a base of 0.
 */
const topics: [title: string, tag: string, channel: 1 | 2 | 3, drawing: PictureKind][] = [
  ['寒假班排课须知与教室安排', '通知', 1, 'books'],
  ['低年级孩子拨珠指法的五个常见错误', '珠心算', 2, 'abacus'],
  ['周末亲子开放日：把课堂交给孩子', '活动', 1, 'stage'],
  ['从握笔开始：硬笔课的第一个月怎么教', '练字', 2, 'brush'],
  ['学期作品墙上新，四十幅画里的冬天', '展演', 3, 'palette'],
  ['听算训练的节奏与分组', '珠心算', 2, 'abacus'],
];

/**
 * Cycles through the topics, with the newest item first and two days between items. Ids are made
 * of the author's login and the index, so a second series by the same author would repeat them.
 */
function series(orgID: string, author: string, count: number, channelBase: number): FeedItem[] {
  const writer = userByLogin(author);
  return Array.from({ length: count }, (_, index) => {
    const [topic, tag, channel, drawing] = topics[index % topics.length];
    // Later rounds are older and get lower numbers: of 18 items over 6 topics, indexes 0 to 5 are
    // issue 3, 6 to 11 issue 2 and 12 to 17 issue 1.
    const title = `${topic}（第${Math.ceil((count - index) / topics.length)}期）`;
    // The last of the six topics is an audio item, whose content is the address of the sound and
    // not HTML.
    const heard = index % topics.length === 5;
    const text = `围绕“${topic}”，我们整理了一线老师最近的做法和家长的反馈，供各位备课时参考。`;
    const coverPath = picture(drawing, title);
    // Items on the first topic have no cover, though the picture still appears within their text.
    const coverType = index % topics.length === 0 ? 0 : 1;
    return {
      id: guid(`news/${author}/${index}`),
      title,
      infoType: heard ? 3 : 1,
      coverType,
      covers: coverType ? [{ coverPath }] : [],
      content: heard
        ? `${HERE}/media/demo.wav`
        : `<p>${text}</p><p><img src="${coverPath}" width="600" height="338"></p><h4>三点建议</h4><p>一是目标要小，一节课只解决一个问题；二是反馈要快，<strong>当堂就让孩子看到进步</strong>；三是告诉家长回家怎么陪练。</p>`,
      describe: text,
      wxcontent: text,
      infoAuthor: writer.realname,
      infoAuthorIcon: writer.icon,
      infoAuthorId: writer.uid,
      publishDate: day(-2 - index * 2, '09:00:00'),
      readCount: 210 - index * 7,
      likeCount: 0,
      tagNames: [tag],
      OrganizationType: orgID === HEADQUARTERS ? 1 : 2,
      channel: channelBase + channel,
      orgID,
      collectedBy: [],
      praisedBy: [],
    };
  });
}

/**
 * The third post has no text, so its title falls back to 分享图片.
 */
const posts: [text: string, drawings: PictureKind[]][] = [
  ['今天的公开课圆满结束，孩子们第一次闭着眼睛算完了十道题。', ['abacus', 'stage', 'books']],
  ['教研会上的一句话记下来：先让孩子喜欢，再让孩子学会。', []],
  ['', ['palette']],
];

export const feed = table<FeedItem>('id', () => {
  const staff = users.rows.filter(isStaff);
  const everybody = staff.map(({ uid }) => uid);
  // The second news item starts out collected by all staff, the others by nobody.
  const items = news.rows.map((item, at) => ({
    ...item,
    orgID: HEADQUARTERS,
    collectedBy: at === 1 ? [...everybody] : [],
    praisedBy: [],
  }));
  // Spreading the first news item fills the fields that a post doesn't set itself, such as its
  // channel and organisation. The ids count from 1, and the demo comments build the same
  // "post/…/1" key to attach to each writer's first post. Likes go 6, 3, 0.
  const circle = staff.flatMap((writer) =>
    posts.map(([content, drawings], at) => ({
      ...items[0],
      id: guid(`post/${writer.uid}/${at + 1}`),
      title: content || '分享图片',
      content,
      covers: drawings.map((drawing) => ({ coverPath: picture(drawing, writer.realname) })),
      infoAuthor: writer.realname,
      infoAuthorIcon: writer.icon,
      infoAuthorId: writer.uid,
      publishDate: day(-2 - at * 3, '17:40:00'),
      likeCount: 6 - at * 3,
      tagNames: [],
      InformationType: 1,
      collectedBy: [],
      praisedBy: [],
    })),
  );
  return [
    ...items,
    ...series(HEADQUARTERS, 'hq.xu', 18, 0),
    ...series(schoolID('xixi'), 'principal', 18, 10),
    ...circle,
  ];
});

// `collectedBy` holds a list, and the data test checks each id in it.
feed.refersTo({ infoAuthorId: users, orgID: organisations, collectedBy: users });
// The channelID isn't declared here because `channels` is an array, not a table.
passedOn.refersTo({ infoID: feed });
