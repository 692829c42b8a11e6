/*
 * Declares the server calls of the sales screens and the shapes of their queries. The `body`
 * functions return the query unchanged, so the property names of these interfaces are also those
 * of the request body.
 */
import { operation } from '@/core/operation';

/** Days are "YYYY-MM-DD". */
export interface DateRange {
  /**
   * `SalesTable` compares the two days as texts, which gives the right order only with padded
   * months and days: "2026-02-28" < "2026-03-01".
   */
  startDate: string;
  endDate: string;
}

/** The values of the drawer. 0 is "全部"; fields that were never set aren't sent. */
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
  /**
   * This spelling goes into the request body, so renaming the field changes what is sent.
   */
  proviceName?: string;
}

export interface SalesQuery extends DateRange, SalesFilter {
  PageIndex: number;
  PageSize: number;
}

export interface TrendQuery extends DateRange {
  /**
   * There is no second page, so `PageSize` must be large enough for the whole period.
   */
  PageIndex: 1;
  PageSize: number;
  /** 1 by day, 2 by week, 3 by month. */
  dateType: number;
  itemIndex: 1;
}

/**
 * One helper gives all six lists the same type, which lets `Report.list` accept each of them as
 * `typeof schoolOrderList`.
 */
const report = (path: string) => operation({ path, body: (query: SalesQuery) => query });

export const schoolOrderList = report('TJReport/GetSaleInfo');
export const productOrderList = report('TJReport/GetItemSaleInfo');
export const provinceOrderList = report('TJReport/GetProviceInfo');
export const areaOrderList = report('TJReport/GetAreaInfo');
export const companyOrderList = report('TJReport/GetSaleCompInfo');
export const courseOrderList = report('TJReport/GetCourseSaleInfo');
export const dictionaryData = operation({ path: 'TJReport/GetMenuSearchInfo' });
export const trendAnalysis = operation({ path: 'TJReport/GetSaleAmountInfo', body: (query: TrendQuery) => query });
