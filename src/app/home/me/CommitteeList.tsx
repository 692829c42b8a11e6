import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { confirm, Toast } from '@/common/dialog';
import type { ScreenProps } from '@/common/navigation';
import { type Chosen, PersonRow } from '@/common/people';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { deleteCommittee, getCommitteeList, saveCommittee } from '@/core/actions/other';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { type CommitteeMember, newcomers } from './committee';
import { UserSearchPicker } from './UserSearchPicker';

const roles = [
  { isManager: 1, heading: '管理员', none: '尚未有管理员喔～', add: '添加管理员' },
  { isManager: 0, heading: '委员会成员', none: '尚未有委员会成员喔～', add: '添加新成员' },
] as const;
type Role = (typeof roles)[number];

async function load() {
  const { ok, message } = await call(getCommitteeList());
  if (!ok) Toast.info(message);
}

async function add(ids: string[], { isManager }: Role) {
  const { ok, message } = await call(saveCommittee({ userIds: ids.join(','), IsManager: isManager }));
  if (!ok) return Toast.info(message);
  Toast.success(QKI18n.get('添加成功'), { seconds: 2 });
  await load();
}

async function remove({ id, is_manager, createdRealName }: CommitteeMember) {
  const role = QKI18n.get(sameValue(is_manager, 1) ? '管理员' : '成员');
  const message = `确定要删除${role}${createdRealName}吗？如果确认请点击删除，反之则点击取消。`;
  if (!(await confirm({ message, buttons: [QKI18n.get('取消'), QKI18n.get('删除')], destructive: true }))) return;
  const reply = await call(deleteCommittee(id));
  if (!reply.ok) return Toast.info(reply.message);
  Toast.success(QKI18n.get('删除成功'), { seconds: 2 });
  await load();
}

/** Who belongs to the decision committee. */
export function CommitteeList(_props: ScreenProps<'committeeList'>) {
  const own = useSelector((state: RootState) => state.user.userInfo?.uid);
  const managers = useSelector((state: RootState) => state.other.list_manager) as CommitteeMember[] | undefined;
  const members = useSelector((state: RootState) => state.other.list_user) as CommitteeMember[] | undefined;
  const [adding, setAdding] = useState<Role>();
  useEffect(() => {
    load();
  }, []);

  const listOf = ({ isManager }: Role) => (isManager ? managers : members) ?? [];
  const chose = (chosen?: Chosen[]) => {
    setAdding(undefined);
    if (!adding || !chosen) return;
    const ids = newcomers(chosen, listOf(adding));
    if (ids.length) add(ids, adding);
    else Toast.info(QKI18n.get('所选用户已存在于成员中了'));
  };
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {roles.map((role) => (
        <View key={role.heading}>
          <Text style={styles.heading}>{`${QKI18n.get(role.heading)}（${listOf(role).length}）`}</Text>
          <View style={styles.card}>
            {listOf(role).map((member) => (
              <PersonRow
                key={member.id}
                name={member.createdRealName}
                picture={member.createdUserIcon}
                department={member.department_name}
                mobile={member.mobile}
              >
                {!sameValue(member.user_id, own) && (
                  <Pressable
                    role="button"
                    aria-label={`${QKI18n.get('删除')}${member.createdRealName}`}
                    onPress={() => remove(member)}
                    style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
                  >
                    <Picture name="icons.department_delete" size={20} />
                  </Pressable>
                )}
              </PersonRow>
            ))}
            {!listOf(role).length && <Text style={styles.none}>{QKI18n.get(role.none)}</Text>}
            <Pressable
              role="button"
              onPress={() => setAdding(role)}
              style={({ pressed }) => [styles.add, pressed && styles.pressed]}
            >
              <Text style={styles.addText}>{QKI18n.get(role.add)}</Text>
            </Pressable>
          </View>
        </View>
      ))}
      {adding && <UserSearchPicker title={QKI18n.get(adding.add)} viewEditCallback={chose} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: 13, paddingBottom: space.xl * 2 },
  heading: { marginTop: space.s, marginBottom: space.s, fontSize: 14, color: tone.placeholder },
  card: {
    marginBottom: space.l,
    borderRadius: radius.m,
    overflow: 'hidden',
    backgroundColor: QKColors.whiteBackground,
  },
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  remove: { width: 44, height: 44, marginRight: -space.s, alignItems: 'center', justifyContent: 'center' },
  add: {
    height: 44,
    margin: 13,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: tone.brand,
    borderRadius: radius.m,
  },
  addText: { fontSize: 15, color: tone.brand },
  pressed: { opacity: 0.6 },
});
