/*
 * Confirms and submits a student's withdrawal from the school. The form has no fields of its own,
 * only the pictures that useChangeForm adds, so it starts empty and has no check for missing
 * values.
 */
import { FormPage } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { Facts } from '@/common/record';
import { SaveDropoutSchool } from '@/core/actions/people';
import { Attachments, useChangeForm } from './changeForm';
import { EntryHead } from './EntryHead';
import { coursesOf, idOf } from './entry';

/** The form that removes a student from the school for good. */
export function DropoutStudentView({ params }: ScreenProps<'dropout_studentViewDetail'>) {
  const { currentDataModel: entry, viewCallback } = params;
  // The values are not needed, because the student comes from the entry. Without a picture
  // filePath is an empty string, and the request is sent all the same.
  const ondropoutschool = (_values: object, filePath: string) =>
    SaveDropoutSchool({ studentID: idOf(entry), filePath });
  const form = useChangeForm({
    start: {},
    question: () => ({
      title: '温馨提示',
      message: '一旦确认退学，您将不再享有澄屿的教育权，三思而后行哦~',
      destructive: true,
    }),
    save: ondropoutschool,
    viewCallback,
  });
  return (
    <FormPage form={form} action="退学" atFoot>
      <EntryHead entry={entry} phone />
      <Facts
        facts={[
          ['校区', entry.Student?.schoolName],
          ['学习课程', coursesOf(entry)],
        ]}
      />
      <Attachments form={form} title="附件" keepsAdding />
    </FormPage>
  );
}
