/*
 * Shows the members of one class as a grid and opens a private chat with one of them. The members
 * are read from the store, while the request for the class id only tells whether to show waiting
 * or failure as long as the class isn't there. A tap on a person and the button at the foot use
 * the same function, which first asks the server for a session and then navigates to it.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { Page, QKButton } from '@/common/controls';
import { send } from '@/common/dialog';
import { useLoaded, useOnLeave, useSingleFlight } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { PeopleGrid, type Person } from '@/common/people';
import { StartPrivateSession } from '@/core/actions/chat';
import { getClassMembers } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { look } from '../parts/look';

/** Teachers can write to any member of a class group, everybody else to its teacher. */
export function GroupMemberList({ navigation, params: { classId } }: ScreenProps<'groupMemberList'>) {
  const teaches = useSelector((state: RootState) => Boolean(state.user.userInfo?.enable_teaching));
  const group = useSelector(({ teach }: RootState) =>
    teach.class_member_info_list?.find(({ id }) => sameValue(id, classId)),
  );
  const loaded = useLoaded((id) => call(getClassMembers(id)), classId);
  const members: Person[] = (group?.member_list ?? []).map((member) => ({
    key: member.uid,
    name: member.chinese_name || member.name || member.realname || '',
    picture: member.icon,
  }));
  // The count is left out as long as no members are known, so the title doesn't read (0) while
  // loading.
  useHeader({ title: QKI18n.get('Group_Members') + (members.length > 0 ? ` (${members.length})` : '') });

  // A ref, because the function waiting for the reply has to see the change; a state value would
  // stay as it was when the tap came.
  const isLeft = useRef(false);
  useOnLeave(() => {
    isLeft.current = true;
  });
  const [gotoSingleChat] = useSingleFlight(async (uid: string) => {
    const { ok, data } = await send(StartPrivateSession(uid), { waiting: 'Loading' });
    // Somebody who has left this screen before the reply came isn't pulled into a chat.
    if (ok && data?.SessionID && !isLeft.current) navigation.navigate('Session', { sessionInfo: data });
  });

  if (!group) return <NotLoaded failed={!loaded.loading} onRetry={loaded.reload} />;
  const teacher = group.teacher_info?.uid;
  return (
    <Page
      scroll
      foot={
        !teaches && (
          <QKButton
            caption={QKI18n.get('ContactTeacher')}
            disable={!teacher}
            onPress={() => teacher && gotoSingleChat(teacher)}
          />
        )
      }
    >
      <View style={look.card}>
        <PeopleGrid people={members} onPress={teaches ? ({ key }) => gotoSingleChat(key) : undefined} />
      </View>
    </Page>
  );
}
