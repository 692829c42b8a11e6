/*
 * Lets the user choose members of a class and moves them to another class picked from a list. The
 * chosen ids live in state, and the target id in a ref that the save reads when it runs. A full
 * success reports the moved ids and goes back, while a refusal may mean that some members moved
 * anyway. That is remembered, so that the opener hears of it when the user leaves.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Page, QKButton } from '@/common/controls';
import { Toast } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useLoaded, useOnLeave, useSave } from '@/common/hooks';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { ChoiceList, useChosen } from '@/common/people';
import { QKColors, space, tone } from '@/common/theme';
import { nextClassList, saveStudentToNextClass } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';
import { NextClassPicker } from './NextClassPicker';
import type { ClassMember } from './teachClass';

export interface CourseMoreStudentParams {
  member_list: ClassMember[];
  class_id: string;
  /** Called with the user ids of the members who moved. */
  callback: (moved: string[]) => void;
  /** Called when the user leaves after a request whose response was lost, or that moved only some of the members. */
  unsure?: () => void;
}

/**
 * Chooses the message for a reply that brings none of its own. Only a result of exactly false
 * means that the students were processed: with success_num 2 the text speaks of a partial success,
 * with 0 or no number it says that nobody moved.
 */
function refusal({ data }: Outcome) {
  if (data?.result !== false) return QKI18n.get('loginFailed');
  return QKI18n.get(Number(data.success_num) > 0 ? '部分升班成功' : '没有学生升班成功');
}

/** Moves members of a class up to another class. */
export function CourseMoreStudent({ navigation, params }: ScreenProps<'courseMoreStudent'>) {
  const { member_list, class_id, callback, unsure }: CourseMoreStudentParams = params;
  const { chosen, toggle, setChosen } = useChosen<string>();
  const [picking, setPicking] = useState(false);
  // A member who has already moved, or who has no user id to send, can't be chosen.
  const canMove = ({ is_upgraded, uid }: ClassMember) => !is_upgraded && !!uid;

  // Loads the classes that can follow this one; the picker shows them.
  const { rows: classes } = useLoaded((id) => call(nextClassList(id), '调用失败'), class_id);

  // Replaces the selection with every member who can move, as strings, so that the ids match those
  // that a tap on a row toggles.
  const chooseAll = () => setChosen(member_list.filter(canMove).map(({ uid }) => String(uid)));
  useHeader({ headerRight: () => <BarButton title="全选" onPress={chooseAll} /> });

  // Stays true once a request has moved somebody, even if a later try fails. It is a ref because
  // nothing on the page depends on it.
  const someMoved = useRef(false);
  useOnLeave(() => someMoved.current && unsure?.());

  // A ref, since the submit follows the assignment at once and a state value would still be the
  // earlier one.
  const newClassId = useRef('');
  const { submit } = useSave({
    question: () => ({ title: '是否要升班?', message: '点击确认升班这几个学生!否则点击取消！' }),
    save: () =>
      call(saveStudentToNextClass(class_id, chosen, newClassId.current), '').then((reply) => ({
        ...reply,
        message: reply.message || refusal(reply),
      })),
    done: '升班成功',
    // If the server didn't process the students, the selection stays open for another try.
    refused: ({ data }) => {
      // The opener's data is out of date from here on, although the move as a whole was refused.
      if (Number(data?.success_num) > 0) someMoved.current = true;
      // Closes the picker when the server has processed the students, and keeps it open otherwise.
      setPicking(data?.result !== false);
    },
    saved: () => {
      setPicking(false);
      // Passes the ids on before going back, so the class is already marked when it comes into
      // view again.
      callback(chosen);
      navigation.goBack();
    },
    unsure,
  });
  // Stores the target first, then starts the save, which asks the user before it sends anything.
  const move = (id: string) => {
    newClassId.current = id;
    submit();
  };
  // Without a selection the picker stays closed and a short hint appears instead.
  const pick = () => (chosen.length ? setPicking(true) : Toast.info('请至少选择一个学生', { seconds: 1 }));

  return (
    <Page foot={<QKButton caption="快速升班" onPress={pick} />}>
      <ChoiceList
        items={member_list}
        rowOf={(member) => ({
          key: String(member.uid),
          name: member.is_upgraded && member.remark ? `${member.realname}(${member.remark})` : member.realname,
          picture: member.icon ?? null,
          disabled: !canMove(member),
        })}
        chosen={chosen}
        onPress={({ uid }) => toggle(String(uid))}
      />
      {chosen.length > 0 && (
        <Text style={styles.count}>
          已选择
          <Text style={styles.number}>{` ${chosen.length} `}</Text>
          位学员
        </Text>
      )}
      {picking && <NextClassPicker data_list={classes} viewCallback={(id) => (id ? move(id) : setPicking(false))} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  count: { padding: space.s, fontSize: 14, color: QKColors.default, textAlign: 'center' },
  number: { color: tone.brand, fontWeight: '600' },
});
