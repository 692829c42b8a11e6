/*
 * Turns a short list of letters into the mail table. The rows name people by login, and the table
 * stores their uids instead. One record serves the sender and all recipients, so who has read or
 * deleted it is kept in lists inside the mail.
 */
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { userByLogin, users } from './people';

export interface Mail {
  SendId: string;
  BoxTitle: string;
  BoxContent: string;
  /** 0 draft, 1 sent. */
  Status: number;
  /** `RelativeUrl` is the saved path. */
  AttachList: { FileName: string; DocType: string; RelativeUrl: string }[];
  from: string;
  to: string[];
  copies: string[];
  date: string;
  readBy: string[];
  /** The people who deleted it from their inbox; "sender" stands for the outbox. */
  deletedBy: string[];
}

const figures = `<table border="1" bordercolor="#e6e6e6" cellpadding="6" style="border-collapse:collapse;width:100%;text-align:center">
<tr><th>片区</th><th>新签</th><th>续报率</th></tr>
<tr><td>华东</td><td>412</td><td style="color:#1F7A36">91%</td></tr>
<tr><td>西南</td><td>286</td><td>84%</td></tr>
</table>`;

/**
 * The last element overrides any field of the finished mail, such as Status 0 for a draft.
 */
type Row = [
  title: string,
  content: string,
  from: string,
  to: string[],
  copies: string[],
  daysAgo: number,
  more?: Partial<Mail>,
];

const poster = { FileName: '寒假班海报.png', DocType: 'png', RelativeUrl: picture('stage', 'mail') };

/**
 * A mail's id comes from its position, so a row inserted in the middle changes the ids of all
 * later ones. The weekly reports run backwards: week 0 is issue 11, sent 3 days ago, and week 10
 * is issue 1, sent 73 days ago.
 */
const rows: Row[] = [
  [
    '本月各片区经营数据',
    `<p>各位好，本月数据如下，请在周例会前看完。</p>${figures}`,
    'hq.song',
    ['admin', 'hq', 'hq.gu'],
    ['hq.meng', 'hq.aliya'],
    0,
  ],
  [
    '寒假班海报定稿',
    '<p>海报见附件，<b>周三前</b>如无意见即付印。</p>',
    'hq.bai',
    ['admin', 'hq'],
    [],
    1,
    { AttachList: [poster] },
  ],
  ['升级窗口确认', '<p>周日 00:00 至 04:00，请确认值班人员。</p>', 'admin', ['hq.qin'], [], 1],
  ['新同事账号已开通', '<p>账号和初始密码已短信发送给本人。</p>', 'admin', ['hq.aliya'], [], 4],
  ['年度信息化工作总结', '<p>一、平台运行情况</p>', 'admin', ['hq.gu'], [], 2, { Status: 0 }],
  ...Array.from(
    { length: 11 },
    (_, week): Row => [
      `督导周报（第 ${11 - week} 期）`,
      `<p>本周走访盟校 ${3 + (week % 3)} 所，整改事项均已反馈给校长。</p>`,
      week % 2 ? 'hq.jiang' : 'hq.fang',
      ['admin', 'hq.song'],
      [],
      3 + week * 7,
    ],
  ),
];

export const mails = table<Mail>('SendId', () =>
  rows.map(([BoxTitle, BoxContent, from, to, copies, daysAgo, more], index) => {
    // Keeps the order of the logins. Mails older than two days count as read by those in `to`, but
    // not by those who got a copy.
    const ids = (people: string[]) => people.map((loginname) => userByLogin(loginname).uid);
    return {
      SendId: guid(`mail/${index}`),
      BoxTitle,
      BoxContent,
      Status: 1,
      AttachList: [],
      from: userByLogin(from).uid,
      to: ids(to),
      copies: ids(copies),
      date: day(-daysAgo, '08:20:00'),
      readBy: daysAgo > 2 ? ids(to) : [],
      deletedBy: [],
      ...more,
    };
  }),
);

// `deletedBy` is left out because it can contain "sender", which is no user's id.
mails.refersTo({ from: users, to: users, copies: users, readBy: users });
