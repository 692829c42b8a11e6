import { day, guid, table } from '../kit';
import { userByLogin, users } from './people';

export interface Notice {
  NoticeID: string;
  Title: string;
  /** HTML. */
  Content: string;
  PublishDate: string;
  CreatedDate: string;
  CreatedUserID: string;
  CreateRealName: string;
  /** Spelled so on the wire. */
  CreareDepartment: string;
  /** 0 to 9: who receives it; 1 headquarters, 5 all member schools. */
  ReceiveType: number;
  ReceiveParam: string;
  ReceiveParamText: string;
  ExamineUsers: string;
  ExamineUsersText: string;
  IsTop: number;
  TopNum: number;
  IsImportant: number;
  /** 2 waits for the audit, 3 approved, 4 rejected. */
  Status: number;
  NoticeFileList: object[];
  /** Ids of those who have read it. */
  readBy: string[];
}

type Row = [title: string, content: string, from: string, daysAgo: number, more?: Partial<Notice>];

const rows: Row[] = [
  [
    '关于开展冬季安全自查的通知',
    '<p>各盟校：</p><p>入冬以来气温下降，请各校于本周五前完成消防通道、取暖设备、接送区域的安全自查，并将<b>自查表</b>交至督导老师。</p>',
    'hq.song',
    0,
    { IsTop: 1, TopNum: 7, IsImportant: 1 },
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
  ['元旦放假安排（待审核）', '<p>放假三天，值班表见附件。</p>', 'hq.aliya', 0, { Status: 2 }],
];

export const notices = table<Notice>('NoticeID', () =>
  rows.map(([Title, Content, from, daysAgo, more], index) => {
    const writer = userByLogin(from);
    return {
      NoticeID: guid(`notice/${index + 1}`),
      Title,
      Content,
      PublishDate: day(-daysAgo, '09:00:00'),
      CreatedDate: day(-daysAgo, '08:40:00'),
      CreatedUserID: writer.uid,
      CreateRealName: writer.realname,
      CreareDepartment: writer.position,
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
      readBy: index < 2 ? [] : users.rows.map((user) => user.uid),
      ...more,
    };
  }),
);
