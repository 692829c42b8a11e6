import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { useSaveOnLeave } from '@/common/hooks';
import { plainText } from '@/core/utils/html';
import { differs } from '@/core/utils/values';
import { onForeground } from '@/platform/appState';
import { network } from '@/platform/network';
import { bodyOf, isWorthSaving, type Letter } from './letter';
import type { mailSaver } from './mailSaver';

const EVERY_SECONDS = 30;

interface Options extends Pick<ReturnType<typeof mailSaver>, 'keep' | 'look'> {
  letter: Letter;
  /** The form was opened with a draft, so the server has what it contains. */
  isStored: boolean;
  /** The user is choosing a photo. The camera and the album are other apps, so the app goes to the background. */
  isPicking: () => boolean;
  isUploading: boolean;
  isSending: boolean;
  /** Called when the app is in the background and everything was saved in the draft. */
  onPutAway: () => void;
}

/**
 * Saves a mail as a draft automatically, after every 30 seconds of writing and when the app goes to the background. If
 * that failed, again when the app or the network returns. An unchanged draft isn't saved: another device may have
 * changed it since.
 */
export function useDrafts({ letter, isStored, isPicking, isUploading, isSending, onPutAway, ...options }: Options) {
  const newest = useRef({ letter, isUploading, isSending, isOpen: true });
  Object.assign(newest.current, { letter, isUploading, isSending });

  /** The version that the server has. */
  const [stored, setStored] = useState(isStored ? letter : undefined);
  const hasNews = !stored || differs(letter, stored);
  const hasFailed = useRef(false);
  const savedLast = useRef<Letter>(undefined);
  useEffect(() => {
    // After a failed attempt to send it, only `keep` can find out what the server has.
    if (isSending) setStored(undefined);
  }, [isSending]);

  /** Resolves to true if the draft was saved and may be reported, which it isn't during or after a send. */
  const keep = async (why: 'writing' | 'leaving', draft = letter) => {
    if (!isWorthSaving(draft)) return false;
    // Until the last response arrives, the server may have either version.
    setStored(undefined);
    savedLast.current = letter;
    const reply = await options.keep(bodyOf(draft, 0), why);
    if (reply) hasFailed.current = !reply.ok;
    if (reply?.ok && savedLast.current === letter && !newest.current.isSending) setStored(letter);
    if (!reply || isSending || newest.current.isSending || !newest.current.isOpen) return false;
    if (!reply.ok) toastShort(reply.message);
    return reply.ok;
  };

  // Leaving the app saves at once, without a check: what another device has changed must be known by then.
  const look = useEffectEvent(options.look);
  useEffect(() => {
    if (hasNews) look();
  }, [hasNews]);

  const counted = useRef(0);
  const keepNews = async () => {
    const draft = { ...letter, BoxTitle: letter.BoxTitle || '无主题' };
    if (hasNews && (await keep('writing', draft))) toastShort('自动保存邮件成功');
  };
  const tick = useEffectEvent(() => {
    if (plainText(letter.BoxContent) && ++counted.current % EVERY_SECONDS === 0) void keepNews();
  });
  const returned = useEffectEvent(() => (hasFailed.current ? void keepNews() : options.look()));
  useSaveOnLeave({
    save: async () => {
      if (isPicking()) return false;
      const isKept = hasNews ? await keep('leaving') : !isSending;
      // The form stays open if the user was doing something that the draft doesn't contain, such as an upload.
      return isKept && newest.current.letter === letter && !newest.current.isUploading;
    },
    close: onPutAway,
    done: '已保存到草稿箱',
  });

  useEffect(() => {
    const state = newest.current;
    state.isOpen = true;
    const timer = setInterval(() => tick(), 1000);
    const stops = [onForeground(() => returned()), network.onChange(({ connected }) => connected && returned())];
    return () => {
      state.isOpen = false;
      for (const stop of stops) stop();
      clearInterval(timer);
    };
  }, []);
  return {
    /** To be called if the draft was saved otherwise, and that failed: the server may have either version. */
    failed: () => setStored(undefined),
  };
}
