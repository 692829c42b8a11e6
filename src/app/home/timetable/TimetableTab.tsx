/*
 * Shows a teacher's lessons for one chosen day, under a band with the term, the month and the
 * week. `useTimetable` supplies the lessons, the terms and the chosen day; the week strip and the
 * month calendar both change that day through `setChosen`, and the list is filtered by it. Opening
 * a lesson passes a time check first, and the opened screen can report a change, which reloads the
 * timetable. Only whether the month calendar is open is kept here.
 */
import { useMemo, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { LessonCalendar } from '@/common/calendar';
import { StaleGuard, Tap } from '@/common/controls';
import { Toast } from '@/common/dialog';
import { pickFromWheel } from '@/common/form';
import { LightStatusBar } from '@/common/header';
import { useBackKey } from '@/common/hooks';
import { EmptyView, LoadFailure } from '@/common/list';
import type { Navigation } from '@/common/navigation';
import { brandBand, grown, Picture, QKColors, space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import { isHeadquartersStaff } from '@/core/utils/people';
import { shortened } from '@/core/utils/strings';
import { LessonCard, type LessonScreen } from './LessonCard';
import { isTooEarly, marksOf, rollOf, type TeacherSchedule } from './rules';
import { useTimetable } from './useTimetable';
import { WeekStrip } from './WeekStrip';

const LONGEST_TERM = 15;

/** The lessons of a teacher, day by day. */
export function TimetableTab({ navigation }: { navigation: Navigation<'Home'> }) {
  const { top } = useSafeAreaInsets();
  // Headquarters staff don't get the two links beside the title.
  const isHeadquarters = useSelector((state: RootState) => isHeadquartersStaff(state.user.userInfo));
  const timetable = useTimetable();
  const { lessons, loadedAt, isLoading, failure, isToday, chosen, setChosen, terms, term } = timetable;
  const [isMonthOpen, openMonth] = useState(false);
  // The week strip and the month calendar share these marks, so both show the same lesson days and
  // the same selection.
  const marks = useMemo(() => marksOf(lessons, chosen), [lessons, chosen]);
  // For '2026-03-01' this gives 2026 and 3: `Number` drops the leading zero, and the day is
  // ignored.
  const [year, month] = chosen.split('-').map(Number);

  // If the wheel returns nothing, `picked` is undefined and the term stays as it is.
  const pickTerm = async () => {
    const [picked] = (await pickFromWheel({ title: '请选择年度', data: terms ?? [], value: [term?.value] })) ?? [];
    if (picked?.value) timetable.pickTerm(String(picked.value));
  };
  // This checks the time of the press, not of loading. A lesson at 10:00 that was loaded at 08:00
  // already has its edit button, but a press at 09:00 is 60 minutes early and shows the message;
  // at 09:30 it opens. The check must come before the navigation.
  const open = (lesson: TeacherSchedule, screen: LessonScreen) => {
    if (isTooEarly(lesson)) return Toast.info('开课前半小时才能记上课');
    // The opened screen must agree with the button on the card, so `rollOf` gets the same
    // `loadedAt`. A lesson that was too early when loaded still carries `isEdit` 0; it is passed
    // on as true, or its roll would count as read-only. Otherwise the loaded value is kept.
    navigation.open(screen, {
      TeachClassInfo: { ...lesson, isEdit: rollOf(lesson, loadedAt) === 'edit' ? true : lesson.isEdit },
      // The opened screen calls this. Without `is_change` nothing is reloaded; with it, the reload
      // gets the date of the lesson, which need not be the day chosen by then.
      viewCallback: (change?: { is_change?: boolean }) => {
        if (change?.is_change) timetable.reload(lesson.BeginDateStr);
      },
    });
  };

  // Without the terms, a press on what needs them loads them first.
  const source = { loading: isLoading, message: failure, retry: timetable.retry };
  // Missing terms count as outdated, but an empty list does not.
  const termsState = { ...source, outdated: !terms };
  // Without any lessons, show loading or failure, not a free day.
  const isUnknown = lessons.length === 0;
  // The strings must match exactly, so both need the form '2026-03-01'. If this is empty although
  // other days have lessons, the day counts as free, even during a reload.
  const ofDay = lessons.filter((lesson) => lesson.BeginDateStr === chosen);
  return (
    <View style={styles.page}>
      <LightStatusBar />
      <View style={[styles.band, { paddingTop: top }]}>
        <View style={styles.top}>
          {isToday ? (
            <Text role="heading" style={styles.title}>
              课程表
            </Text>
          ) : (
            <Tap onPress={() => setChosen()}>
              <Text style={styles.title}>回到今天</Text>
            </Tap>
          )}
          {!isHeadquarters && (
            <>
              <StaleGuard of={termsState}>
                <Tap
                  style={styles.totals}
                  onPress={() => term && navigation.navigate('myTeachClass', { quarterId: term.value })}
                >
                  <Text style={styles.link}>带班统计</Text>
                </Tap>
              </StaleGuard>
              <Tap style={styles.classes} onPress={() => navigation.navigate('myClass')}>
                <Text style={styles.link}>我的班级</Text>
              </Tap>
            </>
          )}
        </View>
        <View style={styles.choices}>
          <Text style={styles.month}>
            {month}
            <Text style={styles.year}> / {year}</Text>
          </Text>
          <StaleGuard of={termsState}>
            <Tap style={styles.term} onPress={pickTerm}>
              <Text style={styles.link}>{term ? shortened(term.label, LONGEST_TERM) : !isLoading && '请选择年度'}</Text>
              <Picture name="icons.dropdown" size={12} style={styles.arrow} />
            </Tap>
          </StaleGuard>
        </View>
        <WeekStrip chosen={chosen} marks={marks} onChoose={setChosen} onOpenCalendar={() => openMonth(true)} />
      </View>
      <ScrollView contentContainerStyle={styles.lessons}>
        <StaleGuard of={{ ...source, outdated: timetable.outdated }}>
          {ofDay.map((lesson) => (
            <LessonCard
              key={lesson.schedule_id}
              lesson={lesson}
              roll={rollOf(lesson, loadedAt)}
              onOpen={(screen) => open(lesson, screen)}
            />
          ))}
        </StaleGuard>
        {isUnknown && isLoading && <ActivityIndicator color={tone.brand} style={styles.loading} />}
        {isUnknown && !isLoading && !!failure && <LoadFailure message={failure} onRetry={timetable.retry} />}
        {ofDay.length === 0 && !(isUnknown && (isLoading || failure)) && (
          <EmptyView first_title="今日无课哟~去看看其他日期吧！" emptyWrap_style={styles.empty} />
        )}
      </ScrollView>
      {isMonthOpen && (
        <View style={[styles.layer, { top: top + TOP }]}>
          <BackKey onPress={() => openMonth(false)} />
          <LessonCalendar
            current={chosen}
            markData={marks}
            onDayPress={({ dateString }) => {
              // Pressing a day chooses it and closes the calendar. Turning to another month also
              // moves the chosen day, but leaves the calendar open.
              setChosen(dateString);
              openMonth(false);
            }}
            onMonthChange={({ dateString }) => setChosen(dateString)}
            onPressClose={() => openMonth(false)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * Hooks can't be called conditionally, so the back key is handled in a component that is mounted
 * together with the calendar. It takes the key only while the calendar is open.
 */
function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}

/**
 * Both the height of the title row and, added to the top inset, the start of the calendar layer.
 * Sharing it keeps the title row uncovered. `styles` reads it at once, so it must be defined
 * before.
 */
const TOP = grown(48);

/**
 * `totals` and `classes` are positioned absolutely, so the title stays centred however wide they
 * are. `layer` gets its top from the component, as the inset is not known here.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  band: brandBand,
  top: { height: TOP, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 17, lineHeight: 48, fontWeight: '600', color: QKColors.lightText },
  totals: { position: 'absolute', left: 0, paddingHorizontal: space.l },
  classes: { position: 'absolute', right: 0, paddingHorizontal: space.l },
  link: { fontSize: 14, lineHeight: 44, color: QKColors.lightText },
  choices: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.l,
  },
  month: { fontSize: 26, fontWeight: '600', color: QKColors.lightText },
  year: { fontSize: 14, fontWeight: '400' },
  term: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  arrow: { tintColor: QKColors.lightText },
  lessons: { paddingBottom: space.xl },
  empty: { height: 'auto', paddingTop: 80 },
  loading: { paddingTop: 120 },
  layer: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: tone.mask },
});
