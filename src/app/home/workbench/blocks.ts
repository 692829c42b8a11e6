/*
 * Decides what the workbench contains. workbenchBlocks filters the server's menus for the user and
 * turns each remaining entry into a tile through tileOf, which asks behind for the route or for
 * the message shown instead. Entries marked as other are collected on the way and put into a block
 * of their own at headquarters. Dashboards, stock and the survey don't come from the menus but are
 * added here. Nothing is loaded or stored: the same view gives the same blocks, and data that is
 * still missing shows as pending or absent tiles.
 */
import type { RouteName } from '@/common/navigation';
import type { PictureName } from '@/common/theme';
import { env } from '@/core/config';
import type { MenuItem } from '@/core/store/menu';
import type { LinkInfo } from '@/core/store/other';
import type { Wire } from '@/core/types';
import { getMenuIcon, routeIcons } from './menuRegistry';

export interface Tile {
  key: string;
  name: string;
  icon: PictureName;
  /** The number of unread items. */
  badge?: number;
  /** It isn't known yet whether the user may see it, so its place is kept. */
  pending?: boolean;
  /** The route that it opens, with its parameters. */
  opens?: [routeName: RouteName, params?: Wire];
  /** The message if it opens nothing. */
  reason?: string;
}

export interface Block {
  /**
   * The React key of the block, so it must differ from those of the menu groups and of the added
   * blocks.
   */
  key: string;
  name: string;
  icon: PictureName;
  tiles: Tile[];
}

/** The dashboards that the user may see, and the login for them. */
export interface DashboardPermission {
  textbook?: boolean;
  leader?: boolean;
  researchInstitute?: boolean;
  provincialPresident?: boolean;
  league?: boolean;
  /**
   * Passed on to the dashboard page with the token. Neither decides which dashboards appear.
   */
  uid?: string;
  token?: string;
}

export interface WorkbenchView {
  menus: MenuItem[];
  isHeadquarters: boolean;
  /** The user works in a member school, and only sees study courses that it is authorised for. */
  isSchool: boolean;
  /** Course codes. Undefined until loaded. */
  authorisedCourses?: string[];
  permission: DashboardPermission;
  isCommittee: boolean;
  unreadFeedback: number;
  hasInventory: boolean;
  link: Partial<LinkInfo>;
  isSurveyOpen: boolean;
  /** The user's data for the pages of the charity. */
  donor: { realName: string; phone: string; organization: string };
}

/**
 * Shorter names for some entries, looked up by the server's name and not by the key. Other names
 * are kept.
 */
const renamed: Record<string, string> = { 校区配置: '校区管理', 按班级批量交费: '班级交费' };
const STUDY = 'TeacherStudy_';
const COMMITTEE = 'Other_Committee';

const notOnPhones = '该功能暂未在手机端开放';
const noSurvey = '目前没有调查问卷，请您浏览其他内容';

