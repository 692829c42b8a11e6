import { LevelChooser } from '@/common/school';
import { sameValue } from '@/core/utils/values';

interface SchoolRow {
  school?: { SchoolID: string; SchoolName: string; Type?: number; Status?: number };
}

interface SchoolGroup {
  label: string;
  children: { value: string; label: string }[];
}

/** The active schools in two groups, campuses and kindergartens. */
export function schoolGroups(rows: SchoolRow[]): SchoolGroup[] {
  const active = rows.flatMap(({ school }) => (school && sameValue(school.Status, 1) ? [school] : []));
  const group = (label: string, campuses: boolean) => ({
    label,
    children: active
      .filter(({ Type }) => sameValue(Type, 1) === campuses)
      .map(({ SchoolID, SchoolName }) => ({ value: SchoolID, label: SchoolName })),
  });
  return [group('校区', true), group('幼儿园', false)];
}

interface Props {
  currLevels: SchoolGroup[];
  /** Called without a school when the user cancels. */
  viewCallback: (schoolID?: string) => void;
}

export const SchoolPicker = ({ currLevels, viewCallback }: Props) => (
  <LevelChooser
    title="选择校区/幼儿园"
    groups={currLevels}
    counts={false}
    onCancel={() => viewCallback()}
    onPick={(_kind, school: { value: string }) => viewCallback(school.value)}
  />
);
