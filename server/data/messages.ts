import { guid, newId, table } from '../kit';
import { isStaff, users } from './people';

/** An unread system message: what the badges count. */
export interface UnreadMessage {
  id: string;
  VarnoMessageID: string;
  /** The notice, work log, application, feedback or news item that it is about. */
  SourceID: string;
  /** 1 notice, 2 notice to audit, 3 work log, 4 comment on my log, 5 my application, 6 to approve, 7 feedback, 8 to 10 news. */
  type: number;
  uid: string;
}

const message = (uid: string, type: number, SourceID: string): UnreadMessage => {
  const id = guid(`message/${uid}/${type}/${SourceID}`);
  return { id, VarnoMessageID: id, SourceID, type, uid };
};

/** Records of other features are named by their ids: a notice seeded as `guid('notice/1')` is unread here. */
export const messages = table<UnreadMessage>('id', () =>
  users.rows
    .filter(isStaff)
    .flatMap((user) => [
      message(user.uid, 1, guid('notice/1')),
      message(user.uid, 1, guid('notice/2')),
      message(user.uid, 3, guid(`log/for/${user.uid}`)),
      message(user.uid, 4, guid(`log-comment/${user.uid}/0`)),
      ...(user.loginname === 'admin'
        ? [message(user.uid, 2, guid('notice/7')), message(user.uid, 7, guid('feedback/1'))]
        : []),
    ]),
);

/** Tells people that something waits for them. */
export function notify(uids: string[], type: number, SourceID: string) {
  for (const uid of uids) messages.save({ ...message(uid, type, SourceID), id: newId() });
}
