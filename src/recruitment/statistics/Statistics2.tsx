/*
 * Shows how far a term's recruitment targets are met: three overall rates, a ring chart and a
 * table. The chosen term, or else the first in the list, is the key for `useLoaded`. From its
 * reply, `data` fills the three rates, while the rows go to both the ring and the table. The terms
 * and the figures are loaded separately, and either can fail, so there are two ways to retry.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChartView } from '@/common/chart';
import { Page } from '@/common/controls';
import { isAwaited } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { useTerms } from '@/common/school';
import { type Column, DataTable } from '@/common/table';
import { QKColors, space, tone } from '@/common/theme';
import { admissionsStatistics } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { targetRing } from './chartOptions';
import { Block, noRows, TermPicker } from './parts';

/** Each rate: title, its field in the summary, and its field in the rows. */
const RATES = [
  ['总完成率', 'total_rate', 'Total_rate'],
  ['老生完成率', 'oldStudent_rate', 'OldStudent_rate'],
  ['新生完成率', 'newStudent_rate', 'NewStudent_rate'],
];

/**
 * Only appends the sign and doesn't scale: 85 becomes "85%". A rate of 0 stays "0%", because `??`
 * replaces only null and undefined; those leave the bare "%".
 */
const percent = (rate?: number | string) => `${rate ?? ''}%`;

const columns: Column<Wire>[] = [
  { title: '校区/幼儿园/课程组', width: 2.45, cell: (row) => row.SourceName },
  { title: '总目标', width: 0.8, cell: (row) => row.Total },
  // With an explicit line break, or a narrow column would wrap only the last character.
  ...RATES.map(([title, , field]) => ({
    title: title.replace('完成率', '\n完成率'),
    width: 0.95,
    cell: (row: Wire) => percent(row[field]),
  })),
];

/** The progress of a term's recruitment targets. */
export function Statistics2() {
  const { terms: selectArray, retryTerms } = useTerms();
  const [LeaveTypeData, setLeaveTypeData] = useState<string>();
  // The state stays empty until the user chooses, so the default needs no effect to copy it once
  // the terms arrive. Before that, `term` is undefined and the loader below makes no call.
  const term = LeaveTypeData ?? selectArray[0]?.value;
  const { reply, rows, lastReply, loading, failed, reload } = useLoaded(
    (id) => (id ? call(admissionsStatistics(id)) : undefined),
    term,
  );
  const resData = reply?.data;
  // While the first figures are loading, their places show only the unit.
  const isWithoutFigures = !reply && (lastReply || failed || retryTerms);

  // The comparison uses `term`, not the state, so picking the term that is shown by default also
  // counts as a repeat and reloads.
  const picker = (
    <View style={styles.picker}>
      <TermPicker
        terms={selectArray}
        value={term}
        placeholder="请选择年度"
        onChoose={(id) => (id === term ? reload() : setLeaveTypeData(id))}
      />
    </View>
  );
  // In the table, the retry for the terms comes before the one for the figures, because without a
  // term there is nothing to load figures for. For the same reason the table counts as loading
  // while the terms are still awaited.
  return (
    <Page scroll bare>
      <Block title="业绩概况" right={picker}>
        <View style={[styles.rates, loading && styles.waiting]}>
          {RATES.map(([title, field]) => (
            <View key={title} style={styles.rate}>
              <Text style={styles.figure}>{isWithoutFigures ? '-' : percent(resData?.[field])}</Text>
              <Text style={styles.caption}>{title}</Text>
            </View>
          ))}
        </View>
        <ChartView label="完成率环形图" option={targetRing(rows)} height={200} />
      </Block>
      <Block title="业绩目标完成情况">
        <DataTable
          columns={columns}
          rows={rows}
          empty={noRows({ loading: loading || isAwaited(selectArray), retry: retryTerms ?? (failed && reload) })}
        />
      </Block>
    </Page>
  );
}

const styles = StyleSheet.create({
  picker: { width: 172 },
  rates: { flexDirection: 'row', paddingTop: space.s, paddingBottom: space.xl },
  waiting: { opacity: 0.4 },
  rate: { flex: 1, alignItems: 'center', gap: 2 },
  figure: { fontSize: 22, fontWeight: '600', color: tone.brand },
  caption: { fontSize: 13, color: QKColors.default },
});
