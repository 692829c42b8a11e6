import { day, guid, newId, now, type Operations, ok, page, refuse, table } from '../kit';
import { isStaff, type User, users } from './people';

/** A comment on a news item, a post or a study resource, or a reply to one. */
export interface Comment {
  InfoEvaluationID: string;
  InformationID: string;
  /** For a reply: the comment that it answers. */
  InfoEvaluationFID?: string;
  UserID: string;
  Content: string;
  LikeCount: number;
  CreatedDate: string;
}

const remarks = [
  '今天就在班上试了，孩子们的反应比预想的好。',
  '请问这个方法适合大班的孩子吗？',
  '已转给我们课程组，下周教研会一起学习。',
  '第二步的课堂用语特别实用，感谢分享！',
  '我们校区也遇到过同样的问题，后来把练习拆成每天五分钟，家长配合度高了很多，一个月后就能看到明显的变化。',
  '希望多出一些这样的内容。',
  '收藏了，备课正好用得上。',
];

/** The number of comments on the first records of a kind. The first one has more than a page. */
const counts = [18, 3, 0, 5, 2, 0, 1];

export const comments = table<Comment>('InfoEvaluationID', () => {
  const staff = users.rows.filter(isStaff);
  const thread = (item: string, count: number, from: number): Comment[] =>
    Array.from({ length: count }, (_, index) => ({
      InfoEvaluationID: guid(`comment/${item}/${index}`),
      InformationID: guid(item),
      UserID: staff[(from + index) % staff.length].uid,
      Content: remarks[(from * 3 + index) % remarks.length],
      LikeCount: (index * 5) % 4,
      // Yesterday, after the newest item was published.
      CreatedDate: day(-1, `${20 - Math.floor(index / 2)}:${index % 2 ? 10 : 45}:00`),
    }));
  return [
    ...['news', 'study/C01', 'study/LT01'].flatMap((kind) =>
      counts.flatMap((count, at) => thread(`${kind}/${at + 1}`, count, at * 2)),
    ),
    ...staff.flatMap(({ uid }, at) => thread(`post/${uid}/1`, 2, at + 1)),
  ];
});

function commentRow(comment: Comment) {
  const writer = users.get(comment.UserID);
  return { ...comment, RealName: writer?.realname, name: writer?.name, icon: writer?.icon };
}

/** The comments on an item, newest first, each with its replies. */
export const commentsOn = (id: string) =>
  comments.rows
    .filter((comment) => comment.InformationID === id && !comment.InfoEvaluationFID)
    .map((comment) => ({
      ...commentRow(comment),
      child: comments.rows
        .filter((reply) => reply.InfoEvaluationFID === comment.InfoEvaluationID)
        .reverse()
        .map(commentRow),
    }));

export const addComment = (me: User, comment: Pick<Comment, 'InformationID' | 'Content' | 'InfoEvaluationFID'>) =>
  comments.save({ ...comment, InfoEvaluationID: newId(), UserID: me.uid, LikeCount: 0, CreatedDate: now() });

export const refusedText = (Content = '') => {
  if (!Content.trim()) return refuse('请输入评论内容');
  return /https?:\/\//.test(Content) ? refuse('评论中不能包含网址') : undefined;
};

export const listComments: Operations[string] = (body) => page(commentsOn(body.informationID), body);

export const likeComment: Operations[string] = ({ infoEvaluationID, isadd }) => {
  const comment = comments.get(infoEvaluationID);
  if (!comment) return refuse('此评论已删除');
  comment.LikeCount = Math.max(0, comment.LikeCount + (isadd ? 1 : -1));
  return ok();
};

comments.refersTo({ UserID: users });
