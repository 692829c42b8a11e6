import type { Department, DepartmentNode } from '@/core/actions/organisation';

/**
 * The values of `InsideDepartment`, which decide how a department is shown. Kinds 2 to 5 show their people as cards.
 */
export const ORDINARY = 0;
export const HEAD = 1;
export const WITH_PROFILES = 2;
export const WITH_GROUPS = 3;

export const kindOf = (department?: Partial<Department>) => Number(department?.InsideDepartment);

/** The rows of the panel. Subdepartments are only listed for ordinary departments. */
export const listedNodes = (nodes: DepartmentNode[] = []): DepartmentNode[] =>
  nodes.flatMap((node) =>
    node.Department ? [node, ...(kindOf(node.Department) === ORDINARY ? listedNodes(node.Child) : [])] : [],
  );

/** An ordinary department with subdepartments is only a heading. */
export function isSelectable({ Department: department, Child = [] }: DepartmentNode) {
  const kind = kindOf(department);
  return kind === ORDINARY ? Child.length === 0 : kind >= 1 && kind <= 5;
}

/** Sorted by `OrderNo`; -1 sorts in descending order. */
export const inOrder = <Person extends { OrderNo?: number | string }>(people: Person[] = [], direction = 1) =>
  [...people].sort((a, b) => direction * ((Number(a.OrderNo) || 0) - (Number(b.OrderNo) || 0)));
