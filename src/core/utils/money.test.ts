/*
 * Checks exact decimal arithmetic and amounts written in Chinese capitals.
 */
import { accAdd, accMul, convertCurrency, getArraySum } from './money';

// Decimals after the second are cut, not rounded: 1.999 ends in 玖分. Text that isn't a plain amount
// gives 数据非法, but empty text gives nothing.
test.each([
  ['1234.56', '壹仟贰佰叁拾肆元伍角陆分'],
  [10, '壹拾元整'],
  ['110', '壹佰壹拾元整'],
  ['1010', '壹仟零拾元整'],
  ['1110110', '壹佰壹拾壹万零壹佰壹拾元整'],
  ['100000000', '壹亿元整'],
  ['1.5', '壹元伍角整'],
  ['1.05', '壹元零伍分'],
  [0.5, '伍角整'],
  ['0.05', '伍分'],
  ['1.999', '壹元玖角玖分'],
  ['999999999999.99', '玖仟玖佰玖拾玖亿玖仟玖佰玖拾玖万玖仟玖佰玖拾玖元玖角玖分'],
  ['0.00', '零元整'],
  [0, '零元整'],
  ['', ''],
  ['12.', '数据非法'],
  ['-1', '数据非法'],
  ['1,000', '数据非法'],
])('%p yuan in capitals: %s', (amount, capitals) => {
  expect(convertCurrency(amount)).toBe(capitals);
});

// The sum keeps the longer operand's decimals, hence "3.50"; empty counts as 0.
test.each([
  ['1.50', 2, '3.50'],
  [0.1, 0.2, '0.3'],
  [2.5, 1.25, '3.75'],
  [1, 2, '3'],
  ['', '1.5', '1.5'],
  ['1.', 1, '2'],
  ['-', 1, 'NaN'],
])('%p + %p = %s', (a, b, sum) => {
  expect(accAdd(a, b)).toBe(sum);
});

test.each([
  [0.1, 3, 0.3],
  [1.25, 100, 125],
  ['19.9', '0.57', 11.343],
  [3, '', 0],
  [3, '-', Number.NaN],
])('%p x %p = %d', (a, b, product) => {
  expect(accMul(a, b)).toBe(product);
});

// Plain floating-point addition would give 0.7000000000000001.
test('a list is summed exactly', () => {
  expect(getArraySum([0.1, 0.2, 0.4])).toBe(0.7);
  expect(getArraySum([])).toBe(0);
  expect(getArraySum(undefined)).toBe(0);
});
