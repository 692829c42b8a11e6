/** A menu group: its key and name, then its entries by key. A name that starts with "*" is shown in the block 其他. */
export type Group = [key: string, name: string, entries: Record<string, string>];

/**
 * Shared by the group TeacherStudy of headquarters and of the member schools, so a course added
 * here appears in both menus and can be granted in both. Both groups append
 * PrincipalStudyResourceAPP after these. The order here is the order in which sendMenu lists the
 * entries.
 */
const study = {
  TeacherStudy_C01: '珠心算',
  TeacherStudy_C02: '口才',
  TeacherStudy_C03: '练字',
  TeacherStudy_C04: '绘画',
  TeacherStudy_C05: '4M全脑训练',
  TeacherStudy_C06: '璟珀森英语',
  TeacherStudy_C07: '注意力',
};

/**
 * Part of the group OfficeManage in both menus: after the mail entry at headquarters, at the top
 * at a member school. Headquarters also has FileCollection with the same title but a star. The two
 * keys differ, so each needs its own grant, and the entries land in different blocks.
 */
const office = {
  OfficeManage_Memo: '我的便签',
  OfficeManage_Travel: '日程管理',
  OfficeManage_FileCollection: '资料收藏',
};

/** The client doesn't know keys that start with "Route_", so the entry contains the route. */
const news: Group = [
  'News',
  '资讯',
  { Route_zixun_index: '澄屿资讯', Route_InfoNewMessges: '资讯消息', Route_my_information_group_list: '我的澄屿圈' },
];

/**
 * The second half of headquartersMenu. In a title such as "*审批", sendMenu removes the star and
 * sets `other` to true. A group disappears if none of its entries is granted, so Office is sent
 * only to those who have Route_userLogStatistics, whose routeName becomes "userLogStatistics".
 * Group keys are compared as a whole: asking functionsOf for "Office" doesn't return the entries
 * of OfficeManage.
 */
const dailyWork: Group[] = [
  [
    'CRM',
    'CRM',
    {
      CRM_DepartmentSearch: '总部职能',
      CRM_UserSearch: '总部通讯录',
      CRM_CourseSearch: '课程查询',
      CRM_SchoolSearch: '盟校通讯录',
    },
  ],
  [
    'OfficeManage',
    '行政管理',
    {
      OfficeManage_Email: '邮件',
      ...office,
      Schema_SchoolCommRecord: '盟校沟通记录',
      DepartmentFileSystem_List: '部门文件',
      Dr_Query: '日志查询',
      Dr_Department_Query: '部门日志查询',
      EX_Manage: '*审批',
      Other_FeedBack: '*意见反馈',
      Other_Committee: '*决策委员会',
      FileCollection: '*资料收藏',
    },
  ],
  // The app only offers the statistics of work logs if the menu contains these two names.
  ['Office', '行政办公', { Route_userLogStatistics: '日志统计' }],
  ['TeacherStudy', '教师学习', { ...study, PrincipalStudyResourceAPP: '校长学习' }],
  news,
  [
    'OrderStatistics',
    '订单数据统计',
    {
      OrderStatistics_SchoolOrder: '盟校订购统计',
      OrderStatistics_ByProduct: '商品销售统计',
      OrderStatistics_ByProvince: '按省销售统计',
      OrderStatistics_ByArea: '按片区销售统计',
      OrderStatistics_ByCourse: '按课程销售统计',
      OrderStatistics_BySalesCompany: '按销售公司统计',
      OrderStatistics_TrendAnalysis: '销售趋势分析',
    },
  ],
  [
    'Organization_JJH',
    '基金会',
    {
      OrganizationJJHInfo: '基金会信息',
      OrganizationJJHProject: '爱心项目',
      OrganizationJJHContribution: '我的捐款',
    },
  ],
];

/**
 * The first half of headquartersMenu, exported so that it can also be used without the daily work.
 * Entries that start with "SchoolFile_" are sent with support for "pc" only, and a person who has
 * just one of them still receives the group Schema with that single child. Some keys, such as
 * OU_RoleManage, Schema_SchoolInfo and Notification_Manage, also occur in schoolMenu. A set of
 * grants contains bare keys, so such a grant works in whichever menu is sent. The contract entries
 * have the same titles as those of the schools but different keys, and must be granted separately.
 */
export const administration: Group[] = [
  ['OU', '组织架构管理', { OU_DepartmentManage: '部门管理', OU_UserManage: '员工管理', OU_RoleManage: '角色管理' }],
  [
    'Schema',
    '盟校体系管理',
    {
      Schema_SchoolManage: '盟校信息管理',
      Schema_CourseManage: '课程管理',
      Schema_CourseAuthorityManage: '课程授权',
      Schema_SchoolInfo: '盟校信息',
      // These aren't tiles: they grant access to the sections of a member school's file.
      SchoolFile_Talks: '沟通记录',
      SchoolFile_Qualifications: '学校资质',
      SchoolFile_Important: '重要信息',
      SchoolFile_Contacts: '通讯录',
      SchoolFile_Relations: '上下级',
      SchoolFile_Family: '家庭情况',
      SchoolFile_Violations: '违规记录',
      SchoolFile_Awards: '获奖情况',
      SchoolFile_Offices: '任职情况',
    },
  ],
  [
    'PlatformManage',
    '平台运营',
    {
      Schema_ApplyManage: '账号管理',
      Schema_AccountBind: '账号绑定',
      Schema_PlatformManage: '平台授权管理',
      Notification_Manage: '通知消息管理',
    },
  ],
  [
    'FddManage',
    '合同管理',
    {
      FddPersonalReg: '个人注册',
      FddEnterpriseReg: '企业注册',
      FddSealManage: '印章管理',
      FddContractSigning: '合同签署',
      FddContractManage: '合同管理',
    },
  ],
];

