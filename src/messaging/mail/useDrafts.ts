import { useEffect, useEffectEvent, useRef } from 'react';
import { toastShort } from '@/common/dialog';
import { useSaveOnLeave } from '@/common/hooks';
import { plainText } from '@/core/utils/html';
import { bodyOf, isWorthSaving, type Letter } from './letter';
import type { mailSaver } from './mailSaver';

const EVERY_SECONDS = 30;

interface Options {
  keep: ReturnType<typeof mailSaver>['keep'];
  letter: Letter;
  /** The user is choosing a photo. The camera and the album are other apps, so the app goes to the background. */
  isPicking: () => boolean;
  isUploading: boolean;
  isSending: boolean;
  /** Called when the app is in the background and everything was saved in the draft. */
  onPutAway: () => void;
}

/** Saves a mail as a draft automatically, after every 30 seconds of writing and when the app goes to the background. */
export function useDrafts({ letter, isPicking, isUploading, isSending, onPutAway, ...options }: Options) {
  const newest = useRef({ letter, isUploading, isSending, isOpen: true });
  Object.assign(newest.current, { letter, isUploading, isSending });

  /** Resolves to true if the draft was saved and may be reported, which it isn't during or after a send. */
  const keep = async (draft: Letter) => {
    if (!isWorthSaving(draft)) return false;
    const reply = await options.keep(bodyOf(draft, 0));
    if (!reply || isSending || newest.current.isSending || !newest.current.isOpen) return false;
    if (!reply.ok) toastShort(reply.message);
    return reply.ok;
  };

  const counted = useRef(0);
  const tick = useEffectEvent(async () => {
    if (!plainText(letter.BoxContent) || ++counted.current % EVERY_SECONDS !== 0) return;
    if (await keep({ ...letter, BoxTitle: letter.BoxTitle || '无主题' })) toastShort('自动保存邮件成功');
  });
  useSaveOnLeave({
    // The form stays open if the user was doing something that the draft doesn't contain, such as an upload.
    save: async () =>
      !isPicking() && (await keep(letter)) && newest.current.letter === letter && !newest.current.isUploading,
    close: onPutAway,
    done: '已保存到草稿箱',
  });

  useEffect(() => {
    const state = newest.current;
    state.isOpen = true;
    const timer = setInterval(() => tick(), 1000);
    return () => {
      state.isOpen = false;
      clearInterval(timer);
    };
  }, []);
}
