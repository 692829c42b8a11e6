/*
 * Draws a tree as a flat list of its visible rows and keeps two separate states: the open keys and
 * the ticks. Pressing a row opens a branch or chooses a leaf, and a branch can be chosen only by
 * its own checkbox. The rules for what a tap does to the ticks are in `treeRules`; this component
 * stores their result and reports it by `onSelect`. Both states start from the props, and are
 * replaced when `selectedKeys` or `expandedKeys` changes, so the user's taps work in between
 * without the owner's help.
 */
import { memo, useCallback, useMemo, useRef, useState } from 'react';
import {
  FlatList,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture, QKColors, QKWHs, tone } from '@/common/theme';
import { underSearch } from '../list/underSearch';
import { isParent, type Ticks, type TreeNode, tapBranch, tapLeaf, ticksOf, traverseTree } from './treeRules';

interface Props {
  treeData?: readonly TreeNode[];
  /** Shows checkboxes on leaves. The state of parents follows from their leaves, unless `checkStrictly` is set. */
  checkable?: boolean;
  checkStrictly?: boolean;
  /** With `checkable`: branches have a checkbox, too, which ticks everything below. */
  checkBranches?: boolean;
  /** Multiple choice, for a tree whose parents don't follow from their leaves. */
  multiple?: boolean;
  defaultExpandAll?: boolean;
  defaultExpandRoot?: boolean;
  defaultExpandedKeys?: readonly string[];
  /**
   * Compared by identity: a new array with the same keys counts as a change and discards what the
   * user has opened since. Pass the same array until the keys really change.
   */
  expandedKeys?: readonly string[];
  /** Initially ticked: exactly these keys. */
  defaultSelectedKeys?: readonly string[];
  /** Ticked initially, and again whenever this changes, together with parents that follow from them. */
  selectedKeys?: readonly string[];
  onSelect?: (keys: string[], info: { selected: boolean; selectedNodes: TreeNode[]; node: TreeNode }) => void;
  onExpand?: (keys: string[], info: { expanded: boolean; node: TreeNode }) => void;
  /** For use in a scrolling page: the tree is as high as its rows. */
  inline?: boolean;
  showLine?: boolean;
  iconSize?: number;
  nodeStyle?: StyleProp<TextStyle>;
  treeStyle?: StyleProp<ViewStyle>;
}

interface Row {
  node: TreeNode;
  depth: number;
}

/**
 * Explicit keys win over the two flags, even an empty array, which opens nothing.
 * `defaultExpandRoot` works only with exactly one root. Keys of leaves do no harm in the result,
 * as the rows also check `isParent`.
 */
function openAtFirst({ treeData = [], ...props }: Props): readonly string[] {
  const given = props.expandedKeys ?? props.defaultExpandedKeys;
  if (given) return given;
  const open: string[] = [];
  if (props.defaultExpandAll) traverseTree(treeData, (node) => open.push(node.key));
  else if (props.defaultExpandRoot && treeData.length === 1) open.push(treeData[0]!.key);
  return open;
}

/** A tree whose branches can be opened, and whose nodes can be chosen. Opening a branch never changes the choice. */
export function Tree(props: Props) {
  const { treeData = [], checkable = false, checkStrictly = false, multiple = false, showLine = false } = props;
  // True if parents follow from their leaves. It decides how initial ticks are read, how a tap on
  // a leaf spreads, and whether branches may have a checkbox.
  const cascading = checkable && !checkStrictly;
  // Only `selectedKeys` is given the tree, and only when cascading, so that parents can be worked
  // out. `defaultSelectedKeys` is taken literally.
  const initialTicks = () =>
    props.selectedKeys
      ? ticksOf(props.selectedKeys, cascading ? treeData : undefined)
      : ticksOf(props.defaultSelectedKeys);
  const [ticks, setTicks] = useState<Ticks>(initialTicks);
  const [open, setOpen] = useState(() => openAtFirst(props));

  // The props last seen. Comparing during rendering lets React start again with the new state
  // before the old ticks are drawn, which an effect would not.
  const [given, setGiven] = useState({ selected: props.selectedKeys, expanded: props.expandedKeys });
  if (given.selected !== props.selectedKeys || given.expanded !== props.expandedKeys) {
    // Has to be set on each difference: otherwise the condition would stay true and rendering
    // would repeat without end.
    setGiven({ selected: props.selectedKeys, expanded: props.expandedKeys });
    // Each state is reset only by its own prop, so new ticks don't close branches. A prop that
    // becomes undefined leaves the state as it is.
    if (props.selectedKeys && given.selected !== props.selectedKeys) setTicks(initialTicks());
    if (props.expandedKeys && given.expanded !== props.expandedKeys) setOpen(props.expandedKeys);
  }

  const rows = useMemo(() => {
    const isOpen = new Set(open);
    // Puts each node directly before its visible descendants. With A open, holding B and C, and B
    // closed, the rows are A at depth 0, then B and C at depth 1. The children of B are not
    // visited at all.
    const visible = (nodes: readonly TreeNode[], depth: number): Row[] =>
      nodes.flatMap((node) => [
        { node, depth },
        ...(isParent(node) && isOpen.has(node.key) ? visible(node.children!, depth + 1) : []),
      ]);
    return visible(treeData, 0);
  }, [treeData, open]);

  // Removes or adds only this key. Open branches below a closed one stay in the list, so they are
  // open again when it is reopened.
  const toggle = (node: TreeNode) => {
    const expanded = !open.includes(node.key);
    const keys = expanded ? [...open, node.key] : open.filter((key) => key !== node.key);
    setOpen(keys);
    props.onExpand?.([...keys], { expanded, node });
  };
  const choose = (node: TreeNode) => {
    const next = isParent(node)
      ? tapBranch(node, ticks, treeData)
      : tapLeaf(node, ticks, { cascading, multiple, nodes: treeData });
    setTicks(next);
    // `selectedNodes` is collected from the tree, so a selected key without a node there is in the
    // reported keys but not among the nodes.
    const chosen = new Set(next.selectedKeys);
    const selectedNodes: TreeNode[] = [];
    traverseTree(treeData, (each) => chosen.has(each.key) && selectedNodes.push(each));
    // `selected` is judged by the ticks before the tap: a node that was unticked or mixed is
    // reported as selected, a ticked one as not.
    props.onSelect?.([...next.selectedKeys], { selected: ticks.selected[node.key] !== true, selectedNodes, node });
  };
  // Stable callbacks, since the rows are memoised.
  const newest = useRef({ toggle, choose });
  newest.current = { toggle, choose };
  // A branch row only opens or closes. Its checkbox calls `tick` instead, which goes straight to
  // `choose`.
  const press = useCallback(
    (node: TreeNode) => (isParent(node) ? newest.current.toggle(node) : newest.current.choose(node)),
    [],
  );
  const tick = useCallback((node: TreeNode) => newest.current.choose(node), []);
  // `ticks.selected` has three cases: a missing key means unticked, a boolean is the state itself,
  // and a key that is present without a value means mixed. That is why `in` is checked first:
  // reading the value alone couldn't tell the first case from the last.
  const stateOf = (node: TreeNode): Tick | undefined => {
    if (!checkable || (isParent(node) && !(cascading && props.checkBranches))) return undefined;
    const state = node.key in ticks.selected ? ticks.selected[node.key] : false;
    return state ?? 'mixed';
  };

  return (
    <FlatList
      style={[styles.tree, props.inline && styles.inline, props.treeStyle]}
      scrollEnabled={!props.inline}
      keyboardShouldPersistTaps="handled"
      {...(!props.inline && underSearch)}
      data={rows}
      extraData={ticks}
      keyExtractor={({ node }, index) => `${node.key} ${index}`}
      initialNumToRender={20}
      renderItem={({ item: { node, depth } }) => (
        <NodeRow
          node={node}
          depth={depth}
          isOpen={isParent(node) && open.includes(node.key)}
          ticked={stateOf(node)}
          showLine={showLine}
          iconSize={props.iconSize ?? 18}
          labelStyle={props.nodeStyle}
          onPress={press}
          onTick={tick}
        />
      )}
    />
  );
}

