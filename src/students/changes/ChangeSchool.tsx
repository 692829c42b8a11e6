/*
 * Submits a student's move from their present campus to another one. The present campus comes from
 * the passed entry and is only displayed, while the possible targets are loaded from the server.
 * The form therefore stores just the target, and both the confirmation and the request combine it
 * with the campus from the entry.
 */
import { ChoiceField, FieldGroup, FormField, FormPage, type PickerOption } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { SaveStudentChangeSchool, StudentArchivesSchool } from '@/core/actions/people';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { Attachments, useChangeForm } from './changeForm';
import { campusOf, idOf } from './entry';

const moveQuestion = (nowSchoolName = '', newSchoolName = '') => ({
  title: '确认信息',
  message: `校区由 ${nowSchoolName} 转为 ${newSchoolName}`,
});

/** Moves a student to another campus. */
export function ChangeSchool({ params }: ScreenProps<'changes_ChangeSchool'>) {
  const { studentDetail: entry, viewCallback } = params;
  const nowSchoolInfo = campusOf(entry);
  // campuses has to be an array from the first render on, since the choices are filtered from it
  // straight away.
  const { rows: campuses } = useLoaded(() => call(StudentArchivesSchool()));
  const form = useChangeForm<{ newSchoolInfo?: PickerOption }>({
    start: {},
    missing: ({ newSchoolInfo }) => !newSchoolInfo && ['newSchoolInfo', '请选择需转校区'],
    question: ({ newSchoolInfo }) => moveQuestion(nowSchoolInfo.label, newSchoolInfo?.label),
    // The cast of the new campus relies on missing, which rejects a form without a choice.
    save: ({ newSchoolInfo }, filePath) =>
      SaveStudentChangeSchool({
        studentID: idOf(entry),
        nowSchoolID: nowSchoolInfo.value,
        newSchoolID: newSchoolInfo?.value as string,
        filePath,
      }),
    viewCallback,
  });
  // The present campus is filtered out of the choices, so a move to the same campus cannot be
  // picked: with A, B and C loaded and the student at A, only B and C are offered.
  return (
    <FormPage form={form} title="转校区" action={QKI18n.get('Post')} cancels>
      <FieldGroup>
        <FormField type="text" textTitle="原属校区" value={nowSchoolInfo.label} placeholderText="暂无" />
        <ChoiceField
          title="转入校区"
          isNeed
          data={campuses.filter(({ value }: PickerOption) => !sameValue(value, nowSchoolInfo.value))}
          value={form.values.newSchoolInfo}
          error={form.errorOf('newSchoolInfo')}
          onChange={(newSchoolInfo) => form.set({ newSchoolInfo })}
        />
      </FieldGroup>
      <Attachments form={form} />
    </FormPage>
  );
}
