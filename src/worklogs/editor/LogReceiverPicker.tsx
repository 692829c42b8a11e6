/*
 * Lets the user choose the people and groups that receive a log. ReceiverPage keeps both
 * selections as a draft, shows one of the two lists, and hands everything back in one call when
 * the user is done. The headquarters variant fixes which list is shown, while the school variant
 * switches between them with tabs. Group lists are loaded for the user's organisation, and the
 * selection itself stays with the page, not with the list.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { TabHeader } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { FailedFooter, LoadingFooter } from '@/common/list';
import { ChoiceList, ChoiceRow, ChooserPage, chosenOf, PeopleSections } from '@/common/people';
import { space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { loadUserGroups } from '../operations';
import { type Group, groupsOf, type Receivers } from './logForm';

interface Props {
  /**
   * The selection to start from. It is read when the page mounts; later changes to it don't reach
   * the draft.
   */
  receivers: Receivers;
  /** Called with all people and groups on "保存", also those on the other page, and without any on "取消". */
  viewEditCallback: (chosen?: Receivers) => void;
}

interface PageProps extends Props {
  title: string;
  isGroup: boolean;
  tabs?: ReactNode;
}

function ReceiverPage({ title, isGroup, tabs, receivers, viewEditCallback }: PageProps) {
  // Ids and names are stored as two strings, which chosenOf turns into a list of people.
  const [people, setPeople] = useState(chosenOf(receivers.UserLogReceive, receivers.UserLogReceiveName));
  const [userGroups, setUserGroups] = useState(receivers.userGroups);
  // Writes people back as two comma separated strings built from the same array, so ids and names
  // keep the same order. Without people both are empty strings, and the groups are returned even
  // if their list was never shown.
  const done = () =>
    viewEditCallback({
      UserLogReceive: people.map(({ selectedKey }) => selectedKey).join(),
      UserLogReceiveName: people.map(({ selectedLabel }) => selectedLabel).join(),
      userGroups,
    });
  // Closing calls the callback without an argument, which tells the caller to keep its values.
  return (
    <ChooserPage title={title} onDone={done} onClose={() => viewEditCallback()}>
      {tabs}
      {isGroup ? (
        <UserGroupList UserGroups={userGroups} selectGroupCallBack={setUserGroups} />
      ) : (
        <PeopleSections selectAll staff="school" chosen={people} onChange={setPeople} />
      )}
    </ChooserPage>
  );
}

/** At headquarters, people and groups are selected on separate pages. */
export const LogReceiverPicker = (props: Props & { isGroup: boolean }) => (
  <ReceiverPage {...props} title={props.isGroup ? '接收组' : '接收人'} />
);

const tabDatas = [{ title: '联系人' }, { title: '分组' }];

/** At a member school, both are selected on one page with two tabs. */
export function SchoolLogReceiverPicker(props: Props) {
  // Lives outside ReceiverPage, which stays mounted when the tab changes, so a selection made on
  // one tab survives a visit to the other.
  const [tab, setTab] = useState(0);
  const tabs = <TabHeader tabDatas={tabDatas} callback={(_tab, index) => setTab(index)} />;
  return <ReceiverPage {...props} title="接收人" isGroup={tab === 1} tabs={tabs} />;
}

interface GroupsProps {
  /** The selected groups. */
  UserGroups: Group[];
  selectGroupCallBack: (chosen: Group[]) => void;
}

function UserGroupList({ UserGroups, selectGroupCallBack }: GroupsProps) {
  const organisation = useSelector((state: RootState) => state.user.userInfo?.organization_id ?? '');
  const { reply, failed, reload } = useLoaded(loadUserGroups, organisation);
  // The list waits for a reply, because the selected state of the "All" row can't be worked out
  // without the groups.
  if (!reply) return failed ? <FailedFooter onPress={reload} /> : <LoadingFooter />;
  const groups = groupsOf(reply.rows);
  // Returning here also matters for the check below: every is true for an empty array, which would
  // show "All" as chosen.
  if (groups.length === 0) return <Text style={styles.none}>{QKI18n.get('notJoinGroup')}</Text>;

  // Compared by id, as the selected groups may be other objects than the loaded ones.
  const isChosen = (group: Group) => UserGroups.some(({ id }) => id === group.id);
  // When all are chosen, pressing "All" clears the selection; otherwise it selects the complete
  // loaded list. With two of three groups chosen, the first press therefore gives three and the
  // next none.
  const all = groups.every(isChosen);
  return (
    <ChoiceList
      header={
        <ChoiceRow name={QKI18n.get('All')} chosen={all} onPress={() => selectGroupCallBack(all ? [] : groups)} />
      }
      items={groups}
      rowOf={({ id, title }) => ({ key: id, name: title })}
      chosen={UserGroups.map(({ id }) => id)}
      onPress={(group) =>
        selectGroupCallBack(isChosen(group) ? UserGroups.filter(({ id }) => id !== group.id) : [...UserGroups, group])
      }
    />
  );
}

const styles = StyleSheet.create({
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
