/*
 * Checks the rounding, the queries, the order of points and the first visible part of a chart by
 * calling the functions directly, without rendering.
 */
import { inTenThousands, trendOf, trendQuery } from './trend';
import { lineOption } from './trendChartOptions';

// 1,250 yuan are exactly 0.125 and round to 0.13; a negative half rounds away from zero, from
// -1.005 to -1.01.
test.each([
  [12_345, '1.23'],
  [1250, '0.13'],
  [10_050, '1.01'],
  [-10_050, '-1.01'],
  [undefined, '0.00'],
])('%s yuan are %s ten thousands', (yuan, text) => expect(inTenThousands(yuan)).toBe(text));

// The first two cases start from a day that the target month lacks: 31 February and 29 February
// 2027 both become the 28th.
test.each([
  [0, '2026-03-31', '2026-02-28', 182],
  [1, '2028-02-29', '2027-02-28', 52],
  [2, '2026-12-05', '2023-12-05', 36],
])('tab %i on %s begins on %s', (tab, endDate, startDate, PageSize) => {
  const query = { PageIndex: 1, itemIndex: 1, dateType: tab + 1, startDate, endDate, PageSize };
  expect(trendQuery(tab, endDate)).toEqual(query);
});

test('days are sorted for the line only, weeks not at all', () => {
  const tickets = (rows: { ticket: string }[]) => rows.map(({ ticket }) => ticket);
  // As texts, "2026-1-10" comes before "2026-1-9", so only a comparison of dates passes.
  const days = trendOf([{ day: '2026-1-10' }, { day: '2026-1-9' }], 1);
  expect(tickets(days.table)).toEqual(['2026-1-10', '2026-1-9']);
  expect(tickets(days.points)).toEqual(['2026-1-9', '2026-1-10']);
  const weeks = trendOf(
    [
      { year: 2026, week: 5 },
      { year: 2026, week: 4 },
    ],
    2,
  );
  expect(tickets(weeks.points)).toEqual(['2026年5周', '2026年4周']);
});

// 15 points just fit. With 16, one is hidden: 1 / 16 is 6.25 per cent.
test.each([
  [0, 0],
  [15, 0],
  [16, 6.25],
])('a chart of %i points opens at %d per cent', (length, start) => {
  const { points } = trendOf(
    Array.from({ length }, (_, month) => ({ year: 2026, month })),
    3,
  );
  expect(lineOption(points).dataZoom).toMatchObject([
    { start, end: 100 },
    { start, end: 100 },
  ]);
});
