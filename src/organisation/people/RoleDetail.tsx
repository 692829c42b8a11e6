import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { LabelValueField, Page, QKButton } from '@/common/controls';
import { send } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { FINISHED, useOnOpen, useSingleFlight } from '@/common/hooks';
import { useHeader, useNavigation } from '@/common/navigation';
import { type Chosen, PeopleChooser } from '@/common/people';
import { Tree } from '@/common/pickers';
import { Facts, RecordForm, type RecordParams, type Report, statusOf } from '@/common/record';
import { Picture, QKColors, radius, space } from '@/common/theme';
import { grantRole, type Role } from '@/core/actions/role';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { grantedTree } from './functionTree';
import { grantedBy, Holders, isInternal, role as kind, Titled } from './roles';

/** A role with its functions and the people who have it. It can be edited and assigned from here. */
export function RoleDetail() {
  const navigation = useNavigation();
  const { currentDataModel, viewCallback } = navigation.state.params as RecordParams<Role>;
  const [role, setRole] = useState(currentDataModel);
  const [functions, setFunctions] = useState<string[]>();
  const [failed, setFailed] = useState(false);
  const [open, setOpen] = useState<'form' | 'chooser'>();
  const menus = useSelector((state: RootState) => state.menu.items);
  const tree = useMemo(() => grantedTree(menus, functions ?? []), [menus, functions]);

  const load = async () => {
    setFailed(false);
    const keys = await grantedBy(currentDataModel);
    if (keys) setFunctions(keys);
    else setFailed(true);
  };
  useOnOpen(load);

  useHeader({
    headerRight: () =>
      isInternal(role) ? null : (
        <BarButton title={QKI18n.get('Edit')} icon="icons.edit" onPress={() => setOpen('form')} />
      ),
  });

  const report: Report = (result) => {
    setOpen(undefined);
    if (!result?.is_changed) return;
    viewCallback({ is_changed: true });
    if (!result.saved) return navigation.goBack();
    const { Functions, ...saved } = result.saved;
    setRole({ ...role, ...saved });
    setFunctions(Functions);
  };

  const [grant] = useSingleFlight(async (people: Chosen[]) => {
    const ids = people.map(({ selectedKey }) => selectedKey);
    const { ok, unanswered } = await send(grantRole(role.RoleID ?? '', ids), { done: '授权成功' });
    // Without a response only the list shows who has the role.
    if (!ok && !unanswered) return;
    viewCallback({ is_changed: true });
    navigation.goBack();
    return FINISHED;
  });

  return (
    <Page scroll>
      <Facts
        facts={[
          ['RoleName', role.RoleName],
          ['RoleDescription', role.Description],
        ]}
      />
      <View style={styles.card}>
        <Holders {...role} />
        {!isInternal(role) && (
          <View style={styles.add}>
            <BarButton title="选择员工" onPress={() => setOpen('chooser')}>
              <Picture name="icons.small_add" size={22} />
            </BarButton>
          </View>
        )}
      </View>
      <View style={styles.card}>
        <LabelValueField label={QKI18n.get('RoleStatus')} value={QKI18n.get(statusOf(role.Status).text)} />
        <Titled title="RoleFuns">
          {functions && <Tree key={functions.join()} treeData={tree} defaultExpandAll inline />}
          {failed && <QKButton caption="重新加载" onPress={() => void load()} />}
        </Titled>
      </View>
      {open === 'form' && <RecordForm of={kind} row={role} lists={{}} viewCallback={report} />}
      {open === 'chooser' && (
        <PeopleChooser
          title="选择员工"
          done="确定"
          staff="school"
          chosen={(currentDataModel.userList ?? []).map(({ userID, realname = '' }) => ({
            selectedKey: userID,
            selectedLabel: realname,
          }))}
          onClose={() => setOpen(undefined)}
          onDone={(chosen) => {
            setOpen(undefined);
            void grant(chosen);
          }}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.m, paddingHorizontal: space.l, backgroundColor: QKColors.whiteBackground },
  add: { position: 'absolute', top: space.xs, right: 0 },
});
