import { createContext, type ReactNode, useCallback, useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { QKColors, space } from '@/common/theme';
import { InFoot } from './QKButton';

const ROOM = 200;

/** Scrolls a form up if it is near its top, for a field that the system doesn't keep above the keyboard. */
export const MakeRoom = createContext(() => {});

/** Called while a form scrolls, with the position of its top edge in the window. */
export const ScrollWatchers = createContext(new Set<(edge: number) => void>());

/** A scroll view for forms: keeps the focused field above the keyboard, and lets a tap reach another one. */
export function FormScroll(props: ScrollViewProps) {
  const view = useRef<ScrollView>(null);
  const offset = useRef(0);
  const [watchers] = useState(() => new Set<(edge: number) => void>());
  const makeRoom = useCallback(() => {
    if (offset.current < ROOM) view.current?.scrollTo({ y: offset.current + ROOM });
  }, []);
  return (
    <MakeRoom value={makeRoom}>
      <ScrollWatchers value={watchers}>
        <ScrollView
          ref={view}
          automaticallyAdjustKeyboardInsets
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="interactive"
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => {
            offset.current = nativeEvent.contentOffset.y;
            for (const watcher of watchers)
              view.current?.getNativeScrollRef()?.measureInWindow((_x, edge) => watcher(edge));
          }}
          {...props}
        />
      </ScrollWatchers>
    </MakeRoom>
  );
}

interface Props {
  /** A `ScreenBar`, for a route without a header. */
  bar?: ReactNode;
  /** Makes the content scroll. It is laid out as a column of cards, unless it is `bare`. */
  scroll?: boolean;
  bare?: boolean;
  /** White for text, instead of the grey behind cards. */
  white?: boolean;
  /** Buttons that stay at the bottom. Several share the width. */
  foot?: ReactNode;
  children?: ReactNode;
}

/** The frame of a screen. */
export const Page = ({ bar, scroll, bare, white, foot, children }: Props) => (
  <View style={[styles.page, white && styles.white]}>
    {bar}
    {scroll ? <FormScroll contentContainerStyle={!bare && styles.cards}>{children}</FormScroll> : children}
    {!!foot && <Foot>{foot}</Foot>}
  </View>
);

function Foot({ children }: { children: ReactNode }) {
  const below = useSafeAreaInsets().bottom;
  return (
    <View style={[styles.foot, { paddingBottom: Math.max(space.s, below) }]}>
      <InFoot value>{children}</InFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  white: { backgroundColor: QKColors.whiteBackground },
  cards: { padding: space.m, paddingBottom: space.xl * 2, gap: space.m },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingTop: space.s,
    paddingHorizontal: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
});
