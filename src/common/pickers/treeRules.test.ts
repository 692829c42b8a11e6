/*
 * Checks the tick rules on one small tree: `root` holds `a` with the leaves `a1` and `a2`, and the
 * disabled `b`; `alone` has no parent. The helpers feed each state into the next tap, so the
 * expected key lists also fix the order in which ticks are recorded.
 */
import { type Ticks, type TreeNode, tapBranch, tapLeaf, ticksOf } from './treeRules';

const leaf = (key: string, more: Partial<TreeNode> = {}): TreeNode => ({ key, label: key, ...more });
const nodes = [
  leaf('root', { children: [leaf('a', { children: [leaf('a1'), leaf('a2')] }), leaf('b', { disabled: true })] }),
  leaf('alone'),
];
const cascading = { cascading: true, multiple: false, nodes };
const tap = (ticks: Ticks, ...keys: string[]) => keys.reduce((now, key) => tapLeaf(leaf(key), now, cascading), ticks);

test('a parent is ticked with its last child and half ticked without it', () => {
  const one = tap(ticksOf(), 'a1');
  expect(one.selectedKeys).toEqual(['a1']);
  expect([one.selected.a, one.selected.root]).toEqual([undefined, undefined]);
  const both = tap(one, 'a2');
  // `a` stands before `a2` because the parents are updated before the tapped leaf is moved to the
  // end of the list.
  expect(both.selectedKeys).toEqual(['a1', 'a', 'a2']);
  // A disabled child keeps its parent half ticked.
  expect(both.selected.root).toBeUndefined();
  // Unticking `a1` leaves `a` mixed, which also removes `a` from the keys. Only `a2` remains.
  expect(tap(both, 'a1').selectedKeys).toEqual(['a2']);
  expect(tap(both, 'a1', 'a2').selected).toMatchObject({ a: false, root: false });
});

test('initial keys are ticked as given, until one of their leaves is tapped', () => {
  const given = ticksOf(['a', 'a1']);
  // `alone` has no ancestors, so nothing recalculates `a`, although `a2` was never ticked.
  expect(tap(given, 'alone').selectedKeys).toEqual(['a', 'a1', 'alone']);
  // Here `a` is recalculated from two unticked children and goes together with `a1`.
  expect(tap(given, 'a1').selectedKeys).toEqual([]);
});

test('the parents of keys set by the screen follow at once', () => {
  expect(ticksOf(['a1', 'a2'], nodes).selected).toMatchObject({ a: true, root: undefined });
});

test('one choice, or several that are independent', () => {
  const single = { ...cascading, cascading: false };
  expect(tapLeaf(leaf('a1'), ticksOf(['a2']), single).selectedKeys).toEqual(['a1']);
  // In single choice, a second tap on the ticked leaf keeps it; it doesn't untick.
  expect(tapLeaf(leaf('a1'), ticksOf(['a1']), single).selectedKeys).toEqual(['a1']);
  expect(tapLeaf(leaf('a1'), ticksOf(['a2']), { ...single, multiple: true }).selectedKeys).toEqual(['a2', 'a1']);
});

test('the box of a branch ticks all that can be ticked below it, and then nothing', () => {
  // `a2` is already ticked and `b` is disabled, so only `a1` is tapped. That completes `a`, which
  // enters the list just before `a1`.
  const some = tapBranch(nodes[0]!, tap(ticksOf(), 'a2'), nodes);
  expect(some.selectedKeys).toEqual(['a2', 'a', 'a1']);
  expect(tapBranch(nodes[0]!, some, nodes).selectedKeys).toEqual([]);
});
