/*
 * Checks how loosely typed values from servers are compared, joined, split and picked out. The
 * line drawn throughout is between absent and zero: null and empty text count as nothing, but 0 is
 * a value.
 */
import { joinIds, sameValue, select, split } from './values';

test.each([
  [1, '1', true],
  ['true', true, true],
  [0, '', false],
  [0, null, false],
  [null, undefined, true],
  ['01', 1, false],
])('sameValue(%p, %p) is %p', (a, b, same) => {
  expect(sameValue(a, b)).toBe(same);
  // The order of the arguments must not matter, so each pair is compared both ways.
  expect(sameValue(b, a)).toBe(same);
});

test('ids are joined with or without the last comma, and split again', () => {
  expect(joinIds(['a', 7, null, ''])).toBe('a,7');
  expect(joinIds(['a', 7], { trailing: true })).toBe('a,7,');
  expect(joinIds([], { trailing: true })).toBe('');
  expect(split(',a,7,')).toEqual(['a', '7']);
  expect(split('a|b', '|')).toEqual(['a', 'b']);
  expect(split(null)).toEqual([]);
});

test('one member of every record that has it', () => {
  // A plain truth test in select would lose the 0.
  expect(select([{ id: 1 }, { id: undefined }, { id: 0 }], 'id')).toEqual([1, 0]);
  expect(select(undefined, 'id' as never)).toEqual([]);
});
