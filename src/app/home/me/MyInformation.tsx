/*
 * Shows the user's profile and lets gender and birthday be changed; name and phone number are for
 * reading only. Both editable values come from the store unless chosen overrides them. A pick goes
 * to save, which sets the override, sends the change and then drops the override.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ArrowRow } from '@/common/controls';
import { send } from '@/common/dialog';
import { pickDate, pickFromWheel } from '@/common/form';
import { menOrWomen } from '@/common/record/fields';
import { QKColors, space } from '@/common/theme';
import { auth, changeUserInfo } from '@/core/actions/user';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { labelOfCode } from '@/core/utils/codes';
import { dayText, serverDate } from '@/core/utils/dates';
import { OwnPictureRow } from './OwnPictureRow';
import { RowGroup } from './RowGroup';

/**
 * These codes tell changeUserInfo which field to change. Each must be passed to save together with
 * the matching name in chosen.
 */
const GENDER = 2;
const BIRTHDAY = 6;
/**
 * Months count from 0 in Date, so this is 1 January 1949, the earliest day the picker offers.
 */
const FIRST_BIRTHDAY = new Date(1949, 0, 1);

export function MyInformation() {
  const user = useSelector((state: RootState) => state.user.userInfo);
  const [chosen, setChosen] = useState<{ gender?: string; birthday?: string }>({});
  // Turned into a string to match the type of chosen.gender: a stored 1 becomes "1", and a missing
  // value becomes "".
  const gender = chosen.gender ?? String(user?.gender ?? '');
  const birthday = chosen.birthday ?? user?.birthday ?? '';

  /** Shows the new value at once. After the response, the profile in the store is shown again. */
  const save = async (type: number, name: keyof typeof chosen, value: string) => {
    // Replaces the whole object instead of merging, so at most one field is overridden at a time.
    setChosen({ [name]: value });
    const { unanswered } = await send(changeUserInfo(type, value), { done: '保存成功', failed: 'loginFailed' });
    // Without an answer it is unknown whether the change was stored, so the profile is fetched
    // before the override goes. Otherwise the old value could reappear although the new one was
    // saved.
    if (unanswered) await call(auth());
    // After a refusal, this brings back the stored value.
    setChosen({});
  };
  const chooseGender = async () => {
    const title = '性别';
    const data = menOrWomen.map(({ value, label }) => ({ value, label: QKI18n.get(label) }));
    // If the wheel returns nothing, the empty array leaves option undefined and nothing is saved.
    const [option] = (await pickFromWheel({ title, data, value: [gender] })) ?? [];
    if (option) await save(GENDER, 'gender', String(option.value));
  };
  const chooseBirthday = async () => {
    // The upper limit is made anew at each opening, so it is the current day even if the page has
    // been open since yesterday.
    const limits = { min: FIRST_BIRTHDAY, max: new Date() };
    const date = await pickDate({ title: '生日', value: serverDate(birthday), ...limits });
    if (date) await save(BIRTHDAY, 'birthday', dayText(date));
  };
  const shownGender = labelOfCode(menOrWomen, gender);
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <RowGroup>
        <OwnPictureRow picture={user?.icon} />
      </RowGroup>
      <RowGroup>
        <ArrowRow text="姓名" value={user?.realname || user?.chinese_name || '请输入姓名'} arrow={false} />
        <ArrowRow text="性别" value={QKI18n.get(shownGender ?? '请选择性别')} onPress={chooseGender} />
        <ArrowRow text="生日" value={birthday || '请选择生日'} onPress={chooseBirthday} />
        <ArrowRow text="手机号" value={user?.phone_full} arrow={false} />
      </RowGroup>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { paddingVertical: space.m },
});
