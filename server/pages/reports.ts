// The figures in the embedded dashboards and the data centre.

type Figures = Record<string, number>;

/**
 * The values are texts, so that each can carry its own sign or unit, such as "93%" or "+12%".
 */
const headline = (figures: Record<string, string>) =>
  `<div class="card figures">${Object.entries(figures)
    .map(([name, value]) => `<p><b>${value}</b><span class="quiet">${name}</span></p>`)
    .join('')}</div>`;

/**
 * A percentage of the largest figure, not of the sum: 95, 92 and 89 give bars of 100, 97 and 94.
 * At least one figure has to be above zero.
 */
const share = (value: number, figures: Figures) => Math.round((value / Math.max(...Object.values(figures))) * 100);

/**
 * Rows keep the order in which the figures are written; nothing is sorted here, so list the
 * largest first.
 */
const ranking = (title: string, unit: string, figures: Figures) =>
  `<div class="card"><strong>${title}</strong>${Object.entries(figures)
    .map(
      ([name, value]) =>
        `<p class="ends">${name}<span>${value}${unit}</span></p><div class="bar"><i style="width:${share(value, figures)}%"></i></div>`,
    )
    .join('')}</div>`;

/** The last value is for the current month. */
function trend(title: string, values: number[]) {
  // Counts back from today's month across the turn of the year. In March, `getMonth()` is 2, so of
  // six values the last gets (2 + 13 - 6 + 5) % 12 + 1 = 3 and the first gets 10, October.
  const month = (at: number) => ((new Date().getMonth() + 13 - values.length + at) % 12) + 1;
  // The largest value is 96 pixels high and the others in proportion: with 52 as the largest, 38
  // gives 70.
  const columns = values.map(
    (value, at) =>
      `<p>${value}<i style="height:${Math.round((value / Math.max(...values)) * 96)}px"></i><span class="quiet">${month(at)}月</span></p>`,
  );
  return `<div class="card"><strong>${title}</strong><div class="columns">${columns.join('')}</div></div>`;
}

const campuses = (first: number, second: number, third: number) => ({
  文三路校区: first,
  城西银泰校区: second,
  蒋村校区: third,
});

/** By the name of the page in the micro-app. */
export const dataCentre = () => ({
  SimpleData:
    headline({ 开班数: '11', 本月课次: '46', 出勤率: '93%' }) +
    ranking('各校区出勤率', '%', campuses(95, 92, 89)) +
    trend('每月课次', [38, 52, 41, 36, 48, 46]),
  Tendency:
    headline({ 本月咨询: '32', 本月新生: '12', 转化率: '37.5%' }) +
    trend('每月新生人数', [15, 21, 18, 9, 10, 12]) +
    ranking('新生来源', '人', { 介绍: 6, 活动: 3, 宣传: 2, 其他: 1 }),
  StudentStatistics:
    headline({ 在读人次: '72', 本月新生: '12', 续费率: '86%' }) +
    ranking('各校区在读人次', '', campuses(40, 18, 14)) +
    trend('每月在读人次', [58, 66, 69, 63, 67, 72]),
  DebtAnalysis:
    headline({ 欠费学员: '6', '欠费金额（元）': '12480', 本月已补缴: '3' }) +
    ranking('各校区欠费金额', '元', campuses(8640, 2100, 1740)) +
    ranking('欠费时长', '人', { 一个月内: 4, 一至三个月: 2 }),
  TeachClassAnalysis:
    headline({ 带班老师: '4', 开班数: '11', 满班率: '58%' }) +
    ranking('老师带班人数', '人', { 陈思涵: 26, 唐小满: 17, 叶初晴: 16, 吴子墨: 13 }),
  CourseHourData:
    headline({ 本月已消: '412', 剩余课时: '1536', 人均剩余: '21.3' }) +
    ranking('本月已消课时', '', campuses(228, 104, 80)) +
    trend('每月已消课时', [342, 468, 371, 325, 430, 412]),
});

/**
 * The four figures are matched to the courses by position, and the variable names become the
 * labels on the page.
 */
const courses = (unit: string, ...[珠心算, 练字, 绘画, 注意力]: [number, number, number, number]) =>
  ranking('各课程订购', unit, { 珠心算, 练字, 绘画, 注意力 });

const schools = () => ranking('盟校订购', '万元', { 杭州西溪: 3.6, 成都锦官: 2.9, 青岛海风: 2.2, 哈尔滨冰城: 1.4 });

/** By the URL's `pageType`. */
export const dashboards: Record<string, () => string> = {
  // Each entry is a function, so that `trend` works out the months on every call instead of once
  // when the module loads. The areas add up to the 118.6 in the headline, which is also the last
  // month's value.
  leader: () =>
    headline({ '本月销售（万元）': '118.6', 订购盟校: '214', 同比: '+12%' }) +
    trend('每月销售（万元）', [132, 168, 141, 96, 104, 118.6]) +
    ranking('各片区销售', '万元', { 华东片区: 41.2, 华中片区: 30.5, 华北片区: 26.1, 西南片区: 20.8 }),
  research: () => headline({ 在研课程: '7', 授权盟校: '286', 本月新增: '9' }) + courses('万元', 52.4, 28.3, 21.6, 16.3),
  // The four courses add up to the 18420 in the headline, and `analysis` shows the same number as
  // 18.4 thousand: change them together.
  statistics: () =>
    headline({ '本月教材（册）': '18420', '金额（万元）': '64.5' }) + courses('册', 8260, 4510, 3270, 2380),
  analysis: () =>
    headline({ 同比: '+12%', 环比: '+14%' }) + trend('每月教材（千册）', [20.5, 26.1, 21.9, 14.9, 16.2, 18.4]),
  sales: () =>
    headline({ 复购率: '78%', '校均（册）': '86' }) +
    ranking('畅销教材', '册', { 珠心算启蒙一级: 3120, '练字学生用书（二级）': 2480, 珠心算进阶三级: 1960 }),
  // The rise of 24% follows from the last two months, 2.9 and 3.6, and the courses add up to 3.6.
  leagueschool: () =>
    headline({ '本月订购（万元）': '3.6', 订单数: '8', 环比: '+24%' }) +
    trend('每月订购（万元）', [4.2, 5.8, 4.6, 2.4, 2.9, 3.6]) +
    courses('万元', 1.8, 0.8, 0.6, 0.4),
  province: () =>
    headline({ 省内盟校: '26', '本月订购（万元）': '14.8' }) +
    ranking('各市订购', '万元', { 杭州: 6.2, 宁波: 3.9, 温州: 2.8, 绍兴: 1.9 }),
  detail: schools,
};
