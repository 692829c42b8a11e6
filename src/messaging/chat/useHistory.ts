import { useEffect, useMemo, useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { getUserHistorySessionMessageList } from '@/core/actions/chat';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { ChatMessage } from '@/core/store/im';
import { earliestVersion, gapsOf, getCurrentAllMessages, heldOf, missingBelow, newestFirst } from './messages';

const currentPageSize = 20;

const inOrder = (held: ChatMessage[], gaps: number[]) => {
  const messages = getCurrentAllMessages(held);
  return { messages, missing: missingBelow(messages, gaps) };
};
type InOrder = ReturnType<typeof inOrder>;

/** The oldest message after one more page, which ends at a gap unless `across`. */
function endOfPage({ messages, missing }: InOrder, count: number, across = false): ChatMessage | undefined {
  const page = messages.slice(count, count + currentPageSize);
  const gap = across ? -1 : page.findIndex(({ ID }, at) => count + at > 0 && missing.has(ID));
  return messages[count + (gap < 0 ? page.length : gap) - 1];
}

/** How many messages there are down to this one, which may have been recalled. */
const countTo = ({ messages }: InOrder, oldest?: ChatMessage) =>
  oldest ? messages.findLastIndex((one) => one.ID === oldest.ID || newestFirst(one, oldest) < 0) + 1 : 0;

/**
 * The messages of a session, newest first: all that are stored, and those that are shown. `isAtNewest` tells whether the
 * newest message is on the screen.
 */
export function useHistory(sessionID: string, isAtNewest = () => true) {
  const store = useStore<RootState>();
  const held = useSelector((state: RootState) => heldOf(state.im, sessionID));
  const gaps = useSelector((state: RootState) => gapsOf(state.im, sessionID));
  const stored = useMemo(() => inOrder(held, gaps), [held, gaps]);
  const storedNow = () => {
    const { im } = store.getState();
    return inOrder(heldOf(im, sessionID), gapsOf(im, sessionID));
  };

  // Not a number, so that messages that come while the chat is open are shown in addition, and don't push out older ones.
  const [oldest, setOldest] = useState<ChatMessage>();
  if (!oldest && stored.messages.length > 0) setOldest(endOfPage(stored, 0));
  const pagination = useMemo(() => stored.messages.slice(0, countTo(stored, oldest)), [stored, oldest]);

  // Of a chat that wasn't among the latest when it was saved, only one message is stored, with a gap before it.
  const [serverHasMore, setServerHasMore] = useState(
    () => held.length >= currentPageSize || gaps.includes(earliestVersion(held)),
  );
  const [first, setFirst] = useState<'loading' | 'failed' | 'loaded'>('loading');
  const fetchBefore = async (dataVersionNo: number) => {
    const { ok, message, rows } = await call(
      getUserHistorySessionMessageList(false, sessionID, 1, dataVersionNo, currentPageSize),
    );
    if (ok) setServerHasMore(rows.length >= currentPageSize);
    else toastShort(message);
    return ok;
  };

  const [loadNewest] = useSingleFlight(async () => {
    setFirst('loading');
    const ok = await fetchBefore(0);
    setFirst(ok ? 'loaded' : 'failed');
    // Leaves out older messages that were shown until now, unless the user is reading them.
    if (ok && isAtNewest()) setOldest(endOfPage(storedNow(), 0));
  });
  useEffect(() => void loadNewest(), [loadNewest]);

  // With an ID, continues at the gap below that message.
  const [loadEarlier, isLoadingEarlier] = useSingleFlight(async (above?: string) => {
    const shown = above ? stored.messages.findIndex(({ ID }) => ID === above) : pagination.length;
    const end = endOfPage(stored, shown);
    setOldest(end);
    const next = countTo(stored, end);
    if (next >= shown + currentPageSize) return;
    const ok = await fetchBefore(stored.missing.get(stored.messages[next]?.ID ?? '') ?? earliestVersion(held));
    // Without a connection, what is stored beyond a gap can still be read.
    const now = storedNow();
    setOldest(endOfPage(now, countTo(now, stored.messages[shown - 1]), !ok));
  });

  const hasEarlier = serverHasMore || stored.messages.length > pagination.length;
  return {
    messages: stored.messages,
    pagination,
    first,
    loadNewest,
    hasEarlier,
    loadEarlier,
    // The first page may bring what is missing to a full one.
    isLoadingEarlier: isLoadingEarlier || (first === 'loading' && hasEarlier && pagination.length < currentPageSize),
    missing: stored.missing,
  };
}
