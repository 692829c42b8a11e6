import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { TabHeader } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { FailedFooter, LoadingFooter } from '@/common/list';
import { ChoiceRow, ChooserPage, chosenOf, PeopleSections } from '@/common/people';
import { space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { loadUserGroups } from '../operations';
import { type Group, groupsOf, type Receivers } from './logForm';

export type PickerParts = 'people' | 'groups' | 'tabs';

interface Props {
  show: PickerParts;
  receivers: Receivers;
  /** Gets people and groups on "保存", also those that weren't shown; nothing on "取消". */
  viewEditCallback: (chosen?: Receivers) => void;
}

const tabs = [{ title: '联系人' }, { title: '分组' }];

/** Chooses who gets a log: people, groups, or both on two tabs. */
export function LogReceiverPicker({ show, receivers, viewEditCallback }: Props) {
  const [people, setPeople] = useState(chosenOf(receivers.UserLogReceive, receivers.UserLogReceiveName));
  const [userGroups, setUserGroups] = useState(receivers.userGroups);
  const [isGroup, setIsGroup] = useState(show === 'groups');
  const done = () =>
    viewEditCallback({
      UserLogReceive: people.map(({ selectedKey }) => selectedKey).join(),
      UserLogReceiveName: people.map(({ selectedLabel }) => selectedLabel).join(),
      userGroups,
    });
  return (
    <ChooserPage title={show === 'groups' ? '接收组' : '接收人'} onDone={done} onClose={() => viewEditCallback()}>
      {show === 'tabs' && <TabHeader tabDatas={tabs} callback={(_tab, index) => setIsGroup(index === 1)} />}
      {isGroup ? (
        <UserGroupList chosen={userGroups} onChange={setUserGroups} />
      ) : (
        <PeopleSections selectAll staff="school" chosen={people} onChange={setPeople} />
      )}
    </ChooserPage>
  );
}

function UserGroupList({ chosen, onChange }: { chosen: Group[]; onChange: (chosen: Group[]) => void }) {
  const organisation = useSelector((state: RootState) => state.user.userInfo?.organization_id ?? '');
  const { reply, failed, reload } = useLoaded(loadUserGroups, organisation);
  if (!reply) return failed ? <FailedFooter onPress={reload} /> : <LoadingFooter />;
  const groups = groupsOf(reply.rows);
  if (groups.length === 0) return <Text style={styles.none}>{QKI18n.get('notJoinGroup')}</Text>;

  const isChosen = (group: Group) => chosen.some(({ id }) => id === group.id);
  const all = groups.every(isChosen);
  return (
    <ScrollView>
      <ChoiceRow name={QKI18n.get('All')} chosen={all} onPress={() => onChange(all ? [] : groups)} />
      {groups.map((group) => (
        <ChoiceRow
          key={group.id}
          name={group.title}
          chosen={isChosen(group)}
          onPress={() => onChange(isChosen(group) ? chosen.filter(({ id }) => id !== group.id) : [...chosen, group])}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
