import { useMemo } from 'react';
import { awaitedList } from '@/common/form/awaited';
import { useLoaded } from '@/common/hooks';
import { type DepartmentNode, departmentTreeQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';

/** A department to choose. */
export interface DepartmentChoice {
  value: string;
  key: string;
  label: string;
  /** 1 for a department that has none above it. */
  level: number;
  children?: DepartmentChoice[];
}

const choicesOf = (nodes: DepartmentNode[]): DepartmentChoice[] =>
  nodes.flatMap(({ Department: department, Child }) => {
    if (!department) return [];
    const { DepartmentID = '', DepartmentName, Depth = 1 } = department;
    const children = choicesOf(Child ?? []);
    const choice = { value: DepartmentID, key: DepartmentID, label: DepartmentName, level: Depth };
    return children.length ? { ...choice, children } : choice;
  });

/** Every department before those under it. */
export const flatten = (tree: readonly DepartmentChoice[]): DepartmentChoice[] =>
  tree.flatMap((choice) => [choice, ...flatten(choice.children ?? [])]);

/** The organisation's departments for `DepartmentTreePicker`, whose list says when they are on their way, or failed. */
export function useDepartmentTree() {
  const { reply, failed, reload } = useLoaded(() => call(departmentTreeQuery()));
  const tree = useMemo(() => reply && choicesOf(reply.rows), [reply]);
  return tree ?? awaitedList<DepartmentChoice>(failed ? reload : undefined);
}
