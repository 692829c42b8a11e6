/*
 * Shows one application as a card in a list: the head with type, status and date, and below it the
 * facts that matter for its type. The caller chooses which of the two people involved are named.
 */
import { FactLine, ItemCard } from '@/common/controls';
import type { Application } from '@/core/store/ex';
import { RequestHead } from '../parts';
import { applyStatus, leaveName, typeName } from './codes';

interface Props {
  application: Application;
  showApplicant?: boolean;
  showApprover?: boolean;
  unread?: boolean;
  onPress: () => void;
}

/**
 * The type picks the lines: 1 reads Leave, 2 Loan and 3 Other. All three sets are built before one
 * is picked, so the parts need optional access. An unknown type gives an empty list.
 */
function linesOf(application: Application): [label: string, value?: string][] {
  const { ApplyType, Leave, Loan, Other } = application;
  const lines: Record<number, [string, string?][]> = {
    1: [
      ['请假类型：', leaveName(application)],
      ['开始时间：', Leave?.StartDate],
      ['截止时间：', Leave?.EndDate],
    ],
    2: [
      ['借款事由：', Loan?.Purpose],
      ['申请详情：', Loan?.DetailInfo],
    ],
    3: [['申请事项：', Other?.DetailInfo]],
  };
  return lines[ApplyType] ?? [];
}

export function ApplicationCard({ application, showApplicant, showApprover, unread, onPress }: Props) {
  const { ApplyType, ApplyStatus, ApplyUser, ExamineUser, CreatedDate } = application;
  const lines = linesOf(application);
  // Only used if the type has lines; otherwise the card gets no body, and the approver isn't shown
  // either.
  const body = () => (
    <>
      {showApprover && <FactLine label="审批人：" value={ExamineUser?.realname} />}
      {lines.map(([label, value]) => (
        <FactLine key={label} label={label} value={value} lines={2} />
      ))}
    </>
  );
  return (
    <ItemCard
      onTouch={onPress}
      renderHeader={() => (
        <RequestHead
          title={`${typeName(ApplyType)}申请`}
          status={applyStatus[ApplyStatus]}
          date={CreatedDate}
          dot={unread}
          {...(showApplicant && {
            detail: ApplyUser?.realname,
            person: { name: ApplyUser?.realname, picture: ApplyUser?.icon },
          })}
        />
      )}
      renderBody={lines.length > 0 ? body : undefined}
    />
  );
}
