/*
 * Serves the help articles, grouped by category or searched by title. All content is fixed in the
 * code: the categories hold the questions, and a flat list of the same questions feeds both the
 * search and the selection of popular ones.
 */
import { guid, HERE, matching, type Operations, page } from '../kit';
import { picture } from '../pages/pictures';

interface Question {
  id: string;
  title: string;
  /** HTML, or the address of a video. */
  content: string;
  /** 1 article, 2 video. */
  infoType: number;
  wxcontent: string;
  /** 1 headquarters. */
  OrganizationType: number;
}

/**
 * Builds an article unless `infoType` is given. For a video pass 2, and the address as `content`.
 */
const question = (title: string, content: string, infoType = 1): Question => ({
  id: guid(`help/${title}`),
  title,
  content,
  infoType,
  wxcontent: '',
  OrganizationType: 1,
});

/**
 * Lines are put into the list as HTML, so markup inside a line keeps its effect.
 */
const steps = (...lines: string[]) => `<ol>${lines.map((line) => `<li>${line}</li>`).join('')}</ol>`;

const VIDEO = `${HERE}/media/demo.mp4`;

const categories = [
  {
    InfoChannelName: '账号与登录',
    DataList: [
      question('如何登录系统', steps('打开应用，输入账号和密码。', '勾选隐私协议与用户协议。', '轻触“登录”。')),
      question('忘记密码怎么办', '<p>请联系贵校信息化负责人重置密码，重置后首次登录需要更改密码。</p>'),
      question('如何切换到另一所盟校', steps('打开“我的”。', '轻触学校名称右侧的“切换平台”。', '选择要进入的盟校。')),
    ],
  },
  {
    InfoChannelName: '排课与上课',
    DataList: [
      question('怎样记上课', steps('打开“课表”，选择日期。', '开课前半小时起，轻触“记上课”。', '勾选到课学员后保存。')),
      question('课堂表现照片怎么上传（视频教程）', VIDEO, 2),
      question(
        '学员请假后如何安排补课',
        `<p>在工作台打开<b>补课管理</b>，选择学员与缺勤课次，登记补课时间即可。</p><p><img src="${picture('school', 'makeup')}"></p>`,
      ),
    ],
  },
  {
    InfoChannelName: '报名、交费与退费办理',
    DataList: [
      question('报名交费有哪几步', steps('确认学员档案。', '选择学期与班级。', '核对课时与金额后提交。')),
      question('电子钱包余额可以抵扣学费吗', '<p>可以。交费时在“电子钱包”一栏填写抵扣金额。</p>'),
    ],
  },
  { InfoChannelName: '进销存', DataList: [question('教材领用单怎么填', '')] },
];

/**
 * Follows the order of the categories, and the popular questions are picked from it by position.
 * At present 0, 3, 4 and 6 are logging in, recording a lesson, the video and the steps of
 * enrolment. Inserting or moving a question shifts these positions, so adjust the numbers along
 * with it.
 */
const all = categories.flatMap((category) => category.DataList);

export const operations: Operations = {
  'Help/InfoVideoShowList': () => page(categories, {}, { data_hot_list: [all[0], all[3], all[4], all[6]] }),
  'Help/InfoVideoShowSearchList': (body) => page(matching(all, body.searchKey, 'title'), body),
};
