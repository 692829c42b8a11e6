/*
 * Ties the names of these dashboard pages to the parameters they take and to the header, swipe,
 * title and screen they open with. One interface holds the names and parameters; it is merged into
 * the app-wide route type and also types the table at the end, so a new page needs an entry in
 * both. Several routes share a screen and differ only in name, title or parameters. The screens
 * are reached through a dynamic import inside a function, so importing this table doesn't by
 * itself load them.
 */
import { routes, screensOf } from '@/common/navigation/types';

interface InformationParams {
  /** The path of the page in the micro-app; if `pdf` is "true", a complete URL. */
  path: string;
  /**
   * May be 2 or "2", so a strict comparison with one of them misses the other.
   */
  infoType?: number | string;
  /**
   * A string, not a boolean: "false" is truthy, so compare it with "true".
   */
  pdf?: string;
  /** The URL of a document's background music. */
  bgm?: string;
}

interface CharityParams {
  title: string;
  /** Relative to the charity's site. */
  url: string;
}

export interface PagesRoutes {
  /**
   * Without `url` the screen passes an empty address to its web page.
   */
  XftPage: { url?: string };
  FddPersonalReg: undefined;
  FddEnterpriseReg: undefined;
  FddSealManage: undefined;
  FddContractManage: undefined;
  FddContractSigning: undefined;
  FddContractDetail: { data: string | number };
  DataCenterSimpleData: undefined;
  RecruitTrendStatic: undefined;
  StudentStatic: undefined;
  StudentFeeStatic: undefined;
  TeacherClassStatic: undefined;
  CourseHourStatic: undefined;
  NewDetail: InformationParams;
  NewSubjectList: InformationParams;
  TopicDetail: InformationParams;
  JiJinhuiInfo: CharityParams;
  CharityProject: CharityParams;
  MyDonation: CharityParams;
  /**
   * These go into the query of the dashboard's address. The detail route takes only a path, which
   * is added to the same base address.
   */
  OrderDashBoard: { title: string; type: string; token: string; uid: string };
  OrderDashBoardDetail: { title: string; path: string };
}

/**
 * Must stay an interface, because a type alias can't merge with the existing declaration.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends PagesRoutes {}
}

/**
 * Takes the name of an export of ./screens, so a screen has to be exported there before a route
 * can use it.
 */
const of = screensOf(() => import('./screens'));

/**
 * The screens from siteScreens draw a bar of their own, which is why their routes have the header
 * 'none'.
 */
export const pagesRoutes = routes<PagesRoutes>({
  XftPage: { header: 'none', swipe: false, screen: of('XftPage') },
  FddPersonalReg: { header: 'standard', swipe: false, title: { key: '个人注册' }, screen: of('PlainPage') },
  FddEnterpriseReg: { header: 'standard', swipe: false, title: { key: '企业注册' }, screen: of('PlainPage') },
  FddSealManage: { header: 'standard', swipe: true, title: { key: '印章管理' }, screen: of('PlainPage') },
  FddContractManage: {
    header: 'standard',
    swipe: true,
    title: { key: '合同管理' },
    screen: of('FddContractManage'),
  },
  FddContractSigning: { header: 'standard', swipe: false, title: { key: '合同签署' }, screen: of('PlainPage') },
  FddContractDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '合同详情' },
    screen: of('FddContractDetail'),
  },
  DataCenterSimpleData: { header: 'standard', swipe: true, title: { key: '教务统计' }, screen: of('PlainPage') },
  RecruitTrendStatic: { header: 'standard', swipe: true, title: { key: '招生趋势统计' }, screen: of('PlainPage') },
  StudentStatic: { header: 'standard', swipe: true, title: { key: '学员统计' }, screen: of('PlainPage') },
  StudentFeeStatic: { header: 'standard', swipe: true, title: { key: '欠费分析' }, screen: of('PlainPage') },
  TeacherClassStatic: { header: 'standard', swipe: true, title: { key: '老师带班分析' }, screen: of('PlainPage') },
  CourseHourStatic: { header: 'standard', swipe: true, title: { key: '课时统计' }, screen: of('PlainPage') },
  NewDetail: { header: 'none', screen: of('NewDetail') },
  NewSubjectList: { header: 'standard', swipe: true, title: { key: '专题资讯' }, screen: of('NewSubjectList') },
  TopicDetail: { header: 'none', swipe: false, screen: of('TopicDetail') },
  JiJinhuiInfo: { header: 'none', swipe: true, screen: of('CharityPage') },
  CharityProject: { header: 'none', swipe: true, screen: of('CharityPage') },
  MyDonation: { header: 'none', swipe: true, screen: of('CharityPage') },
  OrderDashBoard: { header: 'none', swipe: true, screen: of('OrderDashBoard') },
  OrderDashBoardDetail: { header: 'none', swipe: true, screen: of('OrderDashBoardDetail') },
});
