/*
 * Lists the lessons of one course level in pages of 15 and leads to creating, searching, opening a
 * lesson and switching the level. `editMode` holds at most one open form, so the forms can't
 * overlap. The source that loads the pages also supplies the options for both forms and for the
 * detail screen. Forms, detail screen and level chooser all report back through `viewCallback`,
 * which decides whether the list has to be cleared.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ClassScheduleForm } from '@/common/classes';
import { anytime, Page, QKButton } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { FilteredList, useFilteredList } from '@/common/filter';
import { BarButton } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { LevelSwitch } from '@/common/school';
import { QKColors, space, tone } from '@/common/theme';
import { CourseLevelChooser } from './CourseLevelChooser';
import { ScheduleCard } from './ScheduleCard';
import { type ScheduleSearch, ScheduleSearchForm } from './ScheduleSearchForm';
import { lessonId, type ScheduleRow, useScheduleSource } from './scheduleRows';

/** The scheduled lessons of one course level. */
export function ClassScheduleManage({ navigation, params }: ScreenProps<'classScheduleManage'>) {
  // The parameters only give the first level. A later choice lives in this state and leaves the
  // route's parameters as they were.
  const [{ level_1, level_2 }, setLevel] = useState(params);
  const [editMode, setEditMode] = useState<'Create' | 'Search' | 'Modal'>();
  const { load, options, studentsOf } = useScheduleSource();
  const lessons = useFilteredList<ScheduleRow, ScheduleSearch>({
    first: {},
    // The search is spread last, so its fields would win over the fixed ones. It has no
    // `CourseLevel` of its own, which keeps a search within the chosen level.
    load: (search, pageIndex) => load({ pageIndex, pageSize: 15, CourseLevel: level_2.value, ...search }),
    keyOf: lessonId,
  });
  // The search form fills this field on each submit, even if only a teacher was picked, so it
  // alone is enough to recognize a search.
  const isSearch = !!lessons.search.BeginTimeStart;

  const close = () => setEditMode(undefined);
  // Both forms offer options that come with the first page, so they can't open before it is loaded.
  const open = (mode: 'Create' | 'Search') => {
    // A press after a failure starts the load again but doesn't open the form: `failed` is also
    // part of the next condition, so this press ends with the toast and a later one opens the
    // form.
    if (lessons.state === 'failed') void lessons.retry();
    if (lessons.state === 'failed' || lessons.state === 'loading' || lessons.superseded) toastShort('请稍等...');
    else setEditMode(mode);
  };
  // Closing without a report, or with one that lacks `is_changed`, keeps the loaded rows.
  const viewCallback = (report?: { is_changed?: boolean }) => {
    close();
    if (report?.is_changed) lessons.clear();
  };
  // Hands over the options as they are now, so the detail screen can open its edit form without
  // loading them again.
  const show = (currentDataModel: ScheduleRow) =>
    navigation.navigate('classScheduleDetail', {
      ...options,
      currentDataModel,
      list: lessons.followed,
      course_level: level_2,
      viewCallback,
    });
  // Used only outside a search. A level without lessons invites the user to create one, whereas a
  // search without hits shows the plain text.
  const nothingScheduled = () => (
    <View style={styles.empty}>
      <Text style={styles.here}>您当前所在位置</Text>
      <Text style={styles.level}>{level_2.allLabel}</Text>
      <QKButton caption="立即新增排课" onPress={() => open('Create')} style={styles.create} />
    </View>
  );

  return (
    <Page>
      <FilteredList
        list={lessons}
        right={
          <>
            <BarButton title="搜索" icon="icons.search" onPress={() => open('Search')} />
            <BarButton title="新增" icon="icons.add" onPress={() => open('Create')} />
          </>
        }
        onClear={isSearch ? () => lessons.clear({ BeginTimeStart: '', BeginTimeEnd: '' }) : undefined}
        emptyTips="没有搜索到符合条件的数据"
        renderEmptyView={isSearch ? undefined : nothingScheduled}
      >
        {(row) => (
          <ScheduleCard
            row={row}
            classNum={studentsOf(row)}
            course={row.level_value && row.level_value !== level_2.value ? row.level_name : level_2.allLabel}
            onPress={anytime(() => show(row))}
          />
        )}
      </FilteredList>
      <LevelSwitch onPress={() => setEditMode('Modal')} />
      {editMode === 'Create' && <ClassScheduleForm {...options} editMode="Create" viewCallback={viewCallback} />}
      {editMode === 'Search' && (
        <ScheduleSearchForm
          {...options}
          onClose={close}
          search={(search) => {
            close();
            lessons.startSearch(search);
          }}
        />
      )}
      {editMode === 'Modal' && (
        <CourseLevelChooser
          isNotPushPage
          currLevels={params.currLevels}
          level_1_value={level_1.value}
          activeItem={level_2.value}
          viewCallback={(choice) => {
            // Leaving the chooser without a choice keeps the level.
            if (choice) setLevel(choice);
            // Runs in both cases, because it is also what closes the chooser. The choice doubles
            // as the report.
            viewCallback(choice);
          }}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: space.s, padding: space.xl },
  here: { fontSize: 14, color: tone.placeholder },
  level: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: QKColors.default_color, textAlign: 'center' },
  create: { width: 220, marginTop: space.l },
});
