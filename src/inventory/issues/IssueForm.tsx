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
  /** The document that is changed. */
  stored?: IssueToEdit;
  callback: () => void;
  /** What is said of the class. */
  children: ReactNode;
}

interface Values {
  warehouse?: PickerOption;
  packageId?: Id;
  ticked: TeacherOrderLine[];
}

/** Which students of a class get which package, from which warehouse. */
function IssueForm({ classId, packages = [], stored, callback, children }: Props) {
  const warehouses = useWarehouses();
  const storedLines = stored?.studentList ?? [];
  const storedTicks = storedLines.filter(({ isChecked }) => sameValue(isChecked, 1));
  const form = useDocumentForm<Values>(callback, {
    start: {
      warehouse: storedChoice(stored?.whName, stored?.whId),
      packageId: stored?.coursePackageId,
      ticked: storedTicks,
    },
    missing: ({ warehouse, packageId, ticked }) => {
      if (!warehouse) return ['warehouse', '请选择仓库'];
      if (packageId === undefined) return '请选择资料包';
      return !ticked.length && '请选择学生';
    },
    save: ({ warehouse, ticked }) => issueSave({ id: stored?.id, whId: warehouse?.value, packageRoList: ticked }),
  });
  const { warehouse, packageId, ticked } = form.values;
  const isStored = (id?: Id) => !!stored && sameValue(id, stored.coursePackageId);
  const choose = (id: Id) => {
    if (!sameValue(id, packageId)) form.set({ packageId: id, ticked: isStored(id) ? storedTicks : [] });
  };

  const asked = isStored(packageId) ? undefined : packages.find((each) => sameValue(each.coursePackageId, packageId));
  const students = useLoaded((chosen?: CoursePackage) => chosen && studentsFor(classId, chosen), asked);
  // A line names its package: those of another one must never be ticked under this one's name.
  const arrived = students.asked === asked ? students.reply?.rows : undefined;
  const pending = students.failed ? <FailedFooter onPress={students.reload} /> : <LoadingFooter />;

  return (
    <DocumentPage title="领用管理-按班级" form={form}>
      <FieldGroup>
        <ChoiceField
          isNeed
          title="仓库"
          data={warehouses}
          value={warehouse}
          error={form.errorOf('warehouse')}
          onChange={(chosen) => form.set({ warehouse: chosen })}
        />
      </FieldGroup>
      <LinesCard>
        {children}
        <FactLine label="对应资料包: " />
        <RadioGroup
          label="对应资料包"
          options={packages.map((each) => ({ value: each.coursePackageId, label: each.coursePackageName }))}
          value={packageId}
          onChange={choose}
          style={{ flexDirection: 'column' }}
        />
      </LinesCard>
      {(stored || asked) && (
        <StudentTable
          lines={asked ? (arrived ?? []) : storedLines}
          ticked={ticked}
          onChange={(lines) => form.set({ ticked: lines })}
          pending={asked && !arrived && pending}
        />
      )}
    </DocumentPage>
  );
}

/** The second step of a new issue. */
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
