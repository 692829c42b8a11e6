import { FactLine, ItemCard } from '@/common/controls';
import type { Status } from '@/common/record';
import { RequestHead } from '../parts';
import { isHtmlFlow, itemsOf, shownValue, valuesOf } from './formItems';
import { currentApprover } from './signing';
import type { FlowRow } from './types';

const looks: Record<string, Status['look']> = {
  待审批: 'warning',
  审批中: 'warning',
  已审批: 'success',
  已完成: 'success',
  已退回: 'danger',
};

/** The server sends the state as a text. An unknown one gets no tag. */
export const flowStatus = (text = ''): Status | undefined => looks[text] && { text, look: looks[text] };

interface Props {
  row: FlowRow;
  /** The user is the applicant, not an approver. */
  own?: boolean;
  onPress: () => void;
}

export function FlowCard({ row: { flowInfo, ApproveStatus, ApplyDate, icon }, own, onPress }: Props) {
  const status = flowStatus(ApproveStatus);
  const reason = valuesOf(itemsOf(flowInfo))[flowInfo.FlowColumnContent ?? ''];
  return (
    <ItemCard
      onTouch={onPress}
      renderHeader={() => (
        <RequestHead
          person={{ name: flowInfo.applicant, picture: own ? flowInfo.icon : icon }}
          title={flowInfo.FlowName}
          status={status}
          date={ApplyDate}
          dot={!own && status?.look === 'warning'}
        />
      )}
      renderBody={() => (
        <>
          {own ? (
            <FactLine label="审批人：" value={currentApprover(flowInfo)} />
          ) : (
            <FactLine label="申请人：" value={flowInfo.applicant} />
          )}
          {isHtmlFlow(flowInfo) ? (
            <FactLine label="点击查看流程详情" />
          ) : (
            <FactLine label="申请事由：" value={shownValue(reason)} lines={1} />
          )}
          <FactLine label="申请时间：" value={flowInfo.ApplyDate} />
        </>
      )}
    />
  );
}
