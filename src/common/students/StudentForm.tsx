/*
 * Holds the input of a student and leads it through checks to a save or a payment. The submit
 * button runs proceed: it validates, sends an edit straight on, and for a new student first asks
 * the server for namesakes. Depending on the reply it shows the question, takes over a known
 * student for a payment, or goes on. All these paths end in finish, which guards stored values,
 * puts the record into pending and then submits the form or hands the record to the payment.
 */
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { QKButton, RadioGroup } from '@/common/controls';
import {
  ChoiceField,
  FieldFrame,
  FieldGroup,
  FormField,
  FormPage,
  labelOf,
  type PickerOption,
  useDictionaries,
  useForm,
  whyUntitled,
} from '@/common/form';
import { FINISHED, useSingleFlight } from '@/common/hooks';
import { passwordReset } from '@/common/people/passwordReset';
import { menOrWomen } from '@/common/record/fields';
import { type Student, studentSave } from '@/core/actions/people';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { mobileFits } from '@/core/utils/mobileRule';
import { sameValue } from '@/core/utils/values';
import { BirthdayField } from './BirthdayField';
import { loadArchive, loadStudent } from './loadStudent';
import { mayReplace } from './mayReplace';
import { type Namesake, NamesakeQuestion } from './NamesakeQuestion';
import { asKnown, asNamesake, type StoredStudent, valuesOf } from './studentValues';
import { type KnownStudent, useKnownStudent } from './useKnownStudent';
import { useNamesakeCheck } from './useNamesakeCheck';
import { useRemarkLimit } from './useRemarkLimit';

interface Props {
  editMode: 'Create' | 'Edit';
  /** The student to edit, with everything that is stored: missing fields would be saved as empty. */
  currentDataModel?: StoredStudent;
  /** The grades, if the parent has them. */
  Grade?: readonly PickerOption[];
  /** Must remove the form. Called without arguments for "取消", with `saved` only after a save, not a password reset. */
  viewCallback: (report?: { is_changed: true }, saved?: true) => void;
  /** Saves nothing, but passes the student to `naviToPay`. */
  isToPay?: boolean;
  naviToPay?: (handOver: { StudentInfo: Student }, isNewStudent: true) => void;
}

/**
 * Created once for the module. Its onPress takes the uid and what to do after the reset.
 */
const newPassword = passwordReset('学生', (uid: string) => uid);

/** The option for a stored code. An unknown code is shown as it is, and saved unchanged. */
const optionFor = (options: readonly PickerOption[], code?: string) =>
  options.find(({ value }) => sameValue(value, code)) ??
  (code && code !== '0' ? { value: code, label: whyUntitled(options) ?? code } : undefined);

