import { useRef, useState } from 'react';
import { type Confirmation, isSending, type Sendable, toastShort } from '@/common/dialog';
import { mayDiscard, type Saving, useSave, useSingleFlight, useUnsaved } from '@/common/hooks';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';
import { differs } from '@/core/utils/values';
import { useValues } from './useValues';

type Name<Values> = keyof Values & string;

/** Why a form can't be saved: a message, or a field and its message. */
export type Problem<Values> = string | readonly [field: Name<Values>, text: string];

export interface FormOptions<Values> extends Omit<Saving, 'question' | 'save' | 'saved'> {
  start: Values | (() => Values);
  /** Returns the first problem, if any. It is shown in a toast, and below its field until it is solved. */
  missing?: (values: Values) => Problem<Values> | undefined | false;
  question?: (values: Values) => Confirmation | undefined | false;
  save: (values: Values) => Sendable | undefined;
  /** Called after a success, for example to reload the previous screen. The form then closes, unless it `stays`. */
  saved?: (reply: Outcome, values: Values) => void;
  /** Returns true if the input is kept for the next visit, so that leaving needs no confirmation. */
  keepsInput?: (values: Values) => boolean;
  /** The form doesn't close after a success: `saved` continues, or the form can be sent `again`. */
  stays?: boolean;
  /** For a form that is an overlay: removes it. Without it, the form is a screen and closes that. */
  onClose?: () => void;
}

/** The values of a form, with validation and saving. `FormPage` renders its frame. */
export function useForm<Values extends object>(options: FormOptions<Values>) {
  const { start, missing, question, save, saved, keepsInput, stays, onClose, ...saving } = options;
  const held = useValues(start);
  const { values, current, fill } = held;
  const [tried, setTried] = useState(false);
  const changed = differs(values, held.first);
  const isSaved = useRef(false);

  const set: typeof held.set = (changes) => {
    isSaved.current = false;
    held.set(changes);
  };

  const check = () => {
    if (options.check && !options.check()) return false;
    const problem = missing?.(current());
    setTried(Boolean(problem));
    if (problem) toastShort(QKI18n.get(typeof problem === 'string' ? problem : problem[1]));
    return !problem;
  };
  const sender = useSave({
    ...saving,
    check,
    question: () => question?.(current()),
    save: () => save(current()),
    saved: (reply) => {
      isSaved.current = true;
      fill(current());
      saved?.(reply, current());
      if (!stays) close();
    },
  });
  // Closing would cancel a save that waits for an upload.
  const isUnsaved = changed && (sender.saving || !keepsInput?.(values));
  const closeScreen = useUnsaved(isUnsaved, isSaved);
  const close = onClose ?? closeScreen;
  const [cancel] = useSingleFlight(async () => {
    if (isUnsaved && (isSending() || !(await mayDiscard()))) return;
    // Closing the form may also close its screen, which would ask again.
    isSaved.current = true;
    close();
  });

  const problem = tried && missing?.(values);
  const errorOf = (name: Name<Values>) =>
    typeof problem === 'object' && problem[0] === name ? QKI18n.get(problem[1]) : undefined;

  return {
    ...sender,
    ...held,
    set,
    changed,
    /**
     * Validates the form and shows the first problem, for a form that has another step before it saves. True if there
     * is none.
     */
    check,
    errorOf,
    /** The props of a text field: `<FormField textTitle="姓名" {...form.text('name')} />`. */
    text: (name: Name<Values>) => ({
      value: values[name] as string,
      onChangeText: (text: string) => set({ [name]: text } as Partial<Values>),
      error: errorOf(name),
    }),
    /** Closes the form, after a confirmation if something would be lost. `close` never asks. */
    cancel: () => void cancel(),
    close,
    /** Lets the screen close without a confirmation, for example after the record was deleted. */
    giveUp: () => {
      isSaved.current = true;
    },
    isOverlay: Boolean(onClose),
  };
}

export type Form<Values extends object> = ReturnType<typeof useForm<Values>>;
