/*
 * Shows a department with its banner, description and members, and adds editing for managers.
 * DepartmentPage chooses between members that came with the department and those it requests, then
 * converts them to one person format for the cards. DepartmentOther wraps that page, lays the
 * editor over it, and after a change tells its caller and goes back. It does not refresh the
 * department itself, since that came in through the route parameters.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page, StatusTag } from '@/common/controls';
import { BarButton } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { FailedFooter, LoadingFooter } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { statusOf } from '@/common/record';
import { QKColors, radius, space, tone } from '@/common/theme';
import type { EmployeeUserInfo } from '@/core/actions/organisation';
import { call, operation } from '@/core/operation';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { OpenedDepartment } from '../types';
import { DepartmentEditor } from './DepartmentEditor';
import { Banner, Heading, MemberCard } from './parts';
import { inOrder } from './tree';

const departmentMembers = operation({
  path: 'sso/DepartEmployerList',
  // The key in the request is spelled DepartMentID, unlike DepartmentID elsewhere in this code;
  // the two must not be unified by accident.
  body: (DepartMentID?: string) => ({ DepartMentID }),
});

/**
 * Flattens the user and employee halves of a member into the shape MemberCard takes. The source
 * keys mix their spelling, as in realName beside Email, and phone_full becomes MobilePhone while
 * phone becomes Telephone. If a half is absent, its fields stay undefined.
 */
const personOf = ({ user = {}, employee = {} }: Wire): EmployeeUserInfo => ({
  RealName: user.realName,
  icon: user.icon,
  MobilePhone: user.phone_full,
  Telephone: user.phone,
  Email: user.Email,
  PositionName: employee.PositionName,
  DutyDescribe: employee.DutyDescribe,
});

/** An ordinary department with its members. */
export function DepartmentPage({ department, withStatus }: { department: OpenedDepartment; withStatus?: boolean }) {
  const { DepartmentID, DepartmentName, ParentName, DeptDescribe, Status, DepartmentImageAllPath } = department;
  // Without an id there is nothing to ask for, so the loader returns undefined and no request goes
  // out.
  const { rows, loading, failed, reload } = useLoaded(() =>
    DepartmentID ? call(departmentMembers(DepartmentID)) : undefined,
  );
  // The department trees also contain people, but in another format that lacks some of the fields shown here.
  const carried: Wire[] = department.DepartmentUserList?.filter((member) => 'user' in member) ?? [];
  // Members carried by the department win over the loaded ones. With three carried members those
  // three show at once, and the loading, failure and empty notes stay hidden, as these require an
  // empty list.
  const members: Wire[] = carried.length > 0 ? carried : rows;
  return (
    <Page scroll>
      <View style={styles.card}>
        <Banner picture={DepartmentImageAllPath}>
          {withStatus && !!DepartmentID && <StatusTag {...statusOf(Status)} style={styles.status} />}
        </Banner>
        <View style={styles.words}>
          <Text style={styles.name}>{DepartmentName}</Text>
          {!!ParentName && <Text style={styles.above}>{`所属上级：${ParentName}`}</Text>}
          {!!DeptDescribe && <Text style={styles.description}>{DeptDescribe}</Text>}
        </View>
      </View>
      <Heading title="部门成员" count={loading || failed ? undefined : rows.length} />
      {inOrder(members).map((member, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they come without ids, and stay in their places
        <MemberCard key={at} person={personOf(member)} gender={member.user?.gender ?? 0} none="暂无" />
      ))}
      {members.length === 0 && loading && <LoadingFooter />}
      {members.length === 0 && failed && <FailedFooter onPress={reload} />}
      {members.length === 0 && !loading && !failed && <Text style={styles.above}>暂无成员</Text>}
    </Page>
  );
}

/** The same page for users who manage departments, with the status and an edit button. */
export function DepartmentOther({ navigation, params: { department, viewCallback } }: ScreenProps<'department_other'>) {
  // Opening the screen with op 'Edit' starts in the editor; otherwise the header button opens it.
  const [editing, setEditing] = useState(department.op === 'Edit');
  // Goes from false to true and is never reset here, because the screen leaves as soon as it is
  // set.
  const [changed, setChanged] = useState(false);
  useHeader({
    headerRight: () => (
      <BarButton title={QKI18n.get('Edit')} icon="icons.nav_compile" onPress={() => setEditing(true)} />
    ),
  });
  // The screen closes after the form is unmounted, which would otherwise ask about unsaved changes.
  const leave = useEffectEvent(() => {
    // The caller is told before the navigation back, so it hears of the change while this screen
    // is still there. The callback is optional.
    viewCallback?.({ is_changed: true });
    navigation.goBack();
  });
  // Nothing happens on the first run, when changed is still false. If onChanged and onClose are
  // called together, React commits both updates before this effect runs, so the editor is already
  // gone. As an effect event, leave sees the current parameters without being a dependency.
  useEffect(() => {
    if (changed) leave();
  }, [changed]);
  return (
    <>
      <DepartmentPage department={department} withStatus />
      {editing && (
        <DepartmentEditor
          currentDataModel={department}
          onChanged={() => setChanged(true)}
          onClose={() => setEditing(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  status: { position: 'absolute', top: space.m, right: space.m },
  words: { gap: space.s, padding: space.l },
  name: { fontSize: 18, lineHeight: 25, fontWeight: '600', textAlign: 'center', color: QKColors.default_color },
  above: { fontSize: 13, textAlign: 'center', color: tone.placeholder },
  description: { alignSelf: 'center', fontSize: 15, lineHeight: 24, color: QKColors.default },
});
