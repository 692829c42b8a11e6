/*
 * Checks that entered text becomes the right quantity, that a stored document survives the trip
 * through valuesOf and orderToSave, and that missingIn reports the first gap in a fixed order. No
 * screen is rendered, so form values alone must carry what a save needs.
 */
import { missingIn, orderToSave, quantityOf, valuesOf } from './outbound';

test.each([
  ['', 1],
  ['kg', 1],
  ['2.5', 2],
  [' 3kg', 3],
  ['0', 0],
  ['-2', -2],
  ['２５', 25],
  ['25,000', 25000],
  ['1，200', 1200],
])('the quantity "%s" is sent as %d', (text, number) => {
  expect(quantityOf(text)).toBe(number);
});

const item = { productId: 7, productCode: 'JC-1', productSource: 0 };
const head = { id: 1, targetId: 't', warehouseDateStr: '2026-03-05', whId: 0, teacherId: 'u1', userId: 'u2' };
/**
 * Both lines hold the same product, with quantities 2 and 5, so merging lines by product would
 * break the round trip.
 */
const lines = [2, 5].map((productNum) => ({ ...item, productNum }));
const stored = {
  ...head,
  orderType: 23,
  whName: '总仓',
  teacherName: '陈',
  userName: '马',
  warehouseOrderDetailProductVoList: lines,
};

test('a stored document goes back as it came, with one item on two lines too', () => {
  expect(orderToSave(valuesOf(stored), 1, stored)).toEqual({
    ...head,
    warehouseType: 2,
    auditState: 1,
    orderType: '23',
    warehouseOrderDetailProductRoList: lines,
  });
});

// An orderType of 99 counts as chosen only when the document brings its own label.
test.each([
  [{}, undefined],
  [{ whName: undefined, userName: undefined }, '请选择仓库'],
  [{ orderType: 99 }, '请选择出库方式'],
  [{ orderType: 99, orderTypeLabel: '调拨出库' }, undefined],
  [{ teacherId: undefined }, '请选择领用人'],
  [{ userId: undefined }, '请选择库管员'],
  [{ warehouseOrderDetailProductVoList: [] }, '请选择物品'],
])('with %j the form says %s', (changes, text) => {
  expect(missingIn(valuesOf({ ...stored, ...changes }))?.[1]).toBe(text);
});
