/*
 * Describes the six sales reports as data, so that the same components can show them all: what to
 * load, which filters to offer, and which fields become the heading, cells and totals. Fields of
 * cells and totals are plain strings that the compiler doesn't check; `cellText` shows an unknown
 * one as an empty text.
 */
import type { Wire } from '@/core/types';
import {
  areaOrderList,
  companyOrderList,
  courseOrderList,
  productOrderList,
  provinceOrderList,
  schoolOrderList,
} from './operations';
import type { SalesSwitch } from './SalesFilterDrawer';

/** Several fields are shown with "/" between them. */
export type Cell = [label: string, ...fields: string[]];
/**
 * The totals panel uses the label as a React key, so it must be unique within a report. The unit
 * directly follows the value.
 */
export type Total = [label: string, field: string, unit?: '元'];

/** How the six tables of sales figures differ. */
export interface Report {
  title: string;
  list: typeof schoolOrderList;
  /** The field with a card's title. */
  heading: string;
  /** Shows the item's type after the title. */
  badge?: boolean;
  /** In the order in which the drawer shows them. */
  filters: SalesSwitch[];
  /**
   * Cards deal these out to two columns in turn: the first, third and fifth go to the left, the
   * others to the right. Inserting one moves all later cells to the other side.
   */
  cells: Cell[];
  totals: Total[];
}

/** Values are shown as the server sends them; a missing one is empty. */
export const cellText = (record: Wire, fields: string[]) => fields.map((field) => record[field] ?? '').join('/');

/**
 * Counts of 3 and 5 appear as "3/5". A count of 0 is still shown, as only null and undefined
 * become empty: without the first field the text is "/5".
 */
const orders: Cell = ['支付/订单数', 'payOrderCount', 'orderCount'];
const sold: Cell = ['销售金额', 'saleAmt'];
const shares: Cell[] = [
  ['支付金额', 'payAmt'],
  ['总部金额', 'compAmt'],
  ['服务费', 'leagueAmt'],
  ['退费金额', 'returnAmt'],
];

const schoolTotals: Total[] = [
  ['订购盟校家数', 'leagueCount'],
  ['退货盟校家数', 'returnLeagueCount'],
];
const soldTotal: Total = ['销售金额', 'saleAmtCount', '元'];
/**
 * The counterparts of `shares` in the totals record, where the field names end in `Count` although
 * the values are amounts in yuan.
 */
const shareTotals: Total[] = [
  ['支付金额', 'payAmtCount', '元'],
  ['总部金额', 'compAmtCount', '元'],
  ['服务费金额', 'leagueAmtCount', '元'],
  ['退货金额', 'returnAmtCount', '元'],
];

/**
 * Spread into the reports by province and by area, which differ only in title, list, heading and
 * filter. Both refer to the same arrays, so changing one in place would change both reports.
 */
const ofRegions = { cells: [orders, sold, ...shares], totals: [...schoolTotals, soldTotal, ...shareTotals] };

/**
 * `satisfies` checks each entry against `Report` but keeps the exact keys: `reports.ByCourse` is
 * known to exist, and a misspelled report name doesn't compile.
 */
export const reports = {
  SchoolOrder: {
    title: '盟校订购统计',
    list: schoolOrderList,
    heading: 'leagueName',
    filters: ['AreaID', 'SchoolName', 'SchoolID', 'MasterName', 'MasterPhone'],
    cells: [orders, ['订单金额', 'orderAmt'], ...shares],
    totals: [...schoolTotals, ['订单金额', 'orderAmtCount', '元'], ...shareTotals],
  },
  ByProduct: {
    title: '商品销售统计',
    list: productOrderList,
    heading: 'itemName',
    badge: true,
    filters: ['ItemType', 'ProductName'],
    cells: [['销售数量', 'saleCount'], sold, ['服务费金额', 'leagueAmt'], ['总部金额', 'compAmt']],
    totals: [
      ['销售数量', 'saleCount'],
      soldTotal,
      ['服务费金额', 'leagueAmtCount', '元'],
      ['总部金额', 'compAmtCount', '元'],
    ],
  },
  ByProvince: {
    title: '按省销售统计',
    list: provinceOrderList,
    heading: 'provinceName',
    filters: ['ProvinceName'],
    ...ofRegions,
  },
  ByArea: { title: '按片区销售统计', list: areaOrderList, heading: 'areaName', filters: ['AreaID'], ...ofRegions },
  BySaleCompany: {
    title: '按销售公司统计',
    list: companyOrderList,
    heading: 'compName',
    filters: ['CompanyID'],
    cells: [
      ['销售SKU数量', 'skuCount'],
      ['结算金额', 'amt'],
    ],
    totals: [
      ['销售SKU数量', 'saleCount'],
      ['结算金额', 'amtCount', '元'],
    ],
  },
  ByCourse: {
    title: '按课程销售统计',
    list: courseOrderList,
    heading: 'courseName',
    filters: ['CourseID'],
    cells: [['销售商品数', 'itemCount'], sold, ...shares],
    totals: [['销售商品数', 'itemCount'], soldTotal, ...shareTotals],
  },
} satisfies Record<string, Report>;
