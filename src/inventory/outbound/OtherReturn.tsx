/*
 * Lists the other outbound documents and is the starting point for adding, editing and deleting
 * them. The form screens receive callbacks from here, through which they trigger a reload of this
 * list after a save. Only documents with audit state 0 get the edit and delete buttons.
 */
import { FactLine, PillButton } from '@/common/controls';
import { isSure, send, toastSuccess } from '@/common/dialog';
import { type FilterCondition, useFilteredList, useWarehouses } from '@/common/filter';
import { useSingleFlight } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { sameValue } from '@/core/utils/values';
import { useOpenDocument } from '../hooks';
import { CardFoot, Heading, InventoryList, LinesCard, SideBySide } from '../InventoryList';
import { outboundDelete, outboundDetail, outboundPage, type Query, type WarehouseOrder } from '../operations';

/**
 * The filter names don't match the query names one to one: jxcOROrderType supplies the audit
 * state, while the order type comes from jxcORReturnType.
 */
const outboundQuery = (filter: FilterCondition) => ({
  orderType: filter.jxcORReturnType?.value,
  orderId: filter.jxcORNum,
  teacherId: filter.jxcORTeacherId?.value,
  userId: filter.jxcORUserId?.value,
  whId: filter.jxcORWh?.value,
  auditState: filter.jxcOROrderType?.value,
  warehouseDateStrStart: filter.jxcORBeginDate,
  warehouseDateStrEnd: filter.jxcOREndDate,
});

/** Documents for goods that left a warehouse for any reason except an issue to a class. */
export function OtherReturn({ navigation }: ScreenProps<'OtherReturn'>) {
  const jxcStoreList = useWarehouses();
  const orders = useFilteredList<WarehouseOrder, Query>({
    first: { warehouseType: 2 },
    load: outboundPage,
    keyOf: ({ id }) => id,
  });
  // Builds what a form screen needs to report back. A confirmed save shows the given message and
  // reloads; an unsure outcome only reloads, so the list shows what the server really has without
  // claiming success.
  const reports = (done: string) => ({
    callback: () => {
      toastSuccess(done);
      orders.reload();
    },
    unsure: orders.reload,
  });
  // The form needs the item lines, which a list row lacks, so the detail is fetched by id first
  // and that reply is what the edit screen receives.
  const edit = useOpenDocument(outboundDetail, (dataSource) =>
    navigation.navigate('OtherReturnManagementEdit', { dataSource, ...reports('编辑成功') }),
  );
  // Covers the question as well as the request, so the single flight lasts from the first press
  // until the list has been reloaded.
  const [remove] = useSingleFlight(async ({ id }: WarehouseOrder) => {
    const question = { title: '是否删除此订单?', message: '点击确认删除此订单!否则点击取消！', destructive: true };
    // Declining ends here, before outboundDelete is called and a request is created.
    if (!(await isSure(question))) return;
    const { ok, unanswered } = await send(outboundDelete(id), { done: '删除成功' });
    // An unanswered request may still have deleted the document, so the list is reloaded then too.
    // After a clear refusal nothing has changed and the rows stay as they are.
    if (ok || unanswered) await orders.reload();
  });

  return (
    <InventoryList
      title="其他出库"
      list={orders}
      onAdd={() => navigation.navigate('OtherReturnManagementAdd', reports('新增成功'))}
      filter={{
        jxcStoreList,
        is_filter_jxc_or_num: true,
        is_filter_jxc_or_userid: true,
        is_filter_jxc_or_returntype: true,
        is_filter_jxc_or_ordertype: true,
        is_filter_jxc_or_teacherid: true,
        is_filter_jxc_or_store: true,
        is_filter_jxc_or_date: true,
      }}
      queryOf={outboundQuery}
    >
      {(order) => (
        <LinesCard>
          <SideBySide>
            <FactLine label={order.warehouseDateStr ?? ''} />
            <FactLine label={order.whName ?? ''} lines={1} />
          </SideBySide>
          <Heading text={`单号：${order.orderId ?? ''}`} />
          <FactLine label="出库方式：" value={order.orderTypeLabel} lines={1} />
          <SideBySide>
            <FactLine label="数量：" value={order.warehouseNum} />
            <FactLine label="库管：" value={order.userName} lines={1} />
          </SideBySide>
          <SideBySide>
            <FactLine label="领用人：" value={order.teacherName} lines={1} />
            <FactLine label="单据状态：" value={order.auditStateLabel} lines={1} />
          </SideBySide>
          <FactLine label="备注：" value={order.remark} />
          {sameValue(order.auditState, 0) && (
            <CardFoot>
              <PillButton title="编辑" about={order.orderId} onPress={() => edit(order.id)} />
              <PillButton title="删除" about={order.orderId} quiet onPress={() => remove(order)} />
            </CardFoot>
          )}
        </LinesCard>
      )}
    </InventoryList>
  );
}
