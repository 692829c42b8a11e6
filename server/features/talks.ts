/*
 * Serves the log of talks: listing, adding, changing and deleting rows of one table, which starts
 * out filled from the demo rows. Adding and changing both end in `save`, while changing and
 * deleting first compare the stored author with the current user. The list filters dates on the
 * stored rows, then joins in user, department and school data, and filters again, because the
 * visitor's name exists only after that join.
 */
import type { Wire } from '@/core/types';
import { departments } from '../data/departments';
import { organisations, schoolID } from '../data/organisations';
import { type User, userByLogin, users } from '../data/people';
import { addressOf, day, fail, guid, type Operations, page, table, wireDate } from '../kit';

/** Headquarters' record of a talk with somebody from a member school. */
interface Talk {
  CommonID: string;
  /** "yyyy-MM-dd" */
  CommonDate: string;
  CommunicationTarget: string;
  /**
   * Absent when the talk was with somebody outside the known schools; `OrganizationName` then
   * stands alone.
   */
  OrganizationID?: string;
  OrganizationName: string;
  OrganizationPrincipal: string;
  Telephone?: string;
  CommonRecord: string;
  CommAttachment?: Wire[];
  author: string;
}

const TARGETS = ['一级', '省会长', '市会长', '盟校', '其他'];
/**
 * The order matters: `shown` turns the position into `OrgGrade`, so "xixi" gives 1 and "bingcheng"
 * 4.
 */
const SCHOOLS = ['xixi', 'jinguan', 'haifeng', 'bingcheng'];

/** Schools are given by their key and principals by their login name, everybody else by name. */
const demo: [daysAgo: number, author: string, target: string, school: string, principal: string, said: string][] = [
  [1, 'admin', '一级', 'xixi', 'principal', '校长反映新版点名很顺手，希望家长端也能看到剩余课时。已转信息部排期。'],
  [
    2,
    'hq.jiang',
    '盟校',
    'jinguan',
    'jinguan',
    '寒假班招生完成六成。商定下周派教研员到校上一节珠心算示范课，并协助组织家长会。',
  ],
  [4, 'hq.song', '省会长', '山东省盟校联合会', '高远', '商议明年四月省级珠心算比赛的场地与赛程，初定在青岛举办。'],
  [6, 'hq.fang', '一级', 'xixi', 'principal', '秋季督导回访：三个校区的课堂规范均已达标，蒋村校区的消防通道已清理。'],
  [8, 'admin', '盟校', 'haifeng', 'haifeng', '教具到货少两箱，已请物流补发。'],
  [11, 'hq.song', '市会长', '杭州市盟校联合会', '叶知秋', '同城盟校统一寒假班的报名时间，避免互相压价。'],
  [15, 'hq.jiang', '其他', '苏州启明教育', '程一诺', '有意加盟练字课程，已寄送资料，约定一月到总部考察。'],
  [20, 'hq.fang', '盟校', 'bingcheng', 'closed', '装修进入尾声，平台开通前需补交办学许可证。'],
];

const talks = table<Talk>('CommonID', () =>
  demo.map(([daysAgo, author, CommunicationTarget, place, person, CommonRecord], at) => {
    // A place that is not a school key stays undefined here, and its text is then used directly as
    // the organisation's name.
    const school = SCHOOLS.includes(place) ? organisations.get(schoolID(place)) : undefined;
    // The person is looked up as a login only for a school. For "高远" there is no school, so the
    // text itself becomes the principal's name, and the row index supplies the last digit of the
    // phone number.
    const principal = school && userByLogin(person);
    return {
      CommonID: guid(`talk/${at + 1}`),
      CommonDate: day(-daysAgo),
      CommunicationTarget,
      OrganizationID: school?.orgID,
      OrganizationName: school?.orgName ?? place,
      OrganizationPrincipal: principal?.realname ?? person,
      Telephone: principal?.phone_full ?? `1390000010${at}`,
      CommonRecord,
      author: userByLogin(author).uid,
    };
  }),
);

const mayChange = (talk: Talk, me: User) => talk.author === me.uid;

