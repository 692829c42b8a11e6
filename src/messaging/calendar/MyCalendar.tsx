/*
 * Joins the calendar screen together: date bar, month grid, the two day tabs, search and the
 * editor for new schedules. The selected day, the criteria and the loaded view live in
 * useCalendar, while this component keeps only what is open and the unsent search input. Taps on
 * the bar or the grid go to the hook, and its new view flows down into the day pages. Changes made
 * in the editor or on a detail page come back through one callback.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { type DayMarks, MonthCalendar, WEEKDAYS } from '@/common/calendar';
import { Page, StaleGuard, Tap } from '@/common/controls';
import { BarButton, SwipeTabs } from '@/common/header';
import { NotLoaded } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, QKColors, space } from '@/common/theme';
import type { RootState } from '@/core/store';
import { refreshHomeMessage } from '@/core/unread';
import { today } from '@/core/utils/dates';
import { look } from '../parts/look';
import { DateBar } from './DateBar';
import { HoursOfDay, OwnDay, PeopleOfDay } from './DayPages';
import { ScheduleEditor } from './ScheduleEditor';
import { ScheduleSearch, type SearchModel } from './ScheduleSearch';
import { useCalendar } from './useCalendar';

/**
 * The order matters: the render function below tells the tabs apart by index, with 0 for the day.
 */
const pages = [{ label: '当日' }, { label: '按时段' }];

export function MyCalendar({ params }: ScreenProps<'MyCalendar'>) {
  const me = useSelector((state: RootState) => state.user.userInfo?.uid ?? '');
  const calendar = useCalendar(me);
  const { selectedDay, isSelf, view, reload } = calendar;
  // The route parameter sets only the initial state; afterwards the date and the handle under the
  // grid decide.
  const [showCalendar, setShowCalendar] = useState(!params?.hideCalendar);
  // One value for both overlays, so search and editor cannot be open together.
  const [open, setOpen] = useState<'search' | 'editor'>();
  const [searchModel, setSearchModel] = useState<SearchModel>({});
  const close = () => setOpen(undefined);
  const changed = () => {
    reload();
    // The message tab counts the schedules of today.
    refreshHomeMessage();
  };
  useHeader({
    headerRight: () => (
      <>
        <BarButton title="查询" icon="icons.search" onPress={() => setOpen('search')} />
        <BarButton title="新增" icon="icons.add" onPress={() => setOpen('editor')} />
      </>
    ),
  });

  // Starts from the current criteria and lays the filled-in fields over them. An absent field
  // spreads nothing, so the earlier criterion stays. Users are sent as one text: the values u1 and
  // u2 become "u1,u2".
  const search = () => {
    close();
    calendar.search({
      ...calendar.criteria,
      ...(searchModel.DateType && { dateType: searchModel.DateType }),
      ...(searchModel.department && { departmentId: String(searchModel.department.value) }),
      ...(searchModel.users && { users: searchModel.users.map(({ value }) => value).join() }),
    });
  };
  // Replaces the criteria instead of merging, so department and type are dropped and only the
  // current user remains.
  const reset = () => {
    close();
    setSearchModel({});
    calendar.search({ users: me });
  };

  const marks: DayMarks = Object.fromEntries(calendar.marked.map((marked) => [marked, { marked: true }]));
  // Must come after the marks are built: it replaces the whole entry, so a selected day with
  // schedules shows as selected and loses its marked flag.
  marks[selectedDay] = { selected: true };
  const DayPage = isSelf ? OwnDay : PeopleOfDay;

  return (
    <Page>
      <DateBar
        day={selectedDay}
        isSelf={isSelf}
        isGridHidden={!showCalendar}
        onToday={() => calendar.choose(today())}
        onStep={calendar.step}
        onDatePress={() => setShowCalendar(true)}
        onSwitchView={calendar.switchView}
      />
      {showCalendar && (
        <>
          <MonthCalendar
            short
            current={selectedDay}
            marks={marks}
            header={weekdays}
            onDayPress={({ dateString }) => calendar.choose(dateString)}
          />
          <Tap
            aria-label="收起日历"
            hitSlop={{ bottom: 8 }}
            style={styles.handle}
            onPress={() => setShowCalendar(false)}
          >
            <Picture name="icons.arrow" style={styles.upwards} />
          </Tap>
        </>
      )}
      <SwipeTabs tabs={pages} look={{ backgroundColor: QKColors.whiteBackground }}>
        {(_, page) => {
          // Until there is a view, both tabs show the loading or failed state, and the day pages
          // can rely on having one.
          if (!view) return <NotLoaded failed={calendar.failed} onRetry={reload} />;
          const Shown = page === 0 ? DayPage : HoursOfDay;
          // The key contains the day and the view mode, so a change of either mounts the page anew
          // and drops the person highlighted on the previous one.
          return (
            <StaleGuard of={calendar.source}>
              <Shown key={`${selectedDay} ${isSelf}`} view={view} reload={changed} />
            </StaleGuard>
          );
        }}
      </SwipeTabs>
      {open === 'search' && (
        <ScheduleSearch
          model={searchModel}
          onChange={setSearchModel}
          isSelf={isSelf}
          onSearch={search}
          onReset={reset}
          onClose={close}
        />
      )}
      {open === 'editor' && <ScheduleEditor onChanged={changed} onClose={close} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  weekdays: { flexDirection: 'row', paddingHorizontal: space.s, paddingBottom: space.s },
  weekday: { ...look.quiet, flex: 1, textAlign: 'center' },
  handle: {
    alignItems: 'center',
    paddingBottom: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  upwards: { transform: [{ rotate: '180deg' }] },
});

/**
 * Built once when the module loads, so it has to stand below the styles it reads. The component
 * above uses it only while rendering, when it already exists.
 */
const weekdays = (
  <View style={styles.weekdays}>
    {WEEKDAYS.map((name) => (
      <Text key={name} style={styles.weekday}>
        {name}
      </Text>
    ))}
  </View>
);
