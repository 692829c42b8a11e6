/*
 * Fetches the data behind the people pickers and puts it in the store. `useContacts` decides when
 * to load from the selected tab and the user, and the two loaders can also be called alone.
 */
import { useEffect, useRef } from 'react';
import { departmentDicFullQuery, setGroupDicFull } from '@/core/actions/dictionary';
import { getReply } from '@/core/ajax';
import { call } from '@/core/operation';
import type { GroupTreeNode } from '@/core/store/dic';
import { STORE_INSTANCE } from '@/core/store/instance';
import type { UserInfo } from '@/core/store/user';
import type { Wire } from '@/core/types';
import { isHeadquartersStaff } from '@/core/utils/people';
import type { TabKey } from './tabs';

/**
 * Turns a group into a tree node with its users as leaves. A group without `userInfos` gets an
 * empty list of children.
 */
const groupNode = ({ UserGroupID, UserGroupName, userInfos }: Wire): GroupTreeNode => ({
  label: UserGroupName,
  value: UserGroupID,
  key: UserGroupID,
  children: (userInfos ?? []).map((user: Wire) => ({ label: user.RealName, value: user.UserID, key: user.UserID })),
});

export const loadDepartments = async () => (await call(departmentDicFullQuery())).ok;

export async function loadGroups(organisation: string) {
  const groups = (await getReply('/TeacherGroup/GetGroupList', { OrganiztionId: organisation }))?.data?.data;
  // A failed request or a reply without a list leaves the stored groups as they are.
  if (Array.isArray(groups)) STORE_INSTANCE?.dispatch(setGroupDicFull(groups.map(groupNode)));
}

/** Loads the people for pickers: the groups whenever one of these tabs is selected, the large tree only once. */
export function useContacts(selected: TabKey, userInfo: UserInfo | null) {
  // A ref, since a change of it needs no render and must not start the effect again.
  const treeRequested = useRef(false);
  const isWanted = selected === 'message' || selected === 'workbench';
  const isHeadquarters = isHeadquartersStaff(userInfo);
  const organisation = userInfo?.organization_id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads with each change of the tab
  useEffect(() => {
    if (!isWanted || !organisation) return;
    loadGroups(organisation);
    if (!isHeadquarters || treeRequested.current) return;
    // Set before the reply, so that changing tabs while the tree is loading does not request it
    // twice. A failed load sets it back to false, and the next run of the effect tries again.
    treeRequested.current = true;
    loadDepartments().then((ok) => {
      treeRequested.current = ok;
    });
  }, [selected, organisation, isHeadquarters]);
}
