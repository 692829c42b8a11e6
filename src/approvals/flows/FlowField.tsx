import { useSelector } from 'react-redux';
import { awaitedList, FormField, type PickerOption, type WheelProps } from '@/common/form';
import { type Hold, useLoaded } from '@/common/hooks';
import { PhotoField } from '@/common/media';
import { getUserGroupList } from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { MomentField } from '../MomentField';
import { EX_FILES } from '../useStaffOptions';
import { optionsOf } from './formItems';
import type { FlowFormItem } from './types';

interface Props {
  item: FlowFormItem;
  value: Wire;
  onChange: (value: Wire) => void;
  error?: string;
  hold: Hold;
}

interface SelectProps extends Omit<WheelProps, 'type'> {
  onChange: (label: string) => void;
}

const SelectField = ({ value, onChange, ...look }: SelectProps) => {
  const text = String(value ?? '');
  return (
    <FormField {...look} type="selectPicker" value={text} extra={text} onOk={(picked) => onChange(picked.join(''))} />
  );
};

/** The "departments" in a flow are the organisation's user groups. */
function DepartmentField(props: SelectProps) {
  const OrganiztionId = useSelector((state: RootState) => state.user.userInfo?.organization_id) ?? '';
  const { reply, failed, reload } = useLoaded(() => call(getUserGroupList({ OrganiztionId, IsUser: true })));
  const groups: Wire[] = reply?.data?.data ?? [];
  const options = groups.map(({ UserGroupName }) => ({ label: UserGroupName, value: UserGroupName }));
  return <SelectField {...props} data={reply ? options : awaitedList<PickerOption>(failed ? reload : undefined)} />;
}

/** One field of a form that the server describes. Unknown types render nothing. */
export function FlowField({ item, value, onChange, error, hold }: Props) {
  const { type, label, placeholder, validation } = item;
  const items = optionsOf(item);
  const look = { textTitle: label, placeholderText: placeholder, isNeed: validation?.required, value, error };
  const listed: Wire[] = Array.isArray(value) ? value : [];
  switch (type) {
    case 'input':
      return <FormField {...look} onChangeText={onChange} />;
    case 'number':
    case 'amount':
      return <FormField {...look} keyboardType="numeric" onChangeText={onChange} />;
    case 'text':
      return <FormField {...look} type="text" />;
    case 'textarea':
      return <FormField {...look} type="textArea" onChangeText={onChange} />;
    case 'datetime':
      return <MomentField {...look} onChange={onChange} />;
    case 'select':
      return <SelectField {...look} data={items} onChange={onChange} />;
    case 'department':
      return <DepartmentField {...look} onChange={onChange} />;
    case 'multi-select':
      return (
        <FormField
          {...look}
          type="pickerView"
          mode="MULTI"
          doneTitle={QKI18n.get('OK')}
          // The server only saves the labels, so they also serve as ids.
          data={items.map((option) => ({ label: option.label, value: option.label }))}
          value={listed.map((chosen) => ({ label: chosen, value: chosen }))}
          onChange={(chosen: PickerOption[]) => onChange(chosen.map((option) => option.label))}
        />
      );
    case 'file':
      return (
        <PhotoField
          title={label}
          required={validation?.required}
          error={error}
          photos={listed}
          onChange={onChange}
          target={EX_FILES}
          toPhoto={(file) => ({
            RelativeUrl: file.url,
            DocType: file.type,
            FileName: file.name,
            fullUrl: file.fullUrl,
          })}
          hold={hold}
        />
      );
    default:
      return null;
  }
}
