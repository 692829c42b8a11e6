import { Fragment } from 'react';
import { Page } from '@/common/controls';
import type { AppRoutes, ScreenProps } from '@/common/navigation';
import { Heading, MemberCard } from './parts';
import { inOrder, kindOf, WITH_GROUPS, WITH_PROFILES } from './tree';

/** A department as cards of its people and, for some kinds, of its groups. */
export function MemberCards({ department, departmentChild = [] }: AppRoutes['department_Consultant']) {
  const { DepartmentName, DepartmentUserList = [] } = department;
  const kind = kindOf(department);
  const groups = departmentChild.flatMap(({ Department: group }) => group ?? []);
  return (
    <Page scroll>
      <Heading title={DepartmentName} count={DepartmentUserList.length} />
      {DepartmentUserList.map((person, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they come without ids, and stay in their places
        <MemberCard key={at} person={person} colon=": " profile={kind === WITH_PROFILES} />
      ))}
      {kind === WITH_GROUPS &&
        groups.map((group) => (
          <Fragment key={group.DepartmentID}>
            <Heading title={group.DepartmentName} count={group.DepartmentUserList?.length ?? 0} />
            {inOrder(group.DepartmentUserList, -1).map((person, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: as above
              <MemberCard key={at} person={person} />
            ))}
          </Fragment>
        ))}
    </Page>
  );
}

export const DepartmentConsultant = ({ params }: ScreenProps<'department_Consultant'>) => <MemberCards {...params} />;
