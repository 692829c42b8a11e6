import { useEffect, useEffectEvent } from 'react';
import { getUserNewSessionMessageList } from '@/core/actions/chat';
import { env } from '@/core/config';
import { call } from '@/core/operation';
import type { ChatMessage } from '@/core/store/im';
import { STORE_INSTANCE } from '@/core/store/instance';
import { onForeground } from '@/platform/appState';
import { getCurrentAllMessages, heldOf } from './messages';

const IM_GlobalMessageTimer_Interval = 3000;
const AFTER_FOREGROUND_MS = 1000;

const chat = () => STORE_INSTANCE?.getState().im;

/**
 * Chat has no push notifications: new messages are polled while the screen is mounted. A poll doesn't wait for the one
 * before. Only if several have no response yet, fewer are sent: they would take all connections to the server.
 */
export function useNewMessages(loadSessions: () => void) {
  const reload = useEffectEvent(loadSessions);
  useEffect(() => {
    let unanswered = 0;
    let ticks = 0;
    const poll = setInterval(async () => {
      ticks += 1;
      if (ticks < 2 ** unanswered - 1) return;
      ticks = 0;
      unanswered += 1;
      // After a failure the next poll tries again.
      const { rows } = await call(getUserNewSessionMessageList(chat()?.LastedGetNewMessage.data_version ?? 0));
      unanswered -= 1;
      const im = chat();
      if (!im) return;
      const listed = new Set(im.AllSessionList.data_list.map((session) => session.SessionID));
      // Somebody has started a new chat, or recalled the only message that is stored: the server knows the one before.
      const isMissing = ({ SessionID }: ChatMessage) =>
        !listed.has(SessionID) || getCurrentAllMessages(heldOf(im, SessionID)).length === 0;
      if (rows.some(isMissing)) reload();
    }, IM_GlobalMessageTimer_Interval);

    let later: ReturnType<typeof setTimeout> | undefined;
    const stopWatching = onForeground(() => {
      if (!env.testEnabled) later = setTimeout(() => reload(), AFTER_FOREGROUND_MS);
    });
    return () => {
      clearInterval(poll);
      clearTimeout(later);
      stopWatching();
    };
  }, []);
}
