import { useEffect, useState } from 'react';
import { jxcGet } from '@/core/ajax';
import type { Wire } from '@/core/types';
import { awaitedList, listAfter } from '../form';
import type { Draft, OptionItem } from './condition';
import type { FilterSwitches } from './switches';

interface Source {
  path: string;
  label: string;
  value: string;
}

const category: Source = {
  path: '/product-item/yy_classify/get_yy_classify_list',
  label: 'categoryName',
  value: 'categoryCode',
};
const warehouses: Source = { path: '/inventory/warehouse_info/list', label: 'whName', value: 'id' };
const users: Source = { path: '/inventory/teacher/get_teacher', label: 'name', value: 'userId' };
const courses: Source = { path: '/inventory/course/get_course', label: 'courseName', value: 'courseSpecialty' };
const levels: Source = { path: '/inventory/course/get_course_level', label: 'courseLevelName', value: 'courseLevel' };
const schools: Source = {
  path: '/inventory/school/getLeagueSchoolListByLeagueId',
  label: 'schoolName',
  value: 'schoolID',
};

/** Pickers need the whole list. */
const onOnePage = { pageNum: 1, pageSize: 999999 };

const none: readonly OptionItem[] = [];
const afterFirst = listAfter<OptionItem>('请先选择物品一级分类');
const afterSecond = listAfter<OptionItem>('请先选择物品二级分类');
const afterCourse = listAfter<OptionItem>('请先选择课程');

/**
 * Loads options whenever the query changes, and ignores stale responses. Without a query, keeps the present ones. A
 * picker shows whether they are loading or have failed.
 */
function useOptions({ path, label, value }: Source, query: Record<string, Wire> | undefined) {
  const [options, setOptions] = useState(none);
  const queryKey = query && JSON.stringify(query);
  useEffect(() => {
    if (!queryKey) return;
    let current = true;
    const load = () => {
      setOptions(awaitedList());
      jxcGet(path, JSON.parse(queryKey), ({ code, data }) => {
        if (!current) return;
        if (code !== 0 || !Array.isArray(data)) return setOptions(awaitedList(load));
        setOptions(data.map((entry: Wire) => ({ label: entry[label], value: entry[value] })));
      });
    };
    load();
    return () => {
      current = false;
      // After a cancelled request, a picker must not show a spinner for ever.
      setOptions((held) => (held.length ? held : none));
    };
  }, [path, label, value, queryKey]);
  return [options, setOptions] as const;
}

export const useWarehouses = () => useOptions(warehouses, { pageNum: 1, pageSize: 9999 })[0];
export const useInventoryUsers = () => useOptions(users, onOnePage)[0];

/** The options from the inventory server for the sections that are switched on. */
export function useInventoryLists(props: FilterSwitches, draft: Draft) {
  const below = (parent: OptionItem | undefined, level: string) =>
    props.is_filter_jxc_category && parent ? { parentId: parent.value, level } : undefined;
  const [first] = useOptions(category, below({ value: '0' }, '1'));
  const [second] = useOptions(category, below(draft.jxcCategory1, '2'));
  const [third, setThird] = useOptions(category, below(draft.jxcCategory2, '3'));
  const [inventoryUsers] = useOptions(
    users,
    props.is_filter_jxc_or_userid || props.is_filter_jxc_or_teacherid ? onOnePage : undefined,
  );
  const [inventoryCourses] = useOptions(courses, props.is_filter_jxc_io_course ? onOnePage : undefined);
  const course = draft.jxcIOCourse?.value;
  const [inventoryLevels] = useOptions(
    levels,
    props.is_filter_jxc_io_course_lvl && course !== undefined ? { courseSpecialty: course } : undefined,
  );
  const [inventorySchools] = useOptions(schools, props.is_filter_jxc_io_school ? {} : undefined);
  return {
    categories: [first, draft.jxcCategory1 ? second : afterFirst, draft.jxcCategory2 ? third : afterSecond],
    inventoryUsers,
    inventoryCourses,
    inventoryLevels: course === undefined ? afterCourse : inventoryLevels,
    inventorySchools,
    /** To be called when the first category changes, since the third one depends on it. */
    forgetThird: () => setThird(none),
  };
}
