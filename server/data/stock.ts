/*
 * Keeps products, warehouses and the quantity of each product in each warehouse. Stock rows are
 * generated from the other two tables, and their ids derive from the warehouse and product, so a
 * quantity is found without a search. `takeOut` is the way quantities change here: it calculates
 * all new balances first and saves them only if none is negative.
 */
import { guid, table } from '../kit';
import { courses, levelsOf } from './courses';
import { HEADQUARTERS, organisations } from './organisations';
import { schools } from './schools';

export interface Product {
  productId: string;
  productCode: string;
  productName: string;
  unit: string;
  spec: string;
  /** The code of its lowest category, which begins with the codes of those above. */
  categoryId: string;
  /** 0 from headquarters, 1 from a member school itself. */
  productSource: number;
  imagePath: string;
}

/**
 * The prefix `ZJ` in the code marks a product of the school's own. Without a drawing, `imagePath`
 * stays an empty string.
 */
const product = (
  productCode: string,
  productName: string,
  unit: string,
  spec: string,
  categoryId: string,
  drawing = '',
) => ({
  productId: guid(`product/${productCode}`),
  productCode,
  productName,
  unit,
  spec,
  categoryId,
  productSource: productCode.startsWith('ZJ') ? 1 : 0,
  imagePath: drawing && `${drawing}/${productCode}.png`,
});

/**
 * `level` counts from 0: the first two levels of C01 belong to 100101 and later ones to 100102.
 * Courses without an entry fall back to the top category 10.
 */
const bookCategory = (course: string, level: number) =>
  ({ C01: level < 2 ? '100101' : '100102', C03: '1002' })[course] ?? '10';

/**
 * The order matters, because campus warehouses stock only the first six products: the three tools
 * and the first three books.
 */
export const products = table<Product>('productId', () => [
  product('JJ-C01', '十七档五珠算盘', '把', '儿童款 27cm', '2001', 'abacus'),
  product('JJ-C03', '兼毫毛笔与水写布套装', '套', '中楷', '20', 'brush'),
  product('JJ-C04', '固体水彩颜料', '盒', '24色', '20', 'palette'),
  ...courses.rows.flatMap(({ courseSpecialty: course }) =>
    levelsOf(course).map((level, index) =>
      product(`JC-${level.value}`, `${level.allLabel}教材`, '册', '16开', bookCategory(course, index), 'books'),
    ),
  ),
  product('ZJ-001', '招生宣传单页', '包', 'A4 500张', '30'),
  product('ZJ-002', '学员奖励贴纸', '包', '20张', '30', 'stage'),
  product('ZJ-003', '白板笔', '盒', '黑色 10支', '30'),
]);

export interface Warehouse {
  id: string;
  whName: string;
  organization_id: string;
}

/** Every member school has a main warehouse, and a small one at its first campus. */
export const warehouses = table<Warehouse>('id', () =>
  organisations.rows
    .filter(({ orgID }) => orgID !== HEADQUARTERS)
    .flatMap(({ orgID }) => {
      // Takes the first place listed for the school. A school without places gets the main
      // warehouse alone.
      const campus = schools.rows.find((school) => school.organization_id === orgID);
      const names = campus ? ['教材总仓', `${campus.SchoolName}仓`] : ['教材总仓'];
      return names.map((whName) => ({ id: guid(`warehouse/${orgID}/${whName}`), whName, organization_id: orgID }));
    }),
);

export interface Stock {
  id: string;
  whId: string;
  productId: string;
  stockNum: number;
}

const stockID = (whId: string, productId: string) => guid(`stock/${whId}/${productId}`);

export const stock = table<Stock>('id', () =>
  warehouses.rows.flatMap(({ id: whId, whName }) => {
    // The name is what identifies a main warehouse, so it must match the one given in
    // `warehouses`.
    const isMain = whName === '教材总仓';
    return products.rows
      .filter((_, index) => isMain || index < 6)
      .map(({ productId }, index) => ({
        id: stockID(whId, productId),
        whId,
        productId,
        stockNum: isMain ? 40 + ((index * 17) % 90) : 2 + index,
      }));
  }),
);

/**
 * A product that the warehouse has never stocked counts as 0.
 */
export const stockOf = (whId: string, productId: string) => stock.get(stockID(whId, productId))?.stockNum ?? 0;

/** The number of items that leave a warehouse; a negative number is a return. */
export interface Movement {
  whId: string;
  productId: string;
  productNum: number;
}

/** Executes all movements or none. Returns the reason if it isn't possible. */
export function takeOut(movements: Movement[]): string | undefined {
  const after = new Map<string, Stock>();
  for (const { whId, productId, productNum } of movements) {
    const id = stockID(whId, productId);
    // Continues from the pending balance if the same product occurred earlier in the list. With 5
    // in stock, two movements of 3 give 2 and then -1, so the request is refused although each
    // would fit alone.
    const before = after.get(id)?.stockNum ?? stockOf(whId, productId);
    after.set(id, { id, whId, productId, stockNum: before - productNum });
  }
  // Only final balances count, so a return can cover a withdrawal listed before it: 5 in stock, 8
  // out and 4 back leaves 1.
  const short = [...after.values()].find(({ stockNum }) => stockNum < 0);
  if (short) {
    return `${products.get(short.productId)?.productName}库存不足，当前库存 ${stockOf(short.whId, short.productId)}`;
  }
  // Nothing has been saved before this point, so a refusal leaves the stock as it was.
  for (const row of after.values()) stock.save(row);
  return undefined;
}

stock.refersTo({ whId: warehouses, productId: products });
warehouses.refersTo({ organization_id: organisations });
