import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls';
import { FilterCell, FilteredList, useFilteredList } from '@/common/filter';
import { labelOf, type PickerOption, pickFromList, pickFromWheel } from '@/common/form';
import { BarButton } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { ClassCard, LevelChooser, type StudentApplyClass, useTimeSlots } from '@/common/school';
import { Picture, space } from '@/common/theme';
import { apply_StudentApplyClassList } from '@/core/actions/userApi';
import { call } from '@/core/operation';
import type { CourseLevel } from '@/core/store/course';
import { QKI18n } from '@/core/text';
import { joinIds } from '@/core/utils/values';
import { faceOf, type Place, placeOptions, slotOptions } from './classFilters';
import { NOTHING_FOUND } from './signupRows';

/** What the list is narrowed by; what was never chosen isn't sent. */
interface Search {
  teachers?: PickerOption[];
  places?: PickerOption[];
  slots?: PickerOption[];
  TeachClassName?: string;
  /** Something was chosen or typed since the results were cleared. */
  isSearch?: boolean;
}

const cleared: Search = { teachers: [], places: [], slots: [], TeachClassName: '' };
const fixed = { pageSize: 15, keyword: '', Status: 1, PayStatus: -1, RealName: '', StudentNo: '' };
const idsOf = (chosen?: PickerOption[]) => chosen && joinIds(chosen.map(({ value }) => value));

/** The classes of one course level, each with the way to its roster. */
export function StudentSignupManage({ navigation, params }: ScreenProps<'studentSignupManage'>) {
  const { bottom } = useSafeAreaInsets();
  const [{ level_1, level_2 }, setLevel] = useState({ level_1: params.level_1, level_2: params.level_2 });
  const [switching, setSwitching] = useState(false);
  const [offered, setOffered] = useState({ places: [] as Place[], teachers: [] as PickerOption[] });
  const { slots, loadSlots } = useTimeSlots();

  const load = async (search: Search, pageIndex: number) => {
    const reply = await call(
      apply_StudentApplyClassList({
        ...fixed,
        pageIndex,
        CourseLevel: level_2.value,
        TeacherIDs: idsOf(search.teachers),
        SchoolIDs: idsOf(search.places),
        TimeSolt: idsOf(search.slots),
        TeachClassName: search.TeachClassName,
      }),
    );
    if (reply.ok && pageIndex === 1) {
      const teachers: PickerOption[] = reply.data?.all_teacher_list?.Data?.data?.data_list ?? [];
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

  const narrow = (field: 'teachers' | 'places' | 'slots', chosen?: PickerOption[]) =>
    chosen && classes.ask({ ...search, [field]: chosen, isSearch: true });
  const pickSeveral = async (field: 'teachers' | 'places', title: string, data: PickerOption[]) => {
    const words = { title, searchHint: QKI18n.get('Searching'), doneTitle: QKI18n.get('OK') };
    narrow(field, await pickFromList({ ...words, data, value: search[field], multi: true, showSearch: true }));
  };
  const pickSlot = async () => {
    const data = slotOptions(slots ?? (await loadSlots()));
    narrow('slots', await pickFromWheel({ title: '上课时间段', data, value: [search.slots?.[0]?.value] }));
  };
  const takeKeyword = (TeachClassName = '') =>
    classes.ask({ ...search, TeachClassName, isSearch: search.isSearch || !!TeachClassName });
  const askKeyword = () =>
    navigation.navigate('userLogSearch', {
      inputPlaceholder: '请输入班级名称/校区名称/主讲教师',
      callback: takeKeyword,
    });
  const openRoster = (row: StudentApplyClass) =>
    navigation.navigate('applyClassStudent', {
      teachclass: { ...row, course: level_2.allLabel },
      callback: () => takeKeyword(),
    });

  const { teachers = [], places = [], slots: [slot] = [] } = search;
  const cells = (
    <>
      <FilterCell
        text={faceOf(teachers, '教师', 5)}
        active={teachers.length > 0}
        onPress={() => pickSeveral('teachers', '教师', offered.teachers)}
      />
      <FilterCell
        text={faceOf(places, '校区')}
        active={places.length > 0}
        onPress={() => pickSeveral('places', '校区', placeOptions(offered.places, level_1.parent))}
      />
      <FilterCell text={labelOf(slot) || '所有时间'} active={!!slot} onPress={pickSlot} />
    </>
  );
  return (
    <View style={styles.page}>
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
      <Tap
        aria-label="切换层级"
        style={[styles.switcher, { bottom: bottom + space.xl }]}
        onPress={() => setSwitching(true)}
      >
        <Picture name="icons.switchover_tier" size={52} />
      </Tap>
      {switching && (
        <LevelChooser<CourseLevel, CourseLevel>
          groups={params.currLevels}
          level_1_value={level_1.value}
          activeItem={level_2.value}
          onCancel={() => setSwitching(false)}
          onPick={(group, level) => {
            setSwitching(false);
            setLevel({ level_1: group, level_2: level });
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  switcher: { position: 'absolute', right: space.l },
});
