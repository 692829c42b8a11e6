/*
 * Lists, saves and deletes departments, which are stored as flat rows that point to their parent.
 * For each tree request the rows are filtered by organisation and status, then nested from the top
 * level down, and each department gets its depth and members on the way. Members are found through
 * the department id on the user, so a department row holds no list of people. The checks made on
 * saving and deleting keep the parent links free of loops and dangling ends, and the recursive
 * functions here depend on that.
 */
import type { Wire } from '@/core/types';
import { type Department, departments } from '../data/departments';
import { HEADQUARTERS } from '../data/organisations';
import { type User, users } from '../data/people';
import { addressOf, NO_ID, type Operations, ok, page, refuse } from '../kit';

/**
 * Climbs the parent links and counts them. A department whose parent isn't found has depth 1, its
 * child 2, its grandchild 3. A loop in the links would make this recurse without end.
 */
const depthOf = (department: Department): number => {
  const above = departments.get(department.ParentID);
  return above ? depthOf(above) + 1 : 1;
};

const membersOf = (id: string) => users.rows.filter((user) => user.department_id === id);
/**
 * A phone number ending in 37 gives the extension 8037.
 */
const extensionOf = (user: User) => `80${user.phone_full.slice(-2)}`;
/**
 * A department counts as within itself. The climb ends with false when an id has no department, as
 * above the top level.
 */
const isWithin = (id: string, top: string): boolean => {
  const department = departments.get(id);
  return !!department && (id === top || isWithin(department.ParentID, top));
};

const withPeople = (department: Department) => {
  const members = membersOf(department.DepartmentID);
  return {
    ...department,
    Depth: depthOf(department),
    UserSum: members.length,
    DepartmentImageAllPath: addressOf(department.DepartmentImage),
    DepartmentUserList: members.map((user, at) => ({
      RealName: user.realname,
      PositionName: user.position,
      icon: user.icon,
      MobilePhone: user.phone_full,
      Telephone: extensionOf(user),
      Email: user.email,
      DutyDescribe: user.details.DutyDescribe,
      OrderNo: at + 1,
    })),
    userList: members.map((user) => ({ UserID: user.uid, RealName: user.realname })),
  };
};

/** A status of 1 excludes disabled departments, unless `isAll` is set. */
const listed = (org: string, { status, isAll }: Wire) =>
  departments.rows.filter(
    (department) => department.organization_id === org && (isAll || Number(status) !== 1 || department.Status === 1),
  );

/**
 * Starts at `NO_ID` and descends only through the given rows. A department whose parent was
 * filtered out is therefore left out too, with everything below it, even if it is enabled itself.
 */
function treeOf(rows: Department[], above: string = NO_ID): object[] {
  const ParentName = departments.get(above)?.DepartmentName ?? '';
  return rows
    .filter((department) => department.ParentID === above)
    .map((department) => ({
      Department: withPeople(department),
      Child: treeOf(rows, department.DepartmentID),
      ParentName,
    }));
}

const REGIONS: Record<string, string> = { 1: '北京', 2: '临沂', 3: '大连' };

export const operations: Operations = {
  'SSO/VarNoDepartmentList': (body) => page(treeOf(listed(HEADQUARTERS, body)), {}, { data_version: 0 }),
  'sso/departmentList': (body, me) => page(treeOf(listed(me.organization_id, body)), {}, { data_version: 0 }),
  'sso/departmentListFlat': (_body, me) => page(listed(me.organization_id, { status: 1 }).map(withPeople)),
  'sso/DepartEmployerList': ({ DepartMentID }) =>
    page(
      membersOf(DepartMentID).map((user, at) => ({
        user: {
          realName: user.realname,
          icon: user.icon,
          gender: user.gender,
          phone_full: user.phone_full,
          phone: extensionOf(user),
          Email: user.email,
        },
        employee: { PositionName: user.position, DutyDescribe: user.details.DutyDescribe },
        OrderNo: at + 1,
      })),
    ),
  'sso/saveDepartment': (body, me) => {
    const { DepartmentID, DepartmentName, ParentID = NO_ID, Status = 1, Region, DeptDescribe, DepartmentImage } = body;
    if (!DepartmentName) return refuse('请输入部门名称');
    // Prevents loops: with A above B, moving A under B is refused because B is within A. It also
    // refuses a department as its own parent.
    if (isWithin(ParentID, DepartmentID)) return refuse('上级部门不能是本部门的下级部门');
    // Names need to differ only under the same parent. The department's own row is skipped, so it
    // can be saved again without a new name.
    const twin = departments.rows.find(
      (other) =>
        other.DepartmentName === DepartmentName && other.ParentID === ParentID && other.DepartmentID !== DepartmentID,
    );
    if (twin) return refuse('同级部门中已有此名称');
    // The order of the spread matters: the first two fields are defaults for a new department, the
    // stored row overrides them, and the form overrides the stored row. An edited department thus
    // keeps its organisation. A region code such as 2 is stored as 临沂, while text that isn't a
    // known code is kept as it is.
    departments.save({
      InsideDepartment: 0,
      organization_id: me.organization_id,
      ...departments.get(DepartmentID),
      DepartmentID,
      DepartmentName,
      ParentID,
      Status: Number(Status),
      Region: REGIONS[Region] ?? Region ?? '',
      DeptDescribe: DeptDescribe ?? '',
      DepartmentImage: DepartmentImage ?? '',
    });
    return ok();
  },
  'sso/deleteDepartment': ({ id }) => {
    // Children left without their parent would no longer be reached by `treeOf`.
    if (departments.rows.some((department) => department.ParentID === id)) return refuse('请先删除下级部门');
    if (users.rows.some((user) => user.department_id === id)) return refuse('部门中还有成员，不能删除');
    departments.remove(id);
    return ok();
  },
};
