/*
 * Builds the sales reports, which are open to headquarters only, from the orders in a span of
 * days. A report is defined by a head, the fields that name one row. Orders are filtered by asked,
 * grouped by equal heads and turned into figures, then sorted and paged, with totals over the
 * whole selection beside the page. GetSaleAmountInfo takes its own path: it groups by day, week or
 * month and skips the other filters.
 */
import type { Wire } from '@/core/types';
import { courses } from '../data/courses';
import { HEADQUARTERS } from '../data/organisations';
import { AREAS, buyers, COMPANIES, ITEM_TYPES, type Order, ordersBetween } from '../data/sales';
import { groupBy, type Handler, matching, type Operations, ok, page, refuse } from '../kit';

const sum = (orders: Order[], cents: (order: Order) => number) => orders.reduce((all, order) => all + cents(order), 0);
const distinct = (orders: Order[], of: (order: Order) => unknown) => new Set(orders.map(of)).size;

/**
 * Adds up in cents and divides by 100 only in the result. saleAmt includes unpaid orders, the
 * other amounts do not. payAmt splits into compAmt and leagueAmt, and returned orders stay in
 * payAmt besides being shown as returnAmt.
 */
function amounts(orders: Order[]) {
  const paid = orders.filter((order) => order.paid);
  const payCents = sum(paid, (order) => order.cents);
  // Rounding happens per order, not on the sum: two paid orders of 104 cents give 12 + 12 = 24,
  // where 12 percent of 208 would round to 25.
  const feeCents = sum(paid, (order) => Math.round(order.cents * 0.12));
  return {
    saleAmt: sum(orders, (order) => order.cents) / 100,
    payAmt: payCents / 100,
    compAmt: (payCents - feeCents) / 100,
    leagueAmt: feeCents / 100,
    returnAmt: sum(paid, (order) => (order.returned ? order.cents : 0)) / 100,
  };
}

/** All figures that any of the reports shows for a group of orders. */
function figures(orders: Order[]) {
  const money = amounts(orders);
  const pieces = sum(orders, (order) => order.pieces);
  return {
    ...money,
    orderAmt: money.saleAmt,
    amt: money.compAmt,
    orderCount: orders.length,
    payOrderCount: orders.filter((order) => order.paid).length,
    saleCount: pieces,
    skuCount: pieces,
    itemCount: pieces,
  };
}

/**
 * Fields ending in "amt" in any case get the suffix Count, so saleAmt becomes saleAmtCount, while
 * orderCount keeps its name. Buyers are counted once however many orders they have.
 */
function totals(orders: Order[]) {
  const all = Object.entries(figures(orders));
  return {
    ...Object.fromEntries(all.map(([field, value]) => [/amt$/i.test(field) ? `${field}Count` : field, value])),
    leagueCount: distinct(orders, (order) => order.buyer),
    returnLeagueCount: distinct(
      orders.filter((order) => order.paid && order.returned),
      (order) => order.buyer,
    ),
  };
}

/**
 * The serialised head is the group key, so headOf must give its fields in the same order and with
 * equal values for orders that belong together.
 */
const grouped = (orders: Order[], headOf: (order: Order) => object) =>
  groupBy(orders, (order) => JSON.stringify(headOf(order))).map(([, group]) => group);

/**
 * Narrows the buyers field by field, then keeps the orders whose buyer is left. The Set compares
 * objects by identity, so an order must refer to the same buyer object as the buyers list.
 */
function asked(body: Wire) {
  const typed = ['leagueName', 'leagueId', 'presidentName', 'presidentPhone'] as const;
  const schools = new Set(
    typed.reduce(
      (rows, field) => matching(rows, body[field], field),
      matching(buyers, body.proviceName, 'provinceName'),
    ),
  );
  // An empty or missing choice fits anything. Comparing as text lets 3 match '3'.
  const fits = (chosen: unknown, value: unknown) => !chosen || String(chosen) === String(value);
  return ordersBetween(body.startDate, body.endDate).filter(
    ({ buyer, item }) =>
      schools.has(buyer) &&
      fits(body.areaId, buyer.areaId) &&
      fits(body.compId, buyer.compId) &&
      fits(body.itemTypeId, item.itemTypeId) &&
      fits(body.courseId, item.courseid) &&
      item.itemName.includes(body.itemName?.trim() ?? ''),
  );
}

