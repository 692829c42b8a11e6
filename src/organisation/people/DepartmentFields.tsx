import { useEffect, useMemo } from 'react';
import { DepartmentTreePicker, flatten, useDepartmentTree } from '@/common/pickers';
import type { FormState } from '@/common/record';
import type { EmployeeRow } from './employees';

interface Departments {
  DepartmentID: string;
  /** Absent until somebody has set it. */
  PartTimeDepartmentID?: string[];
}

/** Selects a person's main department and further ones. */
export function DepartmentFields({ values, set, row, unchosen }: FormState<Departments, EmployeeRow>) {
  const { DepartmentID, PartTimeDepartmentID = [] } = values;
  const tree = useDepartmentTree();
  const known = useMemo(() => flatten(tree), [tree]);
  const isThere = known.length > 0;
  const main = known.find(({ value }) => value === DepartmentID);

  // If the department no longer exists, the user must select another.
  const isGone = isThere && DepartmentID !== '' && !main;
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the tree tells
  useEffect(() => {
    if (isGone) set({ DepartmentID: '' });
  }, [isGone]);

  // The pickers only read their value when they are mounted, so a new key remounts them if the loaded names change what
  // they show. Otherwise the key stays, since an open list would close.
  const stored = known.find(({ value }) => value === row.user?.department_id);
  const isOutdated = isThere && stored?.label !== row.user?.department_name;
  return (
    <>
      <DepartmentTreePicker
        key={`main ${isOutdated}`}
        isRequired
        departmentItems={tree}
        value={isThere ? main : { value: DepartmentID, label: row.user?.department_name }}
        onChange={({ value }) => set({ DepartmentID: value })}
        error={unchosen({ name: 'DepartmentID', label: '部门', required: true })}
      />
      <DepartmentTreePicker
        key={`others ${isThere || !PartTimeDepartmentID.length}`}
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
