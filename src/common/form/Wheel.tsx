import { useEffect, useLayoutEffect, useRef } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  Pressable,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { QKColors, tone } from '@/common/theme';
import { turnByMouse } from './turnByMouse';

const ROW = 44;
const ROWS = 5;
/** In browsers: how long after the last scroll event the wheel snaps to the nearest row. */
const REST = 120;
/** How long a phone may take to move a wheel that the app has turned. */
const MOVING = 120;

interface Props {
  labels: readonly string[];
  /** The index of the chosen row, in the middle. */
  index: number;
  onIndex: (index: number) => void;
  /** For screen readers. */
  name: string;
  /** Its relative width. */
  share?: number;
}

/** One column of a wheel picker. Turns by finger, mouse wheel, mouse drag, a tap on a row, or the arrow keys. */
export function Wheel({ labels, index, onIndex, name, share = 1 }: Props) {
  const list = useRef<FlatList<string>>(null);
  const at = useRef(index);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Set while the app moves the wheel. The user's touch ends that. */
  const moving = useRef<ReturnType<typeof setTimeout>>(undefined);
  const touched = () => {
    clearTimeout(moving.current);
    moving.current = undefined;
  };
  const turnTo = (to: number) => list.current?.scrollToOffset({ offset: to * ROW, animated: true });
  // Without animation: during one, the wheel would ignore the next key, and "确定" would take another row.
  const step = (by: number) => onIndex(Math.min(Math.max(index + by, 0), labels.length - 1));

  // `index` has changed by a key, or since another column was turned and this one has other rows now.
  useLayoutEffect(() => {
    if (at.current === index) return;
    at.current = index;
    const move = () => list.current?.scrollToOffset({ offset: index * ROW, animated: false });
    move();
    // Phones still report rows that the wheel was at before: nobody has chosen those. And Android scrolls before it adds
    // new rows, so the wheel may have stopped at the last old one.
    clearTimeout(moving.current);
    moving.current = setTimeout(() => {
      moving.current = undefined;
      move();
    }, MOVING);
  }, [index]);
  useEffect(() => turnByMouse(list.current?.getScrollableNode(), ROW), []);
  useEffect(
    () => () => {
      clearTimeout(rest.current);
      clearTimeout(moving.current);
    },
    [],
  );

  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (moving.current) return;
    const { y } = nativeEvent.contentOffset;
    const next = Math.min(Math.max(Math.round(y / ROW), 0), labels.length - 1);
    if (next !== at.current && next >= 0) {
      at.current = next;
      onIndex(next);
    }
    if (Platform.OS !== 'web') return;
    clearTimeout(rest.current);
    if (Math.abs(y - next * ROW) > 1) rest.current = setTimeout(() => turnTo(next), REST);
  };

  return (
    <View
      style={[styles.wheel, { flex: share }]}
      aria-label={name}
      aria-valuetext={labels[index]}
      accessible={Platform.OS !== 'web'}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      {...(Platform.OS === 'web'
        ? {
            role: 'spinbutton',
            tabIndex: 0,
            onKeyDown: (event: KeyboardEvent) => {
              const by = { ArrowDown: 1, ArrowUp: -1, PageDown: ROWS, PageUp: -ROWS }[event.key];
              if (!by) return;
              event.preventDefault();
              step(by);
            },
          }
        : // A `role` would override it, and phones only turn what is "adjustable".
          { accessibilityRole: 'adjustable' })}
    >
      <View style={styles.middle} pointerEvents="none" />
      <FlatList
        ref={list}
        data={labels}
        keyExtractor={(_, row) => String(row)}
        getItemLayout={(_, row) => ({ length: ROW, offset: row * ROW, index: row })}
        initialScrollIndex={index}
        contentContainerStyle={styles.content}
        windowSize={7}
        snapToInterval={ROW}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        // On Android, the rows would otherwise be found one by one, beside the wheel itself.
        importantForAccessibility="no-hide-descendants"
        onScrollBeginDrag={touched}
        onScroll={scrolled}
        extraData={index}
        renderItem={({ item, index: row }) => (
          <Pressable
            style={styles.row}
            tabIndex={-1}
            onPress={() => {
              touched();
              turnTo(row);
            }}
          >
            <Text numberOfLines={1} style={[styles.text, row === index && styles.chosen]}>
              {item}
            </Text>
          </Pressable>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { height: ROW * ROWS },
  middle: {
    position: 'absolute',
    top: ROW * 2,
    left: 0,
    right: 0,
    height: ROW,
    backgroundColor: tone.field,
  },
  content: { paddingVertical: ROW * 2 },
  row: { height: ROW, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  text: { fontSize: 16, color: tone.placeholder },
  chosen: { fontSize: 17, color: QKColors.darkText },
});
