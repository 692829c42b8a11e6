import type { Wire } from '@/core/types';
import { convertCurrency, isPlainDecimal } from '@/core/utils/money';
import { split } from '@/core/utils/values';
import type { FlowFormItem, FlowValues, InitFlow } from './types';

/** Undefined for a text that isn't JSON. */
export function fromJson(text: string | undefined): Wire {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** These are written at a desk: their table has no form on a phone. */
export const isTravelFlow = (name?: string) => name === '差旅费报销审批单' || name === '差旅费报销审批单（大连）';

export const isHtmlFlow = ({ FlowName, FlowJson }: InitFlow) =>
  isTravelFlow(FlowName) && fromJson(FlowJson) === undefined;

/** Forms come as texts, so the request client hasn't taken the `null`s out of their lists. */
const listed = (list: Wire): Wire[] => (Array.isArray(list) ? list.filter((one) => one !== null) : []);

/** The filled form of a flow; none when it can't be read. */
export const itemsOf = ({ FlowJson }: InitFlow): FlowFormItem[] =>
  listed(fromJson(FlowJson)).map((item) => (Array.isArray(item.value) ? { ...item, value: listed(item.value) } : item));

/** What a select or multi-select offers. */
export const optionsOf = ({ items }: FlowFormItem): NonNullable<FlowFormItem['items']> => listed(items);

export const valuesOf = (items: FlowFormItem[]): FlowValues =>
  Object.fromEntries(items.map(({ field, value }) => [field, value]));

export const shownValue = (value: Wire): string =>
  Array.isArray(value) ? value.map((one) => one?.label ?? one).join('，') : String(value ?? '');

export interface DepartmentInfo {
  /** 0: the user chooses the company of a flow. */
  IsOnlyComp?: number;
  AdminsCompanyInfo?: string;
  CompanyInfo?: string;
}

export const COMPANY = 'BusinessCompany';

function companyItem({ AdminsCompanyInfo, CompanyInfo }: DepartmentInfo, earlier: Wire): FlowFormItem {
  const names = [...new Set([...split(AdminsCompanyInfo), CompanyInfo ?? ''])].filter(Boolean);
  return {
    label: '所属公司',
    field: COMPANY,
    type: 'select',
    placeholder: '请选择所属公司',
    validation: { required: true, message: '请选择所属公司' },
    items: names.map((name) => ({ label: name, value: name })),
    value: typeof earlier === 'string' && earlier.length > 1 ? earlier : undefined,
  };
}

/** The form holds its values as they travel: a choice as text, several as their labels. */
function asSent({ type }: FlowFormItem, value: Wire) {
  if (!Array.isArray(value)) return value;
  if (type === 'select' || type === 'department') return value.join('');
  return type === 'multi-select' ? value.map((one) => one?.label ?? one) : value;
}

/** The items that a form opens with; `earlier` holds the values of a flow that is edited or sent again. */
export function openItems(defined: FlowFormItem[], department: DepartmentInfo, earlier?: FlowValues): FlowFormItem[] {
  const items = listed(defined).map((item) => {
    if (!earlier) return { ...item, value: asSent(item, item.value) };
    const value = earlier[item.field];
    return { ...item, value: typeof value === 'number' ? String(value) : asSent(item, value) };
  });
  return String(department.IsOnlyComp) === '0' ? [companyItem(department, earlier?.[COMPANY]), ...items] : items;
}

/** What a new value of one field changes: an amount also writes its capitals, where the form has a line for them. */
export function changesOf(items: FlowFormItem[], { field, type }: FlowFormItem, value: Wire): FlowValues {
  const words = `${field}Words`;
  const hasWords = type === 'amount' && items.some((item) => item.field === words);
  return { [field]: value, ...(hasWords && { [words]: convertCurrency(value) }) };
}

const isEmpty = (value: Wire) => (Array.isArray(value) ? value.every((one) => one === '') : !value);

/**
 * The first field that can't be sent as it is, and what is said of it: a required one without a value, also one that
 * isn't drawn, or an amount that is none. So is a number that is `deciding`: "25,000" would count as 25 and "十天" as
 * nothing, and so skip a signer. Other numbers may be anything, such as an account's.
 */
export function firstProblem(items: FlowFormItem[], values: FlowValues, deciding: (string | undefined)[] = []) {
  for (const { field, type, label = '', placeholder, validation } of items) {
    const value = values[field];
    if (isEmpty(value)) {
      if (validation?.required) return [field, placeholder || label] as const;
    } else if ((type === 'amount' || (type === 'number' && deciding.includes(field))) && !isPlainDecimal(value)) {
      return [field, `${label || '金额'}输入不正确，请只输入数字和小数点`] as const;
    }
  }
}

export const flowJsonOf = (items: FlowFormItem[], values: FlowValues) =>
  JSON.stringify(items.map((item) => ({ ...item, value: values[item.field] })));
