/*
 * Chooses the content of the approval screen by the user, and offers the button for a new flow
 * only together with the flow tabs.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { Page } from '@/common/controls';
import { BarButton, ScreenBar } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import type { RootState } from '@/core/store';
import { isHeadquartersStaff } from '@/core/utils/people';
import { ClassicApprovalHome } from './classic/ClassicApprovalHome';
import { FlowTabs } from './flows/FlowTabs';

/** Headquarters staff get the flows that the server defines, everybody else the three classic applications. */
export function MyapplyHome({ navigation }: ScreenProps<'MyapplyHome'>) {
  const hasFlows = useSelector((state: RootState) => isHeadquartersStaff(state.user.userInfo));
  // Serves as the key of FlowTabs: another number makes React drop the tabs and mount new ones.
  const [sent, setSent] = useState(0);
  // Counts from the current state, so it also works when called after later renders.
  const create = () => navigation.navigate('CreateFlow', { reload: () => setSent((count) => count + 1) });
  return (
    <Page
      bar={
        <ScreenBar title="审批" right={hasFlows && <BarButton title="写流程" icon="icons.add" onPress={create} />} />
      }
    >
      {hasFlows ? <FlowTabs key={sent} /> : <ClassicApprovalHome />}
    </Page>
  );
}
