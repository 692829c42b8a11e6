/*
 * Shows the managers and the members in two sections and lets the user add or delete people in
 * both. The lists live in the store and are filled by `getCommitteeList`, so a change is not
 * written into them here: `change` sends it and then loads them again. Adding goes from the
 * section's button through `adding` and the picker to `chose`, and deleting goes through a
 * confirmation in `remove`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Page, QKButton, Tap } from '@/common/controls';
import { confirm, type Sendable, send, Toast } from '@/common/dialog';
import { useLoaded, useSingleFlight } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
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

/**
 * The sections in the order of the screen. `isManager` selects the list in `listOf` and is also
 * sent as `IsManager` when people are added, so it has to stay 1 or 0.
 */
const roles = [
  { isManager: 1, heading: '管理员', none: '尚未有管理员喔～', add: '添加管理员' },
  { isManager: 0, heading: '委员会成员', none: '尚未有委员会成员喔～', add: '添加新成员' },
] as const;
type Role = (typeof roles)[number];

/** The managers and members of the decision committee. */
export function CommitteeList(_props: ScreenProps<'committeeList'>) {
  // The row with this id gets no delete button, so users cannot remove themselves here.
  const own = useSelector((state: RootState) => state.user.userInfo?.uid);
  const managers = useSelector((state: RootState) => state.other.list_manager) as CommitteeMember[] | undefined;
  const members = useSelector((state: RootState) => state.other.list_user) as CommitteeMember[] | undefined;
  // The role that people are being added to. While it is undefined, the picker is not rendered.
  const [adding, setAdding] = useState<Role>();
  const { failed, reload } = useLoaded(() => call(getCommitteeList()));

  const [change] = useSingleFlight(async (operation: Sendable, done: string) => {
    const { ok, unanswered } = await send(operation, { done });
    // Without an answer the server may still have made the change, so the lists are loaded again
    // in that case too. After a refusal they are still right and stay as they are.
    if (ok || unanswered) reload();
  });
  // Waits for `change`, so a removal is not over until the server's answer has been handled.
  // Cancelling the dialog ends it with nothing sent.
  const [remove] = useSingleFlight(async ({ id, is_manager, createdRealName }: CommitteeMember) => {
    const role = sameValue(is_manager, 1) ? '管理员' : '成员';
    const message = `确定要删除${role}${createdRealName ?? ''}吗？如果确认请点击删除，反之则点击取消。`;
    if (await confirm({ message, buttons: ['取消', '删除'], destructive: true }))
      await change(deleteCommittee(id), '删除成功');
  });

  // A list that is not in the store counts as empty, so the section shows a count of 0 and its
  // `none` text.
  const listOf = ({ isManager }: Role) => (isManager ? managers : members) ?? [];
  const chose = (chosen?: Chosen[]) => {
    // Closes the picker in any case, also when nothing was chosen. `adding` keeps the value of
    // this render, so the lines below can still read the role after the reset.
    setAdding(undefined);
    if (!adding || !chosen) return;
    // Just the people who are not yet in the list of this role are sent. Ids 3 and 7 go out as
    // '3,7', and if nobody is left, a toast says so instead of an empty request being made.
    const ids = newcomers(chosen, listOf(adding));
    if (ids.length) change(saveCommittee({ userIds: ids.join(','), IsManager: adding.isManager }), '添加成功');
    else Toast.info('所选用户已存在于成员中了');
  };
  // Tests the managers alone. Lists that are already in the store stay visible while they are
  // loaded again, even if that fails.
  if (!managers) return <NotLoaded failed={failed} onRetry={reload} />;
  return (
    <Page scroll>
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
                  <Tap
                    aria-label={`删除${member.createdRealName ?? ''}`}
                    onPress={() => remove(member)}
                    style={styles.remove}
                  >
                    <Picture name="icons.department_delete" size={20} />
                  </Tap>
                )}
              </PersonRow>
            ))}
            {!listOf(role).length && <Text style={styles.none}>{QKI18n.get(role.none)}</Text>}
            <QKButton
              caption={QKI18n.get(role.add)}
              look="outlined"
              style={styles.add}
              onPress={() => setAdding(role)}
            />
          </View>
        </View>
      ))}
      {adding && <UserSearchPicker title={QKI18n.get(adding.add)} viewEditCallback={chose} />}
    </Page>
  );
}

/**
 * `overflow: 'hidden'` cuts the rows at the card's rounded corners.
 */
const styles = StyleSheet.create({
  heading: { marginTop: space.s, marginBottom: space.s, fontSize: 14, color: tone.placeholder },
  card: {
    borderRadius: radius.m,
    overflow: 'hidden',
    backgroundColor: QKColors.whiteBackground,
  },
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  remove: { width: 44, height: 44, marginRight: -space.s, alignItems: 'center', justifyContent: 'center' },
  add: { margin: space.m },
});
