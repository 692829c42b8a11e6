import { useEffect, useRef } from 'react';
import { setDepartmentDicFull, setGroupDicFull } from '@/core/actions/dictionary';
import { getReply } from '@/core/ajax';
import { rememberLogin } from '@/core/config';
import { call, operation } from '@/core/operation';
import type { DepartmentTreeNode, GroupTreeNode } from '@/core/store/dic';
import { STORE_INSTANCE } from '@/core/store/instance';
import type { UserInfo } from '@/core/store/user';
import type { Wire } from '@/core/types';
import { isHeadquartersStaff } from '@/core/utils/people';
import type { TabKey } from './tabs';

export const departmentTree = (nodes: Wire): DepartmentTreeNode[] =>
  (Array.isArray(nodes) ? nodes : []).map(
    ({ Department: { DepartmentName, Depth, DepartmentID, userList }, Child }) => ({
      label: DepartmentName,
      depth: Depth,
      value: DepartmentID,
      ...(userList && { users: userList.map((user: Wire) => ({ label: user.RealName, value: user.UserID })) }),
      ...(Child?.length > 0 && { children: departmentTree(Child) }),
    }),
  );

const groupNode = ({ UserGroupID, UserGroupName, userInfos }: Wire): GroupTreeNode => ({
  label: UserGroupName,
  value: UserGroupID,
  key: UserGroupID,
  children: (userInfos ?? []).map((user: Wire) => ({ label: user.RealName, value: user.UserID, key: user.UserID })),
});

const departments = operation({
  path: '/SSO/VarNoDepartmentList',
  action: (data) => (data?.data_list?.length > 0 ? setDepartmentDicFull(departmentTree(data.data_list)) : undefined),
});

export const loadDepartments = async () => (await call(departments())).ok;

export async function loadGroups(organisation: string) {
  const isSameLogin = rememberLogin();
  const groups = (await getReply('/TeacherGroup/GetGroupList', { OrganiztionId: organisation }))?.data?.data;
  if (Array.isArray(groups) && isSameLogin()) STORE_INSTANCE?.dispatch(setGroupDicFull(groups.map(groupNode)));
}

/** Keeps the people that pickers offer fresh: the groups at each visit of a tab, the large tree once for each Home. */
export function useContacts(selected: TabKey, userInfo: UserInfo | null) {
  const treeAsked = useRef(false);
  const isWanted = selected === 'message' || selected === 'workbench';
  const isHeadquarters = isHeadquartersStaff(userInfo);
  const organisation = userInfo?.organization_id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the tab is a visit
  useEffect(() => {
    if (!isWanted || !organisation) return;
    loadGroups(organisation);
    if (!isHeadquarters || treeAsked.current) return;
    treeAsked.current = true;
    loadDepartments().then((ok) => {
      treeAsked.current = ok;
    });
  }, [selected, organisation, isHeadquarters]);
}
