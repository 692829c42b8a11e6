import type { MenuItem } from '@/core/store/menu';
import { functionsOf, grantableTree, grantedTree } from './functionTree';

const entry = (key: string, support?: string): MenuItem => ({ key, name: key, support });
const menus: MenuItem[] = [
  { key: 'Home', name: '首页', child: [entry('Home_News')] },
  { key: 'Old', name: '旧', isNeed: 0, child: [entry('Old_One')] },
  {
    key: 'Dr',
    name: '日志',
    support: 'pc,app',
    child: [entry('Dr_Query', 'app'), entry('Dr_School_Query'), entry('Dr_Own', 'web'), entry('DrExport', 'pc')],
  },
];
const shown = (tree: ReturnType<typeof grantableTree>) =>
  tree.map(({ label, children = [] }) => [label, ...children.map((child) => [child.label, child.disabled ?? false])]);

test('a role is granted what the user has, but for what is granted elsewhere', () => {
  expect(shown(grantableTree(menus, 5))).toEqual([
    ['日志(pc,app)', ['Dr_Query(app)', false], ['Dr_Own(pc)', false], ['DrExport(pc)', true]],
  ]);
  expect(shown(grantableTree(menus, 3))).toEqual([['日志(pc,app)', ['Dr_Own(pc)', false], ['DrExport(pc)', true]]]);
});

test('what a role grants is shown even where it can no longer be granted', () => {
  expect(shown(grantedTree(menus, ['Home_News', 'Old_One', 'Dr_School_Query', 'Elsewhere_X']))).toEqual([
    ['旧', ['Old_One(pc)', false]],
    ['日志(pc,app)', ['Dr_School_Query(pc)', false]],
  ]);
});

test('groups are never saved, and what a role had already is not lost', () => {
  expect(functionsOf(['DrExport', 'Elsewhere_X', 'Dr_Own', 'Dr'], ['DrExport', 'Elsewhere_X'])).toEqual([
    'DrExport',
    'Elsewhere_X',
    'Dr_Own',
  ]);
});
