/*
 * Lists the member schools, saves them and switches their platform authorisation. Each school is
 * split over two tables that share one ID: the general organisation row, and a contract row seeded
 * here. A listing searches both, then joins each match with its contract, principals and
 * authorised courses. Saving writes both rows, and the listing depends on that, because it reads a
 * contract without checking that there is one.
 */
import type { Wire } from '@/core/types';
import { authorisations, courseBy, coursesOf } from '../data/courses';
import { codeOf } from '../data/dictionaries';
import { HEADQUARTERS, type Organisation, organisations } from '../data/organisations';
import { principalsOf, type User } from '../data/people';
import { schools } from '../data/schools';
import { day, matching, newId, now, type Operations, ok, page, refuse, table } from '../kit';
import { picture } from '../pages/pictures';

/** What headquarters knows about a member school, in addition to its name. */
interface Contract {
  OrganizationID: string;
  OrganizationCode: string;
  Country: string;
  CountryCode: string;
  /**
   * Province, city and district joined by commas. A search looks for its text anywhere in this, so
   * a province alone finds every school in it.
   */
  RegionPath: string;
  ContactAddress: string;
  PostalAddress: string;
  HT: string;
  JoinDate: string;
  /** A value of the dictionary "DicLevel". */
  Level: string;
  Status: number;
  /**
   * The principals as they were when the contract was seeded or last saved. The searches by name
   * and phone read this list, not the user table.
   */
  MasterList: { realName: string; telphone: string; email: string; OrderNo: number }[];
  createdDateStr: string;
  updatedDateStr: string;
  updatedUser: string;
}

/**
 * Regions and addresses are matched to the schools by position, so both lists need an entry for
 * each seeded school, in the same order.
 */
const regions = ['浙江省,杭州市,西湖区', '四川省,成都市,锦江区', '山东省,青岛市,崂山区', '黑龙江省,哈尔滨市,道里区'];
const addresses = ['文三路 398 号', '春熙路东段 1 号', '香港东路 195 号', '中央大街 69 号'];
const schoolsOnly = () => organisations.rows.filter((org) => org.orgID !== HEADQUARTERS);

const principal = (user: User, index: number) => ({
  realName: user.realname,
  telphone: user.phone_full,
  email: user.email,
  FranceAddress: schools.get(user.campusID)?.SchoolAddress,
  OrderNo: index + 1,
});

const contracts = table<Contract>('OrganizationID', () =>
  schoolsOnly().map((org, index) => ({
    OrganizationID: org.orgID,
    OrganizationCode: `MX${String(1001 + index)}`,
    Country: '中国',
    CountryCode: '86',
    RegionPath: regions[index],
    ContactAddress: addresses[index],
    PostalAddress: addresses[index],
    HT: `澄屿加盟合同（${new Date().getFullYear() - 2}-${index + 1}）`,
    JoinDate: day(-900 + index * 120),
    Level: String(index + 1),
    Status: 1,
    MasterList: principalsOf(org.orgID).map(principal),
    createdDateStr: day(-900 + index * 120, '09:30:00'),
    updatedDateStr: day(-30 + index, '15:10:00'),
    updatedUser: '宋怀瑾',
  })),
);

/** A member school as the lists of headquarters return it. */
function organisationItem(org: Organisation): Wire {
  // The cast relies on each school having a contract row; without one, reading MasterList below
  // would throw.
  const contract = contracts.get(org.orgID) as Contract;
  const courses = authorisations.rows.filter((each) => each.organization_id === org.orgID);
  return {
    org: {
      ...contract,
      OrganizationName: org.orgName,
      OrganizationShortName: org.orgShortName,
      PlatformAuthorizationStatus: org.orgPAS ? 1 : 0,
    },
    user: { icon: principalsOf(org.orgID)[0]?.icon ?? '' },
    masterList: contract.MasterList.map((master) => ({ ...master, FranceAddress: contract.PostalAddress })),
    joinDateStr: contract.JoinDate,
    CountryValue: codeOf('Countrys', contract.Country),
    createdUser: '顾清和',
    createdDateStr: contract.createdDateStr,
    updatedUser: contract.updatedUser,
    updatedDateStr: contract.updatedDateStr,
    auth_courses: courses.map((each) => ({ ...each, course: courseBy(each.CourseSpecialty) })),
  };
}

