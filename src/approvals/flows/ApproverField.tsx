import { FormField } from '@/common/form';
import type { Colleague } from '@/common/people';
import { QKI18n } from '@/core/text';
import type { StaffOptions } from '../useStaffOptions';
import { approversOf, type StepPeople } from './signing';

/** The approvers of a step: its preset ones, or those that the user selected. */
export function chosenApprovers(step: StepPeople, staff: StaffOptions, picked: Colleague[]) {
  const { people, fixed } = approversOf(step, staff.ex_user_datalist);
  return fixed ? people : picked;
}

interface Props {
  title?: string;
  step: StepPeople;
  staff: StaffOptions;
  picked: Colleague[];
  onChange: (picked: Colleague[]) => void;
  error?: string;
  /** The text key of the picker's button. */
  done?: string;
}

/** The approvers of a step. */
export function ApproverField({ title, step, staff, picked, onChange, error, done = 'OK' }: Props) {
  const { people, fixed } = approversOf(step, staff.ex_user_datalist);
  // Without known people the picker is shown: it says that the staff is loading, or offers a retry.
  if (fixed && people.length > 0) {
    const names = people.map(({ label }) => label).join(',');
    return <FormField type="text" textTitle={title} isNeed value={names} hint="该步骤的审批人已指定" error={error} />;
  }
  return (
    <FormField
      type="pickerView"
      mode="MULTI"
      textTitle={title}
      placeholderText="请选择审批人"
      pickerTitle="请选择审批人"
      doneTitle={QKI18n.get(done)}
      isNeed
      showSearch
      data={staff.offer(people)}
      value={picked}
      onChange={onChange}
      error={error}
    />
  );
}
