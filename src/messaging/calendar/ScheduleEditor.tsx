/*
 * Creates a schedule or edits an existing one in a form. The schedule is turned into a plan with a
 * list of periods, the fields change that plan, and saving turns it back into records for the
 * server. Whether Info_Id is present decides between update and insert, the title and whether
 * periods can be added.
 */
import { useSelector } from 'react-redux';
import { RadioGroup } from '@/common/controls';
import { FieldFrame, FieldGroup, FormField, FormPage, type PickerOption, useForm } from '@/common/form';
import { PeopleField } from '@/common/people';
import type { RootState } from '@/core/store';
import { scheduleType } from '@/core/utils/codes';
import { insertSchedules, updateSchedule } from './operations';
import { PeriodFields } from './PeriodFields';
import { emptyPeriod, missingIn, planOf, recordsOf, WEEKLY } from './plan';
import { type Schedule, visibilities } from './schedules';

const cycles = [
  { label: '按日期', value: '1' },
  { label: '按周循环', value: WEEKLY },
];

interface Props {
  /** Absent for a new schedule. */
  schedule?: Schedule;
  /** Called after a save, or when the response to one was lost. */
  onChanged: () => void;
  onClose: () => void;
}

/** The form covers the screen: render it only while it is open. */
export function ScheduleEditor({ schedule = {}, onChanged, onClose }: Props) {
  const me = useSelector((state: RootState) => state.user.userInfo?.uid ?? '');
  // Empty for a new schedule, whose default is an empty object, so planOf gets an object in either
  // case.
  const { Info_Id } = schedule;
  const form = useForm({
    start: () => planOf(schedule, me),
    missing: missingIn,
    // An update sends just the first record, which fits an edit form that cannot add periods. A
    // new schedule sends all records made from the plan. Info_Id is spread in last so that it wins
    // over the record's own fields.
    save: (plan) =>
      Info_Id ? updateSchedule({ ...recordsOf(plan, me)[0], Info_Id }) : insertSchedules(recordsOf(plan, me)),
    waiting: '保存中',
    done: '保存成功',
    saved: onChanged,
    unsure: onChanged,
    onClose,
  });
  const { values, set } = form;

  // The field name serves the value, the error and the change alike, so it must be a key of the
  // plan.
  const radios = (field: 'DateType' | 'InfoCycle' | 'IsOpen', title: string, options: PickerOption[]) => (
    <FieldFrame title={title} required message={form.errorOf(field)}>
      <RadioGroup label={title} options={options} value={values[field]} onChange={(code) => set({ [field]: code })} />
    </FieldFrame>
  );
  // Periods are matched by id, not by position, so that removing one does not shift input into its
  // neighbour. The changes are passed as functions of the current values, which keeps them from
  // overwriting each other. The first period has no remove button, so at least one remains.
  return (
    <FormPage form={form} title={Info_Id ? '编辑日程' : '新增日程'}>
      <FieldGroup>
        {radios('DateType', '类型', scheduleType)}
        {radios('InfoCycle', '发布方式', cycles)}
        {radios('IsOpen', '是否公开', visibilities)}
      </FieldGroup>
      {values.timePeriod.map((period, index) => (
        <PeriodFields
          key={period.id}
          period={period}
          isWeekly={values.InfoCycle === WEEKLY}
          tellsProblem={Boolean(form.errorOf('timePeriod'))}
          onChange={(changes) =>
            set(({ timePeriod }) => ({
              timePeriod: timePeriod.map((one) => (one.id === period.id ? { ...one, ...changes } : one)),
            }))
          }
          // Only new schedules can have several periods.
          onAdd={Info_Id ? undefined : () => set(({ timePeriod }) => ({ timePeriod: [...timePeriod, emptyPeriod()] }))}
          onRemove={
            index === 0
              ? undefined
              : () => set(({ timePeriod }) => ({ timePeriod: timePeriod.filter(({ id }) => id !== period.id) }))
          }
        />
      ))}
      <FieldGroup>
        <FormField
          type="textArea"
          isNeed
          textTitle="详情"
          placeholderText="请输入详情"
          {...form.text('Info_Content')}
        />
        <PeopleField
          title="参与同步人员"
          pickerTitle="添加共享人"
          people={values.shareUsers}
          onChange={(shareUsers) => set({ shareUsers })}
        />
      </FieldGroup>
    </FormPage>
  );
}
