import { useState } from 'react';
import { toastShort } from '@/common/dialog';
import type { PickerOption } from '@/common/form';
import { BarButton } from '@/common/header';
import { useHeader } from '@/common/navigation';
import { type StoredStudent, StudentForm } from '@/common/students';
import { QKI18n } from '@/core/text';

interface Props {
  /** Absent until everything is loaded: a form with half of the data would overwrite the other half with nothing. */
  student?: StoredStudent;
  Grade: readonly PickerOption[];
  /** Loads the student again, when the edit button is pressed without one. */
  onMissing?: () => void;
  /** Called with true after a save, and without it when only the password was reset. */
  onChanged: (saved?: true) => void;
}

/** The edit button in the header of a student's page, and the form it opens once the student is loaded. */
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
