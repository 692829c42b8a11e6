import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { QKButton } from '@/common/controls';
import { isSure, Toast, toastShort, toastSuccess } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { ChoiceRow, useChosen } from '@/common/people';
import { isIPhoneX, QKColors, space, tone } from '@/common/theme';
import { nextClassList, saveStudentToNextClass, type TeachClassInfo } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { NextClassPicker } from './NextClassPicker';
import type { ClassMember } from './teachClass';

export interface CourseMoreStudentParams {
  member_list: ClassMember[];
  class_id: string;
  /** Gets the user ids of those who moved. */
  callback: (moved: string[]) => void;
}

const refusal = (moved: unknown) => QKI18n.get(Number(moved) > 0 ? '部分升班成功' : '没有学生升班成功');

/** Moves members of a class up into another one. */
export function CourseMoreStudent({ navigation, params }: ScreenProps<'courseMoreStudent'>) {
  const { member_list, class_id, callback }: CourseMoreStudentParams = params;
  const { chosen, toggle, setChosen } = useChosen<string>();
  const [classes, setClasses] = useState<TeachClassInfo[]>([]);
  const [picking, setPicking] = useState(false);
  const canMove = ({ is_upgraded, uid }: ClassMember) => !is_upgraded && !!uid;

  useEffect(() => {
    call(nextClassList(class_id), QKI18n.get('调用失败')).then(({ ok, message, rows }) =>
      ok ? setClasses(rows) : toastShort(message),
    );
  }, [class_id]);

  const chooseAll = () => setChosen(member_list.filter(canMove).map(({ uid }) => String(uid)));
  useHeader({ headerRight: () => <BarButton title={QKI18n.get('全选')} onPress={chooseAll} /> });

  const [move] = useSingleFlight(async (newClassId: string) => {
    if (!(await isSure({ title: '是否要升班?', message: '点击确认升班这几个学生!否则点击取消！' }))) return;
    Toast.loading(QKI18n.get('Posting'));
    const { ok, message, data } = await call(saveStudentToNextClass(class_id, chosen, newClassId), '');
    // Without an answer of the server's the choice stays open for another try.
    if (!ok && data?.result !== false) return toastShort(message || QKI18n.get('loginFailed'));
    setPicking(false);
    if (!ok) return toastShort(message || refusal(data.success_num));
    toastSuccess(QKI18n.get('升班成功'));
    setTimeout(() => {
      callback(chosen);
      navigation.goBack();
    }, 200);
  });

  return (
    <View style={styles.page}>
      <FlatList
        data={member_list}
        extraData={chosen}
        keyExtractor={(member) => member.teachclassmemberID}
        renderItem={({ item: member }) => (
          <ChoiceRow
            name={member.is_upgraded ? `${member.realname}(${member.remark})` : member.realname}
            picture={member.icon ?? null}
            disabled={!canMove(member)}
            chosen={canMove(member) && chosen.includes(String(member.uid))}
            onPress={() => toggle(String(member.uid))}
          />
        )}
      />
      <View style={styles.foot}>
        {chosen.length > 0 && (
          <Text style={styles.count}>
            {QKI18n.get('已选择')}
            <Text style={styles.number}>{` ${chosen.length} `}</Text>
            {QKI18n.get('位学员')}
          </Text>
        )}
        <QKButton
          caption={QKI18n.get('快速升班')}
          onPress={() =>
            chosen.length ? setPicking(true) : Toast.info(QKI18n.get('请至少选择一个学生'), { seconds: 1 })
          }
        />
      </View>
      {picking && <NextClassPicker data_list={classes} viewCallback={(id) => (id ? move(id) : setPicking(false))} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  foot: {
    gap: space.s,
    padding: space.m,
    paddingBottom: isIPhoneX ? 34 : space.m,
    backgroundColor: QKColors.whiteBackground,
  },
  count: { fontSize: 14, color: QKColors.default, textAlign: 'center' },
  number: { color: tone.brand, fontWeight: '600' },
});
