import { useState } from 'react';
import { Page } from '@/common/controls';
import { FilterCell, FilteredList, useFilteredList } from '@/common/filter';
import { labelOf, type PickerOption, pickFromList, pickFromWheel } from '@/common/form';
import { BarButton } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { ClassCard, LevelSwitch, useTimeSlots } from '@/common/school';
import { apply_StudentApplyClassList, type Place, type StudentApplyClass } from '@/core/actions/userApi';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { joinIds } from '@/core/utils/values';
import { CourseLevelPicker } from './CourseLevelPicker';
import { faceOf, placeOptions, slotOptions } from './classFilters';
import { NOTHING_FOUND } from './signupRows';

/** The filters of the list. Those that were never set aren't sent. */
interface Search {
  teacherInfo?: PickerOption[];
  schoolInfo?: PickerOption[];
  weekHourInfo?: PickerOption[];
  TeachClassName?: string;
  /** The user has set a filter since the last reset. */
  isSearch?: boolean;
}

const cleared: Search = { teacherInfo: [], schoolInfo: [], weekHourInfo: [], TeachClassName: '' };
const fixed = { pageSize: 15, keyword: '', Status: 1, PayStatus: -1, RealName: '', StudentNo: '' };
const idsOf = (chosen?: PickerOption[]) => chosen && joinIds(chosen.map(({ value }) => value));

/** The classes of one course level; each opens its members. */
export function StudentSignupManage({ navigation, params }: ScreenProps<'studentSignupManage'>) {
  const [{ level_1, level_2 }, setLevel] = useState(params);
  const [switching, setSwitching] = useState(false);
  const [offered, setOffered] = useState({ places: [] as Place[], teachers: [] as PickerOption[] });
  const { slots, loadSlots } = useTimeSlots();

  const load = async (search: Search, pageIndex: number) => {
    const reply = await call(
      apply_StudentApplyClassList({
        ...fixed,
        pageIndex,
        CourseLevel: level_2.value,
        TeacherIDs: idsOf(search.teacherInfo),
        SchoolIDs: idsOf(search.schoolInfo),
        TimeSolt: search.weekHourInfo && (search.weekHourInfo[0]?.times ?? ''),
        TeachClassName: search.TeachClassName,
      }),
    );
    if (reply.ok && pageIndex === 1) {
      const teachers = reply.data?.all_teacher_list?.Data?.data?.data_list ?? [];
      setOffered({ places: reply.data?.all_school_list ?? [], teachers: teachers.filter(({ label }) => label) });
    }
    return reply;
  };
  const classes = useFilteredList<StudentApplyClass, Search>({
    first: {},
    load,
    query: level_2.value,
    keyOf: (row) => row.teach_class?.TeachClassID,
  });
  const { search } = classes;

  const narrow = (field: 'teacherInfo' | 'schoolInfo' | 'weekHourInfo', chosen?: PickerOption[]) =>
    chosen && classes.startSearch({ ...search, [field]: chosen, isSearch: true });
  const pickSeveral = async (field: 'teacherInfo' | 'schoolInfo', title: string, data: PickerOption[]) => {
    const words = { title, searchHint: QKI18n.get('Searching'), doneTitle: QKI18n.get('OK') };
    narrow(field, await pickFromList({ ...words, data, value: search[field], multi: true, showSearch: true }));
  };
  const pickSlot = async () => {
    const data = slotOptions(slots ?? (await loadSlots()));
    narrow(
      'weekHourInfo',
      await pickFromWheel({ title: '上课时间段', data, value: [search.weekHourInfo?.[0]?.value] }),
    );
  };
  const callback_search = (TeachClassName = '') =>
    classes.startSearch({ ...search, TeachClassName, isSearch: search.isSearch || !!TeachClassName });
  const askKeyword = () =>
    navigation.navigate('userLogSearch', {
      inputPlaceholder: '请输入班级名称/校区名称/主讲教师',
      callback: callback_search,
    });
  const openRoster = (row: StudentApplyClass) =>
    navigation.navigate('applyClassStudent', {
      teachclass: { ...row, course: level_2.allLabel },
      callback: () => callback_search(),
    });

  const { teacherInfo = [], schoolInfo = [], weekHourInfo: [slot] = [] } = search;
  const cells = (
    <>
      <FilterCell
        text={faceOf(teacherInfo, '教师', 5)}
        active={teacherInfo.length > 0}
        onPress={() => pickSeveral('teacherInfo', '教师', offered.teachers)}
      />
      <FilterCell
        text={faceOf(schoolInfo, '校区')}
        active={schoolInfo.length > 0}
        onPress={() => pickSeveral('schoolInfo', '校区', placeOptions(offered.places, level_1.parent))}
      />
      <FilterCell text={labelOf(slot) || '所有时间'} active={!!slot} onPress={pickSlot} />
    </>
  );
  return (
    <Page>
      <FilteredList
        list={classes}
        right={
          <BarButton
            title="搜索"
            icon="icons.manage_search"
            disabled={classes.state === 'loading'}
            onPress={askKeyword}
          />
        }
        cells={cells}
        onClear={search.isSearch ? () => classes.clear(cleared) : undefined}
        emptyTips={search.isSearch ? NOTHING_FOUND : '请先前往班级进行创建'}
      >
        {(row) => <ClassCard info={row} course={level_2.allLabel} onPress={() => openRoster(row)} />}
      </FilteredList>
      <LevelSwitch onPress={() => setSwitching(true)} />
      {switching && (
        <CourseLevelPicker
          isNotPushPage
          currLevels={params.currLevels}
          level_1_value={level_1.value}
          activeItem={level_2.value}
          viewCallback={(choice) => {
            setSwitching(false);
            if (choice) setLevel(choice);
          }}
        />
      )}
    </Page>
  );
}
