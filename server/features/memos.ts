/*
 * Keeps short notes that a user writes and may share with others. The table holds uids for the
 * writer and the readers, and seenBy turns them into names and flags for the person who asks.
 * Shared notes can be read by those they are shared with, but saving and deleting compare the
 * stored writer with the current user.
 */
import { homeCounts } from '../data/home';
import { type User, userByLogin, users } from '../data/people';
import { day, fail, guid, idsOf, matching, now, type Operations, page, table } from '../kit';

interface Memo {
  UserMemoID: string;
  MemoType: number;
  MemoContent: string;
  CreatedDate: string;
  writer: string;
  shared: string[];
}

/**
 * The position is the MemoType. Types start at 1, so the first place is only a filler.
 */
const categories = ['', '随手记', '会议记录', '重要信息', '灵感思考', '备忘', '其它'];

/**
 * The first login name is the writer and the others are those the note is shared with; a single
 * name makes a private note.
 */
const rows: [type: number, content: string, people: string[]][] = [
  [
    2,
    '<p><b>运营周例会</b></p><ol><li>寒假班 1 月 10 日前完成排课</li><li>督导每人回访 5 所盟校</li></ol>',
    ['hq.song', 'admin', 'hq', 'hq.jiang'],
  ],
  [5, '<p>周日凌晨升级前先备份数据库，通知各校提前保存。</p>', ['admin']],
  [3, '<p>新盟校开通顺序：建机构 → 课程授权 → 校长账号 → 平台授权。</p>', ['admin', 'hq.qin', 'hq.aliya']],
  [4, '<p>让孩子当一次“小老师”，把本周的口诀讲给家长听。</p>', ['teacher', 'principal']],
  [1, '<p>王梓萱的进位加法还不稳，下节课多留五分钟。</p>', ['teacher']],
  [2, '<p>教学例会：期末汇报课每班 20 分钟，周三前交节目单。</p>', ['principal', 'teacher', 'consultant']],
  [6, '<p>订一批新的算盘收纳袋。</p>', ['admin']],
];

const memos = table<Memo>('UserMemoID', () =>
  rows.map(([MemoType, MemoContent, people], index) => {
    const [writer, ...shared] = people.map((loginname) => userByLogin(loginname).uid);
    return {
      UserMemoID: guid(`memo/${index}`),
      MemoType,
      MemoContent,
      CreatedDate: day(-index, '08:30:00'),
      writer,
      shared,
    };
  }),
);

const seenBy =
  (me: User) =>
  ({ writer, shared, ...memo }: Memo) => ({
    ...memo,
    MemoTypeName: categories[memo.MemoType],
    RealName: users.get(writer)?.realname,
    isShare: shared.length > 0,
    isCreater: Number(writer === me.uid),
    ShareUsers: shared.map((id) => ({ id, realName: users.get(id)?.realname })),
  });

// Counts notes from others. CreatedDate includes a time and sorts after the bare date, so all of
// the day two days ago is included.
homeCounts.memos = (me) =>
  memos.rows.filter((memo) => memo.shared.includes(me.uid) && memo.CreatedDate >= day(-2)).length;

export const operations: Operations = {
  'User/MemoList': (body, me) => {
    // shareType 1 leaves only the user's own notes and 2 only those shared with them; other values
    // give both.
    const rows = matching(memos.rows, body.content, 'MemoContent')
      .filter((memo) => !body.type || memo.MemoType === body.type)
      .filter((memo) =>
        memo.writer === me.uid ? body.shareType !== 2 : memo.shared.includes(me.uid) && body.shareType !== 1,
      );
    return page(rows.map(seenBy(me)), body);
  },
  'User/SaveMemo': ({ UserMemoID, MemoType, MemoContent, ShareUsers }, me) => {
    const stored = memos.get(UserMemoID);
    // Without an id this is a new note and the check is skipped. An id that is not found fails
    // like a note of somebody else.
    if (UserMemoID && stored?.writer !== me.uid) return fail('便签不存在，或不是您创建的');
    // The stored fields come after the new date, so an edited note keeps its id and its first
    // date.
    memos.save({ CreatedDate: now(), ...stored, MemoType, MemoContent, writer: me.uid, shared: idsOf(ShareUsers) });
  },
  'User/DeleteMemo': ({ memoID }, me) =>
    memos.get(memoID)?.writer === me.uid ? memos.remove(memoID) : fail('便签不存在，或不是您创建的'),
};
