import { useMemo } from 'react';
import { useLoaded } from '@/common/hooks';
import { type DepartmentNode, departmentTreeQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';

/** A department to choose. */
export interface DepartmentChoice {
  value: string;
  key: string;
  label: string;
  /** 1 for a top-level department. */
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

/** The tree as a list, parents before their children. */
export const flatten = (tree: readonly DepartmentChoice[]): DepartmentChoice[] =>
  tree.flatMap((choice) => [choice, ...flatten(choice.children ?? [])]);

/** The organisation's departments for `DepartmentTreePicker`, which shows whether they are loading or failed. */
export function useDepartmentTree() {
  const { rows } = useLoaded(() => call(departmentTreeQuery()));
  return useMemo(() => choicesOf(rows), [rows]);
}
