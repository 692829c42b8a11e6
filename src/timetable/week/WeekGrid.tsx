import { memo, startTransition, useDeferredValue, useMemo, useRef, useState } from 'react';
import { PixelRatio, ScrollView, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Tap } from '@/common/controls';
import { flat, QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import type { ScheduleRow } from '../schedule/scheduleRows';
import type { Grid, GridColumn } from './grid';

interface Entries {
  /** The one or two lines of text for a lesson. Pass stable functions, or every column renders again. */
  linesOf: (row: ScheduleRow) => [level: string, more?: string];
  onPress: (row: ScheduleRow) => void;
}

const HEAD = 41;
const ROW = 71;
const TIMES = 43;
const COLUMN = 120;
const ENTRY = 42;
/** How many columns are rendered beyond the visible ones on each side. */
const AHEAD = 2;
const GAP = 3;
/** The width of a Chinese character; no other character is wider. */
const LETTER = 12 * PixelRatio.getFontScale();

/** The position and height of each slot's row: the cell with the most lessons must fit. */
function rowsOf({ slots, columns }: Grid) {
  let next = 2 * HEAD;
  const rows = slots.map((slot, row) => {
    const most = columns.reduce((count, { cells }) => Math.max(count, cells[row]?.length ?? 0), 0);
    const top = next;
    next += Math.max(ROW, most * ENTRY + GAP);
    return { slot, top, height: next - top };
  });
  return { rows, height: next };
}

type Rows = ReturnType<typeof rowsOf>['rows'];

/** Time slots down the side, weekdays across. Of possibly hundreds of columns only the visible ones are rendered. */
export function WeekGrid({ title, grid, linesOf, onPress }: Entries & { title: string; grid: Grid }) {
  const { columns, places } = grid;
  const [room, setRoom] = useState(QKWHs.width_window - TIMES - 2 * space.m);
  const [scrolled, setScrolled] = useState(0);
  const reached = useRef(0);
  const width = Math.max(COLUMN, room / Math.max(1, columns.length));
  const { rows, height } = useMemo(() => rowsOf(grid), [grid]);
  const seen = Math.ceil(room / width) + 1;
  // The grid may have become narrower while it was scrolled to its end.
  const first = Math.min(scrolled, Math.max(0, columns.length - seen));
  // New lessons are rendered in the visible columns first.
  const ahead = useDeferredValue(grid) === grid ? AHEAD : 0;
  const from = Math.max(0, first - ahead);
  const inSight = columns.slice(from, first + seen + ahead);

  const follow = (offset: number) => {
    const column = Math.floor(Math.max(0, offset) / width);
    // A transition, so that rendering the columns doesn't block scrolling.
    if (column !== reached.current) startTransition(() => setScrolled(column));
    reached.current = column;
  };

  return (
    <View style={[styles.grid, { height }]}>
      <Frame title={title} rows={rows} />
      <ScrollView
        horizontal
        aria-label={`${title}课程表`}
        scrollEventThrottle={32}
        onLayout={({ nativeEvent }) => setRoom(Math.round(nativeEvent.layout.width))}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
        style={styles.columns}
        contentContainerStyle={{ width: columns.length * width }}
      >
        {inSight
          // A column that scrolls out of view is reused on the other side, which is much faster than mounting one.
          .map((column, at) => ({ column, left: (from + at) * width, turn: (from + at) % (seen + 2 * AHEAD) }))
          .sort((one, other) => one.turn - other.turn)
          .map(({ turn, ...own }) => (
            <Column key={turn} {...own} {...{ width, rows, places, linesOf, onPress }} />
          ))}
      </ScrollView>
    </View>
  );
}

/** The parts that don't scroll: the times, the background of the headers and the lines between rows. */
const Frame = memo(({ title, rows }: { title: string; rows: Rows }) => (
  <View style={StyleSheet.absoluteFill}>
    {['时间', title].map((text) => (
      <View key={text} style={[styles.row, styles.headRow]}>
        <View style={styles.side}>
          <Text style={styles.title}>{text}</Text>
        </View>
      </View>
    ))}
    {rows.map(({ slot: { TimeId, TimeStart, TimeEnd }, height }) => (
      <View key={TimeId} style={[styles.row, { height }]}>
        <View style={styles.side}>
          <Text style={styles.time}>{`${TimeStart}\n～\n${TimeEnd}`}</Text>
        </View>
      </View>
    ))}
  </View>
));

interface ColumnProps extends Entries {
  column: GridColumn;
  left: number;
  width: number;
  rows: Rows;
  places: number;
}

const Column = memo(({ column, left, width, rows, places, linesOf, onPress }: ColumnProps) => {
  const { weekday, place, title, cells } = column;
  // The name of a weekday with many columns is repeated, so that it is always visible.
  const named = places > 3 ? 2 : places;
  let filled = 2 * HEAD;
  const entries = rows.flatMap(({ top, height }, row) =>
    (cells[row] ?? []).map((lesson, at, { length }) => {
      const share = (height - GAP) / length;
      const marginTop = top + GAP + at * share - filled;
      filled += marginTop + share - GAP;
      return { lesson, marginTop, height: share - GAP };
    }),
  );
  return (
    <View style={[styles.column, { left, width }]}>
      {place % named === 0 && (
        <Text style={[styles.weekday, { width: Math.min(named, places - place) * width }]}>{weekday}</Text>
      )}
      <View style={styles.head}>
        <Words text={title} style={styles.title} width={width} lines={2} />
      </View>
      {entries.map(({ lesson, ...box }, at) => {
        const [level, more] = linesOf(lesson);
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: an entry is used again for the next column
          <Tap key={at} style={[styles.entry, box]} onPress={() => onPress(lesson)}>
            <Words text={level} style={styles.level} width={width} />
            {!!more && <Words text={more} style={styles.title} width={width} />}
          </Tap>
        );
      })}
    </View>
  );
});

