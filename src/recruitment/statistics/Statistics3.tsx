/*
 * Shows the enrolment counts of a term, by campus or by course, as three charts and a table.
 * Grouping and chosen term live in one state object; together with the default term they form the
 * query for `useLoaded`. Each row of the reply passes through `enrolmentRow` once, and the charts
 * and the table both read the result.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/common/controls';
import { isAwaited } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { ListStateView } from '@/common/list';
import { useTerms } from '@/common/school';
import { type Column, DataTable } from '@/common/table';
import { space } from '@/common/theme';
import { studentPayByCourse, studentPayByShool } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { ChartPager, PAGER_HEIGHT } from './ChartPager';
import { chartOptions } from './chartOptions';
import { COUNT_COLUMNS, courseSlices, enrolmentRow, payStateSlices, totalOf } from './enrolment';
import { Block, noRows, Tags, TermPicker } from './parts';

const columnsOf = (byCourse: boolean): Column<Wire>[] => [
  { title: byCourse ? '课程' : '校区', width: 150, cell: (row) => row.name },
  ...COUNT_COLUMNS.map(([title, field, width]) => ({ title, width, cell: (row: Wire) => row[field] })),
];

/**
 * Only the first chart depends on the grouping; the other two use totals over the rows. The titles
 * must differ, because `ChartPager` uses them as keys.
 */
function chartsOf(rows: Wire[], byCourse: boolean) {
  const { chart1, chart2, chart3 } = chartOptions.signUp;
  const StudentNum_back = totalOf(rows, 'StudentNum_pay_Carry', 'StudentNum_pay_return');
  return [
    { title: '在册统计', option: chart1(byCourse ? courseSlices(rows) : payStateSlices(rows)) },
    { title: '新老生统计', option: chart2(totalOf(rows, 'StudentNum_new'), totalOf(rows, 'StudentNum_old')) },
    { title: '退费统计', option: chart3(StudentNum_back, totalOf(rows, 'StudentNum')) },
  ];
}

interface Choice {
  byCourse: boolean;
  /** Absent until the user chooses one: the current term is shown then. */
  termChoose?: string;
}

/**
 * Returns undefined without a choice, so nothing is requested before the term is known.
 */
const _applyStatistics = (choice?: Required<Choice>) =>
  choice &&
  call((choice.byCourse ? studentPayByCourse : studentPayByShool)({ QuarterID: choice.termChoose, QuarterName: '' }));

/** The number of students enrolled in a term, by campus or by course, and by the state of their payment. */
export function Statistics3() {
  const { terms: entries, retryTerms } = useTerms();
  // `Number` treats 1 and "1" alike. A term without a type becomes NaN, matches neither, and stays
  // in the list.
  const terms = entries.filter(({ type }) => ![1, 2].includes(Number(type)));
  const [choice, setChoice] = useState<Choice>({ byCourse: false });
  const { byCourse } = choice;
  // The user's choice comes first, then the term marked as current, then the first in the list.
  // Undefined means that the terms are still awaited; an empty list gives a string instead, so the
  // query is made all the same.
  const term =
    choice.termChoose ??
    (isAwaited(terms) ? undefined : ((terms.find(({ is_current }) => is_current === true) ?? terms[0])?.value ?? ''));

  // An object literal would be a new object in every render. The memo keeps the same one until the
  // choice or the term changes.
  const query = useMemo(() => (term === undefined ? undefined : { ...choice, termChoose: term }), [choice, term]);
  const { reply, failed, reload } = useLoaded(_applyStatistics, query);
  const rows = reply?.rows.map((row) => enrolmentRow(row, byCourse)) ?? [];
  const retry = retryTerms ?? (failed && reload);
  // Sets a new object even for the tag already chosen, which also renews the query. That is why
  // there is no separate branch with `reload` here.
  const filterByActiveTag = (tag: number) => setChoice({ ...choice, byCourse: tag === 1 });

  // Until there is a reply or something to retry, one loading view stands for the whole page, and
  // the table gets no text for its empty state. The placeholder is as high as the pager, so the
  // table doesn't jump when the charts appear.
  return (
    <>
      <Page scroll bare>
        <Block>
          <View style={styles.choices}>
            <TermPicker
              terms={terms}
              value={term}
              placeholder="当前学期"
              onChoose={(id) => setChoice({ byCourse, termChoose: id })}
            />
            <Tags tags={['按校区', '按课程']} chosen={Number(byCourse)} onChoose={filterByActiveTag} />
          </View>
          {rows.length ? <ChartPager charts={chartsOf(rows, byCourse)} /> : <View style={styles.noChart} />}
        </Block>
        <Block title="在册人次统计表">
          <DataTable
            fixed={1}
            columns={columnsOf(byCourse)}
            rows={rows}
            empty={(reply || retry) && noRows({ loading: false, retry })}
          />
        </Block>
      </Page>
      {!reply && !retry && <ListStateView loading />}
    </>
  );
}

const styles = StyleSheet.create({
  choices: { gap: space.m, padding: space.m },
  noChart: { height: PAGER_HEIGHT },
});
