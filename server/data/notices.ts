/*
 * Turns a list of announcements into the notice table and selects what a person has received. The
 * writer decides the audience: a notice from headquarters goes to all staff, one from a school to
 * the staff of that school. The recipients are fixed as a list of ids when the record is made, and
 * receivedBy checks only this list and the approval. It filters before it sorts, so the order of
 * the table itself stays as it is.
 */
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { departments } from './departments';
import { isStaff, staffOf, type User, userByLogin, users } from './people';

export interface Notice {
  NoticeID: string;
  Title: string;
  /** HTML. */
  Content: string;
  PublishDate: string;
  CreatedDate: string;
  CreatedUserID: string;
  CreateRealName: string;
  /** The client expects this spelling. */
  CreareDepartment: string;
  /** The type of recipients, 0 to 9: 1 is headquarters, 5 all member schools. */
  ReceiveType: number;
  /**
   * The ids of the chosen recipients joined by ",", or empty if the type alone describes them. It
   * isn't used to decide who sees the notice.
   */
  ReceiveParam: string;
  ReceiveParamText: string;
  /**
   * Empty for a notice from a school; those from headquarters name the account "admin".
   */
  ExamineUsers: string;
  ExamineUsersText: string;
  /**
   * receivedBy ignores this and sorts by PublishDate alone.
   */
  IsTop: number;
  TopNum: number;
  IsImportant: number;
  /** 2 waiting for approval, 3 approved, 4 rejected. */
  Status: number;
  NoticeFileList: { attachment_info: { FilePath: string; FileName: string }; image_url: string }[];
  /** The person who approved or rejected it. */
  PublishRealName?: string;
  /** The ids of those who receive it once it is approved, and of those who have read it. */
  receivers: string[];
  readBy: string[];
}

type Row = [title: string, content: string, from: string, daysAgo: number, more?: Partial<Notice>];

/**
 * The same address serves as the file and as its preview, so this suits pictures.
 */
const attached = (FileName: string, address: string) => ({
  attachment_info: { FilePath: address, FileName },
  image_url: address,
});

/**
 * Each title is wrapped as "关于…的通知". The first is 20 days old and each further one 6 days older,
 * up to 80 days for the eleventh.
 */
const older = [
  '秋季教师培训报名',
  '学员作品展布展要求',
  '国庆假期值班提醒',
  '新版课时卡启用',
  '教师节表彰名单',
  '招生物料领取',
  '校区消防演练',
  '家长满意度调查',
  '暑期集训营总结',
  '教具报修流程调整',
  '教师等级考核安排',
];

/**
 * The position gives the id, and the system messages rely on it: notices 1 and 2 are unread for
 * all staff, and notice 7 waits for "admin" to audit it. Insert new rows after these.
 */
const rows: Row[] = [
  [
    '关于开展冬季安全自查的通知',
    '<p>各盟校：</p><p>入冬以来气温下降，请各校于本周五前完成消防通道、取暖设备、接送区域的安全自查，并将<b>自查表</b>交至督导老师。</p>',
    'hq.song',
    0,
    { IsTop: 1, TopNum: 7, IsImportant: 1, NoticeFileList: [attached('疏散示意图.png', picture('school', 'notice'))] },
  ],
  [
    '珠心算教师线上教研会安排',
    '<p>时间：本周四 19:30</p><p>主题：《从实拨到心算——三年级过渡期怎么教》</p><p>请提前准备一节课例，时长不超过 8 分钟。</p>',
    'hq.lu',
    1,
  ],
  ['新学期教材订购开始', '<p>新学期教材订购系统已开放，订购截止后第 5 个工作日统一发货。</p>', 'hq.meng', 3],
  ['“小小书法家”作品征集', '<p>征集 6 至 12 岁学员的硬笔、软笔作品，每校推荐不超过 20 幅。</p>', 'hq.bai', 6],
  ['管理平台将于周日凌晨升级', '<p>升级时间 00:00 至 04:00，期间无法登录，请提前保存数据。</p>', 'hq.qin', 9],
  ['优秀盟校经验分享：把家长会开成公开课', '<p>杭州西溪盟校本学期续报率 92%，来看看他们怎么做。</p>', 'hq.jiang', 14],
  ['元旦放假安排', '<p>放假三天，请各部门安排好值班。</p>', 'hq.aliya', 0, { Status: 2 }],
  ['周五下午全体教师例会', '<p>地点：文三校区 201 教室。请带上本月的<u>续报跟进表</u>。</p>', 'principal', 2],
  ['期末汇报课时间安排', '<ol><li>珠心算：周六上午</li><li>练字、绘画：周六下午</li></ol>', 'principal', 5],
  ...older.map(
    (title, index): Row => [
      `关于${title}的通知`,
      `<p>${title}的具体要求已发至各校邮箱，请按时落实。</p>`,
      'hq.song',
      20 + index * 6,
    ],
  ),
];

/**
 * Later parts override earlier ones: first the values for headquarters, then those for a school,
 * then the row's own. The first two notices and those with a Status of their own are read by
 * nobody. Of the others, every fifth recipient hasn't read them: among 12 people, those at places
 * 4 and 9, counted from 0.
 */
export const notices = table<Notice>('NoticeID', () =>
  rows.map(([Title, Content, from, daysAgo, more], index) => {
    const writer = userByLogin(from);
    // Staff of headquarters have user_type 3; any other writer is treated as part of a school.
    const isOfSchool = writer.user_type !== 3;
    const receivers = isOfSchool ? staffOf(writer.organization_id) : users.rows.filter(isStaff);
    const ids = receivers.map((user) => user.uid);
    return {
      NoticeID: guid(`notice/${index + 1}`),
      Title,
      Content,
      PublishDate: day(-daysAgo, '09:00:00'),
      CreatedDate: day(-daysAgo, '08:40:00'),
      CreatedUserID: writer.uid,
      CreateRealName: writer.realname,
      CreareDepartment: departments.get(writer.department_id)?.DepartmentName ?? '',
      ReceiveType: 5,
      ReceiveParam: '',
      ReceiveParamText: '盟校(全部)',
      ExamineUsers: userByLogin('admin').uid,
      ExamineUsersText: userByLogin('admin').realname,
      IsTop: 0,
      TopNum: 0,
      IsImportant: 0,
      Status: 3,
      NoticeFileList: [],
      receivers: ids,
      readBy: index < 2 || more?.Status ? [] : ids.filter((_, place) => place % 5 !== 4),
      ...(isOfSchool && {
        ReceiveType: 8,
        ReceiveParam: ids.join(),
        ReceiveParamText: receivers.map((user) => user.realname).join(),
        ExamineUsers: '',
        ExamineUsersText: '',
      }),
      ...more,
    };
  }),
);

/** Newest first. */
export const receivedBy = (me: User) =>
  notices.rows
    .filter((notice) => notice.Status === 3 && notice.receivers.includes(me.uid))
    .sort((a, b) => b.PublishDate.localeCompare(a.PublishDate));

notices.refersTo({ CreatedUserID: users, ExamineUsers: users, receivers: users, readBy: users });
