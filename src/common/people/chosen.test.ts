import type { OrgUser } from '@/core/store/notice';
import { type Chosen, chosenOf, entryOf, toggled, toggledAll } from './chosen';

describe('choosing staff', () => {
  const person = (uid: string): OrgUser => ({ uid, name: `${uid}先生` });
  const groups = [
    { key: 'A', users: [person('a'), person('b')] },
    { key: 'C', users: [person('c'), person('a')] },
    { key: 'D' },
  ];
  const ids = (chosen: Chosen[]) => chosen.map(({ selectedKey }) => selectedKey).join();
  const others = chosenOf('x,y,z', '甲,乙,丙');

  test('keeps the order of choosing, and people whom the list does not show', () => {
    expect(toggled(others, entryOf(person('a')))).toEqual([...others, { selectedKey: 'a', selectedLabel: 'a先生' }]);
    expect(ids(toggled(others, entryOf({ uid: 'y' })))).toBe('x,z');
    expect(chosenOf('', '')).toEqual([]);
  });

  test.each([
    ['as many others are chosen as are shown', 'x,y,z', 'a,b,c'],
    ['all who are shown are chosen, and somebody else', 'x,c,b,a', ''],
    ['some are chosen', 'b', 'a,b,c'],
  ])('"全选" when %s', (_, before, after) => {
    expect(ids(toggledAll(chosenOf(before, ''), groups))).toBe(after);
  });

  test('"全选" of an empty list chooses nobody', () => {
    expect(toggledAll(others, [])).toEqual([]);
  });
});
