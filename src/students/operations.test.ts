import { call } from '@/core/operation';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { searchStudentInfo } from './operations';

test.each([
  ['138 0000 0040', { searchKey: '13800000040' }],
  ['138-0000-0040', { searchKey: '13800000040' }],
  ['王　芳', { searchKey: '王芳' }],
  ['Anna Lee', { searchKey: 'Anna Lee' }],
  [undefined, {}],
])('%j searches students with %j', async (typed, body) => {
  memoryStore();
  const server = fakeServer();
  server.answers({ result: true, data: {} });
  await call(searchStudentInfo(typed));
  expect(server.sent[0].body).toEqual(body);
});