/** Encodes a value for a page that doesn't decode its URL: only escapes characters that would end the value. */
const inAddress = (value: string) => value.replace(/[%&#+]/g, encodeURIComponent);

/**
 * Looked up by route name, not by menu key: OrganizationJJHProject leads to the route
 * CharityProject and so to its page here. A name such as A&B is sent as A%26B, as the rest would
 * otherwise be read as another parameter.
 */
const charityPages: Record<string, (donor: WorkbenchView['donor']) => { title: string; url: string }> = {
  JiJinhuiInfo: () => ({ title: '基金会信息', url: 'app/about/1' }),
  CharityProject: (donor) => ({
    title: '爱心项目',
    url: `app/charityproject/1?realName=${inAddress(donor.realName)}&phone=${inAddress(donor.phone)}&organization=${inAddress(donor.organization)}`,
  }),
  MyDonation: () => ({ title: '我的捐款', url: 'app/certificationquery?from=app' }),
};

const webPage = (url: string): Tile['opens'] => [
  'QKIFrame',
  { iframeInfo: { showHeader: true, title: '调查问卷', url } },
];

/**
 * The type may arrive as a number or as text. An empty link gives NaN, which isn't 1, so there is
 * no survey.
 */
const linkedSurvey = ({ link }: WorkbenchView) =>
  Number(link.LinkInfoType) === 1 && link.LinkPath ? webPage(link.LinkPath) : undefined;

/**
 * The questionnaire comes first because it is registered without a route and would otherwise get
 * the message for phones. A registered route wins over the one that the menu entry brings.
 */
function behind(key: string, view: WorkbenchView, named?: string): Pick<Tile, 'opens' | 'reason'> {
  if (key === 'FileSystem_Questionnaire') return { opens: linkedSurvey(view), reason: noSurvey };
  const routeName = getMenuIcon({ key }).routeName ?? (named as RouteName | undefined);
  if (!routeName) return { reason: notOnPhones };
  // TeacherStudy_C04 and TeacherStudy_C06 share a route, so the page needs the code after the
  // prefix to tell the courses apart.
  if (key.startsWith(STUDY)) return { opens: [routeName, { course: key.slice(STUDY.length) }] };
  return { opens: [routeName, charityPages[routeName]?.(view.donor)] };
}

function tileOf({ key, name, routeName }: MenuItem, view: WorkbenchView): Tile {
  const isStudy = view.isSchool && key.startsWith(STUDY);
  const pending = isStudy && !view.authorisedCourses;
  // The picture for the entry's own route goes first; otherwise a key that isn't registered would
  // only get the default picture.
  const icon = routeIcons[routeName ?? ''] ?? getMenuIcon({ key }).icon;
  return { key, name: renamed[name] ?? name, icon, ...(pending && { pending }), ...behind(key, view, routeName) };
}

/**
 * All dashboards open the same route, and the type selects which one. It also makes the key
 * unique, as in dashboard/sales.
 */
const dashboard = (
  name: string,
  icon: PictureName,
  type: string,
  { permission: { uid, token } }: WorkbenchView,
): Tile => ({
  key: `dashboard/${type}`,
  name,
  icon,
  opens: ['OrderDashBoard', { title: name, uid, token, type }],
});

function headquartersDashboards(view: WorkbenchView): Tile[] {
  const { textbook, leader, researchInstitute } = view.permission;
  return [
    ...(textbook
      ? [
          dashboard('教材销售统计', 'workbench.teaching_material', 'statistics', view),
          dashboard('教材增长分析', 'workbench.text_book_chart', 'analysis', view),
          dashboard('教材销售分析', 'workbench.OrderBookAnalysisIcon', 'sales', view),
        ]
      : []),
    ...(leader ? [dashboard('领导看板', 'workbench.board_boss', 'leader', view)] : []),
    ...(researchInstitute ? [dashboard('研究院看板', 'workbench.board_research', 'research', view)] : []),
  ];
}

function schoolDashboards(view: WorkbenchView): Tile[] {
  const { league, provincialPresident } = view.permission;
  return [
    ...(league ? [dashboard('盟校看板', 'workbench.board_mengxiao', 'leagueschool', view)] : []),
    ...(provincialPresident ? [dashboard('省会长看板', 'workbench.board_shenghuizhang', 'province', view)] : []),
  ];
}

function othersBlock(others: MenuItem[], view: WorkbenchView): Block {
  // The filter makes a new array, so the push below doesn't change the caller's list.
  const entries: Pick<MenuItem, 'key' | 'name'>[] = others.filter(
    ({ key }) => key !== 'EX_Manage' && (key !== COMMITTEE || view.isCommittee),
  );
  // A member gets the tile even if the server sent no such menu, but never twice.
  if (view.isCommittee && !entries.some(({ key }) => key === COMMITTEE)) {
    entries.push({ key: COMMITTEE, name: '决策委员会' });
  }
  // A linked survey goes before the general page. Without either, the tile stays and shows its
  // reason when tapped.
  const survey = linkedSurvey(view) ?? (view.isSurveyOpen ? webPage(`${env.shareURL}survey/index.html`) : undefined);
  const { name, icon } = getMenuIcon({ key: 'Others' });
  return {
    key: 'others',
    name,
    icon,
    tiles: [
      ...entries.map((entry) => ({
        ...tileOf(entry, view),
        ...(entry.key === COMMITTEE && { badge: view.unreadFeedback }),
      })),
      { key: 'survey', name: '调查问卷', icon: 'workbench.w_questionnaire', opens: survey, reason: noSurvey },
    ],
  };
}

/**
 * The route also forms the picture's name, as in inventory.OtherReturn, so a new screen needs a
 * picture named like that.
 */
const stockScreens = [
  ['RealTimeInventory', '即时库存'],
  ['IssueManagement', '领用管理'],
  ['ReturnManagement', '领用退回'],
  ['OtherReturn', '其他出库'],
] as const;

/**
 * Built once and returned in each result that has an inventory, so it must not be changed by those
 * who receive it.
 */
const inventoryBlock: Block = {
  key: 'inventory',
  name: '进销存',
  icon: getMenuIcon({ key: 'Others' }).icon,
  tiles: stockScreens.map(([route, name]) => ({ key: route, name, icon: `inventory.${route}`, opens: [route] })),
};

/** The content of the workbench, from top to bottom. */
export function workbenchBlocks(view: WorkbenchView): Block[] {
  // Filled while the groups are built, so it is complete only after the flatMap.
  const others: MenuItem[] = [];
  const groups = view.menus
    .filter((group) => group.isNeed)
    .flatMap((group): Block[] => {
      const entries = (group.child ?? []).filter((entry) => entry.isNeed && entry.visible);
      // Must come before the return for empty groups: a group that has nothing but such entries
      // disappears, but its entries are still needed.
      others.push(...entries.filter((entry) => entry.other));
      const own = entries.filter((entry) => !entry.other);
      // Tested before names and courses are checked, so a group whose courses are all unauthorised
      // keeps its heading.
      if (own.length === 0) return [];
      // While the course codes are still loading, every study entry passes and becomes a pending
      // tile. With C02 as the only code, TeacherStudy_C01 is then left out.
      const mayStudy = ({ key }: MenuItem) =>
        !view.isSchool ||
        !key.startsWith(STUDY) ||
        !view.authorisedCourses ||
        view.authorisedCourses.includes(key.slice(STUDY.length));
      const tiles = own.filter((entry) => entry.name && mayStudy(entry)).map((entry) => tileOf(entry, view));
      // Tied to this group: if it is missing or dropped, headquarters see no dashboards, whatever
      // the permission says.
      const further = view.isHeadquarters && group.key === 'OrderStatistics' ? headquartersDashboards(view) : [];
      return [{ key: group.key, name: group.name, icon: getMenuIcon(group).icon, tiles: [...tiles, ...further] }];
    });
  // The block of others is added even without entries, as it has the survey tile. For everyone
  // else the collected entries are not shown.
  if (view.isHeadquarters) return [...groups, othersBlock(others, view)];
  const dashboards = schoolDashboards(view);
  const { name, icon } = getMenuIcon({ key: 'OrderStatistics' });
  return [
    ...(dashboards.length ? [{ key: 'dashboards', name, icon, tiles: dashboards }] : []),
    ...groups,
    ...(view.hasInventory ? [inventoryBlock] : []),
  ];
}
