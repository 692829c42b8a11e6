/*
 * Stores each mail once and derives the mailboxes from its status, sender, recipients and deletion
 * marks. The predicates in boxes decide what a user sees, and lists, lookups and the unread count
 * all go through them. Reading, deleting and recalling name a mail by an id that holds for one
 * user and one mailbox, which entry matches by deriving the ids again; updating a draft uses the
 * SendId of the stored mail instead.
 */
import type { Wire } from '@/core/types';
import { weekdayOf } from '../data/classes';
import { homeCounts } from '../data/home';
import { type Mail, mails } from '../data/mails';
import { type User, users } from '../data/people';
import { addressOf, fail, guid, idsOf, matching, now, type Operations, page, refuse } from '../kit';

/**
 * Status 0 is a draft and 1 a sent mail. deletedBy holds the uids of recipients but the word
 * 'sender' for the author, so people who write to themselves can delete the received mail and keep
 * the sent one.
 */
const boxes = {
  inbox: (mail: Mail, { uid }: User) =>
    mail.Status === 1 && [...mail.to, ...mail.copies].includes(uid) && !mail.deletedBy.includes(uid),
  outbox: (mail: Mail, { uid }: User) => mail.Status === 1 && mail.from === uid && !mail.deletedBy.includes('sender'),
  drafts: (mail: Mail, { uid }: User) => mail.Status === 0 && mail.from === uid,
};
type Box = keyof typeof boxes;

const inBox = (box: Box, me: User) => mails.rows.filter((mail) => boxes[box](mail, me));
/** A mail has a different id in each mailbox. */
const entryId = (mail: Mail, box: Box, me: User) => guid(`${mail.SendId}/${box}/${me.uid}`);
/**
 * Derives the id of each mail in the mailbox until one matches, so an id from another mailbox or
 * user finds nothing.
 */
const entry = (id: string, box: Box, me: User) => inBox(box, me).find((mail) => entryId(mail, box, me) === id);

const nameOf = (uid: string) => users.get(uid)?.realname ?? '';
const pairs = (ids: string[]) => ids.map((Key) => ({ Key, Value: nameOf(Key) }));

/**
 * The short text turns each run of tags, &nbsp; and white space into one space: '<p>Hello&nbsp;
 * <b>you</b></p>' becomes 'Hello you'. IsRead means read by this user in the inbox, but read by
 * anyone in the other mailboxes.
 */
const item = (mail: Mail, box: Box, me: User) => ({
  ID: entryId(mail, box, me),
  SendId: mail.SendId,
  SendUser: mail.from,
  senderUser: nameOf(mail.from),
  senderHeader: users.get(mail.from)?.icon,
  receiverUser: pairs(mail.to),
  receiverHeader: users.get(mail.to[0])?.icon,
  ccListUser: pairs(mail.copies),
  BoxTitle: mail.BoxTitle,
  BoxContent: mail.BoxContent,
  shortContent: mail.BoxContent.replace(/(<[^>]*>|&nbsp;|\s)+/g, ' ')
    .trim()
    .slice(0, 60),
  sendTime: mail.date.slice(0, 10),
  sendShortTime: mail.date.slice(11, 16),
  dateWeek: weekdayOf(mail.date.slice(0, 10)),
  IsRead: box === 'inbox' ? mail.readBy.includes(me.uid) : Number(mail.readBy.length > 0),
  AttachList: mail.AttachList.map(({ FileName, DocType, RelativeUrl }) => ({
    FileName,
    DocType,
    RelativeUrl: addressOf(RelativeUrl),
    oldRelativeUrl: RelativeUrl,
  })),
});

const list = (box: Box) => (body: Wire, me: User) => {
  // The search for people looks at the sender in the inbox and at the main recipients elsewhere;
  // copies are not searched.
  const people = (mail: Mail) => (box === 'inbox' ? [mail.from] : mail.to).map(nameOf).join();
  // A date with a time sorts after the bare date. That suits the start, but the end is compared by
  // its first ten characters, or the mails of the last day would drop out.
  const rows = matching(inBox(box, me), body.title, 'BoxTitle')
    .filter((mail) => body.isRead !== 2 || !mail.readBy.includes(me.uid))
    .filter((mail) => people(mail).includes((box === 'inbox' ? body.sendUser : body.receive) ?? ''))
    .filter((mail) => !body.startDate || (mail.date >= body.startDate && mail.date.slice(0, 10) <= body.endDate))
    .sort((a, b) => b.date.localeCompare(a.date));
  return page(
    rows.map((mail) => item(mail, box, me)),
    body,
  );
};

/**
 * A draft may lack recipients, a mail to be sent may not. Each save sets a new date and empties
 * the marks for reading and deletion.
 */
function save({ SendId, BoxTitle, BoxContent, Status, AttachList, Recipients, CCList }: Wire, me: User) {
  if (Status === 1 && !Recipients) return fail('请选择收件人');
  const people = { from: me.uid, to: idsOf(Recipients), copies: idsOf(CCList), readBy: [], deletedBy: [] };
  return mails.save({ SendId, BoxTitle, BoxContent, Status, AttachList, date: now(), ...people }).SendId;
}

homeCounts.mail = (me) => inBox('inbox', me).filter((mail) => !mail.readBy.includes(me.uid)).length;

export const operations: Operations = {
  'VNMail/GetReceiveMailList': list('inbox'),
  'VNMail/GetSendMaiList': list('outbox'),
  'VNMail/GetGraftEmail': list('drafts'),
  'VNMail/AddMail': save,
  'VNMail/UpdateMail': (body, me) =>
    inBox('drafts', me).some((mail) => mail.SendId === body.SendId) ? save(body, me) : fail('该邮件已发送或已删除'),
  'VNMail/UpdateReader': ({ sendId }, me) => void entry(sendId, 'inbox', me)?.readBy.push(me.uid),
  'VNMail/DeleteMail': ({ sendId, delType }, me) => {
    const box = delType === 1 ? 'inbox' : delType === 0 ? 'outbox' : 'drafts';
    const mail = entry(sendId, box, me);
    if (!mail) return refuse('邮件不存在');
    // A draft is seen by its author alone, so its row can go. A sent mail is only marked, because
    // the other people still need it.
    if (box === 'drafts') mails.remove(mail.SendId);
    else mail.deletedBy.push(box === 'inbox' ? me.uid : 'sender');
  },
  // A recalled mail becomes a draft again.
  'VNMail/BackMail': ({ sendId }, me) => {
    const mail = entry(sendId, 'outbox', me);
    if (!mail) return refuse('邮件不存在');
    if (mail.readBy.length > 0) return refuse('对方已阅读，无法撤回');
    // Both the inbox and the outbox require status 1, so this one change takes the mail from all
    // of them and puts it in the sender's drafts.
    mail.Status = 0;
  },
};
