import type { Department, DepartmentNode } from '@/core/actions/organisation';

/** `InsideDepartment`: which page a department has. The kinds from 2 to 5 have cards of their people. */
export const ORDINARY = 0;
export const HEAD = 1;
export const WITH_PROFILES = 2;
export const WITH_GROUPS = 3;

export const kindOf = (department?: Partial<Department>) => Number(department?.InsideDepartment);

/** The rows of the panel: only ordinary departments have those under them listed. */
export const listedNodes = (nodes: DepartmentNode[] = []): DepartmentNode[] =>
  nodes.flatMap((node) =>
    node.Department ? [node, ...(kindOf(node.Department) === ORDINARY ? listedNodes(node.Child) : [])] : [],
  );

/** An ordinary department with others under it is only their heading. */
export function isSelectable({ Department: department, Child = [] }: DepartmentNode) {
  const kind = kindOf(department);
  return kind === ORDINARY ? Child.length === 0 : kind >= 1 && kind <= 5;
}

/** By `OrderNo`, rising; with -1 falling. */
export const inOrder = <Person extends { OrderNo?: number | string }>(people: Person[] = [], direction = 1) =>
  [...people].sort((a, b) => direction * ((Number(a.OrderNo) || 0) - (Number(b.OrderNo) || 0)));
