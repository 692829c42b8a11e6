import { useState } from 'react';
import { Toast } from '../dialog';
import { isAmong } from '../form/options';
import { type Navigation, useNavigation } from '../navigation';
import {
  conditionOf,
  draftFrom,
  emptyDraft,
  type FilterCondition,
  type OptionItem,
  type Preset,
  problemOf,
} from './condition';
import { FilterSections, FOLDS_ABOVE } from './FilterSections';
import { SideDrawer } from './SideDrawer';
import { sectionsOf } from './sections';
import type { FilterSwitches } from './switches';
import { useInventoryLists } from './useInventoryLists';

interface Props extends FilterSwitches {
  /** What the drawer opens with: its last report, or a search with the same fields. */
  condition?: object;
  /** Called with a condition for "确定", and without one to close. The screen must then remove the drawer. */
  onCallback: (condition?: FilterCondition) => void;
  navigation?: Navigation;
}

/** 1: campuses, 2: teachers. */
type MoreKind = 1 | 2;

const allAreas = ['1', '2', '3'].map((value) => ({ value }));

/**
 * Campuses and teachers that the user has chosen from the full lists are also offered the next time, as long as the
 * screen keeps its list.
 */
const grown = new WeakMap<readonly OptionItem[], readonly OptionItem[]>();

function withPicked(list: readonly OptionItem[], picked: readonly OptionItem[]) {
  const all = [...list];
  for (const option of picked) if (!isAmong(option, all)) all.unshift(option);
  return all;
}

/** The filter drawer of list screens: `{filterOpen && <QKFilterLayer is_realname condition={...} ... />}`. */
export function QKFilterLayer({ condition, onCallback, ...props }: Props) {
  const navigation = useNavigation();
  const [draft, setDraft] = useState(() => draftFrom(condition as Preset, props));
  const change = (changes: object) => setDraft((old) => ({ ...old, ...changes }));

  const { school_list = [], teacher_list = [] } = props;
  // In separate states, since the lists of the screen may load while the drawer is open.
  const [foundSchools, setFoundSchools] = useState(draft.selected_schools);
  const [foundTeachers, setFoundTeachers] = useState(draft.selected_teachers);
  const schools = withPicked(grown.get(school_list) ?? school_list, foundSchools);
  const teachers = withPicked(grown.get(teacher_list) ?? teacher_list, foundTeachers);
  const [areas, setAreas] = useState<readonly OptionItem[]>(
    draft.selected_log_area.length ? draft.selected_log_area : allAreas,
  );
  const [toggled, setToggled] = useState<Record<string, boolean>>({});
  const folded: Record<string, boolean> = {
    quarters: (props.quarter_list?.length ?? 0) > FOLDS_ABOVE,
    courses: (props.course_level_list?.length ?? 0) > FOLDS_ABOVE,
    levels: true,
    ...toggled,
  };

  const { forgetThird, ...inventory } = useInventoryLists(props, draft);
  const sections = sectionsOf(props, draft, {
    ...inventory,
    schools,
    teachers,
    moreSchools: () => openMore(1),
    moreTeachers: () => openMore(2),
    groups: (props.groups ?? []).filter((group) => isAmong({ value: group.Region }, areas)),
  });

  const openMore = (kind: MoreKind) => {
    const shared = { title: props.is_teacher || '负责老师', onMoreCallback };
    if (kind === 1) {
      const { isSingleSelectSchool, school_type = 0 } = props;
      navigation.navigate('moreSchool', {
        ...shared,
        list: schools,
        selected: draft.selected_schools,
        isSingleSelectSchool,
        school_type,
      });
    } else {
      const { isSignleSelectTeacher, is_staff } = props;
      navigation.navigate('moreTeacher', {
        ...shared,
        list: teachers,
        selected: draft.selected_teachers,
        isSignleSelectTeacher,
        is_staff,
      });
    }
  };
  const onMoreCallback = (kind: MoreKind, picked: OptionItem[]) => {
    if (kind === 1) grown.set(school_list, withPicked(schools, picked));
    else grown.set(teacher_list, withPicked(teachers, picked));
    (kind === 1 ? setFoundSchools : setFoundTeachers)((found) => [...found, ...picked]);
    change(kind === 1 ? { selected_schools: picked } : { selected_teachers: picked });
  };

  return (
    <SideDrawer
      onClose={() => onCallback()}
      onReset={() => setDraft(emptyDraft())}
      onOk={() => {
        const problem = problemOf(draft);
        if (problem) Toast.info(problem);
        else onCallback(conditionOf(draft));
      }}
    >
      <FilterSections
        sections={sections}
        values={draft}
        onChange={(changes) => {
          if ('selected_log_area' in changes) setAreas(changes.selected_log_area ?? []);
          if ('jxcCategory1' in changes) forgetThird();
          change(changes);
        }}
        folding={{ folded, toggle: (group) => setToggled({ ...toggled, [group]: !folded[group] }) }}
      />
    </SideDrawer>
  );
}
