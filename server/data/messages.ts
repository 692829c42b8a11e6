import { day, guid, newId, table } from '../kit';
import { type FeedItem, feed } from './feed';
import { isStaff, type User, users } from './people';

/** An unread system message. The badges show their number. */
export interface UnreadMessage {
  id: string;
  VarnoMessageID: string;
  /** The id of the notice, work log, application, feedback or news item. */
  SourceID: string;
  /** 1 notice, 2 notice to audit, 3 work log, 4 comment on my log, 5 my application, 6 to approve, 7 feedback, 8 to 10 news. */
  type: number;
  uid: string;
}

const message = (uid: string, type: number, SourceID: string): UnreadMessage => {
  const id = guid(`message/${uid}/${type}/${SourceID}`);
  return { id, VarnoMessageID: id, SourceID, type, uid };
};

/** Notifies the author of an item about a comment or, without a text, about a like. */
export function newsMessage(item: FeedItem, from: User, createdDate: string, Title?: string) {
  const MessageType = Title ? 9 : 10;
  return {
    ...message(item.infoAuthorId, MessageType, item.id),
    infoId: item.id,
    MessageType,
    Title,
    createdUserName: from.realname,
    createdUserIcon: from.icon,
    createdDate,
    cover: item.covers[0]?.coverPath ?? '',
    content: item.InformationType ? item.content : item.title,
  };
}

function aboutPosts(author: User) {
  const staff = users.rows.filter(isStaff);
  const colleague = (step: number) => staff[(staff.indexOf(author) + step) % staff.length];
  const post = (number: number) => feed.get(guid(`post/${author.uid}/${number}`)) as FeedItem;
  return [
    newsMessage(post(1), colleague(1), day(-1, '20:15:00'), '评论了你的动态'),
    newsMessage(post(2), colleague(2), day(-2, '08:30:00')),
  ];
}

/** The ids of records are derived from names, so a notice created with `guid('notice/1')` can be unread here. */
export const messages = table<UnreadMessage>('id', () =>
  users.rows
    .filter(isStaff)
    .flatMap((user) => [
      message(user.uid, 1, guid('notice/1')),
      message(user.uid, 1, guid('notice/2')),
      message(user.uid, 3, guid(`log/for/${user.uid}`)),
      message(user.uid, 4, guid(`log-comment/${user.uid}/0`)),
      ...aboutPosts(user),
      ...(user.loginname === 'admin'
        ? [message(user.uid, 2, guid('notice/7')), message(user.uid, 7, guid('feedback/1'))]
        : []),
    ]),
);

/** Sends people a system message. */
export function notify(uids: string[], type: number, SourceID: string) {
  for (const uid of uids) messages.save({ ...message(uid, type, SourceID), id: newId() });
}

messages.refersTo({ uid: users });
