import { useMemo, useState } from 'react';
import { Overlay } from '@/common/dialog';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { FieldFrame, ValueLine } from '../form/FieldFrame';
import { ListSheet } from '../form/ListSheet';
import type { PickerOption } from '../form/options';
import { type DepartmentChoice, flatten } from './useDepartmentTree';

interface Props {
  /** The initial choice, identified by `value`. To change it later, give the field a new `key`. */
  value?: PickerOption | PickerOption[];
  /** 'MULTI' for several departments. */
  mode?: 'MULTI' | (string & {});
  /** The result of `useDepartmentTree`. It may load while the picker is open. */
  departmentItems: readonly DepartmentChoice[];
  /** Called with the department, or with a list of them in mode 'MULTI'. */
  onChange?: (chosen: Wire) => void;
  formLabel?: string;
  /** Shows a star. The form must validate the value itself. */
  isRequired?: boolean;
  /** The error below the field. */
  error?: string;
}

/** A field to choose one or several departments from the tree. */
export function DepartmentTreePicker({ value, mode, departmentItems, onChange, formLabel, isRequired, error }: Props) {
  const multi = mode === 'MULTI';
  const [chosen, setChosen] = useState(() =>
    [value ?? []]
      .flat()
      .filter((one) => one.value)
      .slice(0, multi ? undefined : 1),
  );
  // Unconfirmed ticks are kept for the next opening.
  const [ticked, setTicked] = useState(chosen);
  const [open, setOpen] = useState(false);
  const departments = useMemo(() => flatten(departmentItems), [departmentItems]);
  const label = QKI18n.get(formLabel ?? '部门');
  const title = `选择${label}`;
  return (
    <FieldFrame title={label} required={isRequired} message={error}>
      <ValueLine
        name={label}
        text={chosen.map((one) => one.label).join('、') || title}
        isPlaceholder={!chosen.length}
        onPress={() => setOpen(true)}
      />
      {open && (
        <Overlay from="bottom" label={title} onClose={() => setOpen(false)}>
          <ListSheet
            title={title}
            data={departments.length > 0 ? departments : departmentItems}
            value={multi ? ticked : chosen}
            multi={multi}
            showSearch
            doneTitle={QKI18n.get('OK')}
            onTicked={setTicked}
            onAnswer={(answer) => {
              setOpen(false);
              if (!answer) return;
              setChosen(answer);
              onChange?.(multi ? answer : answer[0]);
            }}
          />
        </Overlay>
      )}
    </FieldFrame>
  );
}
