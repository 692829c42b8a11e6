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

export interface Ticks {
  selected: CheckStates;
  selectedKeys: readonly string[];
}

/** A copy of `Ticks` that is changed in place. Its keys are in the order in which they were ticked. */
interface Draft {
  selected: CheckStates;
  keys: Set<string>;
}

function mark({ selected, keys }: Draft, key: string, state: boolean | undefined) {
  selected[key] = state;
  keys.delete(key);
  if (state) keys.add(key);
}

/** Updates the ancestors of a node from their children. */
function markParents(draft: Draft, key: string, parents: ReadonlyMap<string, TreeNode>) {
  for (let parent = parents.get(key); parent; parent = parents.get(parent.key)) {
    const states = (parent.children ?? []).map((child) =>
      child.key in draft.selected ? draft.selected[child.key] : false,
    );
    const isMixed = states.some((state) => state !== states[0]);
    mark(draft, parent.key, isMixed ? undefined : states[0]);
  }
}

/** Ticks exactly the given keys. With `derived`, the states of their parents follow. */
export function ticksOf(keys: readonly string[] = [], derived?: readonly TreeNode[]): Ticks {
  const selected = arrayToObj(keys);
  if (derived) {
    const parents = parentsOf(derived);
    for (const key of keys) markParents({ selected, keys: new Set() }, key, parents);
  }
  return { selected, selectedKeys: keys };
}

/** Ticks or unticks these leaves one by one. With `derived`, the states of their parents follow. */
function tap(leaves: readonly TreeNode[], { selected, selectedKeys }: Ticks, derived?: readonly TreeNode[]): Ticks {
  const draft: Draft = { selected: { ...selected }, keys: new Set(selectedKeys) };
  const parents = derived && parentsOf(derived);
  for (const { key } of leaves) {
    const state = selected[key] !== true;
    draft.selected[key] = state;
    if (parents) markParents(draft, key, parents);
    // In the list of keys, the leaf comes after the parents that it has completed.
    mark(draft, key, state);
  }
  return { selected: draft.selected, selectedKeys: [...draft.keys] };
}

interface Mode {
  /** The states of parents follow from their children. */
  cascading: boolean;
  multiple: boolean;
  nodes: readonly TreeNode[];
}

/** The state after a tap on a leaf. */
export function tapLeaf(leaf: TreeNode, ticks: Ticks, { cascading, multiple, nodes }: Mode): Ticks {
  if (!cascading && !multiple) return { selected: { [leaf.key]: true }, selectedKeys: [leaf.key] };
  return tap([leaf], ticks, cascading ? nodes : undefined);
}

const leavesOf = (node: TreeNode): TreeNode[] => (isParent(node) ? node.children!.flatMap(leavesOf) : [node]);

/** The state after a tap on the checkbox of a branch: everything below is ticked, or nothing if it was. */
export function tapBranch(branch: TreeNode, ticks: Ticks, nodes: readonly TreeNode[]): Ticks {
  const leaves = leavesOf(branch).filter(({ disabled }) => !disabled);
  const unticked = leaves.filter(({ key }) => ticks.selected[key] !== true);
  return tap(unticked.length > 0 ? unticked : leaves, ticks, nodes);
}
