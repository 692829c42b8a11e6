import { guid, joinIds, sameValue, split } from './values';

jest.mock('expo-crypto', () => ({ getRandomValues: jest.requireActual('node:crypto').randomFillSync }));

test.each([
  [1, '1', true],
  ['true', true, true],
  [0, '', false],
  [0, null, false],
  [null, undefined, true],
  ['01', 1, false],
])('sameValue(%p, %p) is %p', (a, b, same) => {
  expect(sameValue(a, b)).toBe(same);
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

test('new ids are random UUIDs, also where the engine makes none itself', () => {
  const uuid = /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/;
  expect(guid()).toMatch(uuid);
  const engine = jest.replaceProperty(globalThis, 'crypto', undefined as never);
  expect(guid()).toMatch(uuid);
  expect(guid()).not.toBe(guid());
  engine.restore();
});
