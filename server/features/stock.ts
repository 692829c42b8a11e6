/*
 * Handles the stock of an organisation's warehouses and the documents by which goods leave them.
 * An outbound document starts as a draft or is approved at once; saveOutbound serves both adding
 * and editing, and takes the goods out of stock only on approval. After that the document can be
 * neither edited nor deleted. The lists join warehouses, products, people and quantities when they
 * are asked for, so outbounds itself holds only ids and numbers for them.
 */
import type { Context } from 'hono';
import type { Wire } from '@/core/types';
import { staffOf, type User, users } from '../data/people';
import { products, stock, stockOf, takeOut, warehouses } from '../data/stock';
import { between, day, fits, guid, matching, type Operations, records, refuse, table } from '../kit';

export const lastOfPath = (request: Context) => request.req.path.split('/').pop();

/** Such as "QTCK20261226003": the type, the day and a running number. */
export const documentNumber = (kind: string, date: string, count: number) =>
  `${kind}${date.replaceAll('-', '')}${String(count).padStart(3, '0')}`;

/** The principal and the storekeeper. */
export const mayAudit = (user: User) => [5, 2].includes(user.user_type);

const warehousesOf = (me: User) => warehouses.rows.filter((each) => each.organization_id === me.organization_id);

interface Outbound {
  id: string;
  targetId: string;
  orderId: string;
  warehouseDateStr: string;
  whId: string;
  orderType: string;
  /**
   * 0 is a draft, and any other value counts as approved. Editing, deleting and the label in
   * outboundRow all depend on it.
   */
  auditState: number;
  teacherId: string;
  userId: string;
  remark?: string;
  lines: { productId: string; productNum: number }[];
}

const KINDS: Record<string, string> = { 20: '采购退回出库', 21: '其他出库', 22: '盘亏出库', 23: '领用出库' };
/**
 * Read by position together with the list of order types in outbounds, so both need the same
 * length. The number of remarks also sets how many sample documents a warehouse gets.
 */
const REMARKS = ['公开课样书', '', '月末盘点短少', '印刷有误，退回总部', '社区招生活动', ''];

const outbounds = table<Outbound>('id', () =>
  warehouses.rows
    .filter(({ whName }) => whName === '教材总仓')
    .flatMap(({ id: whId, organization_id }) => {
      const staff = staffOf(organization_id);
      // The keeper is the first person whose position contains 库, or else the first of the staff.
      // With no staff there is no keeper and the list below is empty, so the remainder by
      // staff.length is taken only when somebody exists.
      const keeper = staff.find((user) => user.position.includes('库')) ?? staff[0];
      // For index 2 the date is day(-9), the type is 22 and the state is 1, with the third and
      // fourth products in quantities of 2 and 3. Index 0 and 1 stay drafts.
      return (keeper ? REMARKS : []).map((remark, index) => ({
        id: guid(`outbound/${whId}/${index}`),
        targetId: organization_id,
        orderId: documentNumber('QTCK', day(-1 - index * 4), 1),
        warehouseDateStr: day(-1 - index * 4),
        whId,
        orderType: ['23', '23', '22', '20', '21', '23'][index],
        auditState: index < 2 ? 0 : 1,
        teacherId: staff[index % staff.length].uid,
        userId: keeper.uid,
        remark,
        lines: products.rows.slice(index, index + 2).map(({ productId }, at) => ({ productId, productNum: 2 + at })),
      }));
    }),
);

/**
 * The lines are left out of the row and only their total goes into warehouseNum: quantities of 2
 * and 3 give 5. The detail operation adds the lines again under its own name.
 */
const outboundRow = ({ lines, ...order }: Outbound) => ({
  ...order,
  whName: warehouses.get(order.whId)?.whName,
  orderTypeLabel: KINDS[order.orderType],
  auditStateLabel: order.auditState ? '已审核' : '暂存',
  teacherName: users.get(order.teacherId)?.realname,
  userName: users.get(order.userId)?.realname,
  warehouseNum: lines.reduce((sum, line) => sum + line.productNum, 0),
});

