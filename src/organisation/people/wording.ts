import type { Choice } from '@/common/record';

export const menOrWomen: Choice[] = [
  { value: '1', label: '男' },
  { value: '2', label: '女' },
];

/** What a search offers: all of them, or one. */
export const anyOf = (choices: Choice[]): Choice[] => [{ value: '-1', label: '全部' }, ...choices];

/** The fields of a form leave room for a star; what else it shows stands in line with them. */
export const afterStar = { marginLeft: 11 };
