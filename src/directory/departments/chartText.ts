// The personnel organisation chart. Positions and names are placeholders, to be replaced by the organisation's own.

/** Lines without a gap between them. A line that starts with a tab is indented. */
type Group = string[];

export interface ChartPart {
  title: string;
  date?: string;
  /**
   * Each section: its heading, the lines directly below it, then further groups. Headings are numbered automatically.
   */
  sections: [heading: string, lines: Group, ...groups: Group[]][];
  note?: string;
}

const numbered = (...items: string[]) => items.map((item, at) => `${at + 1}、${item}`);

const team = (head: string, ...holders: string[]) => [
  head,
  ...['金：义', '木：仁', '水：智', '火：礼', '土：信'].map((virtue, at) => `${virtue}  ${holders[at]}`),
];

const deputy = (number: number, post: string, name: string, ...duties: string[]) => [
  `${number}、${post}——${name}`,
  '负责：',
  ...duties.map((duty, at) => `${'abcd'[at]}、${duty}`),
];

const courseLine = (number: number, name: string, developer: string, head: string, supervisors: string) => [
  `${number}、${name}`,
  `研发人：${developer}；研究院院长：${head}`,
  `督导：${supervisors}`,
];

export const chart: ChartPart[] = [
  {
    title: '澄屿总部人事组织结构表',
    date: '2018年12月28日',
    sections: [
      ['创始人、总校长', ['赵某']],
      ['顾问与特使', ['顾问：钱某、孙某', '特使：李某']],
      ['总部校务常委会', ['赵某、周某、吴某、郑某、王某']],
      ['北京校务常委会', ['周某、吴某、冯某、陈某']],
      ['临沂理事会', ['理事长：赵某；理事：郑某、褚某、卫某']],
      ['临沂校务常委会', ['郑某、王某、蒋某、沈某']],
      ['临沂校务常委会列席成员', ['韩某、杨某']],
      [
        '领导团队',
        [],
        team('1、北京团队 总负责：周某', '吴某', '冯某', '陈某', '朱某', '秦某'),
        team('2、临沂团队 总负责：郑某', '王某（教）', '蒋某（研）', '沈某（财）', '韩某（市）', '杨某（务）'),
      ],
      [
        '北京副校长',
        [],
        deputy(1, '常务副校长', '周某', '北京总部的日常运营', '年度目标的分解与考核', '重大事项的协调'),
        deputy(2, '教研副校长', '吴某', '课程与教材研发', '盟校教师培训'),
      ],
      [
        '临沂副校长',
        [],
        deputy(1, '常务副校长', '郑某', '教学基地的日常运营', '校区建设', '安全管理', '对外联络'),
        deputy(2, '教学副校长', '王某', '教学质量', '教师队伍建设'),
      ],
      ['总校长秘书处成员', ['尤某、许某、何某']],
      ['总校长助理', ['吕某、施某']],
      [
        '事业部',
        [],
        courseLine(1, '珠心算事业部', '赵某', '张某', '孔某、曹某'),
        courseLine(2, '练字事业部', '严某', '华某', '金某、魏某'),
        courseLine(3, '英语事业部', '陶某', '姜某', '戚某'),
      ],
      [
        '北京管理部门',
        [],
        numbered('运营中心 主任：冯某', '财务部 主任：陈某', '人事行政部 主任：朱某', '信息部 主任：秦某'),
      ],
      ['临沂管理部门', [], numbered('办公室 主任：韩某', '财务部 主任：沈某', '物流部 主任：杨某')],
      [
        '临沂教学基地',
        ['校长：王某；副校长：谢某、邹某', '校委会：王某、谢某、邹某、喻某'],
        ['1、各课程负责人', '珠心算：柏某 练字：水某 英语：窦某'],
        ['2、各校区负责人', '第一校区：章某；第二校区：云某'],
      ],
      ['总部工作委员会', [], numbered('决策委员会 主任：赵某', '教学委员会 主任：吴某', '盟校服务委员会 主任：冯某')],
      [
        '人事部下属组织',
        [],
        ['1、员工培训学院 院长：朱某'],
        ['2、员工关怀中心 主任：苏某', '\ta、互助基金组：潘某', '\tb、文体活动组：葛某', '\tc、心理支持组：奚某'],
      ],
      [
        '公益工作委员会',
        ['主任：范某', '委员：彭某、郎某、鲁某'],
        ['下设：', '乡村助学组（发起人：韦某）', '师资公益培训组'],
      ],
    ],
    note: '说明：以上为人事组织结构表，详细职责另行梳理； 以下为党委、民进支部、团委、工会人事组织结构表。',
  },
  {
    title: '党委、民进支部、团委、工会人事组织结构',
    sections: [
      ['集团党委', ['书记：昌某；副书记：马某', '北京支部书记：苗某 大连支部书记：凤某']],
      ['临沂党支部', ['书记：花某；委员：方某、俞某']],
      ['民进支部', ['主任：任某；副主任：袁某', '工会主席：柳某；工会副主席：鲍某']],
      ['临沂工会', ['主席：史某；委员：唐某、费某']],
      ['北京团委', ['书记：廉某']],
      ['临沂团委', ['书记：岑某']],
    ],
  },
];
