import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { getUserHistorySessionMessageList } from '@/core/actions/chat';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { earliestVersion, gapOf, getCurrentAllMessages, heldOf } from './messages';

const currentPageSize = 20;

const RETRY_MS = 3000;

/** The messages of a session, newest first: all that are stored, and the visible ones. */
export function useHistory(sessionID: string) {
  const held = useSelector((state: RootState) => heldOf(state.im, sessionID));
  const messages = useMemo(() => getCurrentAllMessages(held), [held]);
  const [currentPageIndex, setCurrentPageIndex] = useState(1);
  const [serverHasMore, setServerHasMore] = useState(held.length >= currentPageSize);
  const [first, setFirst] = useState<'loading' | 'failed' | 'loaded'>('loading');

  // Messages that come while the chat is open are shown in addition, so that they don't push out older ones.
  const [heldAtFirst, setHeldAtFirst] = useState(messages.length);
  if (!heldAtFirst && messages.length) setHeldAtFirst(messages.length);
  const count = currentPageIndex * currentPageSize + messages.length - heldAtFirst;
  const pagination = useMemo(() => messages.slice(0, count), [messages, count]);

  const loadPage = (dataVersionNo: number) =>
    call(getUserHistorySessionMessageList(false, sessionID, 1, dataVersionNo, currentPageSize));
  const fetchBefore = async (dataVersionNo: number) => {
    const { ok, message, rows } = await loadPage(dataVersionNo);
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

  // Between the newest page and the messages stored before, others may be missing. Each page moves the gap until it is
  // closed.
  const gap = useSelector((state: RootState) => gapOf(state.im, sessionID));
  const loadGap = useEffectEvent(loadPage);
  useEffect(() => {
    if (!gap) return;
    let retry: ReturnType<typeof setTimeout>;
    let isOpen = true;
    const load = async () => {
      const { ok } = await loadGap(gap);
      if (!ok && isOpen) retry = setTimeout(load, RETRY_MS);
    };
    void load();
    return () => {
      isOpen = false;
      clearTimeout(retry);
    };
  }, [gap]);

  const hasEarlier = serverHasMore || messages.length > count;
  return { messages, pagination, first, gap, loadNewest, hasEarlier, loadEarlier, isLoadingEarlier };
}
