import { useState } from 'react';
import { Page } from '@/common/controls';
import { FilterCell, FilteredList, useFilteredList } from '@/common/filter';
import { awaitedList, ListSheet, labelOf, type PickerOption, useSheet, WheelSheet } from '@/common/form';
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
  const [offered, setOffered] = useState<{ places: Place[]; teachers: PickerOption[] }>();
  const { slots } = useTimeSlots();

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

  const narrow = (field: 'teacherInfo' | 'schoolInfo' | 'weekHourInfo', chosen: PickerOption[]) =>
    classes.startSearch({ ...search, [field]: chosen, isSearch: true });
  const teacherSheet = useSheet('教师', (chosen) => narrow('teacherInfo', chosen));
  const schoolSheet = useSheet('校区', (chosen) => narrow('schoolInfo', chosen));
  const slotSheet = useSheet('上课时间段', (chosen) => narrow('weekHourInfo', chosen));
  // Teachers and campuses come with the first page.
  const { places, teachers } = offered ?? {
    places: awaitedList<Place>(classes.state === 'failed' ? classes.retry : undefined),
    teachers: awaitedList<PickerOption>(classes.state === 'failed' ? classes.retry : undefined),
  };
  const several = { searchHint: QKI18n.get('Searching'), doneTitle: QKI18n.get('OK'), multi: true, showSearch: true };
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
      <FilterCell text={faceOf(teacherInfo, '教师', 5)} active={teacherInfo.length > 0} onPress={teacherSheet.open} />
      <FilterCell text={faceOf(schoolInfo, '校区')} active={schoolInfo.length > 0} onPress={schoolSheet.open} />
      <FilterCell text={labelOf(slot) || '所有时间'} active={!!slot} onPress={slotSheet.open} />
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
      {teacherSheet.draw(
        <ListSheet {...several} title="教师" data={teachers} value={teacherInfo} onAnswer={teacherSheet.answer} />,
      )}
      {schoolSheet.draw(
        <ListSheet
          {...several}
          title="校区"
          data={placeOptions(places, level_1.parent)}
          value={schoolInfo}
          onAnswer={schoolSheet.answer}
        />,
      )}
      {slotSheet.draw(
        <WheelSheet title="上课时间段" data={slotOptions(slots)} value={[slot?.value]} onAnswer={slotSheet.answer} />,
      )}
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
