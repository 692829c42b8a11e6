import { call, operation } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';

/** Days are "YYYY-MM-DD". */
export interface DateRange {
  startDate: string;
  endDate: string;
}

/** What the drawer sets. 0 is "全部"; a field that was never set is not sent. */
export interface SalesFilter {
  areaId?: string | number;
  itemTypeId?: string | number;
  courseId?: string | number;
  compId?: string | number;
  leagueName?: string;
  leagueId?: string;
  presidentName?: string;
  presidentPhone?: string;
  itemName?: string;
  proviceName?: string;
}

export interface SalesQuery extends DateRange, SalesFilter {
  PageIndex: number;
  PageSize: number;
}

export interface TrendQuery extends DateRange {
  PageIndex: 1;
  PageSize: number;
  /** 1 by day, 2 by week, 3 by month. */
  dateType: number;
  itemIndex: 1;
}

const report = (path: string) => operation({ path, body: (query: SalesQuery) => query });

export const schoolOrderList = report('TJReport/GetSaleInfo');
export const productOrderList = report('TJReport/GetItemSaleInfo');
export const provinceOrderList = report('TJReport/GetProviceInfo');
export const areaOrderList = report('TJReport/GetAreaInfo');
export const companyOrderList = report('TJReport/GetSaleCompInfo');
export const courseOrderList = report('TJReport/GetCourseSaleInfo');
export const dictionaryData = operation({ path: 'TJReport/GetMenuSearchInfo' });
export const trendAnalysis = operation({ path: 'TJReport/GetSaleAmountInfo', body: (query: TrendQuery) => query });

/** Figures count only when the server says that it made them: a missing address must not read as "nothing was sold". */
export async function callReport(request: ReturnType<typeof dictionaryData>): Promise<Outcome> {
  const reply = await call(request);
  if (!reply.ok || reply.data?.result === true) return reply;
  return { ...reply, ok: false, message: reply.data?.message || QKI18n.get('NetRequestFailed') };
}