/** 'mixed': some leaves of the branch are ticked. */
type Tick = boolean | 'mixed';

interface NodeProps extends Row {
  isOpen: boolean;
  /** Absent: no checkbox. */
  ticked?: Tick;
  showLine: boolean;
  iconSize: number;
  labelStyle: StyleProp<TextStyle>;
  onPress: (node: TreeNode) => void;
  onTick: (node: TreeNode) => void;
}

const NodeRow = memo(({ node, depth, isOpen, ticked, showLine, iconSize, labelStyle, onPress, onTick }: NodeProps) => {
  const branch = isParent(node);
  // Colours the icon and the label. Only leaves are blocked when disabled; a disabled branch can
  // still be opened, so its children stay within reach.
  const grey = node.disabled && { color: QKColors.disableButton, tintColor: QKColors.disableButton };
  // False without a tick state, and then nothing is drawn. On a branch the box gets its own
  // pressable, so ticking doesn't also open it; on a leaf the whole row is the checkbox.
  const box = ticked !== undefined && (
    <View>
      <Picture
        name={ticked === true ? 'icons.ico_checkedBox' : 'icons.ico_nocheckedBox'}
        size={iconSize}
        style={grey}
      />
      {ticked === 'mixed' && <View style={styles.some} />}
    </View>
  );
  return (
    <Pressable
      role={branch || ticked === undefined ? 'button' : 'checkbox'}
      aria-checked={branch ? undefined : ticked}
      aria-expanded={branch ? isOpen : undefined}
      disabled={!branch && node.disabled}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => onPress(node)}
    >
      {Array.from({ length: depth }, (_, level) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one step a level
        <View key={level} style={[styles.step, showLine && styles.line]} />
      ))}
      {branch && <Picture name="icons.extra" size={14} style={[styles.caret, isOpen && styles.turned]} />}
      {branch && box ? (
        <Pressable
          role="checkbox"
          aria-checked={ticked}
          aria-label={typeof node.label === 'string' ? node.label : undefined}
          hitSlop={10}
          onPress={() => onTick(node)}
        >
          {box}
        </Pressable>
      ) : (
        box
      )}
      {!branch && node.icon && <Picture name={node.icon} size={iconSize} />}
      {typeof node.label === 'string' ? (
        <Text style={[styles.label, labelStyle, !!grey && { color: grey.color }]}>{node.label}</Text>
      ) : (
        node.label
      )}
    </Pressable>
  );
});

/**
 * `inline` comes after `tree` in the list's styles and undoes the fixed height and padding;
 * `treeStyle` comes last and can override both.
 */
const styles = StyleSheet.create({
  tree: { padding: 10, height: QKWHs.height_window - 90 },
  inline: { height: 'auto', padding: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 40 },
  pressed: { opacity: 0.5 },
  step: { alignSelf: 'stretch', width: 12 },
  line: { borderLeftWidth: 1, borderLeftColor: QKColors.splitlineColor },
  caret: { tintColor: QKColors.default_color },
  turned: { transform: [{ rotate: '90deg' }] },
  some: {
    position: 'absolute',
    top: '30%',
    left: '30%',
    width: '40%',
    height: '40%',
    borderRadius: 1,
    backgroundColor: tone.brand,
  },
  label: { flexShrink: 1, fontSize: 15, lineHeight: 21, color: QKColors.default_color },
});
