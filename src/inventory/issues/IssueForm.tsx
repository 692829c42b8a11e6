/*
 * Lets the user issue a course package to students of one class, or edit such an issue. Both
 * exported screens render the same form and differ in whether they pass a stored document. The
 * chosen package decides where the student rows come from: the stored document's own package uses
 * the rows that came with it, while another package has them loaded from the server. Ticked
 * students are kept in the form values as whole lines, because those lines are what a save sends.
 */
import type { ReactNode } from 'react';
import { FactLine, RadioGroup } from '@/common/controls';
import { useWarehouses } from '@/common/filter';
import { ChoiceField, FieldGroup, type PickerOption } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { FailedFooter, LoadingFooter } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { sameValue } from '@/core/utils/values';
import { storedChoice } from '../hooks';
import { LinesCard } from '../InventoryList';
import {
  type CoursePackage,
  type Id,
  type IssueToEdit,
  issueSave,
  studentsFor,
  type TeacherOrderLine,
} from '../operations';
import { DocumentPage, useDocumentForm } from './DocumentPage';
import { ClassLines, UnclaimedLine } from './facts';
import { StudentTable } from './StudentTable';

interface Props {
  classId: Id;
  packages?: CoursePackage[];
  /** The document that is edited. */
  stored?: IssueToEdit;
  callback: () => void;
  /** Details about the class. */
  children: ReactNode;
}

interface Values {
  selectStore?: PickerOption;
  selectedId?: Id;
  selectStudent: TeacherOrderLine[];
}

/** Selects the warehouse, the package and the students of a class who get it. */
function IssueForm({ classId, packages = [], stored, callback, children }: Props) {
  const storeList = useWarehouses();
  const storedLines = stored?.studentList ?? [];
  // The stored list can also hold students who are not ticked, so only the lines marked with 1
  // start as selected.
  const storedTicks = storedLines.filter(({ isChecked }) => sameValue(isChecked, 1));
  const form = useDocumentForm<Values>(callback, {
    start: {
      selectStore: storedChoice(stored?.whName, stored?.whId),
      selectedId: stored?.coursePackageId,
      selectStudent: storedTicks,
    },
    // Reports one gap at a time, in the order of the screen. The warehouse message carries its
    // field name so that it can appear at that field; the other two are plain messages. The result
    // is false when nothing is missing.
    missing: ({ selectStore, selectedId, selectStudent }) => {
      if (!selectStore) return ['selectStore', '请选择仓库'];
      if (selectedId === undefined) return '请选择资料包';
      return !selectStudent.length && '请选择学生';
    },
    // A new issue has no stored document, so the id is undefined and issueSave takes the path that
    // adds. With an id it updates that document.
    save: ({ selectStore, selectStudent }) =>
      issueSave({ id: stored?.id, whId: selectStore?.value, packageRoList: selectStudent }),
  });
  const { selectStore, selectedId, selectStudent } = form.values;
  const isStored = (id?: Id) => !!stored && sameValue(id, stored.coursePackageId);
  // Ticks belong to one package. With package 7 stored, choosing 9 empties them, and going back to
  // 7 restores the stored ticks, not the ones changed before the switch. Pressing the current
  // package again keeps the ticks.
  const choose = (id: Id) => {
    if (!sameValue(id, selectedId)) form.set({ selectedId: id, selectStudent: isStored(id) ? storedTicks : [] });
  };

  // Undefined for the stored package and while nothing is chosen, so neither case requests
  // students.
  const chosenPackage = isStored(selectedId)
    ? undefined
    : packages.find((each) => sameValue(each.coursePackageId, selectedId));
  const students = useLoaded((chosen?: CoursePackage) => chosen && studentsFor(classId, chosen), chosenPackage);
  const arrived = students.reply?.rows;
  // Stays true after a failed request as well, because no rows arrived; pending then holds the
  // footer with the retry instead of the loading one.
  const studentLoading = !!chosenPackage && !arrived;
  const pending = students.failed ? <FailedFooter onPress={students.reload} /> : <LoadingFooter />;

  return (
    <DocumentPage title="领用管理-按班级" form={form}>
      <FieldGroup>
        <ChoiceField
          isNeed
          title="仓库"
          data={storeList}
          value={selectStore}
          error={form.errorOf('selectStore')}
          onChange={(chosen) => form.set({ selectStore: chosen })}
        />
      </FieldGroup>
      <LinesCard>
        {children}
        <FactLine label="对应资料包: " />
        <RadioGroup
          label="对应资料包"
          options={packages.map((each) => ({ value: each.coursePackageId, label: each.coursePackageName }))}
          value={selectedId}
          onChange={choose}
          style={{ flexDirection: 'column' }}
        />
      </LinesCard>
      {(stored || chosenPackage) && (
        <StudentTable
          lines={chosenPackage ? (arrived ?? []) : storedLines}
          ticked={selectStudent}
          onChange={(lines) => form.set({ selectStudent: lines })}
          pending={studentLoading && pending}
        />
      )}
    </DocumentPage>
  );
}

/** The second step of a new issue: package and students. */
export const IssueManagementAddSelect = ({
  params: { dataSource, callback },
}: ScreenProps<'IssueManagementAddSelect'>) => (
  <IssueForm classId={dataSource.classId} packages={dataSource.coursePackages} callback={callback}>
    <ClassLines of={dataSource} />
    <UnclaimedLine of={dataSource} />
  </IssueForm>
);

export const IssueManagementEdit = ({ params: { dataSource, callback } }: ScreenProps<'IssueManagementEdit'>) => (
  <IssueForm classId={dataSource.classId} packages={dataSource.packageVos} stored={dataSource} callback={callback}>
    <ClassLines of={dataSource} />
  </IssueForm>
);
