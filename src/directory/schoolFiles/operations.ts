import { operation } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';

const query = (path: string) => operation({ path, body: (body: object) => body });
const write = (path: string) => operation({ path, writes: true, body: (body: object) => body });
const ofSchool = (path: string, more?: object) =>
  operation({ path, body: (OrganizationID: string) => ({ OrganizationID, ...more }) });

export const schoolList = operation({ path: 'sso/organizationList', body: (search: PageSearch) => search });

/** All courses come beside any page of authorisations. */
export const allCourses = operation({
  path: 'Course/OrganizationAuthCourseList',
  body: () => ({ pageIndex: 1, pageSize: 1 }),
});

export const joinedCourses = ofSchool('SSOExtension/GetOrganizationCourseList', { IsVerified: 2 });
export const relatedSchools = ofSchool('SSOExtension/GetReleationOrganization');

export const principalList = ofSchool('SSOExtension/OrganizationMaster');
export const saveFamily = write('SSOExtension/UpdateMasterFamilyInfo');

export const qualifications = {
  load: ofSchool('SSOExtension/OrganizationQualificationsList'),
  add: write('SSOExtension/AddOrganizationQualificationsList'),
  update: write('SSOExtension/UpdateOrganizationQualificationsList'),
};

// The three updates below are sent with their leading "/".
export const talks = {
  list: query('SSOExtension/CommunRecordList'),
  add: write('SSOExtension/AddCommunRecord'),
  update: write('/SSOExtension/UpdateCommunRecord'),
  remove: write('SSOExtension/DelCommunRecord'),
};

export const contacts = {
  list: query('SSOExtension/OrganizationAddressList'),
  add: write('SSOExtension/AddOrganizationAddressList'),
  update: write('/SSOExtension/UpdateOrganizationAddressList'),
  remove: write('SSOExtension/DelOrganizationAddressList'),
};

/** Violations, awards, offices and important information are one kind of record on the server. */
export const information = {
  list: query('SSOExtension/GetCriminalList'),
  add: write('SSOExtension/AddCriminal'),
  update: write('/SSOExtension/UpdateCriminal'),
  remove: write('SSOExtension/DelCriminal'),
};
