/*
 * Lists classes for the current user and starts an issue for the one whose button is pressed. The
 * whole row is passed to the next screen, which takes the class id, the class facts and the
 * packages to choose from out of it.
 */
import { FactLine, PillButton } from '@/common/controls';
import { useFilteredList } from '@/common/filter';
import type { ScreenProps } from '@/common/navigation';
import { getJXCUserId } from '@/core/config';
import { CardFoot, InventoryList, LinesCard } from '../InventoryList';
import { classPage, type InventoryClass, type Query } from '../operations';
import { classFilter } from './documentFilter';
import { ClassLines, UnclaimedLine } from './facts';

/** The first step of a new issue: selects the class. */
export function IssueManagementAdd({ navigation, params }: ScreenProps<'IssueManagementAdd'>) {
  const classes = useFilteredList<InventoryClass, Query>({
    first: { teacherId: getJXCUserId() },
    load: classPage,
    keyOf: ({ classId }) => classId,
  });
  // The next screen gets this function instead of params.callback. When it is called, the screen
  // that opened this one is told first, and then navigation goes back from the class selection.
  const callback = () => {
    params.callback();
    navigation.goBack();
  };
  return (
    <InventoryList title="领用管理-按班级" list={classes} {...classFilter}>
      {(row) => (
        <LinesCard>
          <ClassLines of={row} />
          <UnclaimedLine of={row} />
          <CardFoot
            beside={
              <FactLine
                label="对应资料包: "
                value={row.coursePackages?.map((each) => each.coursePackageName).join(', ')}
                lines={3}
              />
            }
          >
            <PillButton
              title="领用"
              about={row.teachClassName}
              onPress={() => navigation.navigate('IssueManagementAddSelect', { dataSource: row, callback })}
            />
          </CardFoot>
        </LinesCard>
      )}
    </InventoryList>
  );
}
