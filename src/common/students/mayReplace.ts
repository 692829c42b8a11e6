import { isSure } from '@/common/dialog';
import { labelOf, type PickerOption } from '@/common/form';
import { menOrWomen } from '@/common/record/fields';
import type { Wire } from '@/core/types';
import { sameValue } from '@/core/utils/values';
import { valuesOf } from './studentValues';
import type { KnownStudent } from './useKnownStudent';

const TITLES = {
  Sex: '性别',
  Birthday: '出生日期',
  SchoolName: '就读学校',
  Grade: '年级',
  ContactPerson: '联系家长',
  Kinship: '亲属关系',
  ContactAddress: '家庭住址',
  EmergencyTelephone: '紧急电话',
};
type Field = keyof typeof TITLES;
type Fields = Partial<Record<Field, Wire>>;

interface Replacement {
  sent: Fields;
  /** The values with which the form opened: what it showed of a student can be replaced without a question. */
  start: Fields & { RealName?: string };
  /** The dictionaries of the form. */
  Grade: readonly PickerOption[];
  Kinship: readonly PickerOption[];
}

/** Asks before a form that was filled in for a new student replaces values of a known one. */
export async function mayReplace({ stored }: KnownStudent, { sent, start, ...dictionaries }: Replacement) {
  const known = valuesOf(stored);
  const options: Partial<Record<Field, readonly PickerOption[]>> = { Sex: menOrWomen, ...dictionaries };
  const textOf = (field: Field, { [field]: value }: Fields) =>
    labelOf(options[field]?.find((option) => sameValue(option.value, value))) || value;
  const lines = (Object.keys(TITLES) as Field[])
    .filter((field) => known[field] && sent[field] && !sameValue(known[field], sent[field]))
    // The sex in the form for a new student is only a default.
    .filter((field) => !start.RealName || !sameValue(known[field], start[field]))
    .map((field) => `${TITLES[field]}：${textOf(field, known)} → ${textOf(field, sent)}`);
  return lines.length === 0 || isSure({ title: '该学员的以下资料将被修改', message: lines.join('\n') });
}
