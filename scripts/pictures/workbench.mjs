// Each area of work has its own colour, so that users find a tile by colour before they read it.
import { brand, duo, fill, line, tile } from './draw.mjs';

/**
 * The tables below read these colours while the module loads, so the constants must stay above
 * them. A new value recolours every entry that names the constant, also in ts, where C03 borrows
 * this one.
 */
const office = '#2F7DE1';
/**
 * Covers departments, users and roles, but also the approvals and the committee: give_permission,
 * examine_and_approve and w_committee take it too.
 */
const organisation = '#A3314B';
/**
 * Schema_SchoolManage and board_mengxiao draw the same glyph, so just this colour and that of data
 * tell the two tiles apart.
 */
const schools = '#4B5BD6';
/**
 * Notice and Notification_Manage use it as well, although they stand among the daily office work,
 * so a change here reaches beyond recruitment.
 */
const recruit = '#E0701A';
/**
 * Mail and memos share this colour with sign-up and payment.
 */
const signup = '#C48600';
/**
 * Besides the teaching section, it marks preparation, teaching_records, worbench_data and
 * course_list, which are listed further up.
 */
const teaching = '#0E9384';
/**
 * Joins two sections, the contact between school and home and the charity, whose group head
 * jijinhui_cat has it too.
 */
const care = '#D6457F';
/**
 * contract_signature has the same stamp as give_permission, and this colour is what distinguishes
 * it.
 */
const contracts = '#7A5AF0';
/**
 * In ts it colours just C01 and C08. The six columns between them borrow the colours of other
 * areas, so that neighbours in that list differ.
 */
const study = '#3D9A3D';
/**
 * Used for the news and the figures here and for all tiles of the sales dashboards in order, so
 * these change together.
 */
const data = '#0C86B8';
/**
 * Belongs to the inventory table alone; no entry of workbench has it.
 */
const stock = '#9A6237';
/**
 * Used for a single picture, the head of the group Others.
 */
const other = '#5B6B84';

/**
 * Maps the name of a menu entry to its picture. The heads of the groups are made with duo and the
 * functions with tile, while the two entries for the navigation use line without a colour. Keys
 * have to match the names that menus use letter for letter, including spellings such as
 * worbench_data, so correcting one here alone would break the lookup. Several keys may share a
 * picture, as Email and email_icon do, but a key that is repeated would silently replace the
 * earlier one. When you reuse a glyph, choose another colour: student is in the teaching colour
 * for Teach_StudentManage and in the data colour for student_num.
 */
