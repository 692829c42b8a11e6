/*
 * Answers what the app asks for at its start and on its home screen: updates, links, unread
 * messages, counts and the user's permissions. The messages table holds unread messages only, so
 * marking one as read means removing it. The counts come from functions on `homeCounts` that other
 * modules fill in, such as the one for approvals, so those modules must be loaded before the home
 * screen is requested.
 */
import { homeCounts } from '../data/home';
import { messages, type UnreadMessage } from '../data/messages';
import { receivedBy } from '../data/notices';
import { organisations } from '../data/organisations';
import type { User } from '../data/people';
import { sharedInformation } from '../data/sharedInformation';
import { bare, HERE, idsOf, type Operations, ok, open, page } from '../kit';
import { dashboardTokenOf } from '../kit/session';
import { picture } from '../pages/pictures';

/**
 * The update check tests for a difference, not for an older version, so a client with a higher
 * number is offered this one too.
 */
const VERSION = '3.9.7';

/**
 * Without a type it returns all unread messages of the user. The type may be a list separated by
 * commas, in which 8910 stands for three types: "7,8910" becomes 7, 8, 9 and 10.
 */
const unreadOf = (me: User, type?: unknown) =>
  messages.rows.filter(
    (message) =>
      message.uid === me.uid &&
      (type === undefined || String(type).replace('8910', '8,9,10').split(',').includes(String(message.type))),
  );

/** Type 2 is the splash advertisement, type 1 the questionnaire in the workbench. */
const links = (type: number) => [
  {
    LinkInfoID: String(type),
    ImagePath: type === 2 ? `${HERE}/h5/enrolment.png` : picture('books', 'link'),
    LinkPath: `${HERE}/h5/${type === 2 ? 'enrolment' : 'questionnaire'}`,
    LinkInfoType: type === 2 ? 2 : 1,
    Status: 1,
  },
];

export const operations: Operations = {
  'app/appUpdate': open(({ version }) => ({
    new_version: version !== VERSION,
    is_force_update: false,
    force_update_info: '',
    latest_version: VERSION,
    version_description: '课表更快，消息更准。',
    apk_url: `${HERE}/app/ardentis.apk`,
  })),
  'App/ReportError': open(({ message }) => {
    console.warn(`The client reports: ${message}`);
  }),
  'survey.json': open(() => bare({ open: true })),
  'Other/getLinkInfoList': open(({ type }) => page(links(Number(type)))),
  'Other/MyUnreadMsgStatic': (_body, me) => {
    const mine = unreadOf(me);
    // Only types with at least one message get a group. Messages of types 7, 7 and 8 give the
    // counts 2 and 1, with a total of 3.
    const types = [...new Set(mine.map((message) => message.type))];
    return ok({
      unread_group: types.map((key) => ({ key, num: mine.filter((message) => message.type === key).length })),
      unread_total: mine.length,
      zoneLastUserRealname: '',
      zoneLastUserIcon: '',
    });
  },
  'Other/MyUnreadMsgByType': ({ type }, me) => page(unreadOf(me, type)),
  'Other/SetMsgRead': ({ msgType, msgIds, sourceIds }, me) => {
    // Both kinds of id go into one list, as each message is compared by its own two ids and by
    // that of its source. One source id can therefore clear several messages. With no ids, and a
    // type other than 8910, nothing is removed.
    const read = [...idsOf(msgIds), ...idsOf(sourceIds)];
    const isRead = ({ id, VarnoMessageID, SourceID }: UnreadMessage) =>
      // Only news messages can be marked as read all at once.
      (Number(msgType) === 8910 && read.length === 0) ||
      [id, VarnoMessageID, SourceID].some((known) => read.includes(known));
    // Starting from `unreadOf` limits the removal to the user's own messages, whatever ids the
    // request names.
    messages.remove(
      unreadOf(me, msgType)
        .filter(isRead)
        .map((message) => message.id),
    );
  },
  'Other/getOrgQR': ({ schoolID }, me) => {
    // An unknown school falls back to the name of the user's own organisation, while the picture
    // is still made from the requested id.
    const place = organisations.get(schoolID) ?? organisations.get(me.organization_id);
    return ok({ data: { imagePath: picture('qr', String(schoolID)), orgName: place?.orgName } });
  },
  'flow/MobileFirstDetail': (_body, me) => ({
    info1: receivedBy(me)[0],
    info2: sharedInformation[0],
    conuntEmail: homeCounts.mail(me),
    signCount: homeCounts.approvals(me),
    scheduleCount: homeCounts.schedules(me),
    MemoCount: homeCounts.memos(me),
  }),
  'DR/GetJNPremisiton': (_body, me) => ({
    textbook: me.user_type === 3,
    leader: me.loginname === 'admin',
    researchInstitute: me.user_type === 3,
    provincialPresident: me.loginname === 'principal',
    league: me.user_type === 5,
    uid: me.uid,
    token: dashboardTokenOf(me),
  }),
  'user/getCode': () => bare({ result: true, message: `${HERE}/h5/finance` }),
  'user/ScanQRCode': () => bare({ result: true, message: '扫码成功', data: {} }),
  'user/ScanLockQRCode': () => bare({ result: true, message: '解锁成功', data: {} }),
};
