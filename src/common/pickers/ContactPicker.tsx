/*
 * Holds the choice of people and feeds `ContactList` with rows for the current view: search
 * results, groups, departments or a plain list. People come from a request and, for headquarters,
 * also from the department tree in the store. Every change of the choice goes through `choose`,
 * which builds a new map keyed by `value`, so one person ticked in several places counts once. The
 * result is handed over by "完成", or after each change when used within a page.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { QKColors } from '@/common/theme';
import { departmentDicFullQuery } from '@/core/actions/dictionary';
import { postJsonAsync } from '@/core/ajax';
import { call } from '@/core/operation';
import { readReply } from '@/core/reply';
import type { RootState } from '@/core/store';
import type { DepartmentTreeNode } from '@/core/store/dic';
import { isHeadquartersStaff } from '@/core/utils/people';
import { toastShort } from '../dialog';
import { useNameSearch } from '../form';
import { awaitedList } from '../form/awaited';
import { NoOptions } from '../form/NoOptions';
import { BarButton, ScreenBar, SearchBar, TabHeader } from '../header';
import { useLoaded } from '../hooks';
import { ContactList, TickRow } from './ContactList';
import { departmentRows, groupRows, type Person, peopleOfGroups, searchPeople, uniquePeople } from './contactRows';

interface Props {
  title?: string;
  /** The people chosen at first: ids, or records with names in case the list lacks them. */
  checkedUsers: readonly (string | Person)[];
  /** Called with the people for "完成", and without any for "取消": then keep the previous choice. */
  viewEditCallback?: (people?: Person[]) => void;
  /** For use within a page: no header, and `onRecipientChange` is called for every change. */
  hideTitle?: boolean;
  onRecipientChange?: (people: Person[]) => void;
}

/**
 * One shared array, because a new `[]` on each render would make the memoised rows below be built
 * again each time.
 */
const noGroups: never[] = [];

/**
 * Lists a department's own people before those of its children. Somebody in two departments
 * appears twice here; the caller passes the list through `uniquePeople`.
 */
const staffOfTree = (nodes: readonly DepartmentTreeNode[]): Person[] =>
  nodes.flatMap(({ users = [], children = [] }) => [...users, ...staffOfTree(children)]);

/** The people of the user's organisation. */
function usePeople(isHeadquarters: boolean) {
  // Asks for everybody as one page, since searching and "全选" work on the whole list in memory.
  // `retry` exists only after a failure, which is how `empty` tells a failed load from an empty
  // one.
  const { rows, loading, failed, reload } = useLoaded(
    (path) => postJsonAsync(path, { PageIndex: 1, PageSize: 9999 }).then(readReply),
    isHeadquarters ? '/notice/UserList_zb' : '/notice/SchoolUserList',
  );
  const people = useMemo(() => peopleOfGroups(rows), [rows]);
  return { people, loading, retry: failed ? reload : undefined };
}

/** The departments of headquarters. Home preloads them; if that failed, they are loaded here. */
function useDepartments(isHeadquarters: boolean) {
  const departments = useSelector((state: RootState) => state.dic.departmentDicFull);
  // The loader does nothing for a school, or if the store already has departments. Its reply isn't
  // used here: the departments are read from the store.
  const { loading, failed, reload } = useLoaded(() =>
    isHeadquarters && departments.length === 0 ? call(departmentDicFullQuery()) : undefined,
  );
  return { departments, loading, retry: failed ? reload : undefined };
}

/**
 * Lets the user choose people by department, group or name. All views share one choice. It is kept while searching, and
 * may include people who are in no list.
 */