export const workbench = {
  // Heads of the groups
  HQ_CRM: duo('address-book', office),
  OU: duo('tree-structure', organisation),
  Setting: duo('gear-six', organisation),
  jijinhui_cat: duo('hand-heart', care),
  Schema: duo('buildings', schools),
  workbench_recruit: duo('megaphone', recruit),
  workbench_signup: duo('identification-card', signup),
  Teach: duo('chalkboard-teacher', teaching),
  Others: duo('squares-four', other),
  ico_myClass: duo('storefront', brand),
  OrderData: duo('chart-pie-slice', data),

  // Functions that a menu names by their route
  preparation: tile('pencil-ruler', teaching),
  teaching_records: tile('archive', teaching),
  growth: tile('plant', study),
  news_feed: tile('newspaper', data),
  news_messages: tile('chat-circle-dots', data),
  my_posts: tile('aperture', data),

  // Daily office work
  UserLog: tile('notebook', office),
  rizi: tile('book-open-text', office),
  FileCollection: tile('star', office),
  big_collect: tile('star', office),
  Email: tile('envelope-simple', signup),
  email_icon: tile('envelope-simple', signup),
  Nav_Email: line('envelope-simple'),
  other_memo: tile('note', signup),
  worbench_data: tile('folder-open', teaching),
  defpartFile: tile('folder-user', office),
  Notice: tile('bell', recruit),
  Notification_Manage: tile('megaphone-simple', recruit),
  give_permission: tile('stamp', organisation),
  examine_and_approve: tile('stamp', organisation),
  nav_give_permission: line('stamp'),
  course_list: tile('calendar-dots', teaching),
  w_feedback: tile('chat-centered-dots', office),
  w_committee: tile('gavel', organisation),
  w_questionnaire: tile('list-checks', study),

  // Who is who
  HQ_function: tile('tree-view', office),
  HQ_address_book: tile('address-book', office),
  course_search: tile('magnifying-glass', office),
  franchisee_address_list: tile('address-book-tabs', schools),

  // The organisation
  OU_DepartmentManage: tile('tree-structure', organisation),
  OU_UserManage: tile('users', organisation),
  OU_RoleManage: tile('user-gear', organisation),
  OU_CampusManage: tile('building-apartment', organisation),
  OU_KindergartenManage: tile('baby', organisation),
  OU_TeacherManage: tile('identification-badge', organisation),
  OU_TeacherGroupManage: tile('users-three', organisation),

  // Member schools
  Schema_SchoolManage: tile('buildings', schools),
  Schema_CourseManage: tile('books', schools),
  Schema_CourseAuthorityManage: tile('seal-check', schools),
  number_manage: tile('user-list', schools),
  number_binding: tile('link-simple', schools),
  classroom_manage: tile('shield-check', schools),

  // Recruitment
  recruit_popularize: tile('megaphone', recruit),
  ico_signup: tile('phone-call', recruit),
  recruit_tonji: tile('chart-line-up', recruit),
  recruit_pay: tile('chart-bar', recruit),
  recruit_statistics: tile('target', recruit),

  // Sign-up and payment
  Teach_StudentSignupManage: tile('note-pencil', signup),
  ClassPay_ClassManage: tile('hand-coins', signup),

  // Teaching
  Teach_RecruitBatchManage: tile('calendar-blank', teaching),
  time_quantum_manage: tile('clock', teaching),
  Teach_ClassManage: tile('chalkboard', teaching),
  my_class: tile('chalkboard-teacher', teaching),
  Teach_ClassRoomManage: tile('door-open', teaching),
  Teach_ScheduleManage: tile('calendar-plus', teaching),
  Teach_StudentManage: tile('student', teaching),
  Teach_StudentYiDong: tile('user-switch', teaching),
  Teach_StudentTuiXue: tile('user-minus', teaching),
  OU_StudentArchiveManage: tile('folder-user', teaching),

  // School and home
  school_communication: tile('chats-circle', care),
  performance: tile('medal', care),
  Teach_Accounter: tile('star-half', care),

  // The charity
  info_icon: tile('info', care),
  love_project: tile('heart', care),
  my_donation: tile('hand-heart', care),

  // Contracts
  contract_persion: tile('user-circle-check', contracts),
  contract_entity: tile('building-office', contracts),
  contract_signature: tile('stamp', contracts),
  contract_sign: tile('signature', contracts),
  contract_query: tile('scroll', contracts),

  // Figures
  DataCenterIcon1: tile('chart-bar', data),
  text_book_chart: tile('trend-up', data),
  student_num: tile('student', data),
  student_fee: tile('receipt-x', data),
  teacher_class: tile('chalkboard-teacher', data),
  Course_Hour_Static_Icon: tile('hourglass-medium', data),
  OrderBookAnalysisIcon: tile('chart-line-up', data),
  teaching_material: tile('book-open', data),
  board_boss: tile('crown-simple', data),
  board_research: tile('flask', data),
  board_mengxiao: tile('buildings', data),
  board_shenghuizhang: tile('map-trifold', data),
};

/** The marks of the study columns. */
export const ts = {
  C01: tile('abacus', study),
  C02: tile('microphone-stage', recruit),
  C03: tile('pen-nib', office),
  C04: tile('palette', care),
  C05: tile('brain', contracts),
  C06: tile('text-aa', data),
  C07: tile('crosshair-simple', organisation),
  C08: tile('graduation-cap', study),
};

/** The menu of the sales dashboards and its tools. */
export const order = {
  SchoolOrder: tile('shopping-cart', data),
  ByProduct: tile('package', data),
  ByProvince: tile('map-trifold', data),
  ByArea: tile('map-pin-area', data),
  // The menu shows these two swapped: the first is used for the sales by course, the second for those by company.
  BySaleCompany: tile('books', data),
  ByCourse: tile('building-office', data),
  TrendAnalysis: tile('trend-up', data),
  Filter: line('funnel'),
  FilterActive: fill('funnel', brand),
  Calendar: line('calendar-blank'),
  Search: line('magnifying-glass'),
};

/** The stock block of the workbench. */
export const inventory = {
  RealTimeInventory: tile('package', stock),
  IssueManagement: tile('hand-arrow-down', stock),
  ReturnManagement: tile('arrow-u-up-left', stock),
  OtherReturn: tile('box-arrow-up', stock),
};
