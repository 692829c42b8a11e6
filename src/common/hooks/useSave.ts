import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { type Confirmation, isSure, type Sendable, send, type Words } from '@/common/dialog';
import type { Outcome } from '@/core/reply';
import { useHeldWork } from './useHeldWork';
import { FINISHED, useSingleFlight } from './useSingleFlight';
import { leavesInstead } from './useUnsaved';

export interface Saving extends Words {
  /** Returns false to cancel the save, after telling the user why. */
  check?: () => boolean;
  /** The confirmation to show before sending, if any. */
  question?: () => Confirmation | undefined | false;
  /** Called after the uploads and the confirmation. Returns undefined to send nothing. */
  save: () => Sendable | undefined;
  saved: (reply: Outcome) => void;
  /** Called after the user has been told of the failure. */
  refused?: (reply: Outcome) => void;
  /**
   * Called if the form is closed after a save whose response was lost: the previous screen should reload. Pass
   * `undefined` only if no screen shows the record yet.
   */
  unsure: (() => void) | undefined;
  /** The response to an earlier save was lost, before this form was opened: ask before the first save, too. */
  mayBeSavedAlready?: boolean;
  /** The form can be sent again after a success. */
  again?: boolean;
  /** It deletes something: after a lost response, it can be sent again without a warning of a duplicate. */
  isDeletion?: boolean;
}

const SEND_AGAIN: Confirmation = {
  message: '上次提交可能已经成功，再次提交可能产生重复记录。仍要提交吗？',
  buttons: ['Cancel', '仍要提交'],
};

/** Every save goes through this: one at a time, after pending uploads, and none after a success. */
export function useSave(saving: Saving) {
  const { check, question, save, saved, refused, unsure, mayBeSavedAlready, again, isDeletion, ...words } = saving;
  const { hold, isHeld, settled } = useHeldWork();
  /** A response was lost. */
  const mayBeSaved = useRef(Boolean(mayBeSavedAlready));
  /** A response was lost, and sending it again could save it twice. */
  const mayDouble = useRef(mayBeSaved.current);
  const isLeft = useRef(false);
  const left = useEffectEvent(() => mayBeSaved.current && unsure?.());
  useEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
      left();
    };
  }, []);

  // While a confirmation is open, nothing is being saved yet.
  const [asking, setAsking] = useState(false);
  const agrees = (dialog: Confirmation) => {
    setAsking(true);
    return isSure(dialog).finally(() => setAsking(false));
  };

  const [submit, busy] = useSingleFlight(async () => {
    if (isHeld() && (!(await settled()) || (await leavesInstead()))) return;
    if (check && !check()) return;
    if (mayDouble.current && !(await agrees(SEND_AGAIN))) return;
    const dialog = question?.();
    if (dialog && !(await agrees(dialog))) return;
    // Text that is typed from now on would be lost.
    Keyboard.dismiss();
    const operation = save();
    if (!operation) return;
    const reply = await send(operation, words);
    if (reply.ok) {
      mayBeSaved.current = false;
      mayDouble.current = false;
      saved(reply);
      return again ? undefined : FINISHED;
    }
    if (reply.unanswered) {
      mayBeSaved.current = true;
      mayDouble.current ||= !reply.repeatable && !isDeletion;
    }
    if (mayBeSaved.current && isLeft.current) unsure?.();
    refused?.(reply);
  });

  return {
    submit: () => void submit(),
    saving: busy && !asking,
    /** Makes the save wait for this work, such as an upload. Nothing is sent if it fails. */
    hold,
    /** For other ways to save, such as a draft: resolves to true once that work is done. */
    settled,
  };
}
