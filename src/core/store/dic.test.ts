import { dic } from './dic';

test.each([
  ['exactly a day', 86_400, false],
  ['more than a day', 86_401, true],
])('dictionaries kept for %s', (_what, seconds, emptied) => {
  jest.useFakeTimers({ now: 2_000_000_000_000 });
  const started = dic(undefined, { type: 'CLEAR_DICTIONARY' });
  const full = dic(started, { type: 'LOAD_DICTIONARY', data: { Grade: [1] } });
  jest.setSystemTime(2_000_000_000_000 + seconds * 1000);
  expect(dic(full, { type: 'CLEAR_DICTIONARY' }).Dictionarys).toEqual(emptied ? {} : { Grade: [1] });
  // After a logout the next start empties them, whatever their age.
  expect(dic(dic(full, { type: 'LOGGED_OUT' }), { type: 'CLEAR_DICTIONARY' }).LastTimeStamp).toBe(Date.now() / 1000);
  jest.useRealTimers();
});
