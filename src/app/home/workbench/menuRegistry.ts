/*
 * Translates menu keys into what the app can show and open. Two constant tables hold the data: one
 * by menu key, read through getMenuIcon, and one by route name, which only has pictures. For a
 * server entry, tileOf tries the picture by route first and then the one by key, and keeps the
 * server's name. Shortcuts and added headings, such as that of the school dashboards, take their
 * name from here as well, so changing a name affects those places but not the tiles of the
 * server's menus.
 */
import type { RouteName } from '@/common/navigation';
import type { PictureName } from '@/common/theme';

/**
 * The order is fixed, since getMenuIcon takes the values apart by position. Several keys may share
 * a route, as FddPersonalReg and FddSchoolPersonalReg do. Two links to blocks.ts are made by plain
 * text and must be kept when a row changes: keys that begin with TeacherStudy_ are filtered by
 * authorised course and pass the rest of the key to the page, while the routes JiJinhuiInfo,
 * CharityProject and MyDonation are looked up there for their web page. PrincipalStudyResourceAPP
 * lacks that prefix, so it is treated as an ordinary entry.
 */
type Row = [name: string, icon: PictureName, routeName?: RouteName];

/**
 * Name, picture and route for each menu key of the server. The server's own names are shown, so these are only for
 * entries that the workbench adds itself. Keys without a route are groups, or open nothing on phones.
 */
