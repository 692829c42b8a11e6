import Big from 'big.js';
import { addMonths, serverDate } from '@/core/utils/dates';
import { newestDay } from '@/core/utils/periods';
import type { TrendQuery } from './operations';

export const TREND_PERIODS = [
  { label: '按日', dateType: 1, months: 1, PageSize: 182 },
  { label: '按周', dateType: 2, months: 12, PageSize: 52 },
  { label: '按月', dateType: 3, months: 36, PageSize: 36 },
];

export function trendQuery(tab: number, endDate = newestDay()): TrendQuery {
  const { dateType, months, PageSize } = TREND_PERIODS[tab];
  return { PageIndex: 1, PageSize, dateType, startDate: addMonths(endDate, -months), endDate, itemIndex: 1 };
}

export const AMOUNTS = [
  { field: 'saleAmt', name: '销售金额' },
  { field: 'compAmt', name: '总部金额' },
  { field: 'leagueAmt', name: '服务费' },
  { field: 'returnAmt', name: '退费金额' },
] as const;

export type SalesTrendRow = { day?: string; year?: number; week?: number; month?: number } & {
  [Field in (typeof AMOUNTS)[number]['field']]?: number | string;
};

export interface TrendPoint {
  ticket: string;
  /** In units of 10,000 yuan, in the order of `AMOUNTS`. */
  amounts: string[];
}

/** Calculated as decimals: with binary floating point, 10,050 yuan would be rounded down to 1.00. */
export const inTenThousands = (yuan?: number | string) =>
  new Big(Number(yuan) || 0).div(10_000).round(2, Big.roundHalfUp).toFixed(2);

/** The table keeps the server's order, while a line chart by day must be sorted by date. */
export function trendOf(rows: SalesTrendRow[], dateType: number) {
  const table = rows.map((row): TrendPoint => {
    const ticket =
      dateType === 1 ? row.day : dateType === 2 ? `${row.year}年${row.week}周` : `${row.year}年${row.month}月`;
    return { ticket: ticket ?? '', amounts: AMOUNTS.map(({ field }) => inTenThousands(row[field])) };
  });
  const time = ({ ticket }: TrendPoint) => serverDate(ticket)?.getTime() ?? 0;
  return { table, points: dateType === 1 ? [...table].sort((a, b) => time(a) - time(b)) : table };
}
