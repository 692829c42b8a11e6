import type { TreeNode } from '@/common/pickers';
import type { MenuItem } from '@/core/store/menu';
import { isHeadquartersStaff } from '@/core/utils/people';

/** Functions that can't be granted in the app. */
const neverGranted = new Set([
  'Information_AudioManage',
  'Information_VideoManage',
  'Information_Manage',
  'CRM_DepartmentSearch',
  'CRM_UserSearch',
  'CRM_SchoolSearch',
  'Dr_School_Query',
  'Dr_CourseGroup_Query',
  'FileSystem_Questionnaire',
]);
/** Functions that headquarters staff can't grant. */
const notByHeadquarters = new Set(['Dr_Query', 'Dr_Department_Query', 'Schema_SchoolManage']);

/** The keys of groups have no "_". The server only grants functions, so groups can't be selected. */
const isFunction = (key: string) => key.includes('_');

const platformsOf = ({ support = '' }: MenuItem) => (support.includes('pc') || support === 'app' ? support : undefined);

function groupLabel(entry: MenuItem) {
  const platforms = platformsOf(entry);
  return platforms ? `${entry.name}(${platforms})` : entry.name;
}
const functionLabel = (entry: MenuItem) => `${entry.name}(${platformsOf(entry) ?? 'pc'})`;

/** A group with its visible functions. */
const nodeOf = (group: MenuItem, isShown: (key: string) => boolean): TreeNode => ({
  key: group.key,
  label: groupLabel(group),
  children: (group.child ?? [])
    .filter(({ key }) => isShown(key))
    .map((entry) => ({ key: entry.key, label: functionLabel(entry) })),
});

const lockUngrantable = (node: TreeNode): TreeNode => ({
  ...node,
  disabled: !node.children?.length && !isFunction(node.key),
  children: node.children?.map(lockUngrantable),
});

/** The functions that the user can grant: those in the user's own menus. */
export function grantableTree(menus: readonly MenuItem[], userType?: number | string): TreeNode[] {
  const atHeadquarters = isHeadquartersStaff({ user_type: userType });
  const isShown = (key: string) => !neverGranted.has(key) && !(atHeadquarters && notByHeadquarters.has(key));
  return menus
    .filter(({ key, isNeed }) => key !== 'Home' && Number(isNeed ?? 1) !== 0)
    .map((group) => lockUngrantable(nodeOf(group, isShown)));
}

/** The functions of a role, read-only. */
export function grantedTree(menus: readonly MenuItem[], functions: readonly string[]): TreeNode[] {
  const granted = new Set(functions);
  return menus
    .filter(({ key }) => key !== 'Home')
    .map((group) => nodeOf(group, (key) => granted.has(key)))
    .filter(({ children }) => children?.length);
}

/** The selected functions, without groups. Keys that the role had before are kept, even if they aren't shown. */
export const functionsOf = (ticked: readonly string[], before: readonly string[]) =>
  ticked.filter((key) => isFunction(key) || before.includes(key));