const rows: Record<string, Row> = {
  UserLog: ['工作日志', 'workbench.UserLog', 'userLogIndex'],
  FileCollection: ['资料收藏', 'workbench.FileCollection', 'file_collection'],
  EmailIndex: ['邮件', 'workbench.Email', 'emailIndex'],
  OfficeManage_Memo: ['我的便签', 'workbench.other_memo', 'my_memo'],
  Schema_SchoolCommRecord: ['盟校沟通记录', 'workbench.ico_signup', 'org_communication_records'],
  FileSystem_List: ['资料下载', 'workbench.worbench_data', 'file_index_new'],
  Notice: ['通知消息', 'workbench.Notice', 'my_notice'],
  CRM: ['CRM', 'workbench.HQ_CRM'],
  CRM_DepartmentSearch: ['总部职能', 'workbench.HQ_function', 'department_SearchIndex'],
  CRM_UserSearch: ['总部通讯录', 'workbench.HQ_address_book', 'employee_SearchIndex'],
  CRM_CourseSearch: ['课程查询', 'workbench.course_search', 'course_SearchIndex'],
  CRM_SchoolSearch: ['盟校通讯录', 'workbench.franchisee_address_list', 'school_SearchIndex'],
  OfficeManage_Email: ['邮件', 'workbench.email_icon', 'emailIndex'],
  OU: ['组织架构管理', 'workbench.OU'],
  OUM: ['系统设置', 'workbench.Setting'],
  Organization_JJH: ['系统设置', 'workbench.jijinhui_cat'],
  OrganizationJJHInfo: ['基金会信息', 'workbench.info_icon', 'JiJinhuiInfo'],
  OrganizationJJHProject: ['爱心项目', 'workbench.love_project', 'CharityProject'],
  OrganizationJJHContribution: ['我的捐款', 'workbench.my_donation', 'MyDonation'],
  OU_DepartmentManage: ['部门管理', 'workbench.OU_DepartmentManage', 'departmentIndex'],
  OU_UserManage: ['员工管理', 'workbench.OU_UserManage', 'employeeIndex'],
  OfficeManage_Travel: ['日程管理', 'workbench.course_list', 'MyCalendar'],
  OU_RoleManage: ['角色管理', 'workbench.OU_RoleManage', 'roleManageList'],
  OU_CampusManage: ['校区管理', 'workbench.OU_CampusManage', 'school1Index'],
  OU_KindergartenManage: ['幼儿园管理', 'workbench.OU_KindergartenManage', 'schoolChildrenIndex'],
  OU_TeacherManage: ['员工管理', 'workbench.OU_TeacherManage', 'teacherIndex'],
  OU_TeacherGroupManage: ['课程组管理', 'workbench.OU_TeacherGroupManage', 'courseTeamIndex'],
  OU_StudentArchiveManage: ['学员档案', 'workbench.OU_StudentArchiveManage', 'studentArchiveManage'],
  Make_Up_Lesson: ['补课管理', 'workbench.Teach_ScheduleManage', 'MakeupLesson'],
  Schema: ['盟校体系管理', 'workbench.Schema'],
  Schema_CourseManage: ['课程管理', 'workbench.Schema_CourseManage', 'courseIndex'],
  Schema_SchoolManage: ['盟校信息管理', 'workbench.Schema_SchoolManage', 'organizationIndex'],
  Schema_SchoolInfo: ['盟校信息', 'icons.tips_file_null', 'SchoolInformation'],
  Schema_ApplyManage: ['账号管理', 'workbench.number_manage', 'organizationAccountIndex'],
  Schema_AccountBind: ['账号绑定', 'workbench.number_binding', 'OrganizationAccountBindIndex'],
  Schema_CourseAuthorityManage: ['课程授权', 'workbench.Schema_CourseAuthorityManage', 'courseAuthIndex'],
  Schema_PlatformManage: ['平台授权管理', 'workbench.classroom_manage', 'organizationAuthIndex'],
  Recruit: ['招生管理', 'workbench.workbench_recruit'],
  Signup: ['报名管理', 'workbench.workbench_signup'],
  Recruit_Template: ['招生推广', 'workbench.recruit_popularize', 'recruittemplate'],
  Recruit_SignupManage: ['咨询管理', 'workbench.ico_signup', 'recruitsignupManage'],
  Recruit_Situation: ['咨询情况', 'workbench.recruit_tonji', 'Statistics1'],
  Recruit_SignpaySituation: ['在册统计', 'workbench.recruit_pay', 'Statistics3'],
  Recruit_KPISituation: ['指标统计', 'workbench.recruit_statistics', 'Statistics2'],
  Signup_StudentPay: ['报名交费', 'workbench.Teach_StudentSignupManage', 'SignupManagement'],
  OnSitePayment_List: ['现场报名', 'workbench.OU_TeacherManage', 'OnSitePaymentList'],
  Teach: ['教务管理', 'workbench.Teach'],
  Teach_RecruitBatchManage: ['学期管理', 'workbench.Teach_RecruitBatchManage', 'quarterIndex'],
  Teach_ClassTimeManage: ['时间段管理', 'workbench.time_quantum_manage', 'classTimeManag'],
  Teach_ClassManage: ['班级管理', 'workbench.Teach_ClassManage', 'courseClassCourse'],
  Teach_CourseMyClass: ['我的班级', 'workbench.my_class', 'myClass'],
  Signup_Classpay: ['班级交费', 'workbench.ClassPay_ClassManage', 'classPayIndex'],
  Service: ['家校服务', 'workbench.jijinhui_cat'],
  OU_StudentCommunicationRecord: ['家校沟通', 'workbench.school_communication', 'studentCommunicationRecord'],
  Teach_PerFormance: ['课堂表现', 'workbench.performance', 'classPerformanceRecords'],
  Teach_StudentManage: ['学员管理', 'workbench.Teach_StudentManage', 'studentIndex'],
  Teach_ClassRoomManage: ['教室管理', 'workbench.Teach_ClassRoomManage', 'classRoomIndex'],
  Teach_StudentSignupManage: ['报名管理', 'workbench.Teach_StudentSignupManage', 'studentSignupCourse'],
  Teach_ScheduleManage: ['排课管理', 'workbench.Teach_ScheduleManage', 'classScheduleCourse'],
  Teach_ScheduleSearch: ['课表查询', 'workbench.course_list', 'classScheduleSearch'],
  Teach_StudentYiDong: ['学员异动', 'workbench.Teach_StudentYiDong', 'student_changes'],
  Teach_StudentTuiXue: ['学员退学', 'workbench.Teach_StudentTuiXue', 'student_dropoutschool'],
  Teach_Accounter: ['教师评价', 'workbench.Teach_Accounter'],
  OfficeManage: ['行政管理', 'workbench.Others'],
  Others: ['其他', 'workbench.Others'],
  DepartmentFileSystem_List: ['部门文件', 'workbench.defpartFile', 'file_self_index'],
  Notification_Manage: ['通知消息管理', 'workbench.Notification_Manage', 'noticeManage_index'],
  EX_Manage: ['审批', 'workbench.give_permission', 'MyapplyHome'],
  Other_FeedBack: ['意见反馈', 'workbench.w_feedback', 'feedbackEdit'],
  Other_Committee: ['决策委员会', 'workbench.w_committee', 'committeeFeedbackList'],
  FileSystem_Questionnaire: ['调查问卷', 'workbench.w_questionnaire'],
  OfficeManage_FileCollection: ['资料收藏', 'workbench.big_collect', 'file_collection'],
  Dr_Query: ['日志查询', 'workbench.rizi', 'userLogQuery'],
  Dr_School_Query: ['校区日志查询', 'workbench.rizi', 'userLogSchoolQuery'],
  Dr_CourseGroup_Query: ['课程组日志查询', 'workbench.rizi', 'userLogCourseGroupQuery'],
  Dr_Department_Query: ['部门日志查询', 'workbench.rizi', 'userLogDepartmentQuery'],
  TeacherStudy: ['教师学习', 'icons.me_comment_log'],
  FddManage: ['合同管理', 'icons.contract_cat'],
  FddPersonalReg: ['个人注册', 'workbench.contract_persion', 'FddPersonalReg'],
  FddEnterpriseReg: ['企业注册', 'workbench.contract_entity', 'FddEnterpriseReg'],
  FddSealManage: ['印章管理', 'workbench.contract_signature', 'FddSealManage'],
  FddContractSigning: ['合同签署', 'workbench.contract_sign', 'FddContractSigning'],
  FddContractManage: ['合同管理', 'workbench.contract_query', 'FddContractManage'],
  FddSchoolManage: ['合同管理', 'icons.contract_cat'],
  FddSchoolPersonalReg: ['个人注册', 'workbench.contract_persion', 'FddPersonalReg'],
  FddSchoolEnterpriseReg: ['企业注册', 'workbench.contract_entity', 'FddEnterpriseReg'],
  FddSchoolSealManage: ['印章管理', 'workbench.contract_signature', 'FddSealManage'],
  FddSchoolContractSigning: ['合同签署', 'workbench.contract_sign', 'FddContractSigning'],
  FddSchoolContractQuery: ['合同管理', 'workbench.contract_query', 'FddContractManage'],
  TeacherStudy_C01: ['珠心算', 'ts.C01', 'TeacherStudyAbacusIndex'],
  TeacherStudy_C02: ['珠心算', 'ts.C02', 'TeacherStudySpeechIndex'],
  TeacherStudy_C03: ['练字', 'ts.C03', 'TeacherStudyWriteIndex'],
  TeacherStudy_C04: ['绘画', 'ts.C04', 'TeacherStudyEnglishIndex'],
  TeacherStudy_C05: ['4M全脑训练', 'ts.C05', 'TeacherStudyBrainIndex'],
  TeacherStudy_C06: ['璟珀森英语', 'ts.C06', 'TeacherStudyEnglishIndex'],
  TeacherStudy_C07: ['注意力', 'ts.C07', 'TeacherStudyAttentionIndex'],
  PrincipalStudyResourceAPP: ['注意力', 'ts.C08', 'PrincipalStudyResource'],
  PlatformManage: ['平台运营', 'workbench.ico_myClass'],
  DataCenter: ['数据中心', 'workbench.OrderData'],
  DataCenter_SimpleData: ['教务统计', 'workbench.DataCenterIcon1', 'DataCenterSimpleData'],
  DataCenter_Tendency: ['招生趋势统计', 'workbench.text_book_chart', 'RecruitTrendStatic'],
  Student_Statistics: ['学员统计', 'workbench.student_num', 'StudentStatic'],
  Debt_Analysis: ['欠费分析', 'workbench.student_fee', 'StudentFeeStatic'],
  TeachClass_Analysis: ['老师带班分析', 'workbench.teacher_class', 'TeacherClassStatic'],
  DataCenter_CourseHourData: ['课时统计', 'workbench.Course_Hour_Static_Icon', 'CourseHourStatic'],
  OrderStatistics: ['订单数据统计', 'workbench.OrderData'],
  OrderStatistics_SchoolOrder: ['盟校订购统计', 'order.SchoolOrder', 'SchoolOrder'],
  OrderStatistics_ByProduct: ['商品销售统计', 'order.ByProduct', 'ByProduct'],
  OrderStatistics_ByProvince: ['按省销售统计', 'order.ByProvince', 'ByProvince'],
  OrderStatistics_ByArea: ['按片区销售统计', 'order.ByArea', 'ByArea'],
  OrderStatistics_ByCourse: ['按课程销售统计', 'order.BySaleCompany', 'ByCourse'],
  OrderStatistics_BySalesCompany: ['按销售公司统计', 'order.ByCourse', 'BySaleCompany'],
  OrderStatistics_TrendAnalysis: ['销售趋势分析', 'order.TrendAnalysis', 'TrendAnalysis'],
};

