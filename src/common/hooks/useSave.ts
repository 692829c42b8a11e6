import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { type Confirmation, isSure, type Sendable, send, type Words } from '@/common/dialog';
import type { Outcome } from '@/core/reply';
import { useHeldWork } from './useHeldWork';
import { FINISHED, useSingleFlight } from './useSingleFlight';
import { leavesInstead } from './useUnsaved';

export interface Saving extends Words {
  /** False ends the attempt; it has told the user why. */
  check?: () => boolean;
  /** What to ask before it is sent. */
  question?: () => Confirmation | undefined | false;
  /** Called after the uploads and the question. Nothing is sent when it gives nothing. */
  save: () => Sendable | undefined;
  saved: (reply: Outcome) => void;
  /** The failure has been told already. */
  refused?: (reply: Outcome) => void;
  /**
   * The form was left after a save whose response was lost: the opener loads its list anew. Only a form whose record is
   * shown nowhere yet has nothing to do here, and says `undefined`.
   */
  unsure: (() => void) | undefined;
  /** A save of an earlier visit was never answered: the first one of this visit asks, too. */
  mayBeSavedAlready?: boolean;
  /** It can be sent again after a success. */
  again?: boolean;
}

/** The way of every save: one at a time, after the files on their way, and none after a success. */
export function useSave({ check, question, save, saved, refused, unsure, mayBeSavedAlready, again, ...words }: Saving) {
  const { hold, isHeld, settled } = useHeldWork();
  const mayBeSaved = useRef(Boolean(mayBeSavedAlready));
  const isLeft = useRef(false);
  const left = useEffectEvent(() => mayBeSaved.current && unsure?.());
  useEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
      left();
    };
  }, []);

  // While the user is being asked, nothing is being saved yet.
  const [asking, setAsking] = useState(false);
  const agrees = (asked: Confirmation) => {
    setAsking(true);
    return isSure(asked).finally(() => setAsking(false));
  };

  const [submit, busy] = useSingleFlight(async () => {
    if (isHeld() && (!(await settled()) || (await leavesInstead()))) return;
    if (check && !check()) return;
    if (mayBeSaved.current && !(await agrees({ message: '上一次提交可能已经成功，确定再次提交吗？' }))) return;
    const asked = question?.();
    if (asked && !(await agrees(asked))) return;
    // What is typed while it is on its way would be lost.
    Keyboard.dismiss();
    const operation = save();
    if (!operation) return;
    const reply = await send(operation, words);
    mayBeSaved.current = !reply.ok && (mayBeSaved.current || Boolean(reply.unanswered));
    if (mayBeSaved.current && isLeft.current) unsure?.();
    if (!reply.ok) return refused?.(reply);
    saved(reply);
    return again ? undefined : FINISHED;
  });

  return {
    submit: () => void submit(),
    saving: busy && !asking,
    /** A save waits for this work, such as files on their way, and sends nothing when it fails. */
    hold,
    /** For another way out that keeps the values, such as a draft: true once that work is done. */
    settled,
  };
}