/** A draft doesn't change the stock: the goods leave when it is approved. */
function saveOutbound(sent: Wire, me: User) {
  // Both fields are split off so that the spread of order doesn't store them under the names used
  // by the form.
  const { warehouseOrderDetailProductRoList: lines, warehouseType: _, ...order } = sent;
  const stored = outbounds.get(order.id);
  // An id that is not found gives undefined, which also differs from 0, so unknown documents are
  // refused together with approved ones. A form without an id passes as a new document.
  if (order.id && stored?.auditState !== 0) return refuse('该单据已审核或已被删除，不能修改');
  if (lines.some((line: Wire) => line.productNum <= 0)) return refuse('出库数量必须大于0');
  if (order.auditState && !mayAudit(me)) return refuse('没有审核权限');
  // This comes after the other checks because it changes the stock. For a draft the && stops at
  // the 0 and takeOut isn't called. A text in return is the reason for a refusal, and the document
  // is then not saved.
  const short = order.auditState && takeOut(lines.map((line: Wire) => ({ ...line, whId: order.whId })));
  if (short) return refuse(short);
  // An edited document keeps its number. Since orderId stands after the spread of order in the
  // save, a number sent by the form can't replace it.
  const orderId = stored?.orderId ?? documentNumber('QTCK', day(), outbounds.rows.length + 1);
  return outbounds.save({ targetId: me.organization_id, ...order, orderId, lines }).id;
}

function itemRows(body: Wire, me: User) {
  const places = warehousesOf(me).filter(({ id }) => fits(id, body.whId));
  // "All items" also lists items that the warehouse has never had.
  const everything = Number(body.resourceType) === 2;
  // A product yields one row for each matching warehouse, so the row id combines both ids. With
  // two warehouses and everything set, each product appears twice, each time with that warehouse's
  // own quantity.
  const rows = products.rows
    .filter((item) => fits(item.productSource, body.productSource ?? body.productType))
    .filter((item) => item.categoryId.startsWith(body.categoryId ?? ''))
    .flatMap((item) =>
      places
        .filter(({ id }) => everything || stock.rows.some((row) => row.whId === id && row.productId === item.productId))
        .map(({ id, whName }) => ({
          ...item,
          id: `${id}/${item.productId}`,
          whName,
          stockNum: stockOf(id, item.productId),
        })),
    );
  return records(matching(matching(rows, body.productName, 'productName'), body.productCode, 'productCode'), body);
}

export const inventory: Operations = {
  '/inventory/warehouse_info/list': (_body, me) => warehousesOf(me),
  '/inventory/product_stock/list': itemRows,
  '/inventory/product/get_league_product_sku_page_list': itemRows,
  '/inventory/warehouse_order/get_warehouse_order_page_list': (body, me) => {
    // A document belongs to the organisation that owns its warehouse; targetId isn't consulted.
    // All five fields and the date range must fit at once.
    const rows = outbounds.rows.filter(
      (order) =>
        warehouses.get(order.whId)?.organization_id === me.organization_id &&
        (['orderType', 'teacherId', 'userId', 'whId', 'auditState'] as const).every((key) =>
          fits(order[key], body[key]),
        ) &&
        between(order.warehouseDateStr, body.warehouseDateStrStart, body.warehouseDateStrEnd),
    );
    return records(matching(rows, body.orderId, 'orderId').map(outboundRow), body);
  },
  '/inventory/warehouse_order/get_warehouse_order_detail/*': (_body, _me, request) => {
    const order = outbounds.get(lastOfPath(request));
    if (!order) return refuse('该单据已被删除');
    // The line is spread after the product, so its own fields win where names coincide, and a
    // product that is no longer found still leaves the id and quantity.
    const lines = order.lines.map((line) => ({ ...products.get(line.productId), ...line }));
    return { ...outboundRow(order), warehouseOrderDetailProductVoList: lines };
  },
  '/inventory/warehouse_order/add_warehouse_order': saveOutbound,
  '/inventory/warehouse_order/edit_warehouse_order': saveOutbound,
  '/inventory/warehouse_order/delete_warehouse_order/*': (_body, _me, request) => {
    const id = lastOfPath(request);
    return outbounds.get(id)?.auditState ? refuse('该单据已审核，不能删除') : outbounds.remove(id);
  },
};
