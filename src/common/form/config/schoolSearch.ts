/*
 * Searches schools on the server and turns the first page, of up to 20, into picker options.
 */
import { notice_OrganizationList_mx } from '@/core/actions/notice';
import { call } from '@/core/operation';
import type { PickerOption } from '../options';

/** Finds member schools by name, with their heads. Returns undefined after a failure. */
export async function searchSchools(organizationName: string): Promise<PickerOption[] | undefined> {
  const { ok, rows } = await call(notice_OrganizationList_mx({ PageIndex: 1, PageSize: 20, organizationName }));
  if (!ok) return undefined;
  return rows.map(({ org }) => {
    const master = org.masterList?.[0];
    const name = master ? `${org.OrganizationName}(${master.realName})` : org.OrganizationName;
    // The label shows the first head, as in "A(B)", while `name` stays "A". Without a head both
    // are equal and `master` is undefined.
    return { label: name, name: org.OrganizationName, value: org.OrganizationID, master };
  });
}
