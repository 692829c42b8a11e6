import type { DepartmentTreeNode, GroupTreeNode } from '@/core/store/dic';
import type { Wire } from '@/core/types';
import type { NameMatches } from '../form';
import type { PickerOption } from '../form/options';

/** A person: user id and name. */
export type Person = PickerOption;

/** A department or group with its own people, or one of these people. */
export type ContactRow =
  | { kind: 'branch'; id: string; label: string; depth: number; people: readonly Person[]; open: boolean }
  | { kind: 'person'; person: Person; depth: number };

const peopleRows = (people: readonly Person[], depth: number): ContactRow[] =>
  people.map((person) => ({ kind: 'person', person, depth }));

/** All departments are shown, and the people of open ones. */
export const departmentRows = (nodes: readonly DepartmentTreeNode[], open: ReadonlySet<string>): ContactRow[] =>
  nodes.flatMap(({ value, label, depth = 0, users = [], children = [] }) => {
    const isOpen = open.has(value);
    return [
      { kind: 'branch', id: value, label, depth, people: users, open: isOpen },
      ...(isOpen ? peopleRows(users, depth + 1) : []),
      ...departmentRows(children, open),
    ];
  });

export const groupRows = (groups: readonly GroupTreeNode[], open: ReadonlySet<string>): ContactRow[] =>
  groups
    .filter(({ children }) => children?.length)
    .flatMap(({ value, label, children = [] }) => {
      const isOpen = open.has(value);
      return [
        { kind: 'branch', id: value, label, depth: 0, people: children, open: isOpen },
        ...(isOpen ? peopleRows(children, 1) : []),
      ];
    });

/** The people of all groups in a response. */
export const peopleOfGroups = (groups: readonly Wire[]): Person[] =>
  groups.flatMap(({ users }) => (users ?? []).map(({ uid, realname }: Wire) => ({ value: uid, label: realname })));

/** Removes duplicates, keeping the first one. */
export function uniquePeople(people: readonly Person[]): Person[] {
  const seen = new Set<Person['value']>();
  return people.filter(({ value }) => !seen.has(value) && seen.add(value));
}

/** Returns nobody while nothing is typed. */
export const searchPeople = (people: readonly Person[], typed: string, nameMatches: NameMatches): Person[] =>
  typed ? people.filter(({ label }) => nameMatches(String(label), typed)) : [];
