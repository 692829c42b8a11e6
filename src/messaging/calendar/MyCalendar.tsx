import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { type DayMarks, MonthCalendar, WEEKDAYS } from '@/common/calendar';
import { Page, Tap } from '@/common/controls';
import { BarButton, SwipeTabs } from '@/common/header';
import { NotLoaded } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, QKColors, space } from '@/common/theme';
import type { RootState } from '@/core/store';
import { today } from '@/core/utils/dates';
import { look } from '../parts/look';
import { DateBar } from './DateBar';
import { HoursOfDay, OwnDay, PeopleOfDay } from './DayPages';
import { ScheduleEditor } from './ScheduleEditor';
import { ScheduleSearch, type SearchModel } from './ScheduleSearch';
import { useCalendar } from './useCalendar';

const pages = [{ label: '当日' }, { label: '按时段' }];

export function MyCalendar({ params }: ScreenProps<'MyCalendar'>) {
  const me = useSelector((state: RootState) => state.user.userInfo?.uid ?? '');
  const calendar = useCalendar(me);
  const { day, isSelf, view, reload } = calendar;
  const [isGridHidden, setGridHidden] = useState(Boolean(params?.hideCalendar));
  const [open, setOpen] = useState<'search' | 'editor'>();
  const [model, setModel] = useState<SearchModel>({});
  const close = () => setOpen(undefined);
  useHeader({
    headerRight: () => (
      <>
        <BarButton title="查询" icon="icons.search" onPress={() => setOpen('search')} />
        <BarButton title="新增" icon="icons.add" onPress={() => setOpen('editor')} />
      </>
    ),
  });

  const search = () => {
    close();
    calendar.search({
      ...calendar.criteria,
      ...(model.DateType && { dateType: model.DateType }),
      ...(model.department && { departmentId: String(model.department.value) }),
      ...(model.users && { users: model.users.map(({ value }) => value).join() }),
    });
  };
  const reset = () => {
    close();
    setModel({});
    calendar.search({ users: me });
  };

  const marks: DayMarks = Object.fromEntries(calendar.marked.map((marked) => [marked, { marked: true }]));
  marks[day] = { selected: true };
  const DayPage = isSelf ? OwnDay : PeopleOfDay;

  return (
    <Page>
      <DateBar
        day={day}
        isSelf={isSelf}
        isGridHidden={isGridHidden}
        onToday={() => calendar.choose(today())}
        onStep={calendar.step}
        onDatePress={() => setGridHidden(false)}
        onSwitchView={calendar.switchView}
      />
      {!isGridHidden && (
        <>
          <MonthCalendar
            short
            current={day}
            marks={marks}
            header={weekdays}
            onDayPress={({ dateString }) => calendar.choose(dateString)}
          />
          <Tap aria-label="收起日历" hitSlop={{ bottom: 8 }} style={styles.handle} onPress={() => setGridHidden(true)}>
            <Picture name="icons.arrow" style={styles.upwards} />
          </Tap>
        </>
      )}
      <SwipeTabs tabs={pages} look={{ backgroundColor: QKColors.whiteBackground }}>
        {(_, page) => {
          if (!view) return <NotLoaded failed={calendar.failed} onRetry={reload} />;
          const Shown = page === 0 ? DayPage : HoursOfDay;
          return <Shown key={`${day} ${isSelf}`} view={view} reload={reload} />;
        }}
      </SwipeTabs>
      {open === 'search' && (
        <ScheduleSearch
          model={model}
          onChange={setModel}
          isSelf={isSelf}
          onSearch={search}
          onReset={reset}
          onClose={close}
        />
      )}
      {open === 'editor' && <ScheduleEditor onChanged={reload} onClose={close} />}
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

const weekdays = (
  <View style={styles.weekdays}>
    {WEEKDAYS.map((name) => (
      <Text key={name} style={styles.weekday}>
        {name}
      </Text>
    ))}
  </View>
);
