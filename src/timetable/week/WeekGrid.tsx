import { memo, useDeferredValue, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import type { ScheduleRow } from '../schedule/scheduleRows';
import type { Grid, GridColumn } from './grid';

interface Entries {
  /** The one or two lines that a lesson shows. Keep both functions the same from one drawing to the next. */
  linesOf: (row: ScheduleRow) => [level: string, more?: string];
  onPress: (row: ScheduleRow) => void;
}

const HEAD = 41;
const ROW = 71;
const TIMES = 43;
const COLUMN = 120;
const ENTRY = 42;
/** Columns drawn on each side of those that are seen. */
const AHEAD = 2;

/** Time slots down the side, weekdays across. A school can have hundreds of columns: only those in sight are drawn. */
export function WeekGrid({ title, grid, linesOf, onPress }: Entries & { title: string; grid: Grid }) {
  const { slots, columns, places } = grid;
  const [room, setRoom] = useState(QKWHs.width_window - TIMES - 2 * space.m);
  const [scrolled, setScrolled] = useState(0);
  const width = Math.max(COLUMN, room / Math.max(1, columns.length));
  const heights = useMemo(
    () => slots.map((_, row) => Math.max(ROW, ...columns.map(({ cells }) => (cells[row]?.length ?? 0) * ENTRY + 4))),
    [slots, columns],
  );
  const seen = Math.ceil(room / width) + 1;
  // Drawn in pieces between the frames, so that the scrolling doesn't wait for it.
  const reached = useDeferredValue(scrolled);
  // A grid can become narrower while it is scrolled to its end.
  const first = Math.min(reached, Math.max(0, columns.length - seen));
  const from = Math.max(0, first - AHEAD);
  const drawn = seen + 2 * AHEAD;
  // The column that leaves on one side is filled anew for the other: far less work than making one.
  const inSight = Array.from({ length: drawn }, (_, turn) => from + ((turn - (from % drawn) + drawn) % drawn));
  const height = heights.reduce((sum, each) => sum + each, 2 * HEAD);

  return (
    <View style={styles.grid}>
      <View style={styles.times}>
        {['时间', title].map((text) => (
          <View key={text} style={[styles.cell, styles.head]}>
            <Text style={styles.title}>{text}</Text>
          </View>
        ))}
        {slots.map(({ TimeId, TimeStart, TimeEnd }, row) => (
          <View key={TimeId} style={[styles.cell, { height: heights[row] }]}>
            <Text style={styles.time}>{`${TimeStart}\n～\n${TimeEnd}`}</Text>
          </View>
        ))}
      </View>
      <ScrollView
        horizontal
        aria-label={`${title}课程表`}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent }) => nativeEvent.layout.width > 0 && setRoom(nativeEvent.layout.width)}
        onScroll={({ nativeEvent }) => setScrolled(Math.floor(Math.max(0, nativeEvent.contentOffset.x) / width))}
        contentContainerStyle={{ width: columns.length * width, height }}
      >
        <View style={styles.band} />
        {inSight.map((index) => {
          const column = index < first + seen + AHEAD && columns[index];
          return (
            column && (
              <Column
                key={index % drawn}
                left={index * width}
                {...{ column, width, heights, places, linesOf, onPress }}
              />
            )
          );
        })}
      </ScrollView>
    </View>
  );
}

interface ColumnProps extends Entries {
  column: GridColumn;
  left: number;
  width: number;
  heights: number[];
  places: number;
}

const Column = memo(({ column, left, width, heights, places, linesOf, onPress }: ColumnProps) => {
  const { weekday, place, title, cells } = column;
  // A weekday of many columns says its name again and again, so that it is always in sight.
  const named = places > 3 ? 2 : places;
  return (
    <View style={[styles.column, { left, width }]}>
      {place % named === 0 && (
        <View style={[styles.cell, styles.day, { width: Math.min(named, places - place) * width }]}>
          <Text style={styles.weekday}>{weekday}</Text>
        </View>
      )}
      <View style={[styles.cell, styles.head]}>
        <Text style={styles.title} numberOfLines={2}>
          {title}
        </Text>
      </View>
      {cells.map((lessons, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its row
        <View key={row} style={[styles.cell, { height: heights[row] }]}>
          {lessons.map((lesson, at) => {
            const [level, more] = linesOf(lesson);
            return (
              <Tap
                // biome-ignore lint/suspicious/noArrayIndexKey: an entry is used again for the next column
                key={at}
                style={styles.entry}
                onPress={() => onPress(lesson)}
              >
                <Text style={styles.level} numberOfLines={1}>
                  {level}
                </Text>
                {!!more && (
                  <Text style={styles.title} numberOfLines={1}>
                    {more}
                  </Text>
                )}
              </Tap>
            );
          })}
        </View>
      ))}
    </View>
  );
});

const line = StyleSheet.hairlineWidth;
const borderColor = QKColors.splitlineColor;

// In a browser everything that is positioned is painted as a layer of its own.
const flat = { position: 'static' } as const;

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: radius.m,
    borderWidth: line,
    borderColor,
    backgroundColor: QKColors.whiteBackground,
  },
  times: { width: TIMES, backgroundColor: tone.field },
  band: { position: 'absolute', left: 0, right: 0, height: 2 * HEAD, backgroundColor: tone.field },
  column: { position: 'absolute', top: 0, paddingTop: HEAD },
  cell: {
    ...flat,
    justifyContent: 'center',
    gap: 2,
    padding: 3,
    borderRightWidth: line,
    borderBottomWidth: line,
    borderColor,
  },
  head: { height: HEAD },
  day: { position: 'absolute', top: 0, left: 0, height: HEAD },
  weekday: { fontSize: 14, fontWeight: '600', color: QKColors.default_color, textAlign: 'center' },
  title: { ...flat, fontSize: 12, lineHeight: 16, color: QKColors.default, textAlign: 'center' },
  time: { fontSize: 12, lineHeight: 16, color: QKColors.default_color, textAlign: 'center' },
  entry: { ...flat, flex: 1, justifyContent: 'center', borderRadius: radius.s, backgroundColor: tone.brandSoft },
  level: {
    ...flat,
    paddingHorizontal: 2,
    fontSize: 12,
    lineHeight: 18,
    fontWeight: '600',
    color: tone.brand,
    textAlign: 'center',
  },
});
