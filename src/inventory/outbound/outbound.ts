import { outboundWays } from '@/common/filter';
import type { PickerOption } from '@/common/form';
import type { Problem } from '@/common/form/useForm';
import { plainNumber } from '@/core/entered';
import { dayText, serverDate } from '@/core/utils/dates';
import { guid, sameValue } from '@/core/utils/values';
import { storedChoice } from '../hooks';
import type { Item, WarehouseOrder } from '../operations';

export interface Line {
  /** Identifies the line, because a document may contain the same item twice. */
  key: string;
  item: Item;
  /** The text in the field. */
  quantity: string;
}

export interface OutboundValues {
  /** "yyyy-MM-dd". */
  warehouseDate: string;
  whId?: PickerOption;
  orderType?: PickerOption;
  /** The person who gets the goods. */
  teacherId?: PickerOption;
  /** The storekeeper. */
  userId?: PickerOption;
  remark?: string;
  lines: Line[];
}

/** The default type: goods issued to a member of staff. */
const USUAL_KIND = '23';

export const lineOf = (item: Item, quantity = '1'): Line => ({ key: guid(), item, quantity });

/** The initial values of the form. Without a document, it creates a new one. */
export const valuesOf = (order?: WarehouseOrder): OutboundValues => ({
  warehouseDate: dayText(serverDate(order?.warehouseDateStr) ?? new Date()),
  whId: storedChoice(order?.whName, order?.whId),
  orderType:
    outboundWays.find(({ value }) => sameValue(value, order ? order.orderType : USUAL_KIND)) ??
    storedChoice(order?.orderTypeLabel, order?.orderType),
  teacherId: storedChoice(order?.teacherName, order?.teacherId),
  userId: storedChoice(order?.userName, order?.userId),
  remark: order?.remark,
  lines: (order?.warehouseOrderDetailProductVoList ?? []).map((item) => lineOf(item, String(item.productNum ?? ''))),
});

export function missingIn(values: OutboundValues): Problem<OutboundValues> | undefined {
  if (!values.whId) return ['whId', '请选择仓库'];
  if (!values.orderType) return ['orderType', '请选择出库方式'];
  if (!values.teacherId) return ['teacherId', '请选择领用人'];
  if (!values.userId) return ['userId', '请选择库管员'];
  return values.lines.length ? undefined : ['lines', '请选择物品'];
}

/** The whole number at the start of the text, or 1. The server checks whether it is valid. */
export function quantityOf(text: string) {
  const number = Number.parseInt(plainNumber(text), 10);
  return Number.isNaN(number) ? 1 : number;
}

export const orderToSave = (values: OutboundValues, auditState: 0 | 1, stored?: WarehouseOrder) => ({
  id: stored?.id,
  targetId: stored?.targetId,
  warehouseType: 2,
  auditState,
  warehouseDateStr: values.warehouseDate,
  whId: values.whId?.value,
  orderType: values.orderType?.value,
  userId: values.userId?.value,
  teacherId: values.teacherId?.value,
  remark: values.remark,
  warehouseOrderDetailProductRoList: values.lines.map(({ item, quantity }) => ({
    productId: item.productId,
    productNum: quantityOf(quantity),
    productSource: item.productSource,
    productCode: item.productCode,
  })),
});