const forHeadquarters =
  (answer: (body: Wire) => unknown): Handler =>
  (body, me) =>
    me.organization_id === HEADQUARTERS ? answer(body) : refuse('只有总部可以查看销售统计');

const report = (headOf: (order: Order) => object) =>
  forHeadquarters((body) => {
    const orders = asked(body);
    // The orders of a group share one head, so the first order can supply it.
    const rows = grouped(orders, headOf).map((group) => ({ ...headOf(group[0]), ...figures(group) }));
    // Sorting comes before paging, so the first page has the highest sales, and the totals do not
    // depend on the page asked for.
    return page(
      rows.sort((a, b) => b.saleAmt - a.saleAmt),
      body,
      { data_sumInfo: totals(orders) },
    );
  });

function periodOf(day: string, dateType: number) {
  const [year, month] = day.split('-').map(Number);
  const newYear = new Date(Date.UTC(year, 0));
  // Weeks begin on Sunday and week 1 begins on 1 January, whatever its weekday. In 2024 that day
  // is a Monday (1), so 6 January gives (5 + 1) / 7, week 1, and 7 January gives (6 + 1) / 7, week
  // 2.
  const week = Math.floor(((Date.parse(day) - newYear.getTime()) / 86_400_000 + newYear.getUTCDay()) / 7) + 1;
  // dateType 1 groups by day, 2 by week and 3 by month. The year is part of the last two, so equal
  // week numbers of different years stay apart.
  return [{ day }, { year, week }, { year, month }][dateType - 1];
}

/**
 * Area, company and item type ids are positions counted from 1, hence the - 1 when a name is
 * looked up and the + 1 in the search menu. Reordering those lists would change what the ids mean.
 */
export const operations: Operations = {
  'TJReport/GetSaleInfo': report(({ buyer }) => ({ leagueName: buyer.leagueName })),
  'TJReport/GetItemSaleInfo': report(({ item: { itemName, itemTypeId } }) => ({
    itemName,
    itemTypeId,
    itemTypeName: ITEM_TYPES[Number(itemTypeId) - 1],
  })),
  'TJReport/GetProviceInfo': report(({ buyer }) => ({ provinceName: buyer.provinceName })),
  'TJReport/GetAreaInfo': report(({ buyer }) => ({ areaName: AREAS[buyer.areaId - 1] })),
  'TJReport/GetSaleCompInfo': report(({ buyer }) => ({ compName: COMPANIES[buyer.compId - 1] })),
  'TJReport/GetCourseSaleInfo': report(({ item }) => ({ courseName: item.courseName })),
  'TJReport/GetMenuSearchInfo': () =>
    ok({
      data_list: {
        area: AREAS.map((areaName, at) => ({ areaId: at + 1, areaName })),
        compInfo: COMPANIES.map((comp_Name, at) => ({ compId: at + 1, comp_Name })),
        courseInfo: courses.rows.map(({ courseId, courseName }) => ({ courseid: courseId, courseName })),
        itemType: ITEM_TYPES.map((itemTypeName, at) => ({ itemTypeId: String(at + 1), itemTypeName })),
      },
    }),
  'TJReport/GetSaleAmountInfo': forHeadquarters(({ startDate, endDate, dateType, PageSize }) => {
    const headOf = (order: Order) => periodOf(order.day, dateType);
    const rows = grouped(ordersBetween(startDate, endDate), headOf)
      .map((group) => ({ ...headOf(group[0]), ...amounts(group) }))
      .slice(-PageSize);
    // Days are listed newest first, weeks and months oldest first.
    return page(dateType === 1 ? rows.reverse() : rows);
  }),
};
