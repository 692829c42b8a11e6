import { type Chosen, chosenOf } from '@/common/people/chosen';
import { fillText, QKI18n } from '@/core/text';
import type { Notice } from './notice';

export interface RecipientChoice {
  /** A key of `kinds`; 0 means nobody. */
  ReceiveType: number;
  selectItem: Chosen[];
}

export type Recipients = Required<Pick<Notice, 'ReceiveType' | 'ReceiveParam' | 'ReceiveParamText'>>;

export type Tab = 'departments' | 'employees' | 'schools' | 'allParents' | 'courseGroups' | 'staff' | 'parents';

/** Selects everybody of a kind. */
export const ROOT = 'root';

/** `all`: the text key for kinds that select everybody; `frame`: the text key for the sentence around the names. */
const kinds: Record<number, { tab: Tab; all?: string; frame?: string } | undefined> = {
  1: { tab: 'departments', all: 'HeadAll' },
  2: { tab: 'employees', frame: 'EmployeesText' },
  3: { tab: 'departments', frame: 'DepartmentText' },
  4: { tab: 'schools', frame: 'SchoolText' },
  5: { tab: 'schools', all: 'SchoolAll' },
  6: { tab: 'allParents', all: 'ParentsAll' },
  7: { tab: 'courseGroups' },
  8: { tab: 'staff' },
  9: { tab: 'parents', all: 'ParentsAll' },
};

export const tabOf = (choice: RecipientChoice) => kinds[choice.ReceiveType]?.tab;

export const everybody: Chosen = { selectedKey: ROOT, selectedLabel: '全部选中' };

/** The picker's initial selection. */
export const choiceOf = ({ ReceiveType, ReceiveParam, ReceiveParamText }: Recipients): RecipientChoice => ({
  ReceiveType,
  selectItem: kinds[ReceiveType]?.all ? [everybody] : chosenOf(ReceiveParam, ReceiveParamText),
});

/** The selection of a tab as a choice: everybody if that is selected, otherwise the selected entries. */
export function choiceOn(tab: Tab, ticked: Chosen[]): RecipientChoice {
  const isAll = ticked.some(({ selectedKey }) => selectedKey === ROOT);
  const found = Object.entries(kinds).find(([, kind]) => kind?.tab === tab && Boolean(kind.all) === isAll);
  return { ReceiveType: Number(found?.[0] ?? 0), selectItem: isAll ? [everybody] : ticked };
}

/** The choice in the fields of a notice. Without entries there are no recipients, so the choice counts as none. */
export function recipientsOf({ ReceiveType, selectItem }: RecipientChoice): Recipients {
  const kind = kinds[ReceiveType];
  if (!kind || selectItem.length === 0) return { ReceiveType: 0, ReceiveParam: '', ReceiveParamText: '' };
  if (kind.all) return { ReceiveType, ReceiveParam: '', ReceiveParamText: QKI18n.get(kind.all) };
  return {
    ReceiveType,
    ReceiveParam: selectItem.map(({ selectedKey }) => selectedKey).join(),
    ReceiveParamText: selectItem.map(({ selectedLabel }) => selectedLabel).join(),
  };
}

export function recipientsText({ ReceiveType, ReceiveParamText }: Recipients) {
  const { all, frame } = kinds[ReceiveType] ?? {};
  if (all) return QKI18n.get(all);
  return frame ? fillText(frame, { receiveParamText: ReceiveParamText }) : ReceiveParamText;
}