function found(body: Wire) {
  const { OrganizationName, RegionPath, MasterMobile, Status, Level, CourseName = [] } = body;
  // The address book uses another name for this field.
  const MasterRealName = body.MasterRealName ?? body.OrgAdminRealName;
  // Matches are made on the contract as well as on the organisation, so each test looks the
  // contract up by the shared ID.
  const of = (org: Organisation) => contracts.get(org.orgID) as Contract;
  // An empty or missing search value passes every school; otherwise the typed text may occur
  // anywhere in the field.
  const holds = (text: string, typed: unknown) => !typed || text.includes(String(typed));
  // All criteria must hold together. Several courses act as alternatives, so one shared course is
  // enough, and a missing or negative Status means any status.
  return matching(schoolsOnly(), OrganizationName, 'orgName', 'orgShortName').filter(
    (org) =>
      holds(of(org).RegionPath, RegionPath) &&
      holds(of(org).Level, Level) &&
      (CourseName.length === 0 || coursesOf(org.orgID).some((code) => CourseName.includes(code))) &&
      holds(
        of(org)
          .MasterList.map((each) => each.realName)
          .join(),
        MasterRealName,
      ) &&
      holds(
        of(org)
          .MasterList.map((each) => each.telphone)
          .join(),
        MasterMobile,
      ) &&
      ((Status ?? -1) < 0 || of(org).Status === Number(Status)),
  );
}

export const operations: Operations = {
  'sso/organizationList': (body, me) => {
    // Headquarters sees every match, while a member school can only find itself.
    const visible = found(body).filter(({ orgID }) => [HEADQUARTERS, orgID].includes(me.organization_id));
    return page(visible.map(organisationItem), body, { data_version: 0 });
  },
  'sso/saveOrganization': ({ info }: Wire, me) => {
    if (!info.OrganizationName) return refuse('请输入名称');
    // A name may be taken only by the row being edited, so saving a school under its unchanged
    // name passes.
    const twin = organisations.rows.find((org) => org.orgName === info.OrganizationName);
    if (twin && twin.orgID !== info.OrganizationID) return refuse('已有同名的盟校');
    const id = info.OrganizationID || newId();
    // Later spreads win: the defaults serve new schools, the stored row keeps its icon and
    // authorisation on an edit, and the names come from the form.
    organisations.save({
      orgType: 2,
      orgPAS: false,
      orgCountry: Number(info.CountryCode) || 1,
      icon: picture('school', id),
      ...organisations.get(id),
      orgID: id,
      orgName: info.OrganizationName,
      orgShortName: info.OrganizationShortName ?? '',
    });
    // The names belong to the organisation row, so they are taken out before the rest is stored as
    // the contract.
    const { OrganizationName, OrganizationShortName, ...contract } = info;
    // The code and creation date are only defaults, which a stored contract overrides. With four
    // contracts, a new school gets MX1005. The ID comes after the form's fields so that an empty
    // one sent for a new school can't replace it.
    contracts.save({
      OrganizationCode: `MX${1001 + contracts.rows.length}`,
      createdDateStr: now(),
      ...contracts.get(id),
      ...contract,
      OrganizationID: id,
      Status: Number(info.Status),
      updatedDateStr: now(),
      updatedUser: me.realname,
    });
    return ok();
  },
  'sso/SaveOrgAuthorizationStatus': ({ orgID, status }) => {
    const org = organisations.get(orgID);
    if (!org) return refuse('该盟校已被删除');
    // Both 1 and "1" grant the authorisation; any other value withdraws it.
    org.orgPAS = Number(status) === 1;
    return ok();
  },
};
