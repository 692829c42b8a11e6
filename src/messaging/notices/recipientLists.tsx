/*
 * Provides the lists from which the recipients of a notice are picked, one for each sort of
 * recipient. They share one contract: the selection lives in the parent, comes in as `chosen`, and
 * goes back whole through `onChange`. Everybody is a single entry with the key `ROOT`, except for
 * course groups, where all rows are selected one by one. Lists that load their own rows show
 * `NotLoaded` with a retry until a reply is there.
 */
import { useMemo, useState } from 'react';
import { Text } from 'react-native';
import { SearchBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
import { ChoiceList, ChoiceRow, type Chosen, isChosen, keysOf, PeopleSections, toggled } from '@/common/people';
import { ContactPicker, Tree, type TreeNode } from '@/common/pickers';
import { notice_OrganizationList_mx, notice_SchoolCourseTeamList } from '@/core/actions/notice';
import type { DepartmentNode } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { everybody, ROOT } from './recipients';

/**
 * `onChange` gets the complete new selection, not just the entry that was tapped.
 */
export interface ListProps {
  chosen: Chosen[];
  onChange: (chosen: Chosen[]) => void;
}

/**
 * Ticking this row replaces any single entries with `everybody`; ticking it again leaves nothing
 * selected.
 */
const AllRow = ({ chosen, onChange }: ListProps) => (
  <ChoiceRow
    name={QKI18n.get('All')}
    chosen={isChosen(chosen, ROOT)}
    onPress={() => onChange(isChosen(chosen, ROOT) ? [] : [everybody])}
  />
);

/** Parents can't be selected individually. */
export const ParentsAllToggle = (props: ListProps) => (
  <>
    <AllRow {...props} />
    <Text style={look.hint}>家长不能单独选择，通知将发送给全体家长</Text>
  </>
);

export const SchoolContactList = (props: ListProps) => <PeopleSections staff="school" {...props} />;

export const HeadquartersStaffList = (props: ListProps) => <PeopleSections staff="headquarters" {...props} />;

/** Headquarters staff select colleagues in the contact picker, which also lists departments. */
export const EmployeeList = ({ chosen, onChange }: ListProps) => (
  <ContactPicker
    hideTitle
    checkedUsers={chosen.map(({ selectedKey, selectedLabel }) => ({ value: selectedKey, label: selectedLabel }))}
    onRecipientChange={(people) =>
      onChange(people.map(({ value, label = '' }) => ({ selectedKey: String(value), selectedLabel: label })))
    }
  />
);

interface RowsProps extends ListProps {
  rows: (Chosen & { name?: string })[];
}

/**
 * `name` is for display only and is taken off before the entry joins the selection, which keeps
 * just the key and the label.
 */
const Rows = ({ rows, chosen, onChange }: RowsProps) => (
  <ChoiceList
    items={rows}
    rowOf={({ selectedKey, selectedLabel, name = selectedLabel }) => ({ key: selectedKey, name })}
    chosen={keysOf(chosen)}
    onPress={({ name: _, ...entry }) => onChange(toggled(chosen, entry))}
  />
);

/**
 * The search narrows only the rows shown. Schools ticked under an earlier keyword stay in
 * `chosen`, because that belongs to the parent.
 */
export function MemberSchoolList(props: ListProps) {
  const [keyword, setKeyword] = useState('');
  const loaded = useLoaded(
    (organizationName) => call(notice_OrganizationList_mx({ organizationName, PageIndex: 1, PageSize: 9999 })),
    keyword,
  );
  // The administrator's name is added to the visible name but not to `selectedLabel`, which ends
  // up in the notice's recipient text.
  const rows = loaded.reply?.rows.map(({ org = {} }) => ({
    selectedKey: org.OrganizationID,
    selectedLabel: org.OrganizationName,
    name: org.OrganizationName + (org.OrgAdminRealName ? `(${org.OrgAdminRealName})` : ''),
  }));
  return (
    <>
      <SearchBar isfixedTop={false} busy={loaded.loading} onSearch={setKeyword} onCancel={() => setKeyword('')} />
      <AllRow {...props} />
      {rows ? <Rows rows={rows} {...props} /> : <NotLoaded failed={loaded.failed} onRetry={loaded.reload} />}
    </>
  );
}

export function CourseGroupList(props: ListProps) {
  const loaded = useLoaded(() => call(notice_SchoolCourseTeamList()));
  const rows = loaded.reply?.rows.map((team) => ({
    selectedKey: team.CourseTeamID,
    selectedLabel: team.CourseTeamName,
  }));
  if (!rows) return <NotLoaded failed={loaded.failed} onRetry={loaded.reload} />;
  // No kind stands for all course groups, so "all" means that each row is ticked. The length check
  // is needed because `every` is true for an empty list, which would show the row as ticked.
  const isAll = rows.length > 0 && rows.every(({ selectedKey }) => isChosen(props.chosen, selectedKey));
  return (
    <>
      <ChoiceRow name={QKI18n.get('All')} chosen={isAll} onPress={() => props.onChange(isAll ? [] : rows)} />
      <Rows rows={rows} {...props} />
    </>
  );
}

/**
 * The recursion ends where `Child` is undefined, since the default then gives an empty list.
 */
const treeOf = (nodes: DepartmentNode[] = []): TreeNode[] =>
  nodes.map(({ Department, Child }) => ({
    key: Department?.DepartmentID ?? '',
    label: Department?.DepartmentName,
    children: treeOf(Child),
  }));

/** A flat list in which each department comes before its subdepartments. */
export const departmentsOf = (nodes: DepartmentNode[] = []): Chosen[] =>
  nodes.flatMap(({ Department, Child }) => [
    { selectedKey: Department?.DepartmentID ?? '', selectedLabel: Department?.DepartmentName ?? '' },
    ...departmentsOf(Child),
  ]);

export function DepartmentList({ nodes, chosen, onChange }: ListProps & { nodes: DepartmentNode[] }) {
  // The departments hang below an added root node, whose key `ROOT` matches the entry for
  // everybody.
  const tree = useMemo(() => [{ key: ROOT, label: QKI18n.get('All'), children: treeOf(nodes) }], [nodes]);
  const departments = departmentsOf(nodes);
  // `everybody` is stored as one entry, so it is spread out here to tick the root and every
  // department in the tree.
  const ticked = isChosen(chosen, ROOT) ? [everybody, ...departments] : chosen;
  // Everybody counts only if the root and all departments are ticked: with 4 departments, 5 keys.
  // If the root comes with fewer keys, it matches no department and is dropped, so `root` and `a`
  // become just `a`.
  const take = (keys: string[]) =>
    onChange(
      keys.includes(ROOT) && keys.length === departments.length + 1
        ? [everybody]
        : keys.flatMap((key) => departments.find(({ selectedKey }) => selectedKey === key) ?? []),
    );
  return (
    <Tree
      checkable
      checkBranches
      defaultExpandAll
      treeData={tree}
      defaultSelectedKeys={keysOf(ticked)}
      onSelect={take}
    />
  );
}
