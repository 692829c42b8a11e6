import { useEffect, useState } from 'react';
import { toastShort } from '@/common/dialog';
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

/** The organisation's departments for `DepartmentTreePicker`, asked for once when the form opens. */
export function useDepartmentTree() {
  const [tree, setTree] = useState<DepartmentChoice[]>([]);
  useEffect(() => {
    let closed = false;
    call(departmentTreeQuery()).then(({ ok, message, rows }) => {
      if (closed) return;
      if (ok) setTree(choicesOf(rows));
      else toastShort(message);
    });
    return () => {
      closed = true;
    };
  }, []);
  return tree;
}
