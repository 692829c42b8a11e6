/*
 * Renders a term's timetable as weekly grids under a card of choices. The inquiry hook owns the
 * chosen view, the options and the loaded lessons; the screen turns presses into calls on that
 * hook and gets the new data on a later render. The lessons are arranged into one grid of
 * classrooms or, by teacher, two grids of schools, and a pressed lesson opens the list behind it.
 */
import { useCallback, useMemo } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Card, ChipGroup, FactLine, Page, Tap } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { labelOf, type PickerOption, pickFromList, pickFromWheel } from '@/common/form';
import { BarButton } from '@/common/header';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { ScheduleRow } from '../schedule/scheduleRows';
import { CAMPUS, KINDERGARTEN } from '../timeSlots';
import { BY_COURSE, BY_SCHOOL, BY_TEACHER, gridOf, levelName, roomsOf, schoolsOf } from './grid';
import { type Choices, useTimetableInquiry } from './useTimetableInquiry';
import { WeekGrid } from './WeekGrid';

const views = [
  { value: BY_COURSE, label: '按课程' },
  { value: BY_SCHOOL, label: '按校区' },
  { value: BY_TEACHER, label: '按老师' },
];

/** A term's timetable as one week, by course, by campus or by teacher. */
export function ClassScheduleSearch({ navigation }: ScreenProps<'classScheduleSearch'>) {
  const inquiry = useTimetableInquiry();
  const { activeTag, choices, courses, schools, rooms, slots, lessons, loading, retry } = inquiry;
  const { school, teacher } = choices;

  // Opens the picker for one choice and stores the result. With no options it doesn't open: if
  // nothing is loading, it starts a retry when there is one. The toast asks to wait while a load
  // or retry is under way, and otherwise says that there is no data.
  const pick = async (what: keyof Choices, title: string, data: readonly PickerOption[]) => {
    if (data.length === 0) {
      if (!loading) retry?.();
      return toastShort(loading || retry ? '请稍等...' : '暂无数据');
    }
    const choice = { title, data, value: [choices[what]?.value] };
    // A teacher is picked from a searchable list, the rest from a wheel. A picker that yields
    // nothing leaves the choice as it was.
    const [picked] =
      (await (what === 'teacher' ? pickFromList({ ...choice, showSearch: true }) : pickFromWheel(choice))) ?? [];
    if (picked) inquiry.choose({ [what]: picked });
  };
  const onShowQuarter = () => pick('term', '学期', inquiry.terms);
  useHeader({ headerRight: () => <BarButton title="切换学期" icon="icons.cut_term" onPress={onShowQuarter} /> });
  const field = (what: keyof Choices, title: string, data: readonly PickerOption[]) => (
    <Tap
      aria-label={`${title} ${labelOf(choices[what])}`}
      style={[styles.field, what === 'course' && styles.narrow]}
      onPress={() => pick(what, title, data)}
    >
      <Text style={styles.chosen} numberOfLines={1}>
        {labelOf(choices[what]) || `请选择${title}`}
      </Text>
      <Picture name="icons.dropdown" size={14} />
    </Tap>
  );

  // The keys become the titles of the grids. A stable result matters: WeekGrid measures its rows
  // per grid object and holds back the columns out of sight while that object is new, so a new one
  // on each render would repeat that work.
  const grids = useMemo(() => {
    const grid = (kind: number | undefined, places: PickerOption[]) =>
      gridOf({ kind, places, activeTag, slots, lessons });
    // While there is no school, the kind is undefined and gridOf returns a grid without columns.
    if (activeTag !== BY_TEACHER) return { 教室: grid(school?.type, roomsOf(rooms, school)) };
    return {
      校区: grid(CAMPUS, schoolsOf(schools, CAMPUS, teacher)),
      幼儿园: grid(KINDERGARTEN, schoolsOf(schools, KINDERGARTEN, teacher)),
    };
  }, [activeTag, school, teacher, schools, rooms, slots, lessons]);
  // The second line says what the columns don't: the teacher in the view by course, the classroom
  // in the view by teacher. By campus the lookup yields undefined and a lesson has one line.
  const linesOf = useCallback(
    (row: ScheduleRow): [string, string?] => [
      levelName(courses, row),
      { [BY_COURSE]: row.teacher_name, [BY_TEACHER]: row.room_name }[activeTag],
    ],
    [courses, activeTag],
  );
  // activeTag goes along because the next screen narrows its search by teacher for the view by
  // course, and by classroom otherwise.
  const open = useCallback(
    (recordItem: ScheduleRow) => navigation.navigate('ClassTimeDetailList', { recordItem, activeTag }),
    [navigation, activeTag],
  );

  return (
    <Page scroll>
      <Card>
        <FactLine label="当前学期：" value={choices.term?.label} />
        <ChipGroup
          title="查看维度"
          perRow={3}
          rule="fixed"
          options={views}
          chosen={views.filter(({ value }) => value === activeTag)}
          onChange={([view]) => view && inquiry.setActiveTag(Number(view.value))}
        />
        <View style={styles.line}>
          {activeTag === BY_COURSE && (
            <>
              {field('course', '课程', courses)}
              <Text style={styles.and}>&</Text>
            </>
          )}
          {activeTag === BY_TEACHER ? field('teacher', '老师', inquiry.teachers) : field('school', '校区', schools)}
        </View>
      </Card>
      <View style={[styles.line, styles.heading]}>
        <Text role="heading" style={styles.title}>
          课程表
        </Text>
        {loading && <ActivityIndicator size="small" color={tone.brand} />}
        {retry && !loading && (
          <Tap hitSlop={12} onPress={retry}>
            <Text style={styles.retry}>加载失败，点击重新加载</Text>
          </Tap>
        )}
      </View>
      {Object.entries(grids).map(([title, grid]) => (
        <WeekGrid key={title} title={title} grid={grid} linesOf={linesOf} onPress={open} />
      ))}
    </Page>
  );
}

/**
 * With flex 3 against 5, the course field takes three eighths of the width that it shares with the
 * school field.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  field: {
    flex: 5,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    height: 44,
    paddingHorizontal: space.s,
    borderRadius: radius.s,
    borderWidth: 1,
    borderColor: QKColors.splitlineColor,
  },
  narrow: { flex: 3 },
  chosen: { flex: 1, fontSize: 14, color: QKColors.default_color },
  and: { fontSize: 14, color: tone.placeholder },
  heading: { paddingHorizontal: space.xs },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  retry: { fontSize: 14, color: tone.brand },
});
