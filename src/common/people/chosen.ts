import type { OrgUser } from '@/core/store/notice';
import type { Section } from './IndexedList';

/** A chosen person, as pickers return them. */
export interface Chosen {
  selectedKey: string;
  selectedLabel: string;
}

export const entryOf = ({ uid, name = '' }: OrgUser): Chosen => ({ selectedKey: uid, selectedLabel: name });

/** Parses the ids and names of people, two texts joined with "," in the same order. */
export function chosenOf(ids: string, names: string): Chosen[] {
  const labels = names.split(',');
  return ids.split(',').flatMap((id, at) => (id ? { selectedKey: id, selectedLabel: labels[at] ?? '' } : []));
}

export const keysOf = (chosen: Chosen[]) => chosen.map(({ selectedKey }) => selectedKey);

export const isChosen = (chosen: Chosen[], key: string) => chosen.some(({ selectedKey }) => selectedKey === key);

/** The choice after a tap on `entry`. */
export const toggled = (chosen: Chosen[], entry: Chosen) =>
  isChosen(chosen, entry.selectedKey)
    ? chosen.filter(({ selectedKey }) => selectedKey !== entry.selectedKey)
    : [...chosen, entry];

/** Without duplicates: a person can be in several sections. */
const everybody = (groups: readonly Section<OrgUser>[]) => [
  ...new Map(groups.flatMap(({ users = [] }) => users).map((person) => [person.uid, person])).values(),
];

export function allChosen(chosen: Chosen[], groups: readonly Section<OrgUser>[]) {
  const ids = new Set(keysOf(chosen));
  const shown = everybody(groups);
  return shown.length > 0 && shown.every(({ uid }) => ids.has(uid));
}

/** The choice after a tap on "全选": all people shown, or nobody. */
export const toggledAll = (chosen: Chosen[], groups: readonly Section<OrgUser>[]) =>
  allChosen(chosen, groups) ? [] : everybody(groups).map(entryOf);
