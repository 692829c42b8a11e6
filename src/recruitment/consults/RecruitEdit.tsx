/*
 * Runs the form for a consult and guards against a second consult for the same student. Changes of
 * campus, name or phone number go through `onSchoolNamePhoneChange`, which updates the form and
 * starts a lookup; the other fields write to the form directly. A lookup that finds another
 * consult merges it into the form, and hints then show which stored values are kept or replaced.
 * Saving remembers the body it sent, from which the callback's record is built. `latest` ties
 * lookups and saving together, so an outdated lookup can't change the form.
 */
import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { RadioGroup } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import {
  ChoiceField,
  FieldFrame,
  FieldGroup,
  FormField,
  FormPage,
  labelOf,
  type PickerOption,
  SearchPicker,
  useForm,
} from '@/common/form';
import { useLatest } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { menOrWomen } from '@/common/record/fields';
import { RecruitSignupSave, SignupCheck } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { dayText, serverDate, today } from '@/core/utils/dates';
import { tooLongWith } from '@/core/utils/strings';
import { differs, sameValue } from '@/core/utils/values';
import type { RecruitSignup, ViewCallback } from './consult';
import {
  ageOf,
  bodyOf,
  FIRST_BIRTHDAY,
  keptOf,
  missing,
  type Person,
  replacedIn,
  valuesOf,
  withFound,
  withPerson,
} from './consultForm';
import { type ConsultOptions, useConsultOptions } from './useConsultOptions';

/**
 * Used both as the toast and as the message that ends the wait of a save.
 */
const IS_KNOWN = '该学员已有咨询记录，提交后将更新该记录';

export interface RecruitEditParams extends Partial<ConsultOptions> {
  currentDataModel: RecruitSignup;
  viewCallback: ViewCallback;
  purpose_source_list: PickerOption[];
  /**
   * Only picks the title. Whether the callback reports a new consult depends on the id in the body
   * that was sent.
   */
  editMode?: 'Create';
}