export function ContactPicker(props: Props) {
  const { title, checkedUsers, viewEditCallback, hideTitle = false, onRecipientChange } = props;
  const isHeadquarters = useSelector((state: RootState) => isHeadquartersStaff(state.user.userInfo));
  const groups = useSelector((state: RootState) => state.dic.groupDicFull) ?? noGroups;
  const { departments, ...tree } = useDepartments(isHeadquarters);
  const { people: listed, ...staff } = usePeople(isHeadquarters);
  // For headquarters the tree's people are added, so that somebody who is only in a department can
  // still be found by name and is included in "全选".
  const people = useMemo(
    () => uniquePeople(isHeadquarters ? [...listed, ...staffOfTree(departments)] : listed),
    [listed, departments, isHeadquarters],
  );

  // Read once, when the picker opens; later changes of `checkedUsers` have no effect. A bare id
  // becomes a record without a label, and `result` adds the name if the person is in a list. The
  // map keeps the order of insertion, which is also the order of the result.
  const [chosen, setChosen] = useState<ReadonlyMap<Person['value'], Person>>(
    () =>
      new Map(
        checkedUsers
          .map((user) => (typeof user === 'string' ? { value: user } : user))
          .map((user) => [user.value, user]),
      ),
  );
  /** Only for departments without people of their own. Others are ticked if all their people are chosen. */
  const [tickedBranches, setTickedBranches] = useState<ReadonlySet<string>>(new Set());
  const [allWasTicked, setAllTicked] = useState(false);
  // Follows from the choice, so ticking the last missing person by hand ticks "全选", too. The
  // length check keeps it unticked while nobody is loaded, as `every` is true for an empty list.
  const allTicked = allWasTicked || (people.length > 0 && people.every(({ value }) => chosen.has(value)));
  const [open, setOpen] = useState<ReadonlySet<string>>(new Set());
  const [tab, setTab] = useState(0);
  const [searching, setSearching] = useState(false);
  const [typed, setTyped] = useState('');
  // Lets the field show a new letter before the whole list has been filtered for it. For a moment
  // `searched` may lag behind `typed`.
  const searched = useDeferredValue(typed);
  const nameMatches = useNameSearch();
  const found = useMemo(() => searchPeople(people, searched, nameMatches), [people, searched, nameMatches]);

  // Replaces each chosen record by the loaded one, which has the name, and keeps records of people
  // who are in no list. It takes the map as a parameter because `choose` needs it for a choice
  // that isn't in the state yet.
  const result = (choice: ReadonlyMap<Person['value'], Person>) => {
    const known = new Map(people.map((person) => [person.value, person]));
    return [...choice.values()].map((person) => known.get(person.value) ?? person);
  };
  // Somebody already chosen keeps their record and place. The new map starts from the `chosen` of
  // this render, so a second call in the same event would drop the changes of the first: pass all
  // people in one call, as `tickAll` does.
  const choose = (some: readonly Person[], ticked: boolean) => {
    const next = new Map(chosen);
    for (const person of some) {
      if (!ticked) next.delete(person.value);
      else if (!next.has(person.value)) next.set(person.value, person);
    }
    setChosen(next);
    // Uses `next`, since `chosen` still has the old value until the next render.
    if (hideTitle) onRecipientChange?.(result(next));
  };
  const tickBranches = (ids: readonly string[], ticked: boolean) =>
    setTickedBranches((old) => new Set(ticked ? [...old, ...ids] : [...old].filter((id) => !ids.includes(id))));

  // Searching takes precedence over the tabs. `open` holds the ids for groups and departments
  // alike.
  const rows = useMemo(() => {
    if (searching) return found.map((person) => ({ kind: 'person' as const, person, depth: 0 }));
    if (tab === 1) return groupRows(groups, open);
    if (isHeadquarters) return departmentRows(departments, open);
    return people.map((person) => ({ kind: 'person' as const, person, depth: 0 }));
  }, [searching, found, tab, groups, open, isHeadquarters, departments, people]);

  /** "全选" applies to all tabs. Unticking it clears the whole choice. */
  const tickAll = (ticked: boolean) => {
    const branches = rows.filter((row) => row.kind === 'branch');
    setAllTicked(ticked);
    if (!ticked) {
      // Passes the chosen people themselves rather than the list, so that people who are in no
      // list are removed as well.
      choose([...chosen.values()], false);
      setTickedBranches(new Set());
      return;
    }
    // On the groups tab only the people of the listed groups are added; elsewhere it is everybody
    // in `people`.
    choose(tab === 1 ? branches.flatMap((row) => row.people) : people, true);
    tickBranches(
      branches.map((row) => row.id),
      true,
    );
  };

  // An empty choice is refused here, so a call of `viewEditCallback` without people can only mean
  // "取消".
  const finish = () => {
    if (chosen.size) viewEditCallback?.(result(chosen));
    else toastShort('请选择联系人');
  };

  // The tab header is removed during a search and gets no index when it returns, so the tab goes
  // back to the first one, too. The choice is left alone.
  const leaveSearch = () => {
    setSearching(false);
    setTyped('');
    setTab(0);
  };

  // Picks the load that explains the empty list: the departments for the first tab of
  // headquarters, the people for a search or a school. Groups have no load of their own here.
  // Before anything is typed, a search shows no message.
  const empty = () => {
    if (!searching && tab === 1) return <NoOptions />;
    if (searching && !searched) return undefined;
    const { loading, retry } = isHeadquarters && !searching ? tree : staff;
    const text = searching ? '无匹配联系人' : undefined;
    return <NoOptions list={loading || retry ? awaitedList(retry) : undefined} text={text} />;
  };

  return (
    <View style={styles.page}>
      {!hideTitle && (
        <ScreenBar
          title={title}
          left={<BarButton title="取消" onPress={() => viewEditCallback?.()} />}
          right={<BarButton title={`完成${chosen.size ? `(${chosen.size})` : ''}`} onPress={finish} />}
        />
      )}
      <SearchBar
        isfixedTop={false}
        placeholder="搜索"
        onFocus={() => setSearching(true)}
        onChangeText={setTyped}
        onCancel={leaveSearch}
      />
      {!searching && (
        <TabHeader
          tabDatas={[{ title: isHeadquarters ? '组织架构' : '人员' }, { title: '用户分组' }]}
          callback={(_, index) => setTab(index)}
        />
      )}
      {!searching && !(hideTitle && (isHeadquarters || tab === 1)) && (
        <TickRow label="全选" ticked={allTicked} onPress={() => tickAll(!allTicked)} />
      )}
      <ContactList
        // Each list starts at its top.
        key={`${searching} ${tab}`}
        rows={rows}
        chosen={chosen}
        tickedBranches={tickedBranches}
        onPerson={(person) => choose([person], !chosen.has(person.value))}
        onBranch={(branch, ticked) => {
          // Both are needed: the people carry the tick of a branch that has some, the id that of a
          // branch without any.
          choose(branch.people, ticked);
          tickBranches([branch.id], ticked);
        }}
        onOpen={({ id }) =>
          setOpen((old) => new Set(old.has(id) ? [...old].filter((other) => other !== id) : [...old, id]))
        }
        empty={empty()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
});
