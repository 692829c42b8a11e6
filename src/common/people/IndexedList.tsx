import { type ReactElement, useMemo, useRef } from 'react';
import { FlatList, type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';
import { grown, QKColors, space, tone } from '@/common/theme';
import { underSearch } from '../list/underSearch';

export interface Section<Item> {
  /** The heading of the section. The index shows its first two characters. Not needed for a single section. */
  key?: string;
  users?: readonly Item[];
}

interface Props<Item> {
  sections: readonly Section<Item>[];
  keyOf: (item: Item) => string;
  /** Renders a row. Its height must be `INDEXED_ROW` if there is an index. */
  children: (item: Item, place: number) => ReactElement;
  /** Other values that rows depend on, as for FlatList. */
  extraData?: unknown;
  /** Scrolls with the rows. Not for a list with an index, whose offsets ignore it. */
  header?: ReactElement;
  empty?: ReactElement;
}

const INDEXED_ROW = 58;
const lines = { heading: 28, letter: 20 };
const HEADING = grown(lines.heading);
const LETTER = grown(lines.letter);

/** People under headings, with an index at the side: tapping or dragging on it scrolls to a heading. */
export function IndexedList<Item>({ sections, keyOf, children, extraData, header, empty }: Props<Item>) {
  const list = useRef<FlatList>(null);
  const { rows, offsets } = useMemo(() => {
    const all = sections.flatMap(({ key, users = [] }) => [
      ...(key ? [{ heading: key }] : []),
      ...users.map((item) => ({ item })),
    ]);
    let next = 0;
    const places = all.map((row) => {
      const offset = next;
      next += 'heading' in row ? HEADING : INDEXED_ROW;
      return offset;
    });
    return { rows: all, offsets: places };
  }, [sections]);

  const hasIndex = sections.length > 1;
  const layoutOf = (_rows: unknown, index: number) => ({
    length: 'heading' in rows[index]! ? HEADING : INDEXED_ROW,
    offset: offsets[index]!,
    index,
  });
  const lead = ({ nativeEvent }: GestureResponderEvent) => {
    const at = Math.min(Math.max(Math.floor((nativeEvent.locationY - HEADING) / LETTER), 0), sections.length - 1);
    const index = rows.findIndex((row) => 'heading' in row && row.heading === sections[at]?.key);
    if (index >= 0) list.current?.scrollToOffset({ offset: offsets[index]!, animated: false });
  };

  return (
    <View style={styles.frame}>
      <FlatList
        ref={list}
        style={styles.list}
        data={rows}
        extraData={extraData}
        keyExtractor={(row, index) => ('heading' in row ? `${row.heading} ${index}` : `${keyOf(row.item)} ${index}`)}
        getItemLayout={hasIndex ? layoutOf : undefined}
        initialNumToRender={14}
        keyboardShouldPersistTaps="handled"
        {...underSearch}
        ListHeaderComponent={header}
        ListEmptyComponent={empty}
        renderItem={({ item: row, index }) =>
          'heading' in row ? (
            <Text role="heading" style={styles.heading} numberOfLines={1}>
              {row.heading}
            </Text>
          ) : (
            children(row.item, index)
          )
        }
      />
      {hasIndex && (
        <View
          aria-hidden
          style={styles.index}
          onStartShouldSetResponder={() => true}
          onResponderGrant={lead}
          onResponderMove={lead}
        >
          {/* Android ignores `pointerEvents` on a Text, and would measure a touch from the top of its letter. */}
          <View style={styles.letters}>
            {sections.map(({ key }) => (
              <Text key={key} style={styles.letter} numberOfLines={1}>
                {key?.slice(0, 2)}
              </Text>
            ))}
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, flexDirection: 'row' },
  list: { flex: 1 },
  heading: {
    height: HEADING,
    paddingHorizontal: space.l,
    fontSize: 13,
    lineHeight: lines.heading,
    color: QKColors.default,
    backgroundColor: QKColors.bodybj,
  },
  index: { width: 32, paddingTop: HEADING },
  letters: { pointerEvents: 'none' },
  letter: {
    height: LETTER,
    fontSize: 11,
    lineHeight: lines.letter,
    textAlign: 'center',
    color: tone.brand,
  },
});
