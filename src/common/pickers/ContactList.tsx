/*
 * Shows people and branches as one flat list and reports presses, without holding any choice of
 * its own. On each render the ticks are worked out from `chosen` and `tickedBranches`. Presses go
 * back through three callbacks that keep their identity, so memoised rows can skip rendering when
 * somebody else is ticked. A branch row has two targets: its label asks to open it, its checkbox
 * asks to tick it. The owner answers by passing new rows or a new choice.
 */
import { memo, type ReactElement, useCallback, useRef } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { labelOf } from '../form/options';
import { underSearch } from '../list/underSearch';
import type { ContactRow, Person } from './contactRows';

type Branch = Extract<ContactRow, { kind: 'branch' }>;

/**
 * Used for both the row style and `getItemLayout`, which have to agree: the list places row 10 at
 * 480 without measuring it. A row that grew with its text would make scrolling land in the wrong
 * place.
 */
const ROW = 48;
/**
 * Deeper levels are still listed, but are indented no further, so that their labels keep some
 * width.
 */
const DEEPEST = 6;

interface Props {
  rows: readonly ContactRow[];
  chosen: ReadonlyMap<Person['value'], Person>;
  tickedBranches: ReadonlySet<string>;
  onPerson: (person: Person) => void;
  onBranch: (branch: Branch, ticked: boolean) => void;
  onOpen: (branch: Branch) => void;
  empty?: ReactElement;
}

/** People, and the departments or groups that they belong to. Fast enough for thousands of rows. */
export function ContactList(props: Props) {
  const { rows, chosen, tickedBranches } = props;
  // Holds the props of the latest render. The callbacks below read it at the moment of the press,
  // so they can stay the same function and still reach the owner's current handlers, which may be
  // new closures on each render.
  const newest = useRef(props);
  newest.current = props;
  const pressPerson = useCallback((person: Person) => newest.current.onPerson(person), []);
  const pressBranch = useCallback((branch: Branch, ticked: boolean) => newest.current.onBranch(branch, ticked), []);
  const openBranch = useCallback((branch: Branch) => newest.current.onOpen(branch), []);
  // A branch with people has no tick of its own: it loses the tick as soon as one of them leaves
  // the choice. `every` is true for an empty list, so a branch without people would look ticked
  // from the start; its remembered id is used instead.
  const isTicked = ({ id, people }: Branch) =>
    people.length ? people.every(({ value }) => chosen.has(value)) : tickedBranches.has(id);
  return (
    <FlatList
      data={rows}
      extraData={props}
      keyExtractor={(row, index) => `${row.kind === 'branch' ? row.id : row.person.value} ${index}`}
      getItemLayout={(_, index) => ({ length: ROW, offset: index * ROW, index })}
      initialNumToRender={16}
      windowSize={11}
      keyboardShouldPersistTaps="handled"
      {...underSearch}
      contentContainerStyle={styles.content}
      ListEmptyComponent={props.empty}
      renderItem={({ item }) =>
        item.kind === 'branch' ? (
          <BranchRow branch={item} ticked={isTicked(item)} onTick={pressBranch} onOpen={openBranch} />
        ) : (
          <PersonRow
            person={item.person}
            depth={item.depth}
            ticked={chosen.has(item.person.value)}
            onPress={pressPerson}
          />
        )
      }
    />
  );
}

/**
 * Depth 2 adds 30 to the basic padding; depths 6 and 9 both add 90.
 */
const indent = (depth: number) => ({ paddingLeft: space.l + 15 * Math.min(depth, DEEPEST) });

const Tick = ({ ticked }: { ticked: boolean }) => (
  <Picture name={ticked ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={22} />
);

interface PersonProps {
  person: Person;
  depth: number;
  ticked: boolean;
  onPress: (person: Person) => void;
}

/**
 * The memo helps only while `person` is the same object and `onPress` the same function as before,
 * so don't pass an inline closure here.
 */
const PersonRow = memo(({ person, depth, ticked, onPress }: PersonProps) => (
  <Pressable
    role="checkbox"
    aria-checked={ticked}
    style={({ pressed }) => [styles.row, indent(depth), pressed && styles.pressed]}
    onPress={() => onPress(person)}
  >
    <Tick ticked={ticked} />
    <Text style={styles.label} numberOfLines={1}>
      {labelOf(person)}
    </Text>
  </Pressable>
));

interface BranchProps {
  branch: Branch;
  ticked: boolean;
  onTick: (branch: Branch, ticked: boolean) => void;
  onOpen: (branch: Branch) => void;
}

/**
 * The two pressables are siblings, so ticking a branch doesn't open it as well. `onTick` gets the
 * wanted state, not the current one: a ticked branch reports false.
 */
const BranchRow = memo(({ branch, ticked, onTick, onOpen }: BranchProps) => (
  <View style={[styles.row, indent(branch.depth)]}>
    <Pressable
      role="button"
      aria-expanded={branch.open}
      style={({ pressed }) => [styles.branch, pressed && styles.pressed]}
      onPress={() => onOpen(branch)}
    >
      <Picture name="icons.extra" size={14} style={branch.open && styles.turned} />
      <Text style={styles.label} numberOfLines={1}>
        {branch.label}
      </Text>
      {branch.people.length > 0 && <Text style={styles.count}>{branch.people.length}</Text>}
    </Pressable>
    <Pressable
      role="checkbox"
      aria-checked={ticked}
      aria-label={branch.label}
      hitSlop={12}
      onPress={() => onTick(branch, !ticked)}
    >
      <Tick ticked={ticked} />
    </Pressable>
  </View>
));

interface TickRowProps {
  label: string;
  ticked: boolean;
  onPress: () => void;
}

export const TickRow = ({ label, ticked, onPress }: TickRowProps) => (
  <Pressable role="checkbox" aria-checked={ticked} style={[styles.row, indent(0)]} onPress={onPress}>
    <Tick ticked={ticked} />
    <Text style={styles.label}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  content: { paddingBottom: 60 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    height: ROW,
    paddingRight: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  branch: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: space.s },
  turned: { transform: [{ rotate: '90deg' }] },
  pressed: { opacity: 0.5 },
  label: { flexShrink: 1, fontSize: 16, color: QKColors.default_color },
  count: { fontSize: 13, color: tone.placeholder },
});
