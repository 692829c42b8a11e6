/*
 * Seeds the private chat sessions and the messages of one class group and three private
 * conversations. `talks` writes each conversation as short lines in reading order, and
 * `chatMessages` turns them into records with times, read marks and version numbers. Session ids
 * are derived from the people or the class, so both tables agree on them without looking each
 * other up.
 */
import { guid, HERE, table } from '../kit';
import { picture } from '../pages/pictures';
import { classes, membersOf } from './classes';
import { userByLogin, users } from './people';

export interface Message {
  ID: string;
  SessionID: string;
  /** 1 text, 2 voice, 3 picture. */
  MessageType: number;
  Body: string;
  BodyLength: number;
  Sender: string;
  /**
   * Unix time in seconds.
   */
  SendDateOrder: number;
  /** Grows with each message. */
  DataVersionNo: number;
  /**
   * The seed data puts the word `everybody` here for read messages and leaves the list empty for
   * unread ones.
   */
  readBy: string[];
}

/**
 * Sorting makes the id the same whichever of the two people comes first. It sorts a copy, so the
 * caller's array keeps its order.
 */
export const privateSessionID = (people: string[]) => guid(`chat/${[...people].sort().join()}`);

/**
 * `talks` refers to these pairs by position, so insert new ones at the end. The last pair has a
 * session but no messages.
 */
const pairs = [
  ['teacher', 'principal'],
  ['teacher', 'parent'],
  ['admin', 'hq'],
  ['admin', 'hq.qin'],
];
const idsOfPair = (index: number) => pairs[index].map((loginname) => userByLogin(loginname).uid);

/** Chats between two people. Besides these, every class has a group chat with the class's id. */
export const privateSessions = table('SessionID', () =>
  pairs.map((_, index) => ({ SessionID: privateSessionID(idsOfPair(index)), people: idsOfPair(index) })),
);

type Line = [from: string, body: string, type?: 2 | 3];

const VOICE = `${HERE}/media/demo.wav`;
const VOICE_SECONDS = 6;

/** Each conversation with its session. The last `unread` messages are unread. */
function talks(): [session: string, lines: Line[], unread: number][] {
  // The group chat belongs to the first class in the table, and its session id is the class id.
  const group = classes.rows[0].TeachClassID;
  const pupils = membersOf(group).map((member) => member.StudentID);
  const [teacher, principal, parent, admin, hq] = ['teacher', 'principal', 'parent', 'admin', 'hq'].map(
    (loginname) => userByLogin(loginname).uid,
  );
  // Pupils take turns, and the day rises after each full round: with nine pupils, messages 0 to 8
  // say day 1 and message 41 says day 5. The minutes run from 3 to 6.
  const practice = Array.from(
    { length: 42 },
    (_, index): Line => [
      pupils[index % pupils.length],
      `第 ${Math.floor(index / pupils.length) + 1} 天练习打卡，20 题用时 ${3 + (index % 4)} 分钟。`,
    ],
  );
  return [
    [
      group,
      [
        ...practice,
        [teacher, '大家都很棒！这是今天的板书，回家再练两遍。'],
        [teacher, picture('abacus', 'chat'), 3],
        [parent, '收到，谢谢陈老师！'],
      ],
      1,
    ],
    [
      privateSessionID(idsOfPair(0)),
      [
        [teacher, '周校长，汇报课的节目单我明天交。'],
        [principal, '好的。'],
        [principal, VOICE, 2],
        [principal, VOICE, 2],
      ],
      2,
    ],
    [
      privateSessionID(idsOfPair(1)),
      [
        [parent, '陈老师，梓萱周六想请个假，可以补课吗？'],
        [teacher, '可以的，周日上午同一时间。'],
      ],
      0,
    ],
    [
      privateSessionID(idsOfPair(2)),
      [
        [hq, '知远，新教材的课件已经传到部门文件了。'],
        [admin, '看到了，下午给各校开权限。'],
        [hq, VOICE, 2],
      ],
      1,
    ],
  ];
}

export const chatMessages = table<Message>('ID', () => {
  // Messages in a conversation are 1900 seconds apart, and each conversation ends 5400 seconds
  // before the one listed above it. The last group message is therefore 3600 + 1900 = 5500 seconds
  // old, and that of the next conversation 10900.
  const hourAgo = Math.floor(Date.now() / 1000) - 3600;
  // Version numbers must grow with time across all conversations, so the merged list is sorted
  // from old to new before it is numbered. Only then is it reversed, which leaves the newest
  // message first.
  return talks()
    .flatMap(([SessionID, lines, unread], talk) =>
      lines.map(([Sender, Body, MessageType = 1], index) => ({
        ID: guid(`chat/${talk}/${index}`),
        SessionID,
        MessageType,
        Body,
        BodyLength: MessageType === 2 ? VOICE_SECONDS : 0,
        Sender,
        SendDateOrder: hourAgo - talk * 5400 - (lines.length - index) * 1900,
        readBy: index < lines.length - unread ? ['everybody'] : [],
      })),
    )
    .sort((a, b) => a.SendDateOrder - b.SendDateOrder)
    .map((message, index) => ({ ...message, DataVersionNo: index + 1 }))
    .reverse();
});

chatMessages.refersTo({ Sender: users });
privateSessions.refersTo({ people: users });

privateSessions.refersTo({ people: users });
chatMessages.refersTo({ Sender: users });
