/*
 * Serves class groups and private conversations through one set of operations. A class id doubles
 * as the id of its group session, so members come from the class, while private sessions store
 * their people. Messages carry a growing version number, which clients send back to fetch what is
 * new or to page into the past. Access to history and sending depends on `peopleOf`.
 */
import { chatMessages, type Message, privateSessionID, privateSessions } from '../data/chats';
import { classes, membersOf } from '../data/classes';
import { type User, users } from '../data/people';
import { addressOf, bare, fail, idsOf, type Operations, ok, storeFile } from '../kit';
import { picture } from '../pages/pictures';

const GROUP = 3;
const PAGE = 20;

/**
 * The teacher comes first, which GetClassMembersByClassId relies on. An unknown session has no
 * people, so the membership checks reject it.
 */
function peopleOf(SessionID: string): string[] {
  const group = classes.get(SessionID);
  if (!group) return privateSessions.get(SessionID)?.people ?? [];
  return [group.TeacherID, ...membersOf(SessionID).map((member) => member.StudentID)];
}

/** Newest first, as the table holds them. */
const messagesOf = (SessionID: string) => chatMessages.rows.filter((message) => message.SessionID === SessionID);
/**
 * The first row is the newest message and therefore has the highest number. An empty table counts
 * as version 1.
 */
const version = () => chatMessages.rows[0]?.DataVersionNo ?? 1;

const person = (uid: string) => {
  const { realname, chinese_name, name, icon } = users.get(uid) ?? {};
  return { uid, realname, chinese_name, name, icon };
};

/**
 * Replaces the list of readers with the status for the person asking: 2 read, 1 unread. The entry
 * 'everybody' stands for all users.
 */
const seenBy =
  (me: User) =>
  ({ readBy, ...message }: Message) => ({
    ...message,
    SenderInfo: person(message.Sender),
    SenderStatus: 1,
    ReceiverStatus: readBy.includes(me.uid) || readBy.includes('everybody') ? 2 : 1,
  });

function session(SessionID: string, me: User, order = 0) {
  const group = classes.get(SessionID);
  // Matters for private sessions, where name and picture are those of the other person. It falls
  // back to the user if there is nobody else.
  const other = person(peopleOf(SessionID).find((uid) => uid !== me.uid) ?? me.uid);
  const messages = messagesOf(SessionID).map(seenBy(me));
  return {
    SessionID,
    SessionName: group?.TeachClassName ?? other.realname,
    SessionType: group ? GROUP : 1,
    SessionOrder: order,
    Cover: group ? (messages.length ? picture('abacus', SessionID) : '') : other.icon,
    OnlyTextInput: false,
    LastMessage: messages[0],
    unreadCount: messages.filter((message) => message.Sender !== me.uid && message.ReceiverStatus !== 2).length,
  };
}

const sessionsOf = (me: User) =>
  [...classes.rows.map((each) => each.TeachClassID), ...privateSessions.rows.map((each) => each.SessionID)].filter(
    (SessionID) => peopleOf(SessionID).includes(me.uid),
  );

export const operations: Operations = {
  'xuetang/GetUserSessionList': (_body, me) => ({
    data_list: sessionsOf(me).map((SessionID, index) => session(SessionID, me, index)),
    data_version: version(),
  }),
  'xuetang/GetUserNewSessionMessageList': ({ dataVersionNo }, me) => {
    // The client may know a higher version from before this server was restarted.
    const known = dataVersionNo > version() ? 0 : dataVersionNo;
    // With version 57 stored, a client at 55 gets messages 56 and 57. A client at 900 is treated
    // like a new one and gets up to the 20 latest of each session.
    const news = (SessionID: string) =>
      known ? messagesOf(SessionID).filter((one) => one.DataVersionNo > known) : messagesOf(SessionID).slice(0, PAGE);
    return { data_list: sessionsOf(me).flatMap(news).map(seenBy(me)), data_version: version() };
  },
  'xuetang/GetUserHistorySessionMessageList': ({ sessionID, dataVersionNo, pageSize }, me) => {
    if (!peopleOf(sessionID).includes(me.uid)) return fail('您不在该会话中');
    // The version is an exclusive upper limit: the client passes the oldest message it has.
    // Without one the newest page is returned.
    const earlier = messagesOf(sessionID).filter((one) => !dataVersionNo || one.DataVersionNo < dataVersionNo);
    return { data_list: earlier.slice(0, pageSize).map(seenBy(me)) };
  },
  'xuetang/SendMessage': ({ messageID, sessionID, body, duration, messageType }, me) => {
    if (!peopleOf(sessionID).includes(me.uid)) return fail('您不在该会话中');
    // Clients send a message again if its response was lost.
    const known = chatMessages.get(messageID);
    // The id is chosen by the client, so a repeated request finds the stored message and returns
    // it without creating a second one.
    if (known) return seenBy(me)(known);
    const message = chatMessages.save({
      ID: messageID,
      SessionID: sessionID,
      MessageType: messageType,
      Body: messageType === 1 ? body : addressOf(body),
      BodyLength: duration,
      Sender: me.uid,
      SendDateOrder: Math.floor(Date.now() / 1000),
      DataVersionNo: version() + 1,
      readBy: [],
    });
    return seenBy(me)(message);
  },
  'xuetang/BatchSetMessageRead': ({ ids }, me) => {
    // Unknown ids are skipped. A repeated call adds the user again, which doesn't change the
    // status.
    for (const id of idsOf(ids)) chatMessages.get(id)?.readBy.push(me.uid);
  },
  'xuetang/StartPrivateSession': ({ toUserID }, me) => {
    if (toUserID === me.uid) return fail('不能和自己发起会话');
    const people = [me.uid, toUserID];
    return session(privateSessions.save({ SessionID: privateSessionID(people), people }).SessionID, me);
  },
  'xuetang/GetClassMembersByClassId': ({ classId }) => {
    const members = peopleOf(classId).map(person);
    return classes.get(classId) ? { id: classId, member_list: members, teacher_info: members[0] } : fail('班级不存在');
  },
  'xuetang/IM_UploadMedia': async (body) => {
    // The field may hold one file or several; only the first is used.
    const [file] = [body['file[]']].flat();
    if (!(file instanceof File)) return fail('没有收到文件');
    const BizUrl = await storeFile(file);
    return bare(ok({ BizType: file.type.startsWith('audio/') ? 2 : 3, BizUrl, cover: addressOf(BizUrl) }));
  },
};
