/*
 * Shows, for one period, who has submitted a log and who hasn't, with a filter for type, area and
 * group. The query state is the single source: arrows, type wheel and filter layer change it,
 * statisticsQuery turns it into a title and a request body, and useLoaded fetches both lists in
 * one reply. Switching tabs therefore only selects the other list and sends no request. A change
 * of type returns to the current period, because the number of periods back means something else
 * in another unit.
 */
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Page, Tap } from '@/common/controls';
import { type FilterCondition, type OptionItem, QKFilterLayer } from '@/common/filter';
import { pickFromWheel } from '@/common/form';
import { BarButton, ScreenBar, TabHeader } from '@/common/header';
import { useLoaded, useToday } from '@/common/hooks';
import { EmptyView, LoadFailure, LoadingFooter } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { getUserLogStatistics } from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import { getZBDrLogType } from '@/core/utils/codes';
import { addDate, serverDate } from '@/core/utils/dates';
import { HEADQUARTERS } from '@/core/utils/people';
import { periodOf } from '@/core/utils/periods';
import { withCount } from '@/core/utils/strings';
import { loadUserGroups } from './operations';
import type { ReceiverGroup } from './records';
import { Writer } from './Writer';

/**
 * One row of either list. A person in the list of missing logs can't be pressed, as the row is
 * disabled there.
 */
interface Person {
  userName?: string;
  department?: string;
  drDate?: string;
  drId?: string;
  infoAuthorIcon?: string;
}

interface Query extends Partial<FilterCondition> {
  selected_log_type: OptionItem;
  /** How many periods before the current one. */
  back: number;
}

/**
 * The value sent to the server is the position counted from 1, so "临沂" is "2"; reordering the
 * names would change what a filter selects.
 */
const areas = ['北京', '临沂', '大连'].map((label, index) => ({ label, value: String(index + 1) }));
/**
 * Ordered by log type: type 1 is a day, 2 a week, 3 a month.
 */
const units = ['day', 'week', 'month'] as const;
/**
 * Gives the values separated by commas, such as "1,3"; an absent or empty selection gives an empty
 * string.
 */
const joined = (options: OptionItem[] = []) => options.map(({ value }) => value).join();

/**
 * Derives everything from its arguments and holds no state, so the same query and day give the
 * same title and body. The component passes the server's day as today.
 */
export function statisticsQuery({ selected_log_type, back, drGroup, selected_log_area }: Query, today?: Date) {
  // Type values count from 1 and the array from 0, so "2" picks index 1, the week. A value that
  // isn't a number, or lies outside the array, falls back to the day.
  const unit = units[Number(selected_log_type.value) - 1] ?? 'day';
  // The unmodified end belongs to the period itself; only the body below shifts it for a day.
  const { start, end, title } = periodOf(unit, back, today);
  const body = {
    GroupIds: joined(drGroup),
    Regions: joined(selected_log_area),
    BeginTime: start,
    // For a day the server expects the next day as the end; for a week or a month the last day.
    EndTime: unit === 'day' ? addDate(end, 1) : end,
    DrLogType: String(selected_log_type.value),
  };
  return { title, body };
}

