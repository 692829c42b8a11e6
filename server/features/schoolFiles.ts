/*
 * Keeps the files on member schools: courses, superior and subordinate organisations, principals,
 * qualifications, contacts and posts held. Lists are picked by OrganizationID, and the generic
 * update and remove give several tables the same check that the record still exists. Handlers that
 * write return a fail reply when a check stops them; a save that goes through gives undefined,
 * because void drops its result.
 */
import type { Wire } from '@/core/types';
import { courseBy, coursesOf } from '../data/courses';
import { organisations } from '../data/organisations';
import { principalsOf } from '../data/people';
import {
  families,
  listedFiles,
  qualifications,
  schoolContacts,
  schoolInformation,
  superiors,
} from '../data/schoolFiles';
import { bare, day, fail, type Operations, ok, page, wireDate } from '../kit';
import type { Table } from '../kit/table';

/**
 * Compares with strict equality, so the id must arrive in the same type as it is stored.
 */
const ofSchool = (records: Table<Wire>, { OrganizationID }: Wire) =>
  records.rows.filter((row) => row.OrganizationID === OrganizationID);

const principalItems = (org: string) =>
  principalsOf(org).map((user) => ({ MasterID: user.uid, RealName: user.realname, Telphone: user.phone_full }));

const courseNames = (org: string) => coursesOf(org).map((code) => ({ CourseName: courseBy(code)?.courseName }));

/**
 * Describes the organisation at the other end of a link. Releation is the label of that
 * organisation as seen from the one that asked: 上级 for the one above, 下级 for the one below.
 */
const related = (org: string, Releation: string) => ({
  Organization: { OrganizationName: organisations.get(org)?.orgName },
  Releation,
  organizationMaster: principalItems(org),
  CourseInfo: courseNames(org),
});

const gone = () => fail('该记录已被删除');
/**
 * Returns a handler bound to one table, which finds the record through the table's own key field
 * in the body. The lookup matters because save also adds rows: without it, updating a deleted
 * record would bring it back.
 */
const update = (records: Table<Wire>) => (body: Wire) =>
  records.get(body[records.key]) ? void records.save(body) : gone();
const remove = (records: Table<Wire>) => (body: Wire) =>
  records.get(body[records.key]) ? records.remove(body[records.key]) : gone();

/**
 * WorkTime is the end of the post and CriminalDate its beginning. An end of 2023-01-01 with a
 * beginning of 2023-05-01 gives the fail reply; equal or later dates give false, which lets the ||
 * in the callers go on to the save.
 */
const leftTooEarly = ({ WorkTime, CriminalDate }: Wire) => WorkTime < CriminalDate && fail('卸职时间不能早于任职时间');

/**
 * In the course list, level and joining day follow from the position: the third course (index 2)
 * gets level 3 and day -900 + 260 = -640, and the fourth starts again at level 1. In the
 * principals' list the principal is spread last, so name and phone come from the user record even
 * if the family record has such fields.
 */
export const operations: Operations = {
  'SSOExtension/GetOrganizationCourseList': ({ OrganizationID }) =>
    courseNames(OrganizationID).map((course, index) => ({
      course,
      CourseLevel: String((index % 3) + 1),
      CourseState: '1',
      MasterName: principalItems(OrganizationID)[0]?.RealName,
      JoiningTime: wireDate(day(-900 + index * 130)),
    })),
  'SSOExtension/GetReleationOrganization': ({ OrganizationID }) => ({
    ListObj: superiors.flatMap(([below, above]) => [
      ...(below === OrganizationID ? [related(above, '上级')] : []),
      ...(above === OrganizationID ? [related(below, '下级')] : []),
    ]),
  }),

  'SSOExtension/OrganizationMaster': ({ OrganizationID }) =>
    principalItems(OrganizationID).map((principal) => ({ ...families.get(principal.MasterID), ...principal })),
  'SSOExtension/UpdateMasterFamilyInfo': (body) =>
    body.FranceBirthday > day() ? fail('生日不能晚于今天') : void families.save(body),

  'SSOExtension/OrganizationQualificationsList': (body) => {
    // One record per school is expected, and the add handler refuses a second one, so the first
    // match is enough. A school without a record gets null as data.
    const [record] = ofSchool(qualifications, body);
    return bare(ok({ data: record ? { ...record, CommAttachment: listedFiles(record.CommAttachment) } : null }));
  },
  'SSOExtension/AddOrganizationQualificationsList': (body) =>
    ofSchool(qualifications, body).length > 0 ? fail('该盟校已有资质记录') : void qualifications.save(body),
  'SSOExtension/UpdateOrganizationQualificationsList': update(qualifications),

  'SSOExtension/OrganizationAddressList': (body) => page(ofSchool(schoolContacts, body), body),
  'SSOExtension/AddOrganizationAddressList': (body) => void schoolContacts.save(body),
  'SSOExtension/UpdateOrganizationAddressList': update(schoolContacts),
  'SSOExtension/DelOrganizationAddressList': remove(schoolContacts),

  'SSOExtension/GetCriminalList': (body) =>
    page(
      ofSchool(schoolInformation, body)
        .filter((row) => row.OrgInfoType === body.OrgInfoType)
        .map((row) => ({
          ...row,
          CriminalDate: wireDate(row.CriminalDate),
          WorkTime: wireDate(row.WorkTime),
          Attachments: listedFiles(row.Attachments),
        })),
      body,
    ),
  'SSOExtension/AddCriminal': (body, me) =>
    leftTooEarly(body) || void schoolInformation.save({ ...body, Creater: me.realname }),
  'SSOExtension/UpdateCriminal': (body) => leftTooEarly(body) || update(schoolInformation)(body),
  'SSOExtension/DelCriminal': remove(schoolInformation),
};
