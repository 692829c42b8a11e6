import { useState } from 'react';
import { toastShort } from '@/common/dialog';
import type { PickerOption } from '@/common/form';
import { BarButton } from '@/common/header';
import { useHeader } from '@/common/navigation';
import { type StoredStudent, StudentForm } from '@/common/students';
import { QKI18n } from '@/core/text';

interface Props {
  /** Absent until all of it has come: a form with half of the data would save the other half empty. */
  student?: StoredStudent;
  Grade: readonly PickerOption[];
  /** Asks for the student again. */
  onMissing?: () => void;
  /** Without `saved` only the password is new. */
  onChanged: (saved?: true) => void;
}

/** The edit button in the bar of a student's page, and the form that it opens as soon as the student is there. */
export function EditStudent({ student, Grade, onMissing, onChanged }: Props) {
  const [editing, setEditing] = useState(false);
  const edit = () => {
    setEditing(true);
    if (student) return;
    toastShort('请稍等...');
    onMissing?.();
  };
  useHeader({ headerRight: () => <BarButton title={QKI18n.get('Edit')} icon="icons.edit" onPress={edit} /> });
  if (!editing || !student) return null;
  return (
    <StudentForm
      editMode="Edit"
      currentDataModel={student}
      Grade={Grade}
      viewCallback={(report, saved) => {
        setEditing(false);
        if (report) onChanged(saved);
      }}
    />
  );
}
