/*
 * Searches students on the server and turns the rows into picker options.
 */
import { postJsonAsync } from '@/core/ajax';
import { plainPerson } from '@/core/entered';
import { readReply } from '@/core/reply';
import type { Wire } from '@/core/types';
import type { PickerOption } from '../options';

/** Finds students by name or telephone number. Returns undefined after a failure. */
export async function searchStudents(searchKey: string): Promise<PickerOption[] | undefined> {
  // An empty key gives an empty list without a request, unlike a failure, which gives undefined.
  if (!searchKey) return [];
  const { ok, rows } = readReply(
    await postJsonAsync('/SignPay/SearchStudentInfo', { searchKey: plainPerson(searchKey) }),
  );
  if (!ok) return undefined;
  // The telephone number is also the `note`, and the whole row stays available as `originData`.
  return rows.map((originData: Wire) => {
    const { RealName: label, StudentID: value, MobilePhone: mobile } = originData.studentInfo;
    return { label, value, mobile, note: mobile, originData };
  });
}
