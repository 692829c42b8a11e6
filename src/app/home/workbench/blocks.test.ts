/*
 * Checks workbenchBlocks as a whole, from a view to the blocks that it returns, without rendering
 * anything. The first table compares the order and the names of all blocks and tiles, written as
 * short outlines; the second test looks at single tiles and what they open. Views are made by
 * spreading one of two base views and changing what the case is about. As entries are named after
 * their key by default, the outlines mostly show keys.
 */
import type { MenuItem } from '@/core/store/menu';
import type { Wire } from '@/core/types';
import { type WorkbenchView, workbenchBlocks } from './blocks';

/**
 * The defaults pass the filters for needed and visible entries, so a case only states what
 * differs. The additions come last and can replace the name.
 */
const entry = (key: string, more: Wire = {}): MenuItem => ({ key, name: key, isNeed: 1, visible: true, ...more });
const group = (key: string, ...child: MenuItem[]): MenuItem => ({ ...entry(key), child });

/**
 * Has an inventory on purpose: the outlines for headquarters must not contain the stock block all
 * the same. The donor's name and organization contain characters that need escaping in a URL.
 */
const headquarters: WorkbenchView = {
  menus: [],
  isHeadquarters: true,
  isSchool: false,
  permission: { uid: 'u', token: 't' },
  isCommittee: false,
  unreadFeedback: 0,
  hasInventory: true,
  link: {},
  isSurveyOpen: false,
  donor: { realName: '李&雷', phone: '138', organization: '100%成长' },
};
/**
 * An empty list means loaded, with no course authorised. Without the list, study tiles would be
 * pending instead of left out.
 */
const school: WorkbenchView = { ...headquarters, isHeadquarters: false, isSchool: true, authorisedCourses: [] };

/** "group: tile, tile" for each block. */
const outline = (view: WorkbenchView) =>
  workbenchBlocks(view).map(({ name, tiles }) => `${name}: ${tiles.map((tile) => tile.name).join(', ')}`);
/**
 * Looks for the name as displayed, so after any renaming, and returns the first match.
 */
const tile = (view: WorkbenchView, name: string) =>
  workbenchBlocks(view)
    .flatMap(({ tiles }) => tiles)
    .find((one) => one.name === name);

/**
 * One group for each way through the filters: the first two vanish, the third only feeds the block
 * of others, where EX_Manage is dropped, and OU has two names that are replaced and an entry that
 * is left out for its empty name.
 */
const menus = [
  group('hidden', entry('a', { isNeed: 0 }), entry('b', { visible: false })),
  { ...group('unneeded', entry('a')), isNeed: 0 },
  group('onlyOthers', entry('Other_FeedBack', { other: true }), entry('EX_Manage', { other: true })),
  group('OU', entry('c', { name: '校区配置' }), entry('d', { name: '' }), entry('e', { name: '按班级批量交费' })),
  group('study', entry('TeacherStudy_C01'), entry('TeacherStudy_C02')),
  group('OrderStatistics', entry('ByArea')),
];

// Each row has a title, a view and the outline in exact order. "study: " stands for a heading
// without tiles.
test.each<[string, WorkbenchView, string[]]>([
  [
    'headquarters see all study courses and the block of others',
    { ...headquarters, menus },
    [
      'OU: 校区管理, 班级交费',
      'study: TeacherStudy_C01, TeacherStudy_C02',
      'OrderStatistics: ByArea',
      '其他: Other_FeedBack, 调查问卷',
    ],
  ],
  [
    'a school sees the study courses that it is authorised for, and its stock',
    { ...school, menus, authorisedCourses: ['C02'] },
    [
      'OU: 校区管理, 班级交费',
      'study: TeacherStudy_C02',
      'OrderStatistics: ByArea',
      '进销存: 即时库存, 领用管理, 领用退回, 其他出库',
    ],
  ],
  [
    'a group keeps its heading when its courses are not authorised',
    { ...school, hasInventory: false, menus: [group('study', entry('TeacherStudy_C01'))] },
    ['study: '],
  ],
  [
    'dashboards of headquarters follow their group, not without it',
    { ...headquarters, menus: [group('OrderStatistics', entry('x'))], permission: { textbook: true, leader: true } },
    ['OrderStatistics: x, 教材销售统计, 教材增长分析, 教材销售分析, 领导看板', '其他: 调查问卷'],
  ],
  ['no group, no dashboards', { ...headquarters, permission: { textbook: true } }, ['其他: 调查问卷']],
  [
    'dashboards of schools come first',
    { ...school, hasInventory: false, menus: [group('g', entry('x'))], permission: { league: true } },
    ['订单数据统计: 盟校看板', 'g: x'],
  ],
  [
    'the committee tile goes with the membership',
    { ...headquarters, menus: [group('g', entry('x'), entry('Other_Committee', { other: 1 }))] },
    ['g: x', '其他: 调查问卷'],
  ],
  [
    'a member without the menu gets the committee tile',
    { ...headquarters, isCommittee: true },
    ['其他: 决策委员会, 调查问卷'],
  ],
])('%s', (_name, view, expected) => expect(outline(view)).toEqual(expected));

test('what a tile opens', () => {
  const menu = [group('g', entry('FileSystem_Questionnaire'), entry('Teach_Accounter'), entry('TeacherStudy_C06'))];
  const view = { ...headquarters, menus: menu, isSurveyOpen: true };
  const linked = { ...view, link: { LinkInfoType: 1, LinkPath: 'https://survey/1' } };
  const page = (url: string) => ['QKIFrame', { iframeInfo: { showHeader: true, title: '调查问卷', url } }];
  expect(tile(view, 'TeacherStudy_C06')?.opens).toEqual(['TeacherStudyEnglishIndex', { course: 'C06' }]);
  // This key is registered without a route, so the tile has only a message.
  expect(tile(view, 'Teach_Accounter')).toMatchObject({ reason: expect.any(String) });
  // An open survey alone isn't enough for the menu entry, which needs a link. The tile that the
  // workbench adds itself opens the general page in the same view.
  expect(tile(view, 'FileSystem_Questionnaire')?.opens).toBeUndefined();
  expect(tile(linked, 'FileSystem_Questionnaire')?.opens).toEqual(page('https://survey/1'));
  expect(tile(linked, '调查问卷')?.opens).toEqual(page('https://survey/1'));
  // Only the end of the URL is compared, because its start depends on the configuration.
  expect(tile(view, '调查问卷')?.opens).toEqual(page(expect.stringMatching(/survey\/index\.html$/)));

  // The key isn't registered, so the route must come from the entry itself.
  const named = { ...headquarters, menus: [group('g', entry('Unheard', { routeName: 'zixun_index' }))] };
  expect(tile(named, 'Unheard')?.opens?.[0]).toBe('zixun_index');

  const charity = { ...headquarters, menus: [group('g', entry('OrganizationJJHProject'))] };
  // The & becomes %26 and the % becomes %25, while the Chinese characters stay as they are.
  expect(tile(charity, 'OrganizationJJHProject')?.opens?.[1].url).toBe(
    'app/charityproject/1?realName=李%26雷&phone=138&organization=100%25成长',
  );
});
