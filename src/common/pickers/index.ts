export { ContactPicker } from './ContactPicker';
export type { Person } from './contactRows';
export { DepartmentTreePicker } from './DepartmentTreePicker';
export { Tree } from './Tree';
export type { TreeNode } from './treeRules';
export { flatten, useDepartmentTree } from './useDepartmentTree';
