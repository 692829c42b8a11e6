/*
 * Lists classes page by page, with a filter, and opens the members of the pressed class. The
 * search needs a term, so the loader first fetches the terms that run today and keeps them in
 * state, where the filter layer reads them too. Until the user chooses a term, inTerm adds the
 * first of these both to the request and to the condition shown in the filter. The stored search
 * itself stays without it.
 */
import { useState } from 'react';
import {
  FilterButton,
  type FilterCondition,
  FilteredList,
  type OptionItem,
  QKFilterLayer,
  useFilteredList,
} from '@/common/filter';
import { awaitedList } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { type ClassPayItem, pay_GetCrossQuarterList, pay_SearchTeachClassPayList } from '@/core/actions/payment';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { today } from '@/core/utils/dates';
import { joinIds } from '@/core/utils/values';
import { ClassHoursCard } from './ClassHoursCard';
import { NOTHING_FOUND, UPDATED } from './signupRows';

/**
 * Holds the request fields along with the selected_ option lists, which the filter layer needs to
 * show the earlier choice again.
 */
type Search = Record<string, Wire>;

const emptySearch = {
  QuarterID: '',
  SchoolID: '',
  TeachClassName: '',
  TeacherID: '',
  CourseSpecialty: '',
  CourseLevel: '',
};

/** Without a chosen term the search is for the current one: the first of the terms that run today. */
const inTerm = (search: Search, [currQuarter]: OptionItem[]) =>
  search.QuarterIDs || !currQuarter
    ? search
    : { ...search, QuarterIDs: currQuarter.value, selected_quarters: [currQuarter] };

/**
 * Decides whether the filter button is marked. A term alone doesn't count, since a search always
 * has one.
 */
const isNarrowed = (search: Search) =>
  !!(search.SchoolIDs || search.CourseSpecialty || search.TeachClassName || search.TeacherName);

/**
 * Each field is set even if the filter leaves it undefined. Spread over the previous search, this
 * clears a condition that the user removed.
 */
const searchOf = (filter: FilterCondition) => ({
  SchoolIDs: joinIds(filter.SchoolIDs),
  QuarterIDs: joinIds(filter.QuarterIDs),
  CourseSpecialty: filter.CourseSpecialty,
  CourseLevel: filter.CourseLevel,
  selected_schools: filter.selected_schools,
  selected_quarters: filter.selected_quarters,
  selected_course_specialty: filter.selected_course_specialty,
  TeachClassName: filter.FilterName,
  TeacherName: filter.TeacherName,
});

/** The classes of the current term; each opens its members to take their payments. */
export function ClassPayIndex({ navigation }: ScreenProps<'classPayIndex'>) {
  const school = useSchoolOptions();
  // Empty until the first successful load, then kept, so further pages and searches don't request
  // the terms again.
  const [terms, setTerms] = useState<OptionItem[]>([]);
  const load = async (search: Search, pageIndex: number) => {
    // A local copy is needed because setTerms doesn't change the terms that this running call
    // sees.
    let known = terms;
    if (!known.length) {
      const reply = await call(pay_GetCrossQuarterList({ date: today() }), '调用失败');
      // Without a term there is nothing to search by, so the classes aren't requested. Returning
      // the reply itself passes a failure on to the list, which can then offer a retry.
      if (!reply.rows.length) return { ...reply, rows: [] };
      known = reply.rows;
      setTerms(known);
    }
    // If the terms are A and B and none was chosen, the request asks for A. A chosen term is left
    // as it is.
    return call(pay_SearchTeachClassPayList({ pageIndex, pageSize: 15, ...inTerm(search, known) }), '调用失败');
  };
  const classes = useFilteredList<ClassPayItem, Search>({
    first: emptySearch,
    load,
    keyOf: (item) => item.TeachClassID,
  });
  // The terms come with the first page.
  const isAwaited = !terms.length && (classes.state === 'loading' || classes.state === 'failed');
  // After a failure the filter's term list gets the retry of the class list, because that same
  // load fetches the terms.
  const offeredTerms = isAwaited
    ? awaitedList<OptionItem>(classes.state === 'failed' ? classes.retry : undefined)
    : terms;
  // The callback needs no check for a change: the page of the class calls it only when a payment
  // changed something.
  const open = (currentDataModel: ClassPayItem) =>
    navigation.navigate('classPayDetail', { currentDataModel, viewCallback: () => classes.clear({}) });
  return (
    <>
      <FilteredList
        list={classes}
        title="当前学期班级"
        right={<FilterButton marked={isNarrowed(classes.search)} onPress={() => classes.showFilter()} />}
        emptyTips={NOTHING_FOUND}
        refreshableTitleRefreshEnd={UPDATED}
      >
        {(item) => <ClassHoursCard item={item} hours={item.isHasClassHour} onPress={() => open(item)} />}
      </FilteredList>
      {classes.filterOpen && (
        <QKFilterLayer
          school_list={school.school_list}
          quarter_list={offeredTerms}
          course_level_list={school.all_course_list}
          is_teacher_name
          TeacherName="带课老师"
          QuarterName="学期"
          is_filter_name="班级"
          CourseName="课程"
          SchoolName="校区"
          condition={inTerm(classes.search, terms)}
          onCallback={(filter) => {
            classes.showFilter(false);
            // No filter is passed when the layer is closed without confirming, and the current
            // search then stays.
            if (filter) classes.startSearch({ ...classes.search, ...searchOf(filter) });
          }}
        />
      )}
    </>
  );
}
