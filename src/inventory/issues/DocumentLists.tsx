import { FactLine } from '@/common/controls';
import { useFilteredList } from '@/common/filter';
import type { ScreenProps } from '@/common/navigation';
import { Picture, tone } from '@/common/theme';
import { getJXCUserId } from '@/core/config';
import { sameValue } from '@/core/utils/values';
import { useOpenDocument } from '../hooks';
import { Heading, InventoryList, LinesCard, SideBySide } from '../InventoryList';
import { documentPage, issueDetail, type Query, type TeacherOrder } from '../operations';
import { documentFilter } from './documentFilter';

const useDocuments = (kind: Query) =>
  useFilteredList<TeacherOrder, Query>({
    first: { query: '0', ...kind, teacherId: getJXCUserId() },
    load: documentPage,
    keyOf: ({ id }) => id,
  });

interface CardProps {
  order: TeacherOrder;
  /** "领用" or "退领". */
  verb: string;
  onPress?: () => void;
}

const DocumentCard = ({ order, verb, onPress }: CardProps) => (
  <LinesCard onPress={onPress}>
    <SideBySide>
      <Heading text={order.orderId} />
      {onPress && <Picture name="icons.edit" size={18} style={{ tintColor: tone.brand }} />}
    </SideBySide>
    <FactLine label={`${verb}日期：`} value={order.orderTime} />
    <FactLine label={`${verb}资料包：`} value={order.packageNum} />
    <FactLine label="状态：" value={order.auditStateStr} />
  </LinesCard>
);

/** The material issued to classes. */
export function IssueManagement({ navigation }: ScreenProps<'IssueManagement'>) {
  const issues = useDocuments({ type: '0', way: 1 });
  const callback = issues.reload;
  const edit = useOpenDocument(issueDetail, (dataSource) =>
    navigation.navigate('IssueManagementEdit', { dataSource, callback }),
  );
  return (
    <InventoryList
      title="领用管理"
      list={issues}
      {...documentFilter}
      onAdd={() => navigation.navigate('IssueManagementAdd', { callback })}
    >
      {(order) => (
        <DocumentCard
          order={order}
          verb="领用"
          onPress={sameValue(order.auditState, 0) ? () => edit(order.id) : undefined}
        />
      )}
    </InventoryList>
  );
}

/** The material that was returned. */
export function ReturnManagement({ navigation }: ScreenProps<'ReturnManagement'>) {
  const returns = useDocuments({ type: 1 });
  return (
    <InventoryList
      title="领用退回"
      list={returns}
      {...documentFilter}
      onAdd={() => navigation.navigate('ReturnManagementAdd', { callback: returns.reload })}
    >
      {(order) => <DocumentCard order={order} verb="退领" />}
    </InventoryList>
  );
}