/**
 * The first two groups of schoolMenu. An entry belongs to the group that contains it, whatever its
 * prefix says: functionsOf with "Signup" returns Teach_StudentSignupManage, and with "Teach" it
 * doesn't. Moving an entry to another group therefore changes what is returned for both groups.
 */
const recruiting: Group[] = [
  [
    'Recruit',
    '招生管理',
    {
      Recruit_Template: '招生推广',
      Recruit_SignupManage: '咨询管理',
      Recruit_Situation: '咨询情况',
      Recruit_KPISituation: '指标统计',
      Recruit_SignpaySituation: '在册统计',
    },
  ],
  [
    'Signup',
    '报名管理',
    {
      Teach_StudentSignupManage: '报名管理',
      Signup_StudentPay: '报名交费',
      Signup_Classpay: '按班级批量交费',
      OnSitePayment_List: '现场报名',
    },
  ],
];

/**
 * Placed in the middle of the group Teach, between the time slots and the students, and shown in
 * that position. These are only menu titles, not the records of lessons. The two keys with
 * "Route_" must be granted with their full name; sendMenu keeps it as the key and adds the rest as
 * routeName.
 */
const lessons = {
  Teach_CourseMyClass: '我的班级',
  Teach_ScheduleSearch: '课表查询',
  Make_Up_Lesson: '补课管理',
  Route_TeacherTeachScheduleKQList: '课前准备',
  Route_TeacherTeachRecords: '教学档案',
};

/**
 * A whole group, unlike the lists of entries above, so schoolMenu takes it without spreading it.
 * The menu for students and parents has a group with the same key and name but other entries.
 * functionsOf looks only at the key, so a list that joined both menus would return the entries of
 * both for "Service".
 */
const families: Group = [
  'Service',
  '家校服务',
  { OU_StudentCommunicationRecord: '家校沟通', Teach_PerFormance: '课堂表现' },
];

/** Everything that can be granted at a member school. */
export const schoolMenu: Group[] = [
  ...recruiting,
  [
    'Teach',
    '教务管理',
    {
      Teach_RecruitBatchManage: '学期管理',
      Teach_ClassManage: '班级管理',
      Teach_ScheduleManage: '排课管理',
      Teach_ClassRoomManage: '教室管理',
      Teach_ClassTimeManage: '时间段管理',
      ...lessons,
      Teach_StudentManage: '学员管理',
      OU_StudentArchiveManage: '学员档案',
      Teach_StudentYiDong: '学员异动',
      Teach_StudentTuiXue: '学员退学',
      Teach_Accounter: '教师评价',
    },
  ],
  families,
  [
    'DataCenter',
    '数据中心',
    {
      DataCenter_SimpleData: '教务统计',
      DataCenter_Tendency: '招生趋势统计',
      Student_Statistics: '学员统计',
      Debt_Analysis: '欠费分析',
      TeachClass_Analysis: '老师带班分析',
      DataCenter_CourseHourData: '课时统计',
    },
  ],
  ['TeacherStudy', '教师学习', { ...study, PrincipalStudyResourceAPP: '校长学习' }],
  news,
  [
    'OU',
    '组织架构管理',
    {
      OU_CampusManage: '校区配置',
      OU_KindergartenManage: '幼儿园管理',
      OU_TeacherManage: '员工管理',
      OU_TeacherGroupManage: '课程组管理',
      OU_RoleManage: '角色管理',
    },
  ],
  ['OUM', '系统设置', { Schema_SchoolInfo: '盟校信息' }],
  [
    'FddSchoolManage',
    '合同管理',
    {
      FddSchoolPersonalReg: '个人注册',
      FddSchoolEnterpriseReg: '企业注册',
      FddSchoolSealManage: '印章管理',
      FddSchoolContractSigning: '合同签署',
      FddSchoolContractQuery: '合同管理',
    },
  ],
  [
    'OfficeManage',
    '行政管理',
    {
      ...office,
      Notification_Manage: '通知消息管理',
      Dr_School_Query: '校区日志查询',
      Dr_CourseGroup_Query: '课程组日志查询',
    },
  ],
  ['Others', '其他', { Other_FeedBack: '意见反馈', FileSystem_Questionnaire: '调查问卷' }],
];

/** Everything that can be granted at headquarters. */
export const headquartersMenu: Group[] = [...administration, ...dailyWork];

/** The menu of students and parents, which needs no role. Home shows the downloads above it. */
export const familyMenu: Group[] = [
  ['Service', '家校服务', { Route_GrowthRecords: '成长记录', Other_FeedBack: '意见反馈' }],
];

/** The functions of the given groups, or of all groups. */
export const functionsOf = (groups: Group[], ...keys: string[]) =>
  groups.filter(([key]) => keys.length === 0 || keys.includes(key)).flatMap(([, , entries]) => Object.keys(entries));

/** A menu in the format of the server. `isNeed` enables an entry, `support` lists its platforms. */
export const sendMenu = (groups: Group[], granted: Set<string>) =>
  groups
    .map(([key, name, entries]) => ({
      key,
      name,
      isNeed: true,
      support: 'pc,app',
      child: Object.entries(entries)
        .filter(([entry]) => granted.has(entry))
        .map(([entry, title]) => ({
          key: entry,
          name: title.replace('*', ''),
          isNeed: true,
          support: entry.startsWith('SchoolFile_') ? 'pc' : 'pc,app',
          other: title.startsWith('*'),
          routeName: /^Route_(.+)/.exec(entry)?.[1],
        })),
    }))
    .filter((group) => group.child.length > 0);
