import { promisePostJson } from '@/core/ajax';
import type { Wire } from '@/core/types';
import type { Lists } from './fields';
import type { RecordKind } from './kind';

/** Returns what a form sends if it is opened on `row` and some values are changed. Needs `jest.mock('@/core/ajax')`. */
export function sentBy<Row, Values extends object>(
  { form }: RecordKind<Row, Values>,
  row: Partial<Row>,
  changes: Partial<Values> = {},
  lists: Lists = {},
): { path: string; body: Wire } {
  const post = jest.mocked(promisePostJson).mockResolvedValue({ result: true });
  form.save({ ...form.start(row, lists), ...changes }, row, lists)(jest.fn());
  const [path, body] = post.mock.lastCall ?? [];
  return { path: String(path), body: JSON.parse(JSON.stringify(body)) };
}
