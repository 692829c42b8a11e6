import { type ConfigFieldItem, fieldValues } from '@/common/form/config/items';
import type { Wire } from '@/core/types';
import { getOrgLevelText } from '@/core/utils/codes';
import { showDate, today } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';

/** The record of a talk with somebody from a member school. */
export interface Talk {
  CommonID: string;
  CommonDate?: string;
  CommunicationTarget?: string;
  /** Only set if the school was selected from the member schools. */
  OrganizationID?: string;
  OrganizationName?: string;
  OrganizationPrincipal?: string;
  Telephone?: string;
  CommonRecord?: string;
  Creater?: string;
  OrgGrade?: number;
  /** Absent or 1: the user can edit and delete it. */
  IsEdit?: number | string;
}

export const mayEdit = (talk?: Talk) => sameValue(talk?.IsEdit ?? 1, 1);

/** For these, the school is selected from a list; otherwise its name is entered as text. */
const picksSchool = (target?: string) => target === '盟校' || target === '一级';
const named = (items: ConfigFieldItem[], name: keyof Talk) => items.find(({ field }) => field === name)!;

function targetChosen(target: string, items: ConfigFieldItem[]) {
  const picked = named(items, 'OrganizationID');
  const typed = named(items, 'OrganizationName');
  if (picked.value) typed.value = picked.value.name;
  picked.value = undefined;
  picked.hide = !picksSchool(target);
  typed.hide = picksSchool(target);
}

function schoolPicked(_school: Wire, items: ConfigFieldItem[], master?: Wire) {
  if (!master) return;
  named(items, 'OrganizationPrincipal').value = master.realName;
  named(items, 'Telephone').value = master.telphone;
}

const validation = { required: true };

/** The fields of the form for a record, or for a new one. */
export const talkFields = (targets: string[], talk?: Talk): ConfigFieldItem[] => [
  { field: 'CommonDate', type: 'date', label: '沟通时间', placeholder: '请选择沟通时间', validation },
  {
    field: 'CommunicationTarget',
    type: 'radio',
    label: '沟通对象',
    placeholder: '请选择沟通对象',
    validation,
    items: targets.map((name) => ({ label: name, value: name })),
    otherValue: talk?.CommunicationTarget === '盟校' ? getOrgLevelText(talk.OrgGrade) : undefined,
    onChange: targetChosen,
  },
  {
    field: 'OrganizationID',
    type: 'school-select',
    label: '盟校名称',
    placeholder: '请选择盟校名称',
    validation,
    hide: !talk?.OrganizationID,
    onChange: schoolPicked,
  },
  {
    field: 'OrganizationName',
    type: 'input',
    label: '盟校名称',
    placeholder: '请输入盟校名称',
    validation,
    hide: !!talk?.OrganizationID,
  },
  {
    field: 'OrganizationPrincipal',
    type: 'input',
    label: '沟通校长',
    placeholder: '请输入沟通校长',
    validation,
    isPerson: true,
  },
  {
    field: 'Telephone',
    type: 'input',
    label: '校长电话',
    placeholder: '请输入校长电话',
    isPhone: true,
    isPerson: true,
  },
  {
    field: 'CommonRecord',
    type: 'textarea',
    label: '沟通内容',
    placeholder: '请输入沟通内容',
    validation,
    maxLength: 1500,
  },
  { field: 'Creater', type: 'input', label: '回访人', isHideInForm: true, hide: !talk },
];

export function talkValues(talk?: Talk) {
  if (!talk) return { CommonDate: today() };
  const { CommonDate, OrganizationID: value, OrganizationName: name } = talk;
  return { ...talk, CommonDate: showDate(CommonDate, true), OrganizationID: value && { label: name, name, value } };
}

/** A selected school is saved with its own name, because its label also contains the principal's. */
export function talkBody(items: ConfigFieldItem[]) {
  const { OrganizationID: school, ...values } = fieldValues(items);
  if (!school) return values;
  const OrganizationID = picksSchool(values.CommunicationTarget) ? school.value : undefined;
  return { ...values, OrganizationID, OrganizationName: school.name };
}
