import { type ReactNode, useEffect, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { LabelValueField } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { FieldFrame } from '@/common/form';
import { PeopleGrid } from '@/common/people';
import { Tree } from '@/common/pickers';
import { enabledOrNot, RecordIndex, recordKind, statusOf } from '@/common/record';
import { tone } from '@/common/theme';
import { deleteRoleInfo, getRoleFunList, getRoleList, type Role, saveRoleInfo } from '@/core/actions/role';
import { getUserMenus } from '@/core/actions/user';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { functionsOf, grantableTree } from './functionTree';

export const isInternal = ({ IsInternal }: Role) => sameValue(IsInternal, 1);

/** The keys of a role's functions; undefined if loading them failed. */
export async function grantedBy({ RoleID = '' }: Role): Promise<string[] | undefined> {
  const { ok, rows, message } = await call(getRoleFunList(RoleID));
  if (ok) return rows;
  toastShort(message);
}

export const role = recordKind({
  noun: '角色',
  idOf: ({ RoleID }: Role) => RoleID,
  words: { saved: '', deleted: 'PostSuccess' },
  load: getRoleList,
  query: { keyword: '', status: -1 },
  pageSize: 20,
  changeShowsPage1: true,
  card: (row) => ({
    title: row.RoleName,
    status: isInternal(row) ? { text: 'IsInternal', look: 'info' } : statusOf(row.Status),
    facts: [
      ['', `${QKI18n.get('RoleFuns')}:${row.Functions ?? 0}个   ${QKI18n.get('RolePersons')}:${row.Persons ?? 0}人`],
    ],
  }),
  detail: 'roleDetail',
  ownDetail: true,

  form: {
    start: (row: Partial<Role>) => ({
      RoleName: row.RoleName ?? '',
      Description: row.Description,
      Status: row.Status ?? 1,
      // The list only contains the number of functions, so they are loaded later.
      Functions: row.RoleID ? undefined : ([] as string[]),
    }),
    late: async (row) => {
      const Functions = await grantedBy(row);
      return Functions && { Functions };
    },
    fields: [
      [
        { name: 'RoleName', label: 'RoleName', hint: 'PleaseInput', max: 20, required: true },
        { name: 'Description', label: 'RoleDescription', hint: '文字输入，字数限制', max: 50, long: true },
      ],
      [
        {
          type: 'own',
          name: 'userList',
          draw: ({ row }) => (
            <View style={styles.holders}>
              <Holders {...row} />
            </View>
          ),
        },
      ],
      [
        { name: 'Status', label: 'RoleStatus', type: 'radio', options: enabledOrNot },
        {
          type: 'own',
          name: 'Functions',
          draw: ({ values: { Functions }, set }) =>
            Functions && <FunctionsField granted={Functions} onChange={(ticked) => set({ Functions: ticked })} />,
        },
      ],
    ],
    save: (values, row) => saveRoleInfo({ userList: [], ...row, ...values }),
    remove: ({ RoleID = '' }) => deleteRoleInfo(RoleID),
    removeQuestion: {
      title: 'DeleteConfirmTitle',
      message: 'DeleteConfirmContent',
      buttons: ['Cancel', 'OK'],
    },
  },
});

/** The number of people who have a role, and their names. */
export const Holders = ({ Persons = 0, userList = [] }: Partial<Role>) => (
  <View>
    <LabelValueField label={QKI18n.get('RolePersons')} value={Persons} />
    <Titled title="授权人名单">
      {userList.length === 0 && <Text style={styles.nobody}>暂无</Text>}
      <PeopleGrid
        people={userList.map(({ userID, realname, icon }) => ({ key: userID, name: realname, picture: icon }))}
      />
    </Titled>
  </View>
);

/** The title of a labelled value, above other content than a text. */
export const Titled = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.titled}>
    <Text style={styles.title}>{QKI18n.get(title)}</Text>
    {children}
  </View>
);

interface FunctionsProps {
  granted: string[];
  onChange: (granted: string[]) => void;
}

/** Selects from the functions that the user can grant. */
function FunctionsField({ granted, onChange }: FunctionsProps) {
  const menus = useSelector((state: RootState) => state.menu.items);
  const userType = useSelector((state: RootState) => state.user.userInfo?.user_type);
  const tree = useMemo(() => grantableTree(menus, userType), [menus, userType]);
  return (
    <FieldFrame title={QKI18n.get('RoleFuns')}>
      <Tree
        treeData={tree}
        checkable
        defaultExpandAll
        defaultSelectedKeys={granted}
        inline
        onSelect={(ticked) => onChange(functionsOf(ticked, granted))}
      />
    </FieldFrame>
  );
}

export function RoleManageList() {
  // Reloads the menus, which determine the functions that can be granted: they may have changed since the login.
  useEffect(() => void call(getUserMenus()), []);
  return <RecordIndex of={role} />;
}

const styles = StyleSheet.create({
  // Aligned with the fields, which leave space for the star of required ones.
  holders: { marginLeft: 11 },
  nobody: { fontSize: 16, lineHeight: 22, color: tone.placeholder },
  titled: { paddingVertical: 10, gap: 4 },
  title: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
});
