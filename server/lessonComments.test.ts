/** @jest-environment node */
import type { Wire } from '@/core/types';
import { attendance } from './data/classes';
import { users } from './data/people';
import { operations } from './features/teaching';

/**
 * Calls the handler directly, without HTTP or a login check. The request is an empty object, so
 * this only suits handlers that don't read it.
 */
const post = async (path: string, body: object, uid: string): Promise<Wire> =>
  operations[path]?.(body, users.get(uid)!, {} as never);

test('a family reads the latest comment from the timetable, with its pictures', async () => {
  const { id, TeachScheduleID, StudentID } = attendance.rows[0]!;
  const before = await post('xuetang/GetStudentTeachRecordDetail', { teachScheduleID: TeachScheduleID }, StudentID);
  for (const [evalContent, ...pictures] of [
    ['认真', 'a.png', 'b.png'],
    ['很认真', 'b.png'],
  ]) {
    // The pictures travel as JSON text inside the body, one object with `fullUrl` for each.
    const options = JSON.stringify(pictures.map((fullUrl) => ({ fullUrl })));
    await post('xuetang/PostParentEval', { teachRecordID: id, evalContent, options }, StudentID);
  }
  const after = await post('xuetang/GetStudentTeachRecordDetail', { teachScheduleID: TeachScheduleID }, StudentID);
  // The second comment must replace the first: `a.png` is gone, and `b.png`, sent both times, is
  // added only once to the earlier attachments.
  expect(after).toMatchObject({ teacher_evaluate_content: '很认真' });
  expect(after.attachments_khdp).toEqual([
    ...before.attachments_khdp,
    expect.objectContaining({ lecture_info: expect.objectContaining({ cut_image: 'b.png' }) }),
  ]);
});
