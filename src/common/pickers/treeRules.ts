import type { ReactNode } from 'react';
import type { PictureName } from '@/common/theme';

export interface TreeNode {
  /** Unique within the tree. */
  key: string;
  label: ReactNode;
  children?: TreeNode[];
  icon?: PictureName;
  disabled?: boolean;
}

/** By key. true: ticked; undefined: a parent of which some children are ticked. */
type CheckStates = Record<string, boolean | undefined>;

export const isParent = (node: TreeNode) => Boolean(node.children?.length);

/** Calls `operation` for every node, parents before their children. */
export function traverseTree(
  nodes: readonly TreeNode[] | undefined,
  operation: (node: TreeNode, parent?: TreeNode) => void,
  parent?: TreeNode,
) {
  if (!Array.isArray(nodes)) return console.error('treeData必须为数组');
  if (typeof operation !== 'function') return console.error('operation必须为函数');
  for (const node of nodes) {
    operation(node, parent);
    if (isParent(node)) traverseTree(node.children, operation, node);
  }
}

const arrayToObj = (keys: readonly string[] | undefined): CheckStates =>
  Object.fromEntries((keys ?? []).map((key) => [key, true]));

/** The parent of each node, by key. */
function parentsOf(nodes: readonly TreeNode[]) {
  const parents = new Map<string, TreeNode>();
  traverseTree(nodes, (node, parent) => parent && parents.set(node.key, parent));
  return parents;
}

const without = (keys: readonly string[], key: string) => keys.filter((other) => other !== key);

/** Updates the states of a parent and its ancestors in `selected`. Returns the new list of ticked keys. */
function parentSelect(
  parent: TreeNode | undefined,
  selected: CheckStates,
  keys: readonly string[],
  parents: ReadonlyMap<string, TreeNode>,
): readonly string[] {
  if (!parent) return keys;
  const states = (parent.children ?? []).map((child) => (child.key in selected ? selected[child.key] : false));
  const full = states.every((state) => state === true);
  selected[parent.key] = full ? true : states.every((state) => state === false) ? false : undefined;
  const others = without(keys, parent.key);
  return parentSelect(parents.get(parent.key), selected, full ? [...others, parent.key] : others, parents);
}

export interface Ticks {
  selected: CheckStates;
  selectedKeys: readonly string[];
}

/** Ticks exactly the given keys. With `derived`, the states of their parents follow. */
export function ticksOf(keys: readonly string[] = [], derived?: readonly TreeNode[]): Ticks {
  const selected = arrayToObj(keys);
  if (derived) {
    const parents = parentsOf(derived);
    for (const key of keys) parentSelect(parents.get(key), selected, [], parents);
  }
  return { selected, selectedKeys: keys };
}

interface Mode {
  /** The states of parents follow from their children. */
  cascading: boolean;
  multiple: boolean;
  nodes: readonly TreeNode[];
}

/** The state after a tap on a leaf. */
export function tapLeaf(
  { key }: TreeNode,
  { selected, selectedKeys }: Ticks,
  { cascading, multiple, nodes }: Mode,
): Ticks {
  if (!cascading && !multiple) return { selected: { [key]: true }, selectedKeys: [key] };
  const ticked = selected[key] !== true;
  const next = { ...selected, [key]: ticked };
  const parents = parentsOf(nodes);
  const keys = cascading ? parentSelect(parents.get(key), next, selectedKeys, parents) : selectedKeys;
  return { selected: next, selectedKeys: ticked ? [...without(keys, key), key] : without(keys, key) };
}

const leavesOf = (node: TreeNode): TreeNode[] => (isParent(node) ? node.children!.flatMap(leavesOf) : [node]);

/** The state after a tap on the checkbox of a branch: everything below is ticked, or nothing if it was. */
export function tapBranch(branch: TreeNode, ticks: Ticks, nodes: readonly TreeNode[]): Ticks {
  const leaves = leavesOf(branch).filter(({ disabled }) => !disabled);
  const unticked = leaves.filter(({ key }) => ticks.selected[key] !== true);
  const mode = { cascading: true, multiple: false, nodes };
  return (unticked.length > 0 ? unticked : leaves).reduce((now, leaf) => tapLeaf(leaf, now, mode), ticks);
}