/** The pictures for entries without a key here, which have their own route name. */
export const routeIcons: Record<string, PictureName | undefined> = {
  TeacherTeachScheduleKQList: 'workbench.preparation',
  TeacherTeachRecords: 'workbench.teaching_records',
  GrowthRecords: 'workbench.growth',
  userLogStatistics: 'workbench.DataCenterIcon1',
  zixun_index: 'workbench.news_feed',
  InfoNewMessges: 'workbench.news_messages',
  my_information_group_list: 'workbench.my_posts',
};

/**
 * What getMenuIcon adds to an entry. Name and picture are always filled, so callers can draw them
 * without a check, but the route can be absent and each caller needs an answer to that: behind
 * tries the entry's own route and then gives a message.
 */
export interface MenuEntry {
  /**
   * For a registered key this is the registered name, even if the entry brought another: a group
   * with the key OU comes back as 组织架构管理. That is why workbenchBlocks takes only the picture from
   * the result and reads the name from the group itself. An unknown key keeps the entry's name, or
   * gets an empty one if it has none.
   */
  name: string;
  /**
   * For an unknown key this is workbench.Notice, the picture that the row Notice has as well, so
   * it doesn't tell whether a key was found. An entry with the route zixun_index still gets its
   * own picture, because tileOf looks into routeIcons before it comes here.
   */
  icon: PictureName;
  /**
   * Only the registered route. An unknown key has none here even if the entry brought one, as the
   * field is then overwritten with undefined. Callers that want the entry's own route must keep it
   * apart, as tileOf does when it hands the route to behind.
   */
  routeName?: RouteName;
}

/** Adds name, picture and route to a menu entry. Unknown keys get a default picture. */
export function getMenuIcon<Item extends { key: string; name?: string }>(item: Item): Item & MenuEntry {
  // Keys come from the server, so only the table's own properties count. With a plain lookup, a
  // key such as toString would find the function that every object inherits, and taking that apart
  // like an array would throw. Rows with two values, and the fallback for unknown keys, leave the
  // route undefined. For the key Teach this gives 教务管理 and its picture without a route; for the
  // key Unheard with the name News it gives News and the default picture.
  const [name, icon, routeName] = Object.hasOwn(rows, item.key)
    ? rows[item.key]
    : [item.name ?? '', 'workbench.Notice' as const];
  // The entry is spread first, so that the three looked-up values replace its own. The result is a
  // new object and the entry itself, which may belong to the store, isn't changed. The copy is
  // shallow: a group's child list is still the same array, so it must not be changed through the
  // result.
  return { ...item, name, icon, routeName };
}
