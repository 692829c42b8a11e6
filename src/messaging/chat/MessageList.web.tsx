import { type CSSProperties, startTransition, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { space } from '@/common/theme';
import type { MessageListProps } from './MessageList';

/** Messages within this distance of the visible area are rendered, in pixels. */
const REACH = 1500;
/** The rendered range is only updated after scrolling this far. */
const STEP = 200;
/** The estimated height of a message that hasn't been rendered yet. */
const USUAL_HEIGHT = 110;
const AT_FIRST = 20;
/** Scrolled by less than this, the newest message is still on the screen. */
const NEAR = 80;

/**
 * In a browser, React Native's inverted list flips every row and handles the wheel in JavaScript, which is too slow on
 * a weak phone. Here the browser scrolls natively in a reversed column, so that loading older messages moves nothing.
 * Messages far from the visible area are replaced by empty space of their height.
 */
export function MessageList({ ref, messages, draw, top }: MessageListProps) {
  const list = useRef<HTMLDivElement>(null);
  useImperativeHandle(ref, () => ({
    showNewest: () => list.current?.scrollTo({ top: 0 }),
    isAtNewest: () => Math.abs(list.current?.scrollTop ?? 0) < NEAR,
  }));
  const [heights] = useState(() => new Map<string | undefined, number>());
  const heightOf = ({ ID }: { ID: string }) => heights.get(ID) ?? USUAL_HEIGHT;
  const room = (from: number, to?: number) => messages.slice(from, to).reduce((sum, one) => sum + heightOf(one), 0);

  // Ids, because indexes change when messages arrive. Without `newest`, new messages are rendered at once.
  const [drawn, setDrawn] = useState<{ newest?: string; oldest?: string }>({});
  const placeOf = (id?: string) => (id ? messages.findIndex(({ ID }) => ID === id) : -1);
  const start = Math.max(0, placeOf(drawn.newest));
  const end = placeOf(drawn.oldest) + 1 || start + AT_FIRST;

  const followedAt = useRef(0);
  const follow = () => {
    if (!list.current) return;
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

  // `order` counts from the bottom, while in the DOM the oldest message comes first, for screen readers.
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
  // When messages arrive below the visible area, the browser keeps a message in place (scroll anchoring). It must not
  // choose this spacer or a container of the rows as its anchor: loading older messages would then move the visible
  // ones.
  filler: { flexShrink: 0, display: 'grid', overflowAnchor: 'none' },
  // When there are only a few messages, they are at the top.
  foot: { order: -1, flexGrow: 1 },
} satisfies Record<string, CSSProperties>;
