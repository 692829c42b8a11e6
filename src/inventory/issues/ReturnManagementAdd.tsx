/*
 * Lists the issues that material can be returned from and opens the student selection for the one
 * that is pressed. The row already contains its student lines, so the next screen shows them
 * without a request of its own.
 */
import { FactLine, PillButton } from '@/common/controls';
import { useFilteredList } from '@/common/filter';
import type { ScreenProps } from '@/common/navigation';
import { getJXCUserId } from '@/core/config';
import { CardFoot, InventoryList, LinesCard } from '../InventoryList';
import { type Query, type ReturnableIssue, returnablePage } from '../operations';
import { documentFilter } from './documentFilter';
import { IssueLines } from './facts';

/** The first step of a new return: selects the issue that the material belongs to. */
export function ReturnManagementAdd({ navigation, params }: ScreenProps<'ReturnManagementAdd'>) {
  // The teacherId is the id of the current user, so the query asks for that person's issues.
  const issues = useFilteredList<ReturnableIssue, Query>({
    first: { query: '0', type: 1, way: 1, teacherId: getJXCUserId() },
    load: returnablePage,
    keyOf: ({ id }) => id,
  });
  // Passed on in place of params.callback, so that one call from the next screen both informs the
  // opener of this screen and goes back from here.
  const callback = () => {
    params.callback();
    navigation.goBack();
  };
  return (
    <InventoryList title="领用退回-新增" list={issues} {...documentFilter}>
      {(issue) => (
        <LinesCard>
          <IssueLines of={issue} />
          <CardFoot beside={<FactLine label="可退学员: " value={issue.studentNames} lines={3} />}>
            <PillButton
              title="退领"
              about={issue.teachClassName}
              onPress={() => navigation.navigate('ReturnManagementAddSelect', { dataSource: issue, callback })}
            />
          </CardFoot>
        </LinesCard>
      )}
    </InventoryList>
  );
}
