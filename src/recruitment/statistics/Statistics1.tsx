/*
 * Loads the counts for a period and a grouping, and shows the same rows twice, as bars and as a
 * table. The period tag and the grouping tab are state, and both go into the key for `useLoaded`.
 * `COUNTS` ties the display together: table columns, bar series and legend are all built from it,
 * in its order.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page, Tap } from '@/common/controls';
import { CountTabBar } from '@/common/header';
import { useLoaded, useToday } from '@/common/hooks';
import { type Column, DataTable } from '@/common/table';
import { chartColors, Picture, QKColors, radius, space, tone } from '@/common/theme';
import { consultStatistics } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { addDate, dateFormat, serverDate } from '@/core/utils/dates';
import { newestDay } from '@/core/utils/periods';
import { HorizontalBarList } from './HorizontalBarList';
import { Block, noRows, Tags } from './parts';

/**
 * `activeTag` is a position in this list, and the labels of the tags are built from it too, so a
 * further period only needs another number here.
 */
const DAYS = [7, 30];
/**
 * Groupings count from 1 but `GROUPINGS` from 0, hence the `- 1` for the heading and the `+ 1` at
 * the tab bar.
 */
const BY_DAY = 1;
/** In the order of the server's `searchType`, which starts at 1. */
const GROUPINGS = [
  { label: '总人数', heading: '日期' },
  { label: '按校区', heading: '校区名称' },
  { label: '负责老师', heading: '负责老师' },
];
/**
 * The position also picks the colour from `chartColors.bars`, both in the legend and in the bars.
 * `name` is the React key of a bar, so it must differ between entries.
 */
const COUNTS = [
  { title: '咨询数', name: '咨询中', field: 'SignupNum' },
  { title: '试听数', name: '试听', field: 'AuditionNum' },
  { title: '成交数', name: '已成交', field: 'DealNum' },
];
const initNumer = 4;

const columnsOf = (currentFenlei: number): Column<Wire>[] => [
  {
    title: GROUPINGS[currentFenlei - 1].heading,
    width: 1.5,
    // Only in the grouping by day is `Ytext` a date, shown as "03/09" for 9 March. If formatting
    // gives nothing, and in the other groupings, the text appears as it came.
    cell: ({ Ytext }) => (currentFenlei === BY_DAY && dateFormat(serverDate(Ytext), 'MM/dd')) || Ytext,
  },
  ...COUNTS.map(({ title, field }) => ({ title, width: 1, cell: (row: Wire) => row[field] })),
];

/**
 * A missing or unreadable count becomes 0. A single NaN would make `Math.max` return NaN as well,
 * and then every bar would have no length. The table reads the rows directly and shows the count
 * as it was sent.
 */
const optionOf = (rows: Wire[]) => ({
  yAxis: { data: rows.map(({ Ytext }) => Ytext) },
  series: COUNTS.map(({ name, field }) => ({ name, data: rows.map((row) => Number(row[field]) || 0) })),
});

/** Consults, trial lessons and deals of a period by day, campus or teacher, as bars and in a table. */
export function Statistics1() {
  const EndDate = useToday(newestDay);
  const [activeTag, setActiveTag] = useState(0);
  const [currentFenlei, setCurrentFenlei] = useState(BY_DAY);
  // Kept when the period or the grouping changes, so an expanded list stays expanded.
  const [toggleState, setToggleState] = useState(false);
  const StartDate = addDate(EndDate, -DAYS[activeTag]);
  const _consultStatistics = () => call(consultStatistics(StartDate, EndDate, currentFenlei));
  // `EndDate` needs no place in the key, because `StartDate` is counted back from it and moves
  // along with it.
  const { rows: bkData, loading, failed, reload } = useLoaded(_consultStatistics, `${StartDate} ${currentFenlei}`);
  // Covers all rows, including those not yet expanded, so the scale stays the same when the list
  // opens: if the largest hidden count is 20, a visible 10 is drawn at half length from the start.
  const option = optionOf(bkData);
  // Setting the state to the value it already has would change nothing, so a press on the chosen
  // tag reloads instead. The groupings below work the same way.
  const filterByActiveTag = (tag: number) => (tag === activeTag ? reload() : setActiveTag(tag));
  const filterPerson = (grouping: number) => (grouping === currentFenlei ? reload() : setCurrentFenlei(grouping));

  const tags = DAYS.map((days) => `近${days}天`);
  return (
    <Page scroll bare>
      <Block title="日期范围" right={<Tags tags={tags} chosen={activeTag} onChoose={filterByActiveTag} />}>
        <View style={styles.dates}>
          <Text style={styles.date}>{StartDate}</Text>
          <View style={styles.dash} />
          <Text style={styles.date}>{EndDate}</Text>
        </View>
      </Block>
      <Block>
        <CountTabBar tabbarItems={GROUPINGS} onChangeIndex={(index) => filterPerson(index + 1)} />
        <View style={styles.legend}>
          {COUNTS.map(({ title }, place) => (
            <View key={title} style={styles.key}>
              <View style={[styles.square, { backgroundColor: chartColors.bars[place] }]} />
              <Text style={styles.small}>{title}</Text>
            </View>
          ))}
        </View>
        <View style={[styles.bars, loading && styles.waiting]}>
          <HorizontalBarList
            option={option}
            initNumer={initNumer}
            toggleState={toggleState}
            maxValue={Math.max(0, ...option.series.flatMap(({ data }) => data))}
          />
        </View>
        {bkData.length > initNumer && (
          <Tap
            aria-expanded={toggleState}
            style={[styles.key, styles.toggle]}
            onPress={() => setToggleState(!toggleState)}
          >
            <Text style={styles.toggleText}>{toggleState ? '收起' : '更多'}</Text>
            <Picture name="icons.dropdown" size={12} style={[styles.arrow, toggleState && styles.turned]} />
          </Tap>
        )}
      </Block>
      <Block title="咨询情况">
        <DataTable
          columns={columnsOf(currentFenlei)}
          rows={bkData}
          empty={noRows({ loading, retry: failed && reload })}
        />
      </Block>
    </Page>
  );
}

const styles = StyleSheet.create({
  dates: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, paddingTop: 0 },
  date: {
    flex: 1,
    borderRadius: radius.s,
    fontSize: 15,
    lineHeight: 36,
    textAlign: 'center',
    color: tone.placeholder,
    backgroundColor: tone.field,
  },
  dash: { width: 12, height: 1, backgroundColor: QKColors.disableButton },
  legend: { flexDirection: 'row', justifyContent: 'center', gap: space.xl, padding: space.m },
  key: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  square: { width: 10, height: 10, borderRadius: 2 },
  small: { fontSize: 13, color: QKColors.default },
  bars: { paddingBottom: space.s },
  waiting: { opacity: 0.4 },
  toggle: { height: 44, justifyContent: 'center' },
  toggleText: { fontSize: 14, color: tone.brand },
  arrow: { tintColor: tone.brand },
  turned: { transform: [{ rotate: '180deg' }] },
});
