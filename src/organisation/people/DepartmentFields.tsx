import { useEffect, useMemo } from 'react';
import { DepartmentTreePicker, flatten, useDepartmentTree } from '@/common/pickers';
import type { FormState } from '@/common/record';
import type { EmployeeRow } from './employees';

interface Departments {
  DepartmentID: string;
  /** Absent as long as nobody said anything about them. */
  PartTimeDepartmentID?: string[];
}

/** Where somebody works, and where else. */
export function DepartmentFields({ values, set, row }: Omit<FormState<Departments, EmployeeRow>, 'lists'>) {
  const { DepartmentID, PartTimeDepartmentID = [] } = values;
  const tree = useDepartmentTree();
  const known = useMemo(() => flatten(tree), [tree]);
  const isThere = known.length > 0;
  const main = known.find(({ value }) => value === DepartmentID);

  // A department that was closed down has to make way for another one.
  const isGone = isThere && DepartmentID !== '' && !main;
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the tree tells
  useEffect(() => {
    if (isGone) set({ DepartmentID: '' });
  }, [isGone]);

  // The pickers keep what they were made with, so they are made anew when the names are there.
  const age = isThere ? 'known' : 'waiting';
  return (
    <>
      <DepartmentTreePicker
        key={age}
        isRequired
        departmentItems={tree}
        value={isThere ? main : { value: DepartmentID, label: row.user?.department_name }}
        onChange={({ value }) => set({ DepartmentID: value })}
      />
      <DepartmentTreePicker
        key={`others ${age}`}
        mode="MULTI"
        formLabel="兼职部门"
        departmentItems={tree}
        value={known.filter(({ value }) => PartTimeDepartmentID.includes(value))}
        onChange={(chosen: { value: string }[]) =>
          isThere && set({ PartTimeDepartmentID: chosen.map(({ value }) => value) })
        }
      />
    </>
  );
}
