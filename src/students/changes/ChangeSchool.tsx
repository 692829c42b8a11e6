import { awaitedList, ChoiceField, FieldGroup, FormField, FormPage, type PickerOption } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { SaveStudentChangeSchool, StudentArchivesSchool } from '@/core/actions/people';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { Attachments, useChangeForm } from './changeForm';
import { idOf } from './entry';

/** Moves a student to another campus. */
export function ChangeSchool({ params }: ScreenProps<'changes_ChangeSchool'>) {
  const { studentDetail: entry, viewCallback } = params;
  const nowSchoolID = entry.Student?.student?.SchoolID ?? '';
  const nowName = entry.Student?.schoolName ?? '';
  const campuses = useLoaded(() => call(StudentArchivesSchool()));
  const others = campuses.reply?.rows.filter(({ value }: PickerOption) => !sameValue(value, nowSchoolID));
  const form = useChangeForm<{ next?: PickerOption }>({
    start: {},
    missing: ({ next }) => !next && ['next', '请选择需转校区'],
    question: ({ next }) => ({ title: '确认信息', message: `校区由 ${nowName} 转为 ${next?.label}` }),
    save: ({ next }, filePath) =>
      SaveStudentChangeSchool({ studentID: idOf(entry), nowSchoolID, newSchoolID: next?.value as string, filePath }),
    viewCallback,
  });
  return (
    <FormPage form={form} title="转校区" action={QKI18n.get('Post')} cancels>
      <FieldGroup>
        <FormField type="text" textTitle="原属校区" value={nowName} placeholderText="暂无" />
        <ChoiceField
          title="转入校区"
          isNeed
          data={others ?? awaitedList(campuses.failed ? campuses.reload : undefined)}
          value={form.values.next}
          error={form.errorOf('next')}
          onChange={(next) => form.set({ next })}
        />
      </FieldGroup>
      <Attachments form={form} />
    </FormPage>
  );
}