/** Creates or edits a student, in an overlay. Before a new one is saved, checks whether the server knows them already. */
export function StudentForm({ editMode, currentDataModel, viewCallback, isToPay, naviToPay, ...props }: Props) {
  const user = useSelector((state: RootState) => state.user.userInfo);
  const stored = useDictionaries('Grade', 'Kinship');
  // An empty list from the parent counts as none, and the dictionary is used instead.
  const grades = props.Grade?.length ? props.Grade : stored.Grade;
  const [namesakes, setNamesakes] = useState<Namesake[]>();
  // Which required fields the user has left. Their errors appear only then, not while the first
  // characters are being typed.
  const [left, setLeft] = useState<{ RealName?: boolean; ContactTelephone?: boolean }>({});
  // The record that save sends. It can differ from the values of the form, by stored data and the
  // grade name. A ref is readable at once by the submit that follows in the same call, which state
  // would not be.
  const pending = useRef<Student>(undefined);
  const findNamesakes = useNamesakeCheck();
  // A payment sends neither identity card number nor picture.
  const load = isToPay ? loadArchive : loadStudent;
  const loadKnown = useKnownStudent(load);

  const form = useForm<Student>({
    start: () => valuesOf(currentDataModel),
    missing: ({ ContactTelephone = '', EmergencyTelephone }) => {
      // The first problem is returned as the field's name and its message. The contact number is
      // required, so an empty one is checked too; the emergency number is checked only if it was
      // entered.
      if (!mobileFits(ContactTelephone, user)) return ['ContactTelephone', '请输入正确的11位手机号码!'];
      return (
        !!EmergencyTelephone &&
        !mobileFits(EmergencyTelephone, user) && ['EmergencyTelephone', '请输入正确紧急联系电话!']
      );
    },
    // Sends nothing unless finish has prepared a record.
    save: () => pending.current && studentSave(pending.current),
    done: '保存成功',
    failed: 'loginFailed',
    saved: () => viewCallback({ is_changed: true }, true),
    // Reported like a success, so the parent is told of a change here too.
    unsure: () => viewCallback({ is_changed: true }, true),
    stays: true,
    onClose: () => viewCallback(),
  });
  const { values, first, set } = form;
  // Takes the initial remark as well, so that an untouched one that is already too long can be
  // saved again.
  const remark = useRemarkLimit(values.Remark, first.Remark);

  // The last step of every path. The record is what to send; known is what is stored of a
  // registered student and is missing for new students and edits.
  const [finish] = useSingleFlight(async (record: Student, known?: KnownStudent) => {
    // The combined remark is too long. Closing the question brings back the fields, where the
    // error is shown at the remark.
    if (!remark.fits(known)) return setNamesakes(undefined);
    const replacement = { sent: record, start: first, Grade: grades, Kinship: stored.Kinship };
    // Asks before stored values are replaced. A refusal ends here without closing the question, so
    // another answer can be given.
    if (known && !(await mayReplace(known, replacement))) return;
    const { Grade } = record;
    // The name is sent along with the code. The code may be text on one side and a number on the
    // other, hence sameValue. A code that the list lacks has no option to take a name from.
    const GradeName = Grade ? labelOf(grades.find(({ value }) => sameValue(value, Grade))) : undefined;
    pending.current = { ...record, GradeName };
    // For a payment nothing is saved: the record goes to naviToPay.
    if (!isToPay) return form.submit();
    naviToPay?.({ StudentInfo: pending.current }, true);
    return FINISHED;
  });
  // Everything before finish. It waits for finish as well, so checking stays true until the end
  // and the form counts as saving for the whole time.
  const [proceed, checking] = useSingleFlight(async () => {
    if (!form.check()) return;
    // An edit is always saved for the edited student, so there is nothing to ask.
    if (editMode === 'Edit') return finish(values);
    // Done after the form's own check, so the server is only asked about a valid name and number.
    const found = await findNamesakes(values.RealName, values.ContactTelephone ?? '');
    // The check failed. Going on could create a student who is already registered.
    if (!found) return;
    const { same, students } = found;
    // Only the name matches, so the user has to decide. The answer comes back through onAnswer
    // below.
    if (same === 'name') return setNamesakes(students);
    // The input goes on as it is, except before a payment when the server recognised the very
    // student. That one is loaded, so that the payment gets their number and stored values.
    if (!isToPay || same !== 'student' || !students[0]) return finish(values);
    const known = await loadKnown(students[0]);
    // The initial values are passed too, so that input can be told from defaults: an untouched sex
    // of 1 does not replace a stored 2.
    if (known) await finish(asKnown(values, first, known), known);
  });

  // The password reset reports late, when the form may have closed or have unsaved input.
  const mayReport = useRef(false);
  // Has no dependency list, so it runs after every render and keeps the ref in step with
  // form.changed. The cleanup on removal leaves it false, and a late report is then dropped.
  useEffect(() => {
    mayReport.current = !form.changed;
    return () => {
      mayReport.current = false;
    };
  });
  // Only an edited student with a user account gets the reset button.
  const uid = editMode === 'Edit' && currentDataModel?.user?.uid;
  const [reset] = useSingleFlight((id: string) =>
    newPassword.onPress(id, () => mayReport.current && viewCallback({ is_changed: true })),
  );

  // A stored number that isn't a mobile number is only reported when saving.
  const phone = values.ContactTelephone ?? '';
  // An unchanged stored number doesn't disable the button. The check on submit still rejects it,
  // with a message.
  const phoneFits = mobileFits(phone, user) || (!!phone && phone === currentDataModel?.student?.ContactTelephone);
  // A missing name or an unfit number disables the button. An empty number gets another text than
  // a wrong one.
  const wrong = {
    RealName: !values.RealName && 'RealName_error',
    ContactTelephone: !phoneFits && (phone ? 'ContactTelephone_error' : '请输入联系电话'),
  };
  // The limit of 20 is a default: the address and the remark set 200 after spreading these props,
  // which overrides it.
  const text = (name: keyof Student, title: string, hint: string) => ({
    ...form.text(name),
    textTitle: QKI18n.get(title),
    placeholderText: QKI18n.get(hint),
    maxLength: 20,
  });
  const required = (name: keyof typeof wrong) => ({
    isNeed: true,
    // Hides the error while the field is being corrected; leaving it brings the error back if the
    // value is still wrong.
    onFocus: () => setLeft((old) => ({ ...old, [name]: false })),
    onBlur: () => setLeft((old) => ({ ...old, [name]: true })),
    error: left[name] && wrong[name] ? QKI18n.get(wrong[name]) : form.errorOf(name),
  });

  // The page gets proceed as its submit, so that its button can't skip the check for namesakes.
  // During the question it has no action, since the answer comes from the question's own buttons.
  // The fields are removed meanwhile, but their values live in the form hook and are there again
  // afterwards.
  return (
    <FormPage
      form={{ ...form, submit: () => void proceed(), saving: checking || form.saving }}
      title={`${QKI18n.get(editMode)}学员`}
      action={namesakes ? '' : QKI18n.get(isToPay ? '下一步' : 'Save')}
      disabled={!!(namesakes || wrong.RealName || wrong.ContactTelephone)}
    >
      {namesakes ? (
        <NamesakeQuestion
          students={namesakes}
          busy={form.saving}
          load={load}
          onAnswer={(known) => finish(known ? asNamesake(values, first, known) : values, known)}
        />
      ) : (
        <>
          <FieldGroup>
            <FormField {...text('RealName', '姓名', '请输入姓名')} {...required('RealName')} isPerson />
            <FieldFrame title="性别">
              <RadioGroup
                label="性别"
                options={menOrWomen}
                value={values.Sex}
                onChange={(Sex) => set({ Sex: String(Sex) })}
              />
            </FieldFrame>
            <BirthdayField title="出生日期" value={values.Birthday} onChange={(Birthday) => set({ Birthday })} />
            <FormField {...text('SchoolName', '就读学校', '请输入学校')} />
            <ChoiceField
              title="年级"
              data={grades}
              value={optionFor(grades, values.Grade)}
              onChange={({ value }) => set({ Grade: value as string })}
            />
          </FieldGroup>
          <FieldGroup>
            <FormField
              {...text('ContactTelephone', '联系电话', '请输入联系电话')}
              {...required('ContactTelephone')}
              keyboardType="phone-pad"
            />
            <ChoiceField
              title="亲属关系"
              data={stored.Kinship}
              value={optionFor(stored.Kinship, values.Kinship)}
              onChange={({ value }) => set({ Kinship: value as string })}
            />
            <FormField {...text('ContactPerson', '联系家长', '请输入家长姓名')} isPerson />
            <FormField {...text('ContactAddress', '家庭住址', '请输入家庭住址')} maxLength={200} />
            <FormField {...text('EmergencyTelephone', '紧急电话', '请输入紧急电话')} keyboardType="phone-pad" />
            <FormField {...text('Remark', '备注', '请输入备注')} type="textArea" maxLength={200} error={remark.error} />
          </FieldGroup>
          {!!uid && <QKButton look="outlined" caption="重置密码" onPress={() => reset(uid)} />}
        </>
      )}
    </FormPage>
  );
}