interface WordsProps {
  text?: string;
  style: TextStyle;
  /** The width of the column. */
  width: number;
  lines?: number;
}

/** Browsers paint a text with `numberOfLines` eight times as slowly, so only texts that may not fit get it. */
const Words = memo(({ text = '', style, width, lines = 1 }: WordsProps) => (
  <Text style={style} numberOfLines={text.length * LETTER > width - 4 * GAP ? lines : undefined}>
    {text}
  </Text>
));

const line = StyleSheet.hairlineWidth;
const borderColor = QKColors.splitlineColor;

const styles = StyleSheet.create({
  grid: {
    overflow: 'hidden',
    borderRadius: radius.m,
    borderWidth: line,
    borderColor,
    backgroundColor: QKColors.whiteBackground,
  },
  row: { ...flat, flexDirection: 'row', borderBottomWidth: line, borderColor },
  headRow: { height: HEAD, backgroundColor: tone.field },
  side: {
    ...flat,
    width: TIMES,
    justifyContent: 'center',
    borderRightWidth: line,
    borderColor,
    backgroundColor: tone.field,
  },
  columns: { marginLeft: TIMES },
  column: { position: 'absolute', top: HEAD, bottom: 0, borderRightWidth: line, borderColor },
  head: { ...flat, height: HEAD, justifyContent: 'center', paddingHorizontal: GAP },
  weekday: {
    position: 'absolute',
    top: -HEAD,
    left: 0,
    borderRightWidth: line,
    borderColor,
    fontSize: 14,
    lineHeight: HEAD,
    fontWeight: '600',
    color: QKColors.default_color,
    textAlign: 'center',
  },
  title: { ...flat, fontSize: 12, lineHeight: 16, color: QKColors.default, textAlign: 'center' },
  time: { ...flat, fontSize: 12, lineHeight: 16, color: QKColors.default_color, textAlign: 'center' },
  entry: {
    ...flat,
    justifyContent: 'center',
    marginHorizontal: GAP,
    paddingHorizontal: 2,
    borderRadius: radius.s,
    backgroundColor: tone.brandSoft,
  },
  level: { ...flat, fontSize: 12, lineHeight: 18, fontWeight: '600', color: tone.brand, textAlign: 'center' },
});
