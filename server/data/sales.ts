/*
 * Generates the orders of member schools on demand instead of storing them. Each order comes from
 * a SHA-1 hash of its date and number, so asking for the same day again gives the same orders
 * while the lists of buyers and items stay unchanged. `ordersBetween` selects the days and
 * `ordersOf` fills each one from those lists.
 */
import { createHash } from 'node:crypto';
import { day } from '../kit';
import { courses } from './courses';
import { studentNames } from './names';

/**
 * Commas separate provinces; in each, the province comes first and its cities follow after spaces.
 * The order of the keys determines `areaId`.
 */
const REGIONS: Record<string, string> = {
  华东片区: '浙江省 杭州 宁波 温州,江苏省 南京 苏州 无锡,安徽省 合肥 芜湖,山东省 青岛 济南 临沂',
  华北片区: '河北省 石家庄 保定,山西省 太原 大同',
  华南片区: '广东省 广州 佛山 东莞,福建省 福州 厦门,广西壮族自治区 南宁 桂林',
  华中片区: '河南省 郑州 洛阳,湖北省 武汉 宜昌,湖南省 长沙',
  西南片区: '四川省 成都 绵阳,云南省 昆明',
  西北片区: '陕西省 西安 宝鸡,新疆维吾尔自治区 乌鲁木齐',
  东北片区: '辽宁省 大连 沈阳,黑龙江省 哈尔滨',
};

/** The ids are the positions in this list, from 1. */
export const AREAS = Object.keys(REGIONS);
export const ITEM_TYPES = ['教材', '教具', '宣传品'];
export const COMPANIES = ['北京澄屿教育科技有限公司', '临沂澄屿文化用品有限公司', '大连澄屿图书发行有限公司'];

/** The member schools that order from headquarters: far more than those with accounts in the app. */
export const buyers = Object.values(REGIONS)
  .flatMap((provinces, area) =>
    provinces.split(',').flatMap((line) => {
      const [provinceName, ...cities] = line.split(' ');
      const names = cities.flatMap((city) =>
        ['启明', '博雅', '青禾少儿素质成长中心'].map((name) => `${city}${name}盟校`),
      );
      // `compId` cycles through 1 to 3: the fourth region, 华中片区, has `areaId` 4 and `compId` 1.
      return names.map((leagueName) => ({ leagueName, provinceName, areaId: area + 1, compId: (area % 3) + 1 }));
    }),
  )
  .map((buyer, index) => ({
    ...buyer,
    leagueId: String(10_001 + index),
    presidentName: studentNames[index % 55].name[0] + studentNames[(index * 7 + 3) % 55].name.slice(1),
    presidentPhone: String(13_700_001_001 + index),
  }));

/**
 * Prices are whole cents, so totals need no rounding. 6800 is 68 yuan.
 */
const GOODS: [name: string, type: string, cents: number][] = [
  ['学生用书（一级）', '1', 6800],
  ['学生用书（二级）', '1', 7250],
  ['课堂教具套装', '2', 12_990],
  ['招生海报与折页', '3', 1580],
];

/**
 * Every course is combined with all four goods.
 */
const items = courses.rows.flatMap(({ courseId, courseName }) =>
  GOODS.map(([name, itemTypeId, cents]) => ({
    itemName: courseName + name,
    itemTypeId,
    cents,
    courseid: courseId,
    courseName,
  })),
);

export interface Order {
  day: string;
  buyer: (typeof buyers)[number];
  item: (typeof items)[number];
  pieces: number;
  cents: number;
  paid: boolean;
  returned: boolean;
}

/** The orders per day for each month. Most come before a term begins. */
const ORDERS_A_DAY = [14, 26, 30, 16, 13, 18, 20, 32, 36, 17, 14, 15];

/**
 * January has a base of 14 and the hash adds 0 to 8, which makes 14 to 22 orders a day.
 */
function ordersOf(date: string): Order[] {
  const roll = (key: string) => createHash('sha1').update(key).digest();
  const count = ORDERS_A_DAY[Number(date.slice(5, 7)) - 1] + (roll(date)[0] % 9);
  return Array.from({ length: count }, (_, index) => {
    const dice = roll(`${date}/${index}`);
    const [buyer, item] = [buyers[dice.readUInt16BE(0) % buyers.length], items[dice[2] % items.length]];
    const pieces = 5 + (dice[3] % 60);
    // Each property reads its own byte of the hash, so they vary independently. About 90% of
    // orders are paid (230 of 256 values) and about 5% returned (12 of 256).
    return { day: date, buyer, item, pieces, cents: pieces * item.cents, paid: dice[4] > 25, returned: dice[5] < 12 };
  });
}

/**
 * Orders exist from this many days ago up to today. Days outside that span give none, even if the
 * range asks for them.
 */
const KEPT_DAYS = 1200;

/** Both days are included; the oldest order comes first. */
export const ordersBetween = (first: string, last: string) =>
  Array.from({ length: KEPT_DAYS + 1 }, (_, index) => day(index - KEPT_DAYS))
    .filter((date) => first <= date && date <= last)
    .flatMap(ordersOf);