/** Shows who has submitted the log of a day, a week or a month, and who hasn't. */
export function UserLogStatistics({ navigation }: ScreenProps<'userLogStatistics'>) {
  // Starts with the first log type and the current period, without area or group.
  const [query, setQuery] = useState<Query>({ selected_log_type: getZBDrLogType[0]!, back: 0 });
  const [submitted, setSubmitted] = useState(true);
  const [filterOpen, setFilterOpen] = useState(false);
  // Part of the memo's dependencies, so the period moves along when the day changes while the
  // screen is open.
  const day = useToday();
  // Memoised so that body stays the same object when only the tab or the filter layer changes; it
  // is the key with which the statistics are loaded.
  const { title, body } = useMemo(() => statisticsQuery(query, serverDate(day)), [query, day]);
  const answer = useLoaded((request: typeof body) => call(getUserLogStatistics(request)), body);
  // Loaded with the screen rather than when the filter opens; the rows become the group options of
  // the filter layer.
  const receivers = useLoaded(loadUserGroups, HEADQUARTERS);
  const groups: ReceiverGroup[] = receivers.rows;

  // Until a reply arrives both lists are empty, so the code below needs no separate case for it.
  const { sendUser = [], noSendUser = [] } = answer.reply?.data?.data_list ?? {};
  const rows: Person[] = submitted ? sendUser : noSendUser;
  // Before the first reply the count is undefined, not 0, so that an unloaded list isn't counted
  // as an empty one.
  const counted = (label: string, people: Person[]) => ({
    title: withCount(label, answer.reply && people.length),
  });
  const type = query.selected_log_type;
  const chooseType = async () => {
    // A dismissed wheel yields no array, the fallback makes it empty, and chosen is then
    // undefined, which leaves the query alone.
    const [chosen] = (await pickFromWheel({ title: '日志类型', data: getZBDrLogType, value: [type.value!] })) ?? [];
    // Uses the latest state instead of the captured query, since time has passed while the wheel
    // was open.
    if (chosen) setQuery((last) => ({ ...last, selected_log_type: chosen, back: 0 }));
  };
  // The previous period has step 1 and the next one -1, because back counts into the past. At back
  // 0 the next step would give -1, a future period, so a blank of fixed width takes the button's
  // place and keeps the title centred.
  const arrow = (label: string, icon: 'icons.arrowLeft' | 'icons.arrowRight', step: number) =>
    query.back + step >= 0 ? (
      <BarButton title={label} icon={icon} onPress={() => setQuery({ ...query, back: query.back + step })} />
    ) : (
      <View style={styles.noArrow} />
    );

  const buttons = (
    <>
      <BarButton title="筛选" icon="icons.ico_filter" onPress={() => setFilterOpen(true)} />
      <Tap aria-label={`日志类型 ${type.label}`} style={styles.type} onPress={chooseType}>
        <Text style={styles.typeText}>{type.label}</Text>
        <Picture name="icons.dropdown" size={12} style={styles.typeArrow} />
      </Tap>
    </>
  );
  // Used only when loading is over: a failure offers a retry, and an empty answer gets the plain
  // message.
  const none = answer.failed ? (
    <LoadFailure onRetry={answer.reload} />
  ) : (
    <EmptyView inList first_title="没有数据哦～" />
  );
  return (
    <Page bar={<ScreenBar title="日志统计" right={buttons} />}>
      <View style={styles.period}>
        {arrow('上一期', 'icons.arrowLeft', 1)}
        <Text style={styles.periodTitle}>{title}</Text>
        {arrow('下一期', 'icons.arrowRight', -1)}
      </View>
      <TabHeader
        tabDatas={[counted('已提交', sendUser), counted('未提交', noSendUser)]}
        callback={(_tab, index) => setSubmitted(index === 0)}
      />
      <FlatList
        data={rows}
        keyExtractor={(person, index) => `${person.drId} ${index}`}
        contentContainerStyle={rows.length === 0 && styles.middle}
        ListEmptyComponent={answer.loading ? <LoadingFooter /> : none}
        renderItem={({ item }) => (
          <Tap
            row
            role={submitted ? 'button' : 'listitem'}
            disabled={!submitted}
            style={styles.row}
            onPress={() => navigation.navigate('userLogDetail', { UserLogID: item.drId ?? '' })}
          >
            <Writer name={item.userName} picture={item.infoAuthorIcon} detail={item.department}>
              <Text style={styles.faint}>{item.drDate || (submitted ? '-' : '')}</Text>
            </Writer>
          </Tap>
        )}
      />
      {filterOpen && (
        <QKFilterLayer
          is_zb_log_type
          logTypes={getZBDrLogType}
          is_zb_log_area
          areas={areas}
          is_dr_group
          groups={groups.map(({ UserGroupID, UserGroupName, Region }) => ({
            value: UserGroupID,
            label: UserGroupName,
            Region,
          }))}
          condition={query}
          onCallback={(chosen) => {
            setFilterOpen(false);
            // Closing the layer without a choice keeps the query as it was.
            if (!chosen) return;
            // If no type is selected in the filter, type and period stay unchanged.
            const period = chosen.selected_log_type.label ? { back: 0 } : { selected_log_type: type, back: query.back };
            // The filter's result replaces the whole query, so areas and groups it leaves out are
            // dropped. Since period is spread last, its values win: with no type chosen at back 3,
            // the old type and back 3 survive; with a type chosen, back becomes 0.
            setQuery({ ...chosen, ...period });
          }}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  type: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 44, paddingRight: space.m },
  typeText: { fontSize: 15, color: tone.brand },
  typeArrow: { tintColor: tone.brand },
  period: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 48,
    backgroundColor: QKColors.whiteBackground,
  },
  periodTitle: { width: 140, fontSize: 16, fontWeight: '600', textAlign: 'center', color: QKColors.default_color },
  noArrow: { width: 44 },
  middle: { flexGrow: 1, justifyContent: 'center' },
  row: {
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  faint: { fontSize: 13, color: tone.placeholder },
});
