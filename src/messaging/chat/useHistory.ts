import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { getUserHistorySessionMessageList } from '@/core/actions/chat';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { earliestVersion, getCurrentAllMessages, heldOf } from './messages';

const currentPageSize = 20;

/** The messages of a session, newest first: all that are stored, and the visible ones. */
export function useHistory(sessionID: string) {
  const held = useSelector((state: RootState) => heldOf(state.im, sessionID));
  const messages = useMemo(() => getCurrentAllMessages(held), [held]);
  const [currentPageIndex, setCurrentPageIndex] = useState(1);
  const [serverHasMore, setServerHasMore] = useState(held.length >= currentPageSize);
  const [first, setFirst] = useState<'loading' | 'failed' | 'loaded'>('loading');

  // Messages that arrive while the chat is open are shown in addition, so that they don't push out older ones.
  const [openedAt] = useState(() => Math.floor(Date.now() / 1000));
  const since = useMemo(
    () => messages.filter((message) => message.SendDateOrder >= openedAt).length,
    [messages, openedAt],
  );
  const count = currentPageIndex * currentPageSize + since;
  const pagination = useMemo(() => messages.slice(0, count), [messages, count]);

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
    setFirst((await fetchBefore(0)) ? 'loaded' : 'failed');
  });
  useEffect(() => void loadNewest(), [loadNewest]);

  const [loadEarlier, isLoadingEarlier] = useSingleFlight(async () => {
    setCurrentPageIndex(currentPageIndex + 1);
    if (messages.length < count + currentPageSize) await fetchBefore(earliestVersion(held));
  });

  const hasEarlier = serverHasMore || messages.length > count;
  return { messages, pagination, first, loadNewest, hasEarlier, loadEarlier, isLoadingEarlier };
}
