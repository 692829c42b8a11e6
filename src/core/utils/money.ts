import Big from 'big.js';

type Amount = number | string | null | undefined;

/** The exact value of an amount as typed or sent. 0 if it is empty, undefined if it isn't a number. */
function exact(amount: Amount): Big | undefined {
  try {
    return new Big(String(amount ?? '').trim() || 0);
  } catch {
    return undefined;
  }
}

const decimals = (amount: Amount) =>
  String(amount ?? '')
    .trim()
    .split('.')[1]?.length ?? 0;

/** Whether it reads as an amount for everybody: "25,000", "1e3", "007" and "5." don't. */
export const isPlainDecimal = (value: unknown) => /^(0|[1-9]\d*)(\.\d+)?$/.test(String(value));

/** The exact sum as text, with as many decimals as the longer of the two: "1.50" and 2 give "3.50". */
export const accAdd = (a: Amount, b: Amount): string => {
  const [x, y] = [exact(a), exact(b)];
  return x && y ? x.plus(y).toFixed(Math.max(decimals(a), decimals(b))) : 'NaN';
};

/** The exact product. */
export const accMul = (a: Amount, b: Amount): number => {
  const [x, y] = [exact(a), exact(b)];
  return x && y ? x.times(y).toNumber() : Number.NaN;
};

/** The exact sum of a list of numbers; 0 if it isn't a list. */
export const getArraySum = (list: readonly Amount[] | null | undefined): number =>
  Array.isArray(list) ? list.reduce<number>((sum, amount) => Number(accAdd(sum, amount)), 0) : 0;

const DIGITS = '零壹贰叁肆伍陆柒捌玖';
const UNITS = '仟佰拾亿仟佰拾万仟佰拾元角分';

// In this order: each step relies on the ones before.
const SHORTER: [RegExp, string][] = [
  [/零[仟佰拾角]/g, '零'],
  [/零+/g, '零'],
  [/零([万亿元])/g, '$1'],
  [/亿万/g, '亿'],
  [/壹拾/g, '拾'],
  [/^元零?|零分/g, ''],
  [/([元角])$/, '$1整'],
  [/^拾/, '壹拾'],
  [/佰拾/g, '佰壹拾'],
];

/** An amount of yuan in Chinese capital numerals: 1234.56 gives 壹仟贰佰叁拾肆元伍角陆分. Decimals after the second drop. */
export function convertCurrency(amount: number | string | null | undefined): string {
  const text = String(amount ?? '');
  if (!text) return '';
  const parts = /^(0|[1-9]\d{0,11})(?:\.(\d+))?$/.exec(text);
  if (!parts) return '数据非法';
  const digits = parts[1] + (parts[2] ?? '').padEnd(2, '0').slice(0, 2);
  if (!Number(digits)) return '零元整';
  const written = [...digits]
    .map((digit, i) => DIGITS[Number(digit)] + UNITS[UNITS.length - digits.length + i])
    .join('');
  return SHORTER.reduce((result, [long, short]) => result.replace(long, short), written);
}
