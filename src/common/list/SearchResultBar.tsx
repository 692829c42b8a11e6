/*
 * Shows what was searched for, how many results there are and a button to leave the search. The
 * count is read from the list on each render through `countOf`, so nothing has to be passed in
 * when it changes. Without `onClear` there is no button.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { countOf, type PagedRows } from './pagedRows';

interface Props {
  /** The results. They are counted once they are loaded. */
  of: PagedRows<unknown>;
  /** Called to leave the search. */
  onClear?: () => void;
  /**
   * Goes through `QKI18n.get` like a text key.
   */
  clearTitle?: string;
  /** What was searched for, before the count. */
  note?: string;
}

/**
 * Compares with `undefined`, so that a search without results still says "：共0条".
 */
const counted = (count?: number) => (count === undefined ? '' : `：共${count}条`);

/** The bar above search results. */
export const SearchResultBar = ({ of: list, onClear, note, clearTitle = '清除结果' }: Props) => (
  <View style={styles.bar}>
    {!!note && (
      <Text style={[styles.found, styles.note]} numberOfLines={1}>
        {note}
      </Text>
    )}
    <Text style={styles.found}>{`搜索结果${counted(countOf(list))}`}</Text>
    {onClear && (
      <Pressable role="button" hitSlop={12} onPress={onClear}>
        <Text style={styles.clear}>{QKI18n.get(clearTitle)}</Text>
      </Pressable>
    )}
  </View>
);

/**
 * Only the note may shrink: a long one is cut to one line, and the count and the button keep their
 * width.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 40,
    paddingHorizontal: space.l,
    backgroundColor: QKColors.whiteBackground,
  },
  found: { fontSize: 13, color: QKColors.default },
  note: { flexShrink: 1, marginRight: space.m },
  clear: { fontSize: 13, color: tone.brand },
});
