import { type CSSProperties, startTransition, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { space } from '@/common/theme';
import type { MessageListProps } from './MessageList';

/** Messages within so many pixels of the window are drawn. */
const REACH = 1500;
/** Scrolling less far than this changes nothing. */
const STEP = 200;
/** Taken for a message that was never drawn. */
const USUAL_HEIGHT = 110;
const AT_FIRST = 20;

/**
 * The toolkit's upside-down list turns every row over and follows the wheel by script, too much for a slow phone.
 * Here the browser scrolls by itself and counts from the bottom, so earlier messages move nothing; what is far from the
 * window is left as empty room of its height.
 */
export function MessageList({ ref, messages, draw, top }: MessageListProps) {
  const list = useRef<HTMLDivElement>(null);
  useImperativeHandle(ref, () => ({ showNewest: () => list.current?.scrollTo({ top: 0 }) }));
  const [heights] = useState(() => new Map<string | undefined, number>());
  const heightOf = ({ ID }: { ID: string }) => heights.get(ID) ?? USUAL_HEIGHT;
  const room = (from: number, to?: number) => messages.slice(from, to).reduce((sum, one) => sum + heightOf(one), 0);

  // Ids, since new messages shift the places. Without `newest`, whatever comes is drawn at once.
  const [drawn, setDrawn] = useState<{ newest?: string; oldest?: string }>({});
  const placeOf = (id?: string) => (id ? messages.findIndex(({ ID }) => ID === id) : -1);
  const start = Math.max(0, placeOf(drawn.newest));
  const end = placeOf(drawn.oldest) + 1 || start + AT_FIRST;

  const followedAt = useRef(0);
  const follow = () => {
    // A screen that lies under another has no size.
    if (!list.current?.clientHeight) return;
    const { scrollTop, clientHeight } = list.current;
    followedAt.current = scrollTop;
    for (const row of list.current.querySelectorAll<HTMLElement>('[data-message]'))
      heights.set(row.dataset.message, row.offsetHeight);
    let newest: string | undefined;
    let oldest: string | undefined;
    let aboveWindowFoot = scrollTop;
    for (const message of messages) {
      if (aboveWindowFoot > clientHeight + REACH) break;
      if (aboveWindowFoot < -REACH) newest = message.ID;
      oldest = message.ID;
      aboveWindowFoot += heightOf(message);
    }
    if (newest !== drawn.newest || oldest !== drawn.oldest) startTransition(() => setDrawn({ newest, oldest }));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: other messages, or rows measured for the first time
  useEffect(follow, [messages, drawn]);

  // `order` counts from the bottom; in the page they stand as they are read, the oldest first.
  const rows = messages.slice(start, end).map((message, index) => (
    <div key={message.ID} data-message={message.ID} style={{ ...styles.row, order: start + index }}>
      {draw(message, messages[start + index + 1])}
    </div>
  ));
  return (
    <div
      ref={list}
      data-testid="messages"
      style={styles.list}
      onScroll={({ currentTarget }) => Math.abs(currentTarget.scrollTop - followedAt.current) > STEP && follow()}
    >
      <div style={{ ...styles.filler, order: messages.length + 1 }}>{top}</div>
      <div style={{ ...styles.filler, order: messages.length, height: room(end) }} />
      {rows.reverse()}
      <div style={{ ...styles.filler, ...styles.foot, height: room(0, start) }} />
    </div>
  );
}

const styles = {
  list: {
    flex: '1 1 0',
    display: 'flex',
    flexDirection: 'column-reverse',
    paddingBlock: space.s,
    overflowY: 'auto',
    willChange: 'transform',
  },
  row: { flexShrink: 0, contain: 'content' },
  // When something comes below the window, the browser holds a message in its place. It must find nothing else to
  // hold, neither these nor a box around the rows: earlier messages would push the rest down.
  filler: { flexShrink: 0, display: 'grid', overflowAnchor: 'none' },
  // A few messages stand at the top.
  foot: { order: -1, flexGrow: 1 },
} satisfies Record<string, CSSProperties>;
