import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { inventory } from './client';

test.each([
  [
    { code: 0, data: { records: ['a'] } },
    { ok: true, rows: ['a'], unanswered: false },
  ],
  [
    { code: 0, data: ['a'] },
    { ok: true, rows: ['a'] },
  ],
  [
    { code: -1, msg: '库存不足' },
    { ok: false, message: '库存不足', unanswered: false },
  ],
  [{ code: 5 }, { ok: false, message: '保存失败' }],
  [{ error: 'Bad Gateway' }, { ok: false, unanswered: true }],
  ['<html>', { ok: false, unanswered: true }],
])('the reply %j reads as %j', async (reply, outcome) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  memoryStore();
  fakeServer().answers(reply);
  expect(await inventory.post('/save', {}, '保存失败')).toMatchObject(outcome);
});