/** Creates or edits a consult. Switches to editing a stored one if campus, name and phone number match it. */
export function RecruitEdit({ params }: ScreenProps<'recruitEdit'>) {
  const { currentDataModel = {}, viewCallback, purpose_source_list, editMode } = params;
  const { school_list, course_list } = useConsultOptions(params);
  const userId = useSelector((state: RootState) => state.user.id);
  const me = useSelector((state: RootState) => state.user.userInfo);
  const latest = useLatest();

  // Kept for `saved`, which gets the reply but not the values. A ref is enough, since nothing on
  // screen depends on it.
  const lastSent = useRef<RecruitSignup>({});
  const form = useForm({
    start: () => valuesOf(currentDataModel),
    missing,
    save: (values) => {
      // Drops a pending lookup, so that the form doesn't change while it is being saved.
      void latest();
      // Has to be set before the request starts, so that `saved` finds the body belonging to its
      // reply.
      lastSent.current = bodyOf(values, userId);
      return RecruitSignupSave(lastSent.current);
    },
    done: '保存成功',
    failed: '调用失败',
    saved: ({ data }) => {
      const sent = lastSent.current;
      // The body names these fields differently from what the card reads: `StudentName` becomes
      // `RealName`, `Telephone` becomes `MobilePhone`, and the age is worked out from the
      // birthday. Without them the detail screen would lack the name and the number after an edit.
      const shown = { RealName: sent.StudentName, MobilePhone: sent.Telephone, age: ageOf(sent.BirthDay) };
      // The user who saves is shown as the responsible teacher.
      const teacher = { ShareUserName: me?.realname, ShareUserIcon: me?.icon };
      // Opened from the list, `is_changed` makes the list reload. Opened from the detail screen,
      // the record counts and is shown at once.
      viewCallback(
        { is_changed: true, is_add: !sent.id },
        { ...sent, ...shown, ...teacher, SignupID: data?.signup_id },
      );
    },
    // The server knows the student already if the lookup had failed.
    refused: ({ unanswered }) => void (unanswered || lookUp()),
    // Sends no record, as it isn't known what was stored. The detail screen then goes back and the
    // list reloads.
    unsure: () => viewCallback({ is_changed: true }),
  });
  const { values } = form;

  /** Resolves to a message if the form has switched to another consult. */
  const _checkSignup = async ({ schoolInfo, StudentName: name, Telephone: phone }: Person) => {
    const schoolId = schoolInfo?.value as string | undefined;
    // Needs all three values; as long as one is empty, no request is made.
    const lookup = schoolId && name && phone ? call(SignupCheck({ schoolId, name, phone }), '调用失败') : undefined;
    // Called even without a lookup, because that also drops an earlier one: clearing the name must
    // not let the answer for the old name change the form.
    const reply = await latest(lookup);
    const found = reply?.ok && reply.data?.data_info;
    // The id is compared with the form as it is after the wait. Editing a consult finds that same
    // consult, which is no duplicate and is ignored.
    if (found?.id && !sameValue(found.id, form.current().dataModel.id)) {
      toastShort(IS_KNOWN);
      form.set((held) => withFound(held, found));
      // `lookUp` passes this message to `form.hold` in place of `true`, which is how a waiting
      // save learns that it must not go on.
      return IS_KNOWN;
    }
    // `result: false` only means that there is no such consult.
    if (reply && !reply.ok && reply.data?.result !== false) toastShort(reply.message);
    return undefined;
  };
  // A save waits for the lookup, since the server refuses a second consult of the same student. If there is one, the user
  // has to see it before it is changed.
  const lookUp = () =>
    form.hold(
      _checkSignup(form.current()).then((message) => message ?? true),
      '查询中...',
    );
  const onSchoolNamePhoneChange = (change: Person) => {
    // Choosing the campus that is already set, for example, changes nothing and so starts no
    // lookup.
    if (!differs({ ...form.current(), ...change }, form.current())) return;
    // Must come before `lookUp`, which reads the person from the current form.
    form.set((held) => withPerson(held, change));
    lookUp();
  };
  // The stored courses and remark that stay in addition to what is entered. The kept remark also
  // counts towards the length limit of the new one.
  const kept = keptOf(values);
  // Empty text gives no hint. The courses 数学 and 英语 give "已登记的内容会保留：数学、英语".
  const stays = (text?: string) => text && `已登记的内容会保留：${text}`;
  // For fields with a single value, where the entry takes the place of the stored one. There is no
  // hint if `replacedIn` returns nothing.
  const replaces = (field: Parameters<typeof replacedIn>[1]) => {
    const stored = replacedIn(values, field);
    return stored && `原为：${stored}`;
  };

  // For name and phone number, `onChangeText` has to follow the spread of `form.text`, or the
  // plain handler would win and no lookup would start; the `error` of the remark follows it for
  // the same reason. Without a birthday the date picker gets `FIRST_BIRTHDAY` if `values.before`
  // is set, and today otherwise.
  return (
    <FormPage form={form} title={editMode === 'Create' ? '新增咨询学员' : '编辑咨询学员'} action="提交" atFoot>
      <FieldGroup>
        <ChoiceField
          title="咨询校区"
          isNeed
          showSearch
          data={school_list}
          value={values.schoolInfo}
          error={form.errorOf('schoolInfo')}
          onChange={(schoolInfo) => onSchoolNamePhoneChange({ schoolInfo })}
        />
        <FormField
          textTitle="学员姓名"
          isNeed
          isPerson
          maxLength={50}
          placeholderText="请输入学员姓名"
          {...form.text('StudentName')}
          onChangeText={(StudentName) => onSchoolNamePhoneChange({ StudentName })}
        />
        <FieldFrame title="性别" hint={replaces('Sex')}>
          <RadioGroup label="性别" options={menOrWomen} value={values.Sex} onChange={(Sex) => form.set({ Sex })} />
        </FieldFrame>
        <FormField
          type="dateWheelPicker"
          textTitle="出生日期"
          isNeed
          minDate={serverDate(FIRST_BIRTHDAY)}
          hint={replaces('BirthDay')}
          value={serverDate(values.BirthDay ?? (values.before ? FIRST_BIRTHDAY : today()))}
          onOk={(date) => form.set({ BirthDay: dayText(date) })}
        />
        <SearchPicker
          textTitle="意向课程"
          mode="MULTI"
          placeholderText="请选择意向课程"
          hint={stays(kept.courses.map(labelOf).join('、'))}
          data={course_list}
          value={values.courseInfo}
          onChange={(courseInfo) => form.set({ courseInfo })}
        />
        <ChoiceField
          title="咨询类型"
          isNeed
          data={purpose_source_list}
          value={values.purposeSourceInfo}
          error={form.errorOf('purposeSourceInfo')}
          hint={replaces('purposeSourceInfo')}
          onChange={(purposeSourceInfo) => form.set({ purposeSourceInfo })}
        />
      </FieldGroup>
      <FieldGroup>
        <FormField
          textTitle="咨询家长"
          isPerson
          placeholderText="请输入学员家长姓名"
          hint={replaces('ContactPerson')}
          {...form.text('ContactPerson')}
        />
        <FormField
          textTitle="联系电话"
          isNeed
          keyboardType="phone-pad"
          placeholderText="请输入家长的正确联系电话"
          {...form.text('Telephone')}
          onChangeText={(Telephone) => onSchoolNamePhoneChange({ Telephone })}
        />
        <FormField
          textTitle="紧急电话"
          keyboardType="phone-pad"
          placeholderText="请输入紧急电话，以备不时之需"
          hint={replaces('EmergencyTelephone')}
          {...form.text('EmergencyTelephone')}
        />
        <FormField
          type="textArea"
          textTitle="备注"
          placeholderText="在这里输入备注内容…"
          hint={stays(kept.remark)}
          {...form.text('Remark')}
          error={tooLongWith(kept.remark, values.Remark)}
        />
      </FieldGroup>
    </FormPage>
  );
}
