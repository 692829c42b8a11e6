import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { RadioGroup } from '@/common/controls';
import { send, toastShort } from '@/common/dialog';
import { ChoiceField, FieldFrame, FieldGroup, FormField, FormScroll, useDictionaries } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { useSingleFlight, useUnsaved } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { StudentSearchPanel } from '@/common/people';
import { menOrWomen } from '@/common/record';
import { BirthdayField } from '@/common/students/BirthdayField';
import { type Namesake, NamesakeQuestion } from '@/common/students/NamesakeQuestion';
import { QKColors, space } from '@/common/theme';
import { IsNameOrPhoneSame } from '@/core/actions/people';
import { courseClassMemberAdd } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { mobileFits } from '@/core/utils/mobileRule';
import { emptyMember, type MemberValues, memberFrom, memberToSave } from './newMember';
import type { MemberReport } from './teachClass';

export interface ClassMemberAddParams {
  class_id: string;
  /** "新生进班", or "老生进班" for a student who is searched for first. */
  navTitle?: string;
  onMemberCallback: (report: MemberReport) => void;
}

/** Puts one student into a class. */
export function ClassMemberAdd({ navigation, params }: ScreenProps<'classMemberAdd'>) {
  const { class_id, navTitle, onMemberCallback }: ClassMemberAddParams = params;
  const isKnown = navTitle === '老生进班';
  const [searching, setSearching] = useState(isKnown);
  const [first, setFirst] = useState(emptyMember);
  const [values, setValues] = useState(emptyMember);
  const [namesakes, setNamesakes] = useState<Namesake[]>();
  const user = useSelector((state: RootState) => state.user.userInfo);
  const { Grade, Kinship } = useDictionaries('Grade', 'Kinship');
  const close = useUnsaved(JSON.stringify(values) !== JSON.stringify(first));
  const set = (changes: Partial<MemberValues>) => setValues((old) => ({ ...old, ...changes }));

  const [submit, submitting] = useSingleFlight(async (known?: Namesake) => {
    const request = courseClassMemberAdd(memberToSave(class_id, values, known));
    const { ok, data } = await send(request, { done: '保存成功', failed: 'loginFailed' });
    if (!ok) return;
    onMemberCallback({
      is_del: false,
      realname: values.RealName,
      teachclassmemberID: data?.member_id,
      archiveInfo: data?.student,
    });
    close();
  });

  const [save, checking] = useSingleFlight(async () => {
    if (!values.RealName) return toastShort(QKI18n.get('请输入一个姓名'));
    if (!values.MobilePhone) return toastShort(QKI18n.get('请输入一个电话'));
    if (!mobileFits(values.MobilePhone, user)) return toastShort(QKI18n.get('请输入正确的11位手机号码!'));
    const { ok, message, data } = await call(IsNameOrPhoneSame(values.RealName, values.MobilePhone));
    if (!ok) return toastShort(message);
    const flag = Number(data?.ResultFlag);
    if (flag === 1) setNamesakes(data.list?.[0] ?? []);
    else if ([2, 3, 4].includes(flag)) await submit();
  });

  if (searching) {
    return (
      <StudentSearchPanel
        callback={(student) => {
          const found = memberFrom(student);
          setFirst(found);
          setValues(found);
          setSearching(false);
        }}
        viewCallback={close}
      />
    );
  }

  return (
    <View style={styles.page}>
      <ScreenBar
        title={QKI18n.get(isKnown || navTitle === '新生进班' ? navTitle : '新增学员')}
        left={<BarButton title={QKI18n.get('Cancel')} onPress={() => navigation.goBack()} />}
        right={!namesakes && <BarButton title={QKI18n.get('Save')} disabled={checking || submitting} onPress={save} />}
      />
      {namesakes ? (
        <FormScroll contentContainerStyle={styles.content}>
          <NamesakeQuestion students={namesakes} busy={submitting} onAnswer={submit} />
        </FormScroll>
      ) : (
        <FormScroll contentContainerStyle={styles.content}>
          <FieldGroup>
            <FormField
              isNeed
              textTitle={QKI18n.get('姓名')}
              placeholderText={QKI18n.get('请输入姓名')}
              maxLength={20}
              value={values.RealName}
              onChangeText={(RealName) => set({ RealName })}
            />
            <FieldFrame title={QKI18n.get('性别')}>
              <RadioGroup
                label={QKI18n.get('性别')}
                options={menOrWomen}
                value={values.Sex}
                onChange={(Sex) => set({ Sex })}
              />
            </FieldFrame>
            <BirthdayField title="生日" value={values.Birthday} onChange={(Birthday) => set({ Birthday })} />
            <FormField
              isNeed
              textTitle={QKI18n.get('联系电话')}
              placeholderText={QKI18n.get('请输入联系电话')}
              keyboardType="phone-pad"
              maxLength={20}
              value={values.MobilePhone}
              onChangeText={(MobilePhone) => set({ MobilePhone })}
            />
          </FieldGroup>
          <FieldGroup>
            {!isKnown && (
              <>
                <ChoiceField
                  title="年级"
                  data={Grade}
                  value={values.Grade}
                  onChange={(chosen) => set({ Grade: chosen })}
                />
                <ChoiceField
                  title="亲属关系"
                  data={Kinship}
                  value={values.Kinship}
                  onChange={(chosen) => set({ Kinship: chosen })}
                />
              </>
            )}
            <FormField
              textTitle={QKI18n.get('家庭住址')}
              placeholderText={QKI18n.get('请输入家庭住址')}
              maxLength={200}
              value={values.ContactAddress}
              onChangeText={(ContactAddress) => set({ ContactAddress })}
            />
            <FormField
              type="textArea"
              textTitle={QKI18n.get('备注')}
              placeholderText={QKI18n.get('请输入备注')}
              maxLength={200}
              value={values.Remark}
              onChangeText={(Remark) => set({ Remark })}
            />
          </FieldGroup>
        </FormScroll>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, paddingBottom: 60, gap: space.m },
});