/**
 * Takes the user first, so that the result can be passed to `map`; `IsEdit` depends on who is
 * asking. An organisation outside `SCHOOLS` gets `OrgGrade` 0, as `findIndex` returns -1. For
 * attachments the stored path survives as `oldRelativeUrl`, because `RelativeUrl` is overwritten
 * with the full address.
 */
const shown = (me: User) => (talk: Talk) => ({
  ...talk,
  CommonDate: wireDate(talk.CommonDate),
  Creater: users.get(talk.author)?.realname ?? '',
  Icon: users.get(talk.author)?.icon,
  DepartMent: departments.get(users.get(talk.author)?.department_id)?.DepartmentName,
  OrgGrade: SCHOOLS.findIndex((key) => schoolID(key) === talk.OrganizationID) + 1,
  IsEdit: Number(mayChange(talk, me)),
  CommAttachment: talk.CommAttachment?.map((file) => ({
    ...file,
    RelativeUrl: addressOf(file.RelativeUrl),
    oldRelativeUrl: file.RelativeUrl,
  })),
});

/**
 * Without `old` the record is new and `CommonID` is undefined. Attachments left out of the request
 * are taken over from `old`, whereas an empty list replaces them. The author is the current user,
 * which changes nothing on an update because the caller has already checked `mayChange`.
 */
function save(body: Wire, me: User, old?: Talk) {
  const { CommonDate, CommunicationTarget, OrganizationID, OrganizationPrincipal, Telephone, CommonRecord } = body;
  if (!CommonDate || !CommonRecord?.trim()) return fail('请填写沟通时间和沟通内容');
  talks.save({
    CommonID: old?.CommonID,
    CommonDate,
    CommunicationTarget,
    OrganizationID,
    OrganizationName: body.OrganizationName ?? organisations.get(OrganizationID)?.orgName ?? '',
    OrganizationPrincipal,
    Telephone,
    CommonRecord,
    CommAttachment: body.CommAttachment ?? old?.CommAttachment,
    author: me.uid,
  });
}

const NOT_YOURS = '只有回访人可以修改或删除该记录';

export const operations: Operations = {
  'User/GetCommunRecordPre': (_body, me) => (me.user_type === 3 ? TARGETS : fail('您没有查看沟通记录的权限')),
  'SSOExtension/CommunRecordList': (body, me) => {
    // An empty or missing search text matches every row, since each string includes ''.
    const holds = (text: string, typed?: string) => text.includes(typed?.trim() ?? '');
    // Dates are compared as strings, which works for "yyyy-MM-dd". A missing start becomes '',
    // which sorts before any date. The first `filter` creates a new array, so `sort` leaves the
    // table's own order alone.
    const found = talks.rows
      .filter(
        ({ CommonDate }) =>
          CommonDate >= (body.StartDate ?? '').slice(0, 10) && (!body.EndDate || CommonDate <= body.EndDate),
      )
      .sort((a, b) => b.CommonDate.localeCompare(a.CommonDate))
      .map(shown(me))
      .filter(
        (talk) =>
          (!body.CommunicationTarget || talk.CommunicationTarget === body.CommunicationTarget) &&
          (!body.OrganizationID || talk.OrganizationID === body.OrganizationID) &&
          holds(talk.OrganizationName, body.OrganizationName) &&
          holds(talk.CommonRecord, body.Content) &&
          holds(talk.Creater, body.Visitor),
      );
    return page(found, body);
  },
  'SSOExtension/AddCommunRecord': (body, me) => save(body, me),
  'SSOExtension/UpdateCommunRecord': (body, me) => {
    const talk = talks.get(body.CommonID);
    // A missing record and somebody else's record are refused with different messages.
    return talk && mayChange(talk, me) ? save(body, me, talk) : fail(talk ? NOT_YOURS : '该记录已被删除');
  },
  'SSOExtension/DelCommunRecord': ({ CommunRecordId }, me) => {
    const talk = talks.get(CommunRecordId);
    // Only an existing record of another author is refused; an unknown id goes straight on to
    // `remove`.
    return talk && !mayChange(talk, me) ? fail(NOT_YOURS) : talks.remove(CommunRecordId);
  },
};
