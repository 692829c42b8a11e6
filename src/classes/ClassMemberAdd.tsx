/*
 * Collects the data of one student and adds the student to a class, after checking whether the
 * school already knows somebody by that name. Pressing save runs the field checks, then the
 * namesake check, and then either saves directly or shows the question that asks which student is
 * meant. Both ways end in one function that builds the record, leaves it in a ref and submits the
 * form, whose save step reads that ref. For a student who already exists, a search panel comes
 * first and fills the fields.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { RadioGroup } from '@/common/controls';
import { SecondTapGuard } from '@/common/dialog';
import { ChoiceField, FieldFrame, FieldGroup, FormField, FormPage, useDictionaries, useForm } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { StudentSearchPanel } from '@/common/people';
import { menOrWomen } from '@/common/record';
import { BirthdayField } from '@/common/students/BirthdayField';
import { loadArchive } from '@/common/students/loadStudent';
import { mayReplace } from '@/common/students/mayReplace';
import { type Namesake, NamesakeQuestion } from '@/common/students/NamesakeQuestion';
import type { KnownStudent } from '@/common/students/useKnownStudent';
import { useNamesakeCheck } from '@/common/students/useNamesakeCheck';
import { useRemarkLimit } from '@/common/students/useRemarkLimit';
import { courseClassMemberAdd } from '@/core/actions/teachClass';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { mobileFits } from '@/core/utils/mobileRule';
import { emptyMember, type MemberValues, memberFrom, memberToSave } from './newMember';
import type { MemberReport } from './teachClass';

export interface ClassMemberAddParams {
  class_id: string;
  /** "新生进班", or "老生进班" to search for an existing student first. */
  navTitle?: string;
  /**
   * Gets the new member after a successful save, so the opener can add it to its class without
   * loading again.
   */
  onMemberCallback: (report: MemberReport) => void;
  /** Called when the user leaves the form after a save whose response was lost. */
  unsure?: () => void;
}

/** The form that adds one student to a class. */
export function ClassMemberAdd({ params }: ScreenProps<'classMemberAdd'>) {
  const { class_id, navTitle, onMemberCallback, unsure }: ClassMemberAddParams = params;
  // This title does more than label the page: it opens the search first and hides the grade and
  // kinship fields.
  const isKnown = navTitle === '老生进班';
  const [searching, setSearching] = useState(isKnown);
  // While this is undefined the fields are shown; once it holds students, the question takes their
  // place and the page's own save is disabled.
  const [namesakes, setNamesakes] = useState<Namesake[]>();
  const user = useSelector((state: RootState) => state.user.userInfo);
  const { Grade, Kinship } = useDictionaries('Grade', 'Kinship');
  // The record to be saved. It is a ref because it is written and read within one submit, before a
  // new render could deliver a state value.
  const pending = useRef<ReturnType<typeof memberToSave>>(undefined);
  const form = useForm<MemberValues>({
    start: emptyMember,
    // The first failing rule wins, so one message is shown at a time: name, then phone, then the
    // form of the phone number. The result is false when nothing is missing.
    missing: ({ RealName, MobilePhone }) => {
      if (!RealName) return ['RealName', '请输入一个姓名'];
      if (!MobilePhone) return ['MobilePhone', '请输入一个电话'];
      return !mobileFits(MobilePhone, user) && ['MobilePhone', '请输入正确的11位手机号码!'];
    },
    // Sends nothing as long as no record has been prepared.
    save: () => pending.current && courseClassMemberAdd(pending.current),
    done: '保存成功',
    failed: 'loginFailed',
    // The name comes from the form's values, while the member id and the archive come from the
    // reply and are undefined if it lacks them.
    saved: ({ data }, { RealName }) =>
      onMemberCallback({
        is_del: false,
        realname: RealName,
        teachclassmemberID: data?.member_id,
        archiveInfo: data?.student,
      }),
    unsure,
  });
  const { values, set } = form;
  const remark = useRemarkLimit(values.Remark, form.first.Remark);
  // Saves as the given student, or as a new one when called without. Single flight keeps a second
  // answer from starting another save while the first still loads or asks.
  const [saveAs] = useSingleFlight(async (student?: KnownStudent) => {
    const { first: start } = form;
    // Removing the question brings the fields back, so the user can see the error at the remark
    // and shorten it.
    if (!remark.fits(student)) return setNamesakes(undefined);
    const sent = memberToSave(class_id, values, start, student);
    // Only an existing student has stored data that the save could replace, hence a new one skips
    // this step. A negative answer ends here, with the question still open for another choice.
    if (student && !(await mayReplace(student, { sent, start, Grade, Kinship }))) return;
    // Must come before the submit, which saves whatever this ref holds.
    pending.current = sent;
    form.submit();
  });

  const findNamesakes = useNamesakeCheck();
  // Stands in for the form's own submit on the page. The fields are checked first so that
  // incomplete input never reaches the server, and a check without a result stops here with the
  // form unchanged.
  const [proceed, checking] = useSingleFlight(async () => {
    if (!form.check()) return;
    const found = await findNamesakes(values.RealName, values.MobilePhone);
    // A match on the name alone needs the user's decision; any other result is saved straight away
    // without a chosen student.
    if (found?.same === 'name') setNamesakes(found.students);
    else if (found) await saveAs();
  });

  if (searching) {
    return (
      <StudentSearchPanel
        callback={(student) => {
          // The fields take over the found student's data before the panel gives way to them.
          form.fill(memberFrom(student));
          setSearching(false);
        }}
        viewCallback={form.close}
      />
    );
  }

  return (
    <>
      <FormPage
        form={{ ...form, submit: proceed }}
        title={QKI18n.get(isKnown || navTitle === '新生进班' ? navTitle : '新增学员')}
        disabled={checking || !!namesakes}
        cancels
      >
        {namesakes ? (
          <NamesakeQuestion students={namesakes} busy={form.saving} load={loadArchive} onAnswer={saveAs} />
        ) : (
          <>
            <FieldGroup>
              <FormField
                isNeed
                isPerson
                textTitle="姓名"
                placeholderText="请输入姓名"
                maxLength={20}
                {...form.text('RealName')}
              />
              <FieldFrame title="性别">
                <RadioGroup label="性别" options={menOrWomen} value={values.Sex} onChange={(Sex) => set({ Sex })} />
              </FieldFrame>
              <BirthdayField title="生日" value={values.Birthday} onChange={(Birthday) => set({ Birthday })} />
              <FormField
                isNeed
                textTitle="联系电话"
                placeholderText="请输入联系电话"
                keyboardType="phone-pad"
                maxLength={20}
                {...form.text('MobilePhone')}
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
                textTitle="家庭住址"
                placeholderText="请输入家庭住址"
                maxLength={200}
                {...form.text('ContactAddress')}
              />
              <FormField
                type="textArea"
                textTitle="备注"
                placeholderText="请输入备注"
                maxLength={200}
                {...form.text('Remark')}
                error={remark.error}
              />
            </FieldGroup>
          </>
        )}
      </FormPage>
      {/* The form can have replaced the list in which the student was pressed. */}
      <SecondTapGuard />
    </>
  );
}
