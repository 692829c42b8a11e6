/*
 * Records which students of one issue give their package back. The rows come from the issue that
 * the previous screen passed in, and the ticks are held by the document form, which checks and
 * saves them.
 */
import type { ScreenProps } from '@/common/navigation';
import { LinesCard } from '../InventoryList';
import { returnSave, type TeacherOrderLine } from '../operations';
import { DocumentPage, useDocumentForm } from './DocumentPage';
import { IssueLines } from './facts';
import { StudentTable } from './StudentTable';

/** The second step of a new return: selects the students who return the package. */
export function ReturnManagementAddSelect({ params }: ScreenProps<'ReturnManagementAddSelect'>) {
  const { dataSource: issue, callback } = params;
  const form = useDocumentForm(callback, {
    start: { selectStudent: [] as TeacherOrderLine[] },
    missing: ({ selectStudent }) => !selectStudent.length && '请选择学生',
    // The table deals in whole lines, but returnSave reduces them to their line ids, not student
    // ids.
    save: ({ selectStudent }) => returnSave(issue.id, selectStudent),
  });
  return (
    <DocumentPage title="领用退回-新增" form={form}>
      <LinesCard>
        <IssueLines of={issue} />
      </LinesCard>
      <StudentTable
        lines={issue.studentList ?? []}
        ticked={form.values.selectStudent}
        onChange={(selectStudent) => form.set({ selectStudent })}
      />
    </DocumentPage>
  );
}
