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
  /** A photo is being picked: the camera and the album count as other apps. */
  isPicking: () => boolean;
  isUploading: boolean;
  isSending: boolean;
  /** The app is in the background, and the draft holds all that the user was at. */
  onPutAway: () => void;
}

/** Keeps a mail as a draft while it is written: every half minute of writing, and when the app is left. */
export function useDrafts({ letter, isPicking, isUploading, isSending, onPutAway, ...options }: Options) {
  const newest = useRef({ letter, isUploading, isSending, isOpen: true });
  Object.assign(newest.current, { letter, isUploading, isSending });

  /** Tells whether it is saved, and may say so: the outcome of a send is never covered. */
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
    // The mail stays for somebody who was in the middle of something that no draft holds.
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
