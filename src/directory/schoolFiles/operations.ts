/*
 * Describes the server calls for school files: each entry joins a path to a function that builds
 * the request body. Reads for one school come from `ofSchool`, plain writes from `write`, and
 * records with an id from `recordsAt`.
 */
import { operation } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';
import type { Wire } from '@/core/types';

const write = (path: string) => operation({ path, writes: true, body: (body: object) => body });
/**
 * `more` is added to the school's id: `joinedCourses('o')` sends OrganizationID 'o' and IsVerified
 * 2.
 */
const ofSchool = (path: string, more?: object) =>
  operation({ path, mustExist: true, body: (OrganizationID: string) => ({ OrganizationID, ...more }) });

export const schoolList = operation({ path: 'sso/organizationList', body: (search: PageSearch) => search });

/** The response contains all courses, whatever page is requested. */
export const allCourses = operation({
  path: 'Course/OrganizationAuthCourseList',
  mustExist: true,
  body: () => ({ pageIndex: 1, pageSize: 1 }),
});

export const joinedCourses = ofSchool('SSOExtension/GetOrganizationCourseList', { IsVerified: 2 });
export const relatedSchools = ofSchool('SSOExtension/GetReleationOrganization');

export const principalList = ofSchool('SSOExtension/OrganizationMaster');
export const saveFamily = write('SSOExtension/UpdateMasterFamilyInfo');

/**
 * Adding and updating are separate here, so the caller chooses; `recordsAt` chooses by the id
 * instead.
 */
export const qualifications = {
  load: ofSchool('SSOExtension/OrganizationQualificationsList'),
  add: write('SSOExtension/AddOrganizationQualificationsList'),
  update: write('SSOExtension/UpdateOrganizationQualificationsList'),
};

/** The operations for one type of record. The server expects a leading "/" only for updates. */
const recordsAt = (idKey: string, paths: Record<'list' | 'add' | 'update' | 'remove', string>) => ({
  list: operation({ path: paths.list, body: (search: { pageIndex: number; pageSize: number }) => search }),
  save: operation({
    // A missing or empty id means a new record. With CriminalRecordID 'c' the record goes to
    // UpdateCriminal, without it to AddCriminal.
    path: (record) => (record[idKey] ? paths.update : paths.add),
    writes: true,
    body: (record: Wire) => record,
  }),
  remove: operation({ path: paths.remove, writes: true, body: (id: string) => ({ [idKey]: id }) }),
});

export type RecordOperations = ReturnType<typeof recordsAt>;

/**
 * The id's name must match the property in the rows exactly, including its spelling. Otherwise
 * `save` would find no id and add a copy, and `remove` would send a name that the rows don't use.
 */
export const contacts = recordsAt('OrganizationAdressID', {
  list: 'SSOExtension/OrganizationAddressList',
  add: 'SSOExtension/AddOrganizationAddressList',
  update: '/SSOExtension/UpdateOrganizationAddressList',
  remove: 'SSOExtension/DelOrganizationAddressList',
});

/** On the server, violations, awards, offices and important information are the same type of record. */
export const information = recordsAt('CriminalRecordID', {
  list: 'SSOExtension/GetCriminalList',
  add: 'SSOExtension/AddCriminal',
  update: '/SSOExtension/UpdateCriminal',
  remove: 'SSOExtension/DelCriminal',
});
