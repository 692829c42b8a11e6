import { useState } from 'react';
import { type LoadState, StaleGuard } from '@/common/controls';
import type { PickerOption } from '@/common/form';
import { BarButton } from '@/common/header';
import { useHeader } from '@/common/navigation';
import { mayEdit, type StoredStudent, StudentForm } from '@/common/students';
import { QKI18n } from '@/core/text';

interface Props {
  /** With everything that is stored: a form with half of the data would overwrite the other half with nothing. */
  student?: StoredStudent;
  /** The loading state of the student. Until it is up to date, a press on the edit button waits. */
  state: LoadState;
  Grade: readonly PickerOption[];
  /** Called with true after a save, and without it when only the password was reset. */
  onChanged: (saved?: true) => void;
}

/** The edit button in the header of a student's page, and its form. */
export function EditStudent({ student, state, Grade, onChanged }: Props) {
  const [edited, edit] = useState<StoredStudent>();
  const open = async () => {
    if (student && (await mayEdit(student))) edit(student);
  };
  useHeader({
    headerRight: () => (
      <StaleGuard of={state}>
        <BarButton title={QKI18n.get('Edit')} icon="icons.edit" onPress={open} />
      </StaleGuard>
    ),
  });
  if (!edited) return null;
  return (
    <StudentForm
      editMode="Edit"
      currentDataModel={edited}
      Grade={Grade}
      viewCallback={(report, saved) => {
        edit(undefined);
        if (report) onChanged(saved);
      }}
    />
  );
}
