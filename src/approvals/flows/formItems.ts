import type { Wire } from '@/core/types';
import { convertCurrency, isPlainDecimal } from '@/core/utils/money';
import { split } from '@/core/utils/values';
import type { FlowFormItem, FlowValues, InitFlow } from './types';

/** Undefined for a text that isn't JSON. Ids and dates stay as they are: a form's definition goes back with the flow. */
export function fromJson(text: string | undefined): Wire {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** These are filled in on a computer: their form is a table that has no version for phones. */
export const isTravelFlow = (name?: string) => name === '差旅费报销审批单' || name === '差旅费报销审批单（大连）';

export const isHtmlFlow = ({ FlowName, FlowJson }: InitFlow) =>
  isTravelFlow(FlowName) && fromJson(FlowJson) === undefined;

/** A form is sent as a JSON text, so the request client hasn't removed `null`s from its lists. */
const listed = (list: Wire): Wire[] => (Array.isArray(list) ? list.filter((one) => one !== null) : []);

/** The fields of a submitted flow; empty if they can't be parsed. */
export const itemsOf = ({ FlowJson }: InitFlow): FlowFormItem[] =>
  listed(fromJson(FlowJson)).map((item) => (Array.isArray(item.value) ? { ...item, value: listed(item.value) } : item));

/** The options of a select or multi-select. */
export const optionsOf = ({ items }: FlowFormItem): NonNullable<FlowFormItem['items']> => listed(items);

export const valuesOf = (items: FlowFormItem[]): FlowValues =>
  Object.fromEntries(items.map(({ field, value }) => [field, value]));

export const shownValue = (value: Wire): string =>
  Array.isArray(value) ? value.map((one) => one?.label ?? one).join('，') : String(value ?? '');

export interface DepartmentInfo {
  /** 0: the user selects the company of the flow. */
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

/** Converts a value to the format that is sent: a single choice as a text, several as their labels. */
function asSent({ type }: FlowFormItem, value: Wire) {
  if (!Array.isArray(value)) return value;
  if (type === 'select' || type === 'department') return value.join('');
  return type === 'multi-select' ? value.map((one) => one?.label ?? one) : value;
}

/** The initial fields of a form. `earlier` holds the values of a flow that is edited or resubmitted. */
export function openItems(defined: FlowFormItem[], department: DepartmentInfo, earlier?: FlowValues): FlowFormItem[] {
  const items = listed(defined).map((item) => {
    if (!earlier) return { ...item, value: asSent(item, item.value) };
    const value = earlier[item.field];
    return { ...item, value: typeof value === 'number' ? String(value) : asSent(item, value) };
  });
  return String(department.IsOnlyComp) === '0' ? [companyItem(department, earlier?.[COMPANY]), ...items] : items;
}

/** The values that change with one field. An amount also sets its field in Chinese numerals, if the form has one. */
export function changesOf(items: FlowFormItem[], { field, type }: FlowFormItem, value: Wire): FlowValues {
  const words = `${field}Words`;
  const hasWords = type === 'amount' && items.some((item) => item.field === words);
  return { [field]: value, ...(hasWords && { [words]: convertCurrency(value) }) };
}

const isEmpty = (value: Wire) => (Array.isArray(value) ? value.every((one) => one === '') : !value);

const TYPED = ['input', 'number', 'textarea'];

/**
 * The first field that can't be sent, with its message: a required one without a value (even if it isn't rendered), or
 * an invalid amount. The typed fields in `deciding` must be plain numbers too: "25,000" would be read as 25 and "十天"
 * as no number, which would skip an approver. Others may hold any text, such as an account number.
 */
export function firstProblem(items: FlowFormItem[], values: FlowValues, deciding: (string | false | undefined)[] = []) {
  for (const { field, type, label = '', placeholder, validation } of items) {
    const value = values[field];
    if (isEmpty(value)) {
      if (validation?.required) return [field, placeholder || label] as const;
    } else if ((type === 'amount' || (TYPED.includes(type) && deciding.includes(field))) && !isPlainDecimal(value)) {
      return [field, `${label || '金额'}只能填写数字和小数点`] as const;
    }
  }
}

export const flowJsonOf = (items: FlowFormItem[], values: FlowValues) =>
  JSON.stringify(items.map((item) => ({ ...item, value: values[item.field] })));
