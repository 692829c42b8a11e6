/*
 * Shows the full-screen search form of the calendar, with a choice of type and, unless the user's
 * own calendar is shown, pickers for people and a department. The form keeps no values itself. A
 * change in a field goes to `onChange` as a copy of `model` with just that value replaced, so the
 * caller has to store the new model and pass it in again. Searching, resetting and closing are
 * left to the caller as well.
 */
import { Page, QKButton, RadioGroup } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { awaitedList, FieldFrame, FieldGroup, type PickerOption, SearchPicker } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { useColleagues } from '@/common/people';
import { DepartmentTreePicker, useDepartmentTree } from '@/common/pickers';
import { QKI18n } from '@/core/text';
import { scheduleType } from '@/core/utils/codes';

/** The values of the form. A field that the user never touched is absent. */
export interface SearchModel {
  DateType?: string;
  users?: PickerOption[];
  department?: PickerOption;
}

interface Props {
  model: SearchModel;
  onChange: (model: SearchModel) => void;
  /** The user's own calendar can't be searched by people. */
  isSelf: boolean;
  onSearch: () => void;
  onReset: () => void;
  onClose: () => void;
}

export const ScheduleSearch = ({ model, onChange, isSelf, onSearch, onReset, onClose }: Props) => (
  <Overlay from="full" label="查询" onClose={onClose}>
    <Page
      scroll
      bar={<ScreenBar title="查询" left={<BarButton title={QKI18n.get('Cancel')} onPress={onClose} />} />}
      foot={
        <>
          <QKButton caption="重置" look="outlined" onPress={onReset} />
          <QKButton caption="查询" onPress={onSearch} />
        </>
      }
    >
      <FieldGroup>
        <FieldFrame title="类型">
          <RadioGroup
            label="类型"
            options={scheduleType}
            value={model.DateType}
            onChange={(code) => onChange({ ...model, DateType: String(code) })}
          />
        </FieldFrame>
        {!isSelf && <PeopleFields model={model} onChange={onChange} />}
      </FieldGroup>
    </Page>
  </Overlay>
);

/**
 * A component of its own, so that the hooks for colleagues and departments run only when these
 * fields are shown.
 */
function PeopleFields({ model, onChange }: Pick<Props, 'model' | 'onChange'>) {
  const { options, loading, failure, reload } = useColleagues('headquarters');
  const departments = useDepartmentTree();
  // A finished load that found nobody doesn't count as awaited, and options that are already there
  // stay in use while a reload runs or fails. The way to reload is passed on only after a failure.
  const isAwaited = options.length === 0 && (loading || failure);
  return (
    <>
      <SearchPicker
        mode="MULTI"
        textTitle="人员"
        pickerTitle="请选择人员"
        placeholderText="请选择人员"
        doneTitle="确定"
        data={isAwaited ? awaitedList(failure ? reload : undefined) : options}
        value={model.users}
        onChange={(users) => onChange({ ...model, users })}
      />
      <DepartmentTreePicker
        formLabel="部门"
        departmentItems={departments}
        value={model.department}
        onChange={(department) => onChange({ ...model, department })}
      />
    </>
  );
}
